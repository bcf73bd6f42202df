// A player who knows nothing of the story and does what the hint shows.
#include <algorithm>

#include "tests/play/player.h"

namespace {

constexpr int MOST_STEPS = 100;
constexpr const char* TALK[] = {"obj_int_tutorial_buttons_right", "obj_int_dialog_character_input",
                                "obj_int_blackbartext_transpanent", "obj_int_dialog_task"};

class Follower : public Player {
 public:
  void TakeHint() {
    for (int clicks = 0; clicks < MOST_STEPS && ClickAwayTalk(); ++clicks) Wait(1);
    Wait(1);
    game->level->ld.DeleteHintFx();
    game->level->interface.ButtonHintReload(0);
    Click("obj_int_button_hint_button");
    Wait(0.5);

    const auto shown = game->level->ld.HintedNow();
    if (!game->level->ld.jump_offered.empty())
      Click("obj_int_dialog_hint_teleport");
    else if (shown.size() == 2)
      Drag(shown[0], shown[1]);
    else if (shown.size() == 1)
      ClickAt(engine->scene.OnScreen(shown[0]));
    Wait(1);
    WaitForQuiet();
  }

 private:
  bool ClickAwayTalk() {
    const auto* talk = std::ranges::find_if(TALK, [this](const char* window) { return CanReach(window); });
    if (talk == std::end(TALK)) return false;
    Click(*talk);
    return true;
  }
  void ClickAt(Point point) {
    engine->scene.MovePointer(point);
    Wait(0.02);
    engine->scene.PressPointer();
    engine->scene.ReleasePointer();
  }
};

}  // namespace

TEST(Play, TheHintLeadsThroughTheFirstRooms) {
  Follower player;
  player.NewProfile();
  player.Enter("level");
  player.Wait(20);
  for (int steps = 0; steps < MOST_STEPS && !player.IsDone("use_julienkey"); ++steps) player.TakeHint();
  EXPECT_TRUE(player.IsDone("use_julienkey")) << "the last thing that happened: " << player.trace.back();
}
