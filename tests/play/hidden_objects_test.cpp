// Every hidden-object scene that has a folder, played by somebody who does what the hint shows.
#include "game/levels/level/ho_shop/key_pad.h"
#include "tests/play/searcher.h"

namespace {

constexpr const char* BOX = Searcher::BOX;
constexpr int STEPS_BETWEEN_RELOADS = 3;

vector<string> Searches() {
  namespace fs = std::filesystem;
  std::set<string> names;
  for (const auto& chapter : fs::directory_iterator(fs::path(PROJECT_ROOT) / "assets/levels")) {
    if (!chapter.is_directory()) continue;
    for (const auto& folder : fs::directory_iterator(chapter))
      if (const string name = folder.path().filename(); name.starts_with("ho_")) names.insert(GetObjectName(name));
  }
  return {names.begin(), names.end()};
}

}  // namespace

class HiddenObjects : public testing::TestWithParam<string> {
 protected:
  Searcher player{GetParam()};
};
INSTANTIATE_TEST_SUITE_P(Play, HiddenObjects, testing::ValuesIn(Searches()),
                         [](const auto& search) { return search.param; });

TEST_P(HiddenObjects, TheHintLeadsToTheReward) {
  player.Follow();
  player.Wait(2);
  player.Click(BOX);
  player.ExpectReward();
}

TEST_P(HiddenObjects, ThePlayerMayLeaveAfterEveryStep) {
  player.Follow([this] { player.GoOutAndIn(); });
}

TEST_P(HiddenObjects, AReloadedSceneGoesOnWhereItWas) {
  int steps = 0;
  player.Follow([&] {
    if (++steps % STEPS_BETWEEN_RELOADS != 0) return;
    const ProgressRecord before = player.Record();
    player.Reload();
    EXPECT_EQ(player.Record(), before);
    for (const HoFind& find : before.found) EXPECT_FALSE(player.CanReach(find.task.empty() ? find.item : find.object));
  });
  player.Reload();  // with the box still open
  player.ExpectReward();
}

TEST(JuliensNotes, QuickLastFindsGiveOneBox) {
  Searcher player("juliennotes");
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
  Searcher player("shop");
  const Point lay_at = player.engine->scene.OnScreen("spr_shop_l_dragobj");
  player.Drag("spr_shop_l_dragobj", "obj_shop_hhh");
  EXPECT_EQ(player.engine->scene.OnScreen("spr_shop_l_dragobj"), lay_at);
  player.Click("obj_shop_lll");
  EXPECT_TRUE(player.Record().found.empty());
}

TEST(Shop, AWrongKeyLeavesTheCodeWhereItWas) {
  Searcher player("shop");
  const HoState state(*player.game->level, "shop");
  for (const string key : shop::KEYS) {
    player.Record().found.push_back({.task = key, .object = "obj_shop_" + key});
    player.Record().unmark[key] = true;
    state.Keep(shop::KeyPad::LooseKey(key));
  }
  player.Reload();  // the last game ended before the flap was open
  EXPECT_FALSE(player.engine->scene.Exists("obj_secret_idle"));
  for (const string key : {"ggg", "jjj", "lll", "ggg", "ddd", "hhh", "aaa"}) {
    player.Click("spr_shop_" + key);
    player.WaitForQuiet();
  }
  EXPECT_TRUE(player.CanReach("spr_shop_mmm"));
}

TEST(Shop, NoClickIsLostAtABriskPace) {
  Searcher player("shop");
  for (const string object : {"obj_shop_aaa", "obj_shop_bbb", "spr_shop_aaa_c", "spr_shop_bbb_c", "obj_shop_ccc"}) {
    player.Click(object);
    player.Wait(0.45);
  }
  EXPECT_EQ(player.Record().found.size(), 3U);
}

