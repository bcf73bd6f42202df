// Somebody who clicks and drags anywhere, at any moment, and then wants to see the end of the story.
#include <random>

#include "tests/play/follower.h"

namespace {

constexpr double LONGEST_PAUSE = 0.6;  // seconds between two clicks
constexpr int CLICKS = 400;
constexpr double QUIET = 2;  // seconds after which the player must be free again
constexpr int MOST_WINDOWS = 5, MOST_HINTS = 200;

struct Beginning {
  const char* event;  // all before it is done
  const char* room;
};

class WildPlayer : public testing::TestWithParam<Beginning> {};

}  // namespace

TEST_P(WildPlayer, IsNeverLockedOut) {
  for (const unsigned seed : {1, 2, 3}) {
    std::mt19937 dice(seed);
    const auto any = [&](double from, double to) { return std::uniform_real_distribution(from, to)(dice); };
    Follower player;
    player.EnterBefore(GetParam().event, GetParam().room);
    engine::Scene& scene = player.engine->scene;
    for (int click = 0; click < CLICKS && player.game->level; ++click) {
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
    player.Wait(QUIET);
    if (!player.game->level) continue;  // went to the menu
    EXPECT_THAT(player.game->level->ld.HeldLocks(), testing::IsEmpty()) << "seed " << seed;
    EXPECT_EQ(player.engine->trace.Errors(), 0) << "seed " << seed;
    if (seed != 1) continue;  // one walk to the end is enough

    for (int windows = 0; windows < MOST_WINDOWS && !player.CanReach("obj_int_button_menu"); ++windows) {
      player.engine->messages.Send(engine::message::KEY, {{"key", "escape"}});
      player.Wait(1);
    }
    for (int hints = 0; hints < MOST_HINTS && !player.IsDone("win_circus"); ++hints) player.TakeHint();
    EXPECT_TRUE(player.IsDone("win_circus"));
    EXPECT_EQ(player.engine->trace.Errors(), 0);
  }
}

INSTANTIATE_TEST_SUITE_P(Play, WildPlayer,
                         testing::Values(Beginning{"opn_seafront", "rm_seafront"},
                                         Beginning{"clk_opnwallet1", "rm_seafront"},
                                         Beginning{"use_wenzelj", "rm_housemari"},
                                         Beginning{"get_penbox", "rm_seafront"}),
                         [](const auto& info) { return string("Before_") + info.param.event; });
