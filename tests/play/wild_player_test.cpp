// Somebody who clicks and drags anywhere, at any moment, and then wants to see the end of the story.
#include <random>

#include "tests/play/stretches.h"

namespace {

constexpr double LONGEST_PAUSE = 0.6;  // seconds between two clicks
constexpr int CLICKS = 400;
constexpr double LONGEST_ACTION = 10;  // seconds after which the player must be free again
constexpr int MOST_WINDOWS = 5;

}  // namespace

TEST_P(Stretches, AWildPlayerIsNeverLockedOut) {
  for (const unsigned seed : {1, 2}) {
    std::mt19937 dice(seed);
    const auto any = [&](double from, double to) { return std::uniform_real_distribution(from, to)(dice); };
    Follower player;
    player.EnterBefore(GetParam().first);
    engine::Scene& scene = player.engine->scene;
    for (int click = 0; click < CLICKS && !player.game->level->cmn.is_inmenunow; ++click) {
      const auto anywhere = [&] { return Point{any(0, 1024), any(0, 768)}; };
      scene.MovePointer(anywhere());
      scene.PressPointer();
      if (any(0, 1) < 0.3) {
        player.Wait(any(0, LONGEST_PAUSE));
        scene.MovePointer(anywhere());
        player.Wait(any(0, LONGEST_PAUSE));
      }
      scene.ReleasePointer();
      player.Wait(any(0, LONGEST_PAUSE));
    }
    scene.LeavePointer();
    player.Wait(LONGEST_PAUSE);
    if (player.game->level->cmn.is_inmenunow) continue;
    EXPECT_TRUE(player.WaitForQuiet(LONGEST_ACTION))
        << "seed " << seed << ": " << testing::PrintToString(player.game->level->ld.HeldLocks());
    EXPECT_THAT(player.Faults(), testing::IsEmpty()) << "seed " << seed;
    if (seed != 1) continue;  // one walk to the end is enough

    for (int windows = 0; windows < MOST_WINDOWS && !player.CanReach("obj_int_button_menu"); ++windows) {
      player.engine->messages.Send(engine::message::KEY, {{"key", "escape"}});
      player.Wait(1);
    }
    EXPECT_TRUE(player.FollowHintsTo(GetParam().last)) << StuckAt(player);
    EXPECT_THAT(player.Faults(), testing::IsEmpty());
  }
}