TEST(Stage, AMaskOpensTheLockThatItLandsOn) {
  Searcher player("onscene");
  const auto carry = [&](const string& thing, const string& onto) {
    player.Drag("spr_onscene_" + thing, onto);
    player.Wait(1);
  };
  EXPECT_FALSE(player.CanReach("spr_onscene_ddd"));
  carry("item_lock_3", "spr_onscene_taskpanel_lock_2");
  EXPECT_TRUE(player.CanReach("spr_onscene_ddd"));
  EXPECT_FALSE(player.CanReach("spr_onscene_ggg"));

  // A used slot takes no second one
  const Point lay_at = player.engine->scene.OnScreen("spr_onscene_item_lock_1");
  carry("item_lock_1", "spr_onscene_taskpanel_part_2");
  EXPECT_EQ(player.engine->scene.OnScreen("spr_onscene_item_lock_1"), lay_at);
  EXPECT_EQ(player.Look("spr_onscene_item_lock_1_shadow").alpha, 1);

  // A profile that has lost which slot it was can still be played to the end
  player.Record().state = R"({"lock_1": 77, "lock_2": "three"})";
  player.Reload();
  player.Follow();
}

TEST(Stage, ADragonInItsPlaceLeavesNoBoardBehind) {
  Searcher player("onscene");
  player.Drag("spr_onscene_item_lock_1", "spr_onscene_taskpanel_lock_1");
  player.Wait(1);
  for (const string thing : {"aaa", "bbb", "ccc"}) player.Click("spr_onscene_" + thing);
  player.Wait(1);
  player.Drag("spr_onscene_taskpanel_item_1", "obj_onscene_item_root");
  player.Wait(1);
  player.Reload();
  EXPECT_FALSE(player.engine->scene.IsShown("spr_onscene_taskpanel_item_1"));
  EXPECT_FALSE(player.engine->scene.IsShown("spr_onscene_taskpanel_part_1"));
}

TEST(Chronicle, AStoryEndsOnceByItsTimeOrByAClick) {
  Searcher player("storyext");
  const auto fill = [&](const vector<string>& tasks) {
    for (const string& task : tasks) {
      player.Click("spr_storyext_" + task);
      player.Wait(0.8);
    }
  };
  const auto caption = [&] { return player.Look("txt_storyext_taskpanel").text.id; };
  const auto is_held = [&] {
    const bool way_back = player.CanReach("grm_storyext_entrypointext");
    EXPECT_EQ(player.CanReach("obj_int_button_hint_button"), way_back);
    return !way_back;
  };
  EXPECT_FALSE(player.CanReach("spr_storyext_ggg"));
  fill({"fff", "aaa", "bbb", "ccc", "ddd"});
  EXPECT_EQ(caption(), "tsk_storyext_tasks");
  fill({"eee"});
  player.Wait(14);
  EXPECT_EQ(caption(), "tsk_storyext_task_1");
  EXPECT_TRUE(is_held());
  player.Wait(2);
  EXPECT_FALSE(is_held());

  fill({"ggg", "hhh", "iii"});
  player.Reload();
  EXPECT_EQ(player.Look("spr_storyext_hhh_1").alpha, 1);
  EXPECT_EQ(player.Look("spr_storyext_jjj_1").alpha, 0);
  player.ear.length = 7;
  fill({"jjj", "kkk", "lll"});
  EXPECT_EQ(player.Look("anm_storyext_anm_fire").alpha, 1);
  const auto voices = [&] { return player.engine->sounds.PlayingOn(engine::VOICE); };
  EXPECT_THAT(voices(), testing::ElementsAre(testing::HasSubstr("aud_ho_story_2_voc")));
  player.Click("gfx_storyext_clk_voice_zone");
  player.Wait(0.8);
  EXPECT_THAT(voices(), testing::IsEmpty());
  EXPECT_EQ(caption(), "tsk_storyext_mmm");
  EXPECT_EQ(player.Look("anm_storyext_anm").alpha, 0);
  EXPECT_TRUE(player.CanReach("spr_storyext_mmm"));
  EXPECT_FALSE(is_held());
}

TEST(Wagon, ThePosterNeedsBothScrapsEachInItsCorner) {
  Searcher player("wagonhoext");
  const auto stick = [&](const string& scrap, const string& corner) {
    player.Drag("spr_wagonhoext_ddd_part_" + scrap, "gfx_wagonhoext_unmark_ddd_" + corner + "_zone");
    player.Wait(1);
  };
  stick("2", "1");
  EXPECT_TRUE(player.CanReach("spr_wagonhoext_ddd_part_2"));
  stick("2", "2");
  player.Reload();
  EXPECT_FALSE(player.CanReach("spr_wagonhoext_ddd_part_2"));
  EXPECT_FALSE(player.CanReach("spr_wagonhoext_ddd"));
  stick("1", "1");
  EXPECT_TRUE(player.CanReach("spr_wagonhoext_ddd"));
}
