#include "tests/play/follower.h"

namespace {

vector<string> CyclopsSeen(Player& player) {
  vector<string> seen;
  for (const char* take : {"static_1", "static_2", "attack", "chains_125", "chains_static_61"}) {
    const string video = string("vid_richquarterext_vid_cyclopus_") + take;
    if (player.engine->scene.IsShown(video) && player.Look(video).visible && player.Look(video).alpha > 0)
      seen.push_back(take);
  }
  return seen;
}

}  // namespace

TEST(RichQuarterExt, ThereIsAlwaysOneCyclops) {
  using testing::ElementsAre, testing::StartsWith;
  Follower player;
  player.EnterBefore("use_shacklesext", "rm_richquarterext");
  player.Wait(2);
  player.Click("gfx_richquarterext_shacklesext_zone");
  player.Wait(0.5);
  EXPECT_THAT(CyclopsSeen(player), ElementsAre("attack"));
  for (int looks = 0; looks < 10; ++looks) {
    player.Wait(3);
    EXPECT_THAT(CyclopsSeen(player), ElementsAre(StartsWith("static_")));
  }

  player.Drag("inv_shacklesext", "gfx_richquarterext_shacklesext_zone");
  player.Wait(10);
  EXPECT_THAT(CyclopsSeen(player), ElementsAre("chains_static_61"));
  player.Reload();
  player.Wait(2);
  EXPECT_THAT(CyclopsSeen(player), ElementsAre("chains_static_61"));
}

TEST(RichQuarterExt, APieceOfTheSealLiesThereOnceTheSealHasBroken) {
  Follower player;
  const auto lies_there = [&player] {
    return vector<bool>{player.Look("spr_richquarterext_woodendiscext1").visible,
                        player.Look("spr_flowersext_woodendiscext1").visible};
  };
  player.EnterBefore("clk_anmvillainext3", "rm_richquarterext");
  player.Wait(2);
  EXPECT_THAT(lies_there(), testing::Each(false));

  player.Click("grm_richquarterext_forestext");
  ASSERT_TRUE(player.WaitToReach("grm_forestext_richquarterext", 20));  // the film has been seen
  player.Click("grm_forestext_richquarterext");
  player.Wait(3);
  EXPECT_THAT(lies_there(), testing::Each(true));
}
