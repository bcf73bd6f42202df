// The museum square, and the uniform that is gathered there and behind the cathedral.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "tests/play/puzzles.h"

namespace {

const string KEY = "obj_guardbooth_key_";

// Only the middle padlock opens at first; the next keys then go to the top and the bottom one.
const PuzzleCase PUZZLES[] = {{.name = "keys",
                               .room = "nearmuseum",
                               .close_up = "guardbooth",
                               .solution = Clicks(KEY, {"5", "6", "1", "1", "7"}),
                               .half_way = 3}};

class NearMuseum : public testing::Test, public Follower {
 protected:
  void Settle() {
    Wait(1);
    ClickAwayTalks();
    ASSERT_TRUE(WaitForQuiet());
  }
  void Take(const string& object) {
    Click(object);
    Settle();
  }
  void Put(const string& item, const string& zone) {
    Drag("inv_" + item, zone);
    Settle();
  }
  void Start(const string& event, const string& gate = "", const string& room = "rm_nearmuseum") {
    EnterBefore(event, room);
    Reload();
    Settle();
    if (!gate.empty()) Take(gate);
  }
  void Forget(const string& event) { game->profile.Current().events.erase(event); }
  string KeysOnBoard() {
    string keys;
    for (char key = '1'; key <= '7'; ++key)
      if (CanReach(KEY + key)) keys += key;
    return keys;
  }
  bool IsInBar(const string& item) { return engine->scene.Exists("hub_int_inventory_" + item); }
  void TearDown() override { EXPECT_THAT(Faults(), testing::IsEmpty()); }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(NearMuseum, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);

TEST_F(NearMuseum, AJackThatComesTooEarlyIsToldWhatIsInItsWay) {
  EnterBefore("get_bucketpart", "rm_behindcathedral");
  game->level->cmn.SetEventDone("get_jackscrew");
  game->level->cmn.CallEventHandler("get_jackscrew");
  Settle();
  Take("gzz_behindcathedral_cart");
  Drag("inv_jackscrew", "gfx_cart_jackscrew_zone");
  Wait(1);
  EXPECT_EQ(Look("txt_int_blackbartext").text.id, "bbt_cart_bucket_first");
  Take("gfx_cart_bucketpart");
  Put("jackscrew", "gfx_cart_jackscrew_zone");
  EXPECT_TRUE(game->level->cmn.IsEventDone("use_jackscrew"));
}

TEST_F(NearMuseum, AKeyTakesItsTwinAlongIsSetOnlyOnceAndCanBeTakenBack) {
  Start("win_keys", "gzz_nearmuseum_guardbooth");
  for (const char* key : {"1", "4", "5"}) Take(KEY + key);
  EXPECT_EQ(KeysOnBoard(), "23567");

  Take(KEY + "6");
  Take("spr_guardbooth_key_6_st");
  EXPECT_EQ(KeysOnBoard(), "23567");
  Take(KEY + "6");
  for (const char* room : {"rm_behindcathedral", "rm_nearmuseum"}) {
    game->level->cmn.GotoRoom(room);
    Settle();
  }
  Take("gzz_nearmuseum_guardbooth");
  EXPECT_EQ(KeysOnBoard(), "2357");

  game->level->ld.PuzzleNow()->Reset();
  Settle();
  EXPECT_EQ(KeysOnBoard(), "1234567");
  EXPECT_EQ(Look("spr_guardbooth_key_6_st").alpha, 0);
  EXPECT_TRUE(Look("anm_guardbooth_anm_lock_1").visible);
}

TEST_F(NearMuseum, TheLastPartOfTheWinchLeadsToTheMinigameThoughTheCrownIsLeft) {
  Start("win_bridgemg");
  for (const char* event : {"use_gear1", "use_gear2", "use_gearlever", "get_silvercrown", "use_silvercrown"})
    Forget(event);
  Reload();
  Settle();
  Take("gzz_nearmuseum_mechanism");
  for (const string part : {"gearlever", "gear2", "gear1"}) {
    EXPECT_FALSE(Look("gmg_nearmuseum_bridgemg").input);
    game->level->Find("rm_nearmuseum")->Call("use_" + part);
    Settle();
  }
  EXPECT_TRUE(Look("gmg_nearmuseum_bridgemg").input);
  if (game->level->Find("mg_bridgemg")) {
    EXPECT_EQ(Room(), "mg_bridgemg");
    EXPECT_FALSE(CanReach("gfx_mechanism_silvercrown"));
  }
}

TEST_F(NearMuseum, TheBridgeIsHeardWhenItIsSeenToMove) {
  EnterBefore("clk_bridgemganm", "mg_bridgemg");
  Wait(2);
  game->level->cmn.GotoRoom("rm_nearmuseum");
  while (!engine->sounds.IsPlaying("assets/levels/common/audio/aud_mg_bridge_win2") && !IsDone("clk_bridgemganm"))
    Wait(0.02);
  Wait(0.04);
  EXPECT_TRUE(Look("rm_nearmuseum").active);
  EXPECT_FALSE(IsDone("clk_bridgemganm"));
}

TEST_F(NearMuseum, NobodyChangesClothesBehindTheMap) {
  Start("clk_anmcostume");
  Take("inv_instructions");
  Take("obj_int_button_map");
  EXPECT_TRUE(engine->scene.IsShown("int_map_impl"));
  EXPECT_FALSE(IsDone("clk_anmcostume"));
  engine->messages.Send(engine::message::KEY, {{"key", "escape"}});
  Settle();
  Take("inv_instructions");
  game->level->ld.HideComplexItem();
  Settle();
  EXPECT_TRUE(IsDone("clk_anmcostume"));
}

TEST_F(NearMuseum, PuttingTheSheetAwayIsEnoughToChangeEvenWhenTheSheetItselfStillHangsAtTheBooth) {
  Start("clk_anmcostume");
  Forget("get_instructions");
  Reload();
  Settle();
  EXPECT_FALSE(Look("inv_instructions").drag);
  Take("inv_instructions");
  game->level->ld.HideComplexItem();
  Settle();
  EXPECT_TRUE(IsDone("clk_anmcostume"));
  EXPECT_FALSE(IsInBar("instructions"));

  Take("gzz_nearmuseum_guardbooth");
  Take("gfx_guardbooth_instructions");
  EXPECT_TRUE(IsDone("get_instructions"));
  EXPECT_FALSE(IsInBar("instructions"));
  EXPECT_TRUE(IsInBar("blackfigure"));
}

TEST_F(NearMuseum, TheJacketIsMendedWithTheThreadFirstToo) {
  Start("use_needle", "inv_tornjacket");
  Put("thread", "gfx_tornjacket_thread_zone");
  EXPECT_FALSE(CanReach("gfx_tornjacket_securityjacket"));
  Put("needle", "gfx_tornjacket_needle_zone");
  Take("gfx_tornjacket_securityjacket");
  EXPECT_TRUE(Look("spr_instructions_securityjacket_tr").visible);
  EXPECT_FALSE(Look("spr_instructions_securitybadge_tr").visible);
  EXPECT_FALSE(Look("gfx_instructions_clk_anmcostume_zone").input);
}

TEST_F(NearMuseum, BehindTheCathedralTheCloudShowsThePageAndTheWayBackIsOpen) {
  Start("win_hunchbackstory", "", "rm_behindcathedral");
  EXPECT_TRUE(CanReach("grm_behindcathedral_roofcathedral"));
  for (const auto& [saved, shown] : {std::pair{R"({"page": 2})", 2}, {R"({"page": 9})", 1}}) {
    game->profile.Current().events["win_hunchbackstory"].state = saved;
    Reload();
    for (int page = 1; page <= 3; ++page)
      EXPECT_EQ(Look("spr_behindcathedral_cloud_" + std::to_string(page)).alpha, page == shown ? 1 : 0) << saved;
  }
}
