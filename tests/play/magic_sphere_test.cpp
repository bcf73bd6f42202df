// The keeper's call through the magic sphere, which is the same in three rooms: here in the rich quarter.
#include "tests/play/follower.h"

namespace {

constexpr const char *SPHERE = "inv_magicsphereext", *WAY_BACK = "grm_richquarterext_poorquarterext";
constexpr const char* KEEPER = "vid_levelext_magic_sphere_keeper_4_voc";
constexpr const char *GLOW = "clk_magicsphereext2", *TALK = "dlg_richquarterext_keeperext4";

class MagicSphere : public testing::Test {
 protected:
  ~MagicSphere() override { EXPECT_THAT(player.Faults(), testing::IsEmpty()); }

  void EnterBefore(const string& event) {
    player.EnterBefore(event, "rm_richquarterext");
    player.Wait(1);
    player.ClickAwayTalks();
  }
  common_impl& ld() { return player.game->level->ld; }

  Follower player;
};

}  // namespace

TEST_F(MagicSphere, TheHintLeadsToItThoughSomethingWasLeftInAnotherRoom) {
  EnterBefore(TALK);
  player.game->profile.Current().events["get_ivoryext1"].done = false;
  player.Reload();
  player.Wait(2);
  player.ClickAwayTalks();
  EXPECT_FALSE(player.CanReach(WAY_BACK));

  player.TakeHint();
  player.ClickAwayTalks();
  EXPECT_EQ(player.Room(), "rm_richquarterext");
  EXPECT_TRUE(player.IsDone(TALK));
  EXPECT_TRUE(player.CanReach(WAY_BACK));
  EXPECT_TRUE(player.CanReach(SPHERE)) << "it stays in the bar";
}

TEST_F(MagicSphere, AGameLeftInTheGlowGoesOnAtAnyClickAndASkipLeavesNoVideo) {
  EnterBefore(GLOW);
  ld().HintShowAnm(SPHERE);  // brings it into the bar's window
  player.Wait(2);
  player.Click(SPHERE);
  EXPECT_FALSE(ld().IsTalking()) << "the keeper has not called yet";

  const string zone = "gfx_richquarterext_clk_magicsphereext2_zone";
  for (const Point corner : {Point{20, 150}, Point{1000, 560}}) EXPECT_EQ(player.engine->scene.ObjectAt(corner), zone);
  player.Click(zone);
  player.Wait(2);
  ASSERT_TRUE(player.IsDone(GLOW));

  ld().ShowComplexItem("pounchext");
  player.Wait(1);
  player.Click(SPHERE);
  player.Wait(5);
  EXPECT_FALSE(player.Look("int_complex_inv").visible) << "it would lie over the keeper";
  ASSERT_TRUE(player.Look(KEEPER).visible) << "he is seen while the first phrase is read";
  ld().SkipClick();
  EXPECT_TRUE(player.IsDone(TALK));
  player.Wait(1);  // it fades
  for (const string& part : player.engine->scene.Children("obj_levelext_magic_sphere_root"))
    EXPECT_FALSE(!part.ends_with("_veil") && player.Look(part).visible) << part;
}

TEST_F(MagicSphere, TheKeepersWordsWaitForTheReader) {
  EnterBefore(TALK);
  ld().HintShowAnm(SPHERE);
  player.Wait(2);
  player.ear.length = 5;
  player.Click(SPHERE);
  for (const string phrase : {"1", "2", "3"}) {
    player.Wait(4);
    EXPECT_TRUE(player.Look(KEEPER).picture.ends_with("_speaking")) << phrase;
    player.Wait(6);
    EXPECT_FALSE(player.Look(KEEPER).picture.ends_with("_speaking")) << phrase;
    EXPECT_EQ(player.Look("txt_int_dialog_character").text.id, "str_richquarterext_keeperext4_" + phrase);
    player.Click("obj_int_dialog_character_input");
  }
  player.Wait(3);
  EXPECT_TRUE(player.IsDone(TALK));
  EXPECT_FALSE(player.engine->scene.IsShown("obj_levelext_magic_sphere_root"));
  EXPECT_TRUE(player.CanReach(WAY_BACK));
}
