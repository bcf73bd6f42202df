#include "tests/play/follower.h"

#include <algorithm>

#include "game/shared/interface/int_blackbartext.h"

namespace {
constexpr int LONGEST_TALK = 100;            // clicks
constexpr int MOST_HINTS_FOR_AN_EVENT = 80;  // a search takes one for each thing
constexpr double GESTURE = 2;                // seconds, while a speaker keeps clicks away
constexpr const char* HINT = "obj_int_button_hint_button";
constexpr const char* SKIP = "obj_int_button_skip_button";
constexpr const char* TALK[] = {"obj_int_dialog_video_skip",        "obj_int_dialog_video_input",
                                "obj_int_tutorial_buttons_right",   "obj_int_dialog_character_input",
                                "obj_int_blackbartext_transpanent", "obj_int_dialog_task",
                                "obj_int_dialog_ho_button",         "obj_int_dialog_story_skip",
                                "obj_int_dialog_story_continue",    "gfx_storyext_clk_voice_zone"};
}  // namespace

bool Follower::FollowHintsTo(const string& event) {
  for (int in_vain = 0; in_vain < MOST_HINTS_FOR_AN_EVENT && !IsDone(event);) {
    const auto before = StepsDone();
    TakeHint();
    in_vain = StepsDone() == before ? in_vain + 1 : 0;
  }
  return IsDone(event);
}

void Follower::ClickAwayTalks() {
  for (int clicks = 0; clicks < LONGEST_TALK && WaitForQuiet() && ClickAwayTalk(); ++clicks) Wait(GESTURE);
}

void Follower::TakeHint() {
  ClickAwayTalks();
  if (Room() == "rm_credits") return;
  Wait(1);
  if (CanReach(SKIP)) {
    game->level->interface.ButtonSkipReload(0);
    Wait(0.1);
    Click(SKIP);
  } else {
    const auto shown = AskForHint();
    const auto before = StepsDone();
    game->level->ld.WrongApply();  // something else was tried first
    if (!game->level->ld.jump_offered.empty())
      Click("obj_int_dialog_hint_teleport");
    else if (shown.size() == 2 && Look(shown[1]).drag && !Look(shown[0]).drag)
      Drag(shown[1], shown[0]);
    else if (shown.size() == 2 && Look(shown[0]).drag)
      Drag(shown[0], shown[1]);
    else if (shown.size() == 2 && shown[1].starts_with("inv_"))
      Click(shown[1]);  // an item that is not dragged
    else if (!shown.empty())
      ClickAt(engine->scene.OnScreen(shown[0]));
    Wait(0.1);
    if (StepsDone() > before) EXPECT_FALSE(RefusalStands()) << "after " << testing::PrintToString(shown);
  }
  Wait(1);
  WaitForQuiet();
}

std::ptrdiff_t Follower::StepsDone() const {
  return std::ranges::count_if(game->profile.Current().events, [](const auto& each) { return each.second.done; });
}

bool Follower::RefusalStands() {
  const auto* bar = game->level->interface.Added<int_blackbartext>();
  return bar && (bar->GetState() == Widget::SHOWING || bar->IsOnScreen()) &&
         Look("txt_int_blackbartext").text.id.starts_with("bbt_wrongapply");
}

vector<string> Follower::AskForHint() {
  vector<string> lit;
  const auto in_hidden_objects =
      engine->messages.Subscribe(Command_Effect_ShowHoHint, [&](const engine::Parameters& message) {
        for (const auto& target : Read(message, "hint").List())
          if (!Read(target, "obj_name").Text().starts_with("itm_")) lit.push_back(Read(target, "obj_name").Text());
      });
  game->level->ld.DeleteHintFx();
  game->level->interface.ButtonHintReload(0);
  if (!CanReach(HINT)) return {};  // a film or a conversation has just begun
  Click(HINT);
  Wait(0.5);
  return lit.empty() ? game->level->ld.HintedNow() : lit;
}

bool Follower::ClickAwayTalk() {
  const auto* talk = std::ranges::find_if(TALK, [this](const char* window) { return CanReach(window); });
  if (talk == std::end(TALK)) return false;
  Click(*talk);
  return true;
}

void Follower::ClickAt(Point point) {
  engine->scene.MovePointer(point);
  Wait(0.02);
  engine->scene.PressPointer();
  engine->scene.ReleasePointer();
}
