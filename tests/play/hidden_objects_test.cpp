// Hidden-object scenes, played through their gates by somebody who does what the hint shows.
#include "game/levels/level/ho_shop/key_pad.h"
#include "tests/play/follower.h"

namespace {

constexpr int MOST_STEPS = 60;
constexpr const char* BOX = "obj_int_dialog_ho_button";

struct Search {
  string scene_name, room, reward;
};
const Search NOTES{"juliennotes", "housemari", "suitcasecode"}, SHOP{"shop", "seafront", "banknote"};

class Searcher : public Follower {
 public:
  explicit Searcher(const Search& s) : search(s) {
    EnterBefore("opn_" + s.scene_name, "rm_" + s.room);
    WaitForQuiet();
    if (CanReach("obj_int_tutorial_buttons_right")) Click("obj_int_tutorial_buttons_right");
    Wait(1);
    GoIn();
  }

  void GoIn() { GoThrough("gho_" + search.room + "_" + search.scene_name); }
  void GoOut() { GoThrough("grm_" + search.scene_name + "_" + search.room); }
  void Reload() {
    Enter("level");
    Wait(1);
    EXPECT_TRUE(WaitForQuiet());
  }

  ProgressRecord& Record() { return game->profile.Current().events["win_" + search.scene_name]; }

  // Until the last thing is found.
  void Follow(const std::function<void()>& between_steps = {}) {
    for (int steps = 0; !Record().done; ++steps) {
      ASSERT_LT(steps, MOST_STEPS);
      ASSERT_FALSE(testing::Test::HasFailure());
      if (steps > 0 && between_steps) between_steps();
      TakeHint();
    }
  }

  void ExpectReward() {
    Wait(2);
    EXPECT_TRUE(WaitForQuiet());
    EXPECT_EQ(Room(), "rm_" + search.room);
    EXPECT_TRUE(engine->scene.IsShown("inv_" + search.reward));
    EXPECT_FALSE(CanReach("gho_" + search.room + "_" + search.scene_name));
    EXPECT_FALSE(CanReach(BOX));
  }

  const Search search;

 private:
  void GoThrough(const string& gate) {
    Click(gate);
    Wait(0.5);
    EXPECT_TRUE(WaitForQuiet());
  }
};

}  // namespace

class HiddenObjects : public testing::TestWithParam<Search> {
 protected:
  Searcher player{GetParam()};
};
INSTANTIATE_TEST_SUITE_P(Play, HiddenObjects, testing::Values(NOTES, SHOP),
                         [](const auto& search) { return search.param.scene_name; });

TEST_P(HiddenObjects, TheHintLeadsToTheReward) {
  player.Follow();
  player.Wait(2);
  player.Click(BOX);
  player.ExpectReward();
}

TEST_P(HiddenObjects, ThePlayerMayLeaveAfterEveryStep) {
  player.Follow([this] {
    player.GoOut();
    player.GoIn();
  });
}

TEST_P(HiddenObjects, EveryStepIsKept) {
  player.Follow([this] { player.Reload(); });
  player.Reload();  // with the box still open
  player.ExpectReward();
}

TEST(JuliensNotes, QuickLastFindsGiveOneBox) {
  Searcher player(NOTES);
  for (const string task : {"aaa", "bbb", "ccc", "ddd", "eee", "fff", "ggg", "hhh", "iii", "kkk"})
    player.Record().found.push_back({.task = task, .object = "spr_juliennotes_" + task});
  player.Reload();
  player.Click("spr_juliennotes_jjj");
  player.Wait(0.45);
  player.Click("spr_juliennotes_lll");
  player.Wait(0.45);
  EXPECT_FALSE(player.CanReach("grm_juliennotes_housemari"));  // the first find has sparkled, the last has not
  player.Wait(2);
  player.Click(BOX);
  player.ExpectReward();
}

TEST(Shop, APartThatDoesNotFitGoesBack) {
  Searcher player(SHOP);
  const Point lay_at = player.engine->scene.OnScreen("spr_shop_l_dragobj");
  player.Drag("spr_shop_l_dragobj", "obj_shop_hhh");
  EXPECT_EQ(player.engine->scene.OnScreen("spr_shop_l_dragobj"), lay_at);
  player.Click("obj_shop_lll");
  EXPECT_TRUE(player.Record().found.empty());
}

TEST(Shop, AWrongKeyLeavesTheCodeWhereItWas) {
  Searcher player(SHOP);
  for (const string key : KEYS) {
    player.Record().found.push_back({.task = key, .object = "obj_shop_" + key});
    for (const string& step : {key, key.substr(0, 1) + "_use", key + "_back"}) player.Record().unmark[step] = true;
  }
  player.Reload();  // the last game ended before the flap was open
  EXPECT_FALSE(player.engine->scene.Exists("obj_secret_idle"));
  for (const string key : {"ggg", "jjj", "lll", "ggg", "ddd", "hhh", "aaa"}) {
    player.Click("spr_shop_" + key);
    player.WaitForQuiet();
  }
  EXPECT_TRUE(player.CanReach("spr_shop_mmm"));
}
