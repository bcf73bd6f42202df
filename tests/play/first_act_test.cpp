#include "tests/play/player.h"

TEST(FirstAct, BeginsAtTheSeafront) {
  Player player;
  player.NewProfile();
  player.Enter("level");
  player.Wait(1);
  EXPECT_EQ(player.Room(), "rm_seafront");
  player.Wait(14);
  EXPECT_TRUE(player.IsDone("opn_seafront"));
}

TEST(FirstAct, MarisLipsMoveUntilSheHasSpoken) {
  Player player;
  player.EnterBefore("dlg_seafront_mari1", "rm_seafront");
  player.Wait(1);
  player.ear.length = 20;  // far longer than her words are
  player.Click("gfx_seafront_dlg_seafront_mari1_zone");
  player.Wait(18);
  EXPECT_TRUE(player.Look("anm_seafront_mari1").picture.ends_with("_speaking"));
  player.Wait(4);
  EXPECT_FALSE(player.Look("anm_seafront_mari1").picture.ends_with("_speaking"));
}

TEST(FirstAct, TheFirstSightOfARoomIsRemarkedOn) {
  Player player;
  player.EnterBefore("opn_avenue", "rm_avenue");
  player.Wait(3);
  EXPECT_TRUE(player.Look("int_blackbartext").visible);
  EXPECT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_opn_avenue");
}

TEST(FirstAct, ASingleMouseAndTheAvenuesDecorationsAnswerAClick) {
  Player player;
  player.EnterBefore("use_cat", "rm_avenue");
  ASSERT_TRUE(player.WaitForQuiet());
  for (const char* decoration : {"anm_avenue_anm_sign", "anm_avenue_anm_bird"}) player.Click(decoration);
  EXPECT_FALSE(player.CanReach("anm_avenue_anm_sign")) << "it swings";
  player.Wait(2);
  EXPECT_TRUE(player.CanReach("anm_avenue_anm_sign"));
  EXPECT_FALSE(player.CanReach("anm_avenue_anm_bird")) << "it has flown";

  player.Click("gzz_avenue_lattice");
  ASSERT_TRUE(player.WaitToReach("anm_lattice_anm_mouse2"));
  player.Click("anm_lattice_anm_mouse2");
  EXPECT_TRUE(player.Look("anm_lattice_anm_mouse2").player.playing);
  EXPECT_FALSE(player.Look("anm_lattice_anm_mouse1").player.playing);
  player.Wait(1);
  EXPECT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_need_cat");
}

TEST(FirstAct, TheSuitcaseMovesInTheBoatOnceTheCloseUpHasClosedAndNeverAgain) {
  constexpr const char* BOAT = "anm_seafront_anm_boat";
  for (const string event : {"use_spring", "win_suitcase"}) {
    SCOPED_TRACE(event);
    Player player;
    player.EnterBefore(event, "rm_seafront");
    player.Wait(2);
    player.Click("gzz_seafront_boat");
    player.Wait(1);
    player.game->level->Find("rm_seafront")->Call(event, "");
    player.Wait(6);
    EXPECT_TRUE(player.IsDone(event));
    player.game->level->cmn.CloseSubRoom();
    player.Wait(1);
    EXPECT_TRUE(player.engine->scene.IsPlaying(BOAT));
    player.Reload();
    player.Wait(0.5);
    EXPECT_FALSE(player.engine->scene.IsPlaying(BOAT));
  }
}

TEST(FirstAct, TheTipOnASearchGoesWhenThatIsWon) {
  Player player;
  player.EnterBefore("win_juliennotes", "ho_juliennotes");
  player.Wait(2);
  player.game->profile.Current().events["tutorial_newho1"].done = false;
  player.game->level->OfferTutorial("tutorial_newho1");
  player.Wait(1);
  EXPECT_TRUE(player.Look("int_tutorial").visible);
  player.game->level->ld.DialogHo_Show();
  player.Wait(1);
  EXPECT_TRUE(player.Look("int_dialog_ho").visible);
  EXPECT_FALSE(player.Look("int_tutorial").visible);
}

TEST(FirstAct, WhatALidHidesIsSeenAsSoonAsItOpens) {
  struct Lid {
    string room, close_up, opens;
    vector<string> hides;
  };
  for (const Lid& lid : {Lid{"seafront", "boat", "win_suitcase", {"spr_boat_earrings", "obj_boat_notes_m"}},
                         Lid{"poorquarter", "flowerbed", "win_balls", {"spr_flowerbed_thickchain"}}}) {
    Player player;
    player.EnterBefore(lid.opens, "rm_" + lid.room);
    ASSERT_TRUE(player.WaitForQuiet());
    player.Click("gzz_" + lid.room + "_" + lid.close_up);
    player.Wait(1);
    player.game->level->Find("rm_" + lid.room)->Call(lid.opens);
    const Object& last = player.Look(lid.hides.back());
    EXPECT_FALSE(last.visible);
    for (int moments = 0; moments < 100 && !last.visible; ++moments) player.Wait(0.05);
    for (const string& thing : lid.hides) EXPECT_TRUE(player.Look(thing).visible) << thing;
    EXPECT_FALSE(player.IsDone(lid.opens)) << "the lid still moves";
  }
}

TEST(FirstAct, ATutorialNeedsItsMomentAndTheAnsweredQuestion) {
  Player player;
  player.NewProfile();
  player.Enter("level");
  Level& level = *player.game->level;
  level.OfferTutorial("tutorial_get");
  level.OfferTutorial("tutorial_card");
  EXPECT_TRUE(player.IsDone("tutorial_get")) << "its moment came too early";
  EXPECT_FALSE(player.IsDone("tutorial_card")) << "it waits for the next card";

  level.cmn.SetEventDone("tutorial_question");
  for (const char* never : {"tutorial_get", "tutorial_map1", "tutorial_btndiary"}) {
    level.OfferTutorial(never);
    player.Wait(1);
    EXPECT_FALSE(player.Look("int_tutorial").visible) << never;
  }
}
