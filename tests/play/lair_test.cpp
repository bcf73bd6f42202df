// The dark keeper's hall, his basement and his laboratory.
#include "game/levels/common/frames/ho_state.h"
#include "tests/play/searcher.h"

namespace {

class Lair : public testing::Test {
 protected:
  void Before(const string& event, const string& room) {
    player.EnterBefore(event, room);
    Settle();
  }
  void Settle() {
    player.Wait(1);
    player.ClickAwayTalks();
  }
  void Reload() {
    player.Reload();
    Settle();
  }
  void Click(const string& object) {
    player.Click(object);
    player.Wait(1.5);
  }
  // The bar shows only some of its items.
  void Use(const string& item) { player.game->level->Find(player.Room())->Call("use_" + item, "inv_" + item); }
  int LampsLit() {
    int lit = 0;
    for (int lamp = 1; lamp <= 6; ++lamp)
      lit += player.Look("spr_fireplaceext_light_" + std::to_string(lamp)).alpha > 0;
    return lit;
  }

  Follower player;
};

}  // namespace

TEST_F(Lair, TheRecordsEnterTheCodeAndNoClickGetsInBetween) {
  Before("use_ordenrecordsext", "rm_basementext");
  Click("gzz_basementext_fireplaceext");
  EXPECT_FALSE(player.CanReach("spr_fireplaceext_2"));
  Use("ordenrecordsext");
  for (int moment = 0; moment < 80; ++moment) {
    player.Wait(0.05);
    ASSERT_FALSE(player.CanReach("spr_fireplaceext_7")) << moment;
    ASSERT_TRUE(LampsLit() == 6 || !player.CanReach("obj_int_frame_subroom_button")) << moment;
  }
  EXPECT_EQ(LampsLit(), 6);
  EXPECT_TRUE(player.WaitToReach("gfx_fireplaceext_photopartext3"));
}

TEST_F(Lair, AGameThatEndsDuringTheCodeFindsTheDoorOpen) {
  Before("use_ordenrecordsext", "rm_basementext");
  Click("gzz_basementext_fireplaceext");
  Use("ordenrecordsext");
  player.Wait(1.6);
  ASSERT_EQ(LampsLit(), 2);
  Reload();
  if (player.CanReach("gzz_basementext_fireplaceext")) Click("gzz_basementext_fireplaceext");
  EXPECT_TRUE(player.CanReach("gfx_fireplaceext_photopartext3"));
}

TEST_F(Lair, AWrongSymbolBeginsTheCodeAnew) {
  Before("clk_fireplaceext", "rm_basementext");
  Click("gzz_basementext_fireplaceext");
  Click("gfx_fireplaceext_clk_fireplaceext_zone");
  for (const string symbol : {"2", "9", "4"}) Click("spr_fireplaceext_" + symbol);
  EXPECT_EQ(LampsLit(), 3);
  Click("spr_fireplaceext_9");
  EXPECT_EQ(LampsLit(), 0);
  for (const string symbol : {"2", "9", "4", "8", "0"}) Click("spr_fireplaceext_" + symbol);
  EXPECT_FALSE(player.IsDone("clk_fireplaceext"));
  Click("spr_fireplaceext_2");
  EXPECT_TRUE(player.IsDone("clk_fireplaceext"));
}

TEST_F(Lair, TheAmuletsOpenTheBoxTheOtherWayRound) {
  Before("use_amuletfireext1", "rm_basementext");
  Click("gzz_basementext_candlesticksext");
  Use("amuletfireext2");
  player.Wait(2);
  Reload();
  EXPECT_TRUE(player.Look("spr_basementext_amuletfire1").visible);
  if (player.CanReach("gzz_basementext_candlesticksext")) Click("gzz_basementext_candlesticksext");
  EXPECT_FALSE(player.CanReach("gfx_candlesticksext_tippartext2"));
  Use("amuletfireext1");
  EXPECT_TRUE(player.WaitToReach("gfx_candlesticksext_tippartext2"));
}

TEST_F(Lair, TheBasementDoorOpensOnlyAfterItsPuzzle) {
  Before("use_crystalordenext", "rm_headquarterext");
  EXPECT_FALSE(player.Look("gfx_headquarterext_clk_opendoorbasementest_zone").input);
  EXPECT_FALSE(player.CanReach("grm_headquarterext_basementext"));
  for (const string event : {"use_crystalordenext", "win_basementdoormgext"})
    player.game->level->cmn.SetEventDone(event);
  Reload();
  EXPECT_TRUE(player.WaitToReach("grm_headquarterext_basementext"));
  EXPECT_FALSE(player.Look("gmg_headquarterext_basementdoormgext").input);
}

TEST_F(Lair, TheNoteCanBeReadWhenTheDeskIsCleared) {
  Before("use_goldenringext", "rm_headquarterext");
  Click("gzz_headquarterext_darkkeeperext");
  Click("spr_darkkeeperext_note_mini");
  EXPECT_TRUE(player.CanReach("spr_darkkeeperext_note_big"));
}

TEST_F(Lair, TheCerberusSnapsAndKeepsTheSword) {
  Before("use_magicsprayext", "rm_headquarterext");
  Click("gfx_headquarterext_magicsprayext_zone");
  EXPECT_EQ(player.Look("vid_headquarterext_vid_cerber_static_01").alpha, 1);
  EXPECT_FALSE(player.CanReach("gfx_headquarterext_magicswordext"));
  Use("magicsprayext");
  ASSERT_TRUE(player.WaitToReach("gfx_headquarterext_magicswordext"));

  // The dark keeper's film is not lost with the game
  player.Click("gfx_headquarterext_magicswordext");
  player.Wait(0.2);
  ASSERT_FALSE(player.IsDone("clk_viddarkkeeperext"));
  Reload();
  EXPECT_TRUE(player.IsDone("clk_viddarkkeeperext"));
}

TEST(Laboratory, AnyBottleMayComeFirstAndTheListGetsItsLastRowBack) {
  Searcher player("alchemyext");
  const string bottle = "spr_alchemyext_taskpanel_item_1", last_row = "obj_int_taskpanel_task_13";
  const string list = player.engine->scene.ParentOf(last_row);
  for (const string task : {"jjj", "kkk", "lll"})
    player.Record().found.push_back({.task = task, .object = "spr_alchemyext_" + task});
  player.Reload();
  EXPECT_FALSE(player.CanReach(bottle));
  player.Drag("spr_alchemyext_taskpanel_item_4", "gfx_alchemyext_item_zone");
  player.Wait(2);
  EXPECT_EQ(player.Look("anm_alchemyext_bottle").player.function, "bottle1");

  const HoState state(*player.game->level, "alchemyext");
  for (const string poured : {"item_1", "item_2", "item_3"}) state.Keep(poured);
  player.GoOutAndIn();
  EXPECT_EQ(player.engine->scene.ParentOf(last_row), "obj_alchemyext_taskpanel_task");
  player.Click("grm_alchemyext_basementext");
  player.Wait(3);
  EXPECT_EQ(player.engine->scene.ParentOf(last_row), list);
}
