#include "tests/play/player.h"

#include "engine/documents.h"
#include "game/levels/stories.h"
#include "tests/trace_faults.h"

namespace {
constexpr double STEP = 1 / 60.0;
constexpr double WINDOW_OPENS = 1.2;  // seconds
}  // namespace

double Ear::Play(std::uint64_t, const string& file, const engine::SoundOptions&) {
  asked_for.insert(file);
  return length;
}

void Player::StartGame() {
  game.reset();
  engine = std::make_unique<engine::Engine>(root_, saves.path);
  engine->trace.writer = [this](const string& line) { trace.push_back(line); };
  engine->sounds.speaker = &ear;
  game = std::make_unique<Game>(*engine);
}

void Player::KillGame() {
  game->profile_is_good = false;
  StartGame();
}

void Player::NewProfile(const string& name) {
  engine->profiles.Add(name);
  engine->profiles.Select(name);
  engine->profiles.Save(ToText(FreshProfile()));
}

void Player::OpenMenu() {
  game->Start();
  ClickIntroAway();
}

void Player::ClickIntroAway() {
  for (const char* card : {"obj_intro_logo", "obj_intro_logo", "obj_int_dialog_video_skip"}) {
    ASSERT_TRUE(WaitToReach(card));
    Click(card);
  }
  Wait(3);
  ASSERT_EQ(Room(), "rm_menu");
}

void Player::PlayFromMenu() {
  Click("menu_but_play");
  Wait(WINDOW_OPENS);
  Click(CanReach("dialog_playchoice_play_std") ? "dialog_playchoice_play_std" : "dialog_gamemode_button_center");
  Wait(STEP);
}

void Player::Enter(const string& chapter, const string& param) {
  game->SwitchLevel(chapter, param);
  Wait(STEP);
}

void Player::EnterBefore(const string& event, const string& room) {
  const Chapter& chapter = StoryOf(event);
  NewProfile();
  ProfileState state = ProfileBefore(chapter, event);
  state.progress[chapter.progress].common.currentroom = room;
  engine->profiles.Save(ToText(state));
  Enter(chapter.name, room.empty() ? event : "");
  if (Module* module = game->level->Find(chapter.name); room.empty() && module->Has("TutorialDisable"))
    module->Call("TutorialDisable");
}

void Player::Reload() {
  const string chapter = game->level->point;
  const engine::Config config = engine->config;
  const bool developer = engine->device.developer;
  StartGame();
  engine->config = config;
  engine->device.developer = developer;
  Enter(chapter);
}

vector<string> Player::Faults() const {
  vector<string> faults = NeverThere(*game->level);
  for (const string& sound : ear.asked_for)
    if (engine::FindSound(engine->root, sound).empty()) faults.push_back("the sound " + sound);
  std::ranges::copy_if(trace, std::back_inserter(faults), TellsOfAFault);
  return faults;
}

void Player::Wait(double seconds) {
  for (double passed = 0; passed < seconds - STEP / 2; passed += STEP) game->Update(STEP);
}

bool Player::WaitForQuiet(double at_most) {
  for (double passed = 0; passed < at_most; passed += 0.1) {
    Wait(0.1);
    if (game->level->ld.HeldLocks().empty() && !game->level->room.IsSwitching() && !game->level->subroom.IsAnim())
      return true;
  }
  return false;
}

bool Player::CanReach(const string& object) { return engine->scene.PressPoint(object).has_value(); }

bool Player::WaitToReach(const string& object, double at_most) {
  for (double passed = 0; passed < at_most && !CanReach(object); passed += 0.1) Wait(0.1);
  return CanReach(object);
}

void Player::Click(const string& object) {
  const auto point = engine->scene.PressPoint(object);
  if (!point) {
    const Point middle = engine->scene.OnScreen(object);
    ADD_FAILURE() << object << " cannot be clicked: " << engine->scene.ObjectAt(middle) << " lies there";
    return;
  }
  engine->scene.MovePointer(*point);
  Wait(STEP);
  engine->scene.PressPointer();
  engine->scene.ReleasePointer();
  Wait(STEP);
}

void Player::Drag(const string& object, const string& onto) {
  const auto from = engine->scene.PressPoint(object);
  ASSERT_TRUE(from) << object << " cannot be taken";
  engine->scene.MovePointer(*from);
  Wait(STEP);
  engine->scene.PressPointer();
  Wait(0.3);
  engine->scene.MovePointer(engine->scene.OnScreen(onto));
  Wait(0.1);
  engine->scene.ReleasePointer();
  Wait(0.1);
}
