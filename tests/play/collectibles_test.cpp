// Things hidden beside the story: found once, gone for good, and part of what finishes a close-up.
#include <set>

#include "engine/picture_rules.h"
#include "game/shared/cheater/bot_travel.h"
#include "tests/play/stretches.h"

namespace {

constexpr int LAST_SCENE = 6;  // events before a story's end: the player can still walk about

class Collector : public Player {
 public:
  void Visit(const string& room, const string& close_up = "") {
    ClickAwayTalk();
    game->level->cmn.CloseSubRoom();
    Wait(1);
    if (Room() != room) game->level->cmn.GotoRoom(room);
    Wait(3);
    if (!close_up.empty()) game->level->cmn.GotoSubRoom(close_up);
    Wait(2);
    WaitForQuiet();
  }
  // Whatever tells something lies over the scene until it is clicked away.
  void ClickAwayTalk() {
    for (int clicks = 0; clicks < 20; ++clicks)
      for (const char* window : {"obj_int_tutorial_buttons_right", "obj_int_blackbartext_transpanent"})
        if (CanReach(window)) Click(window), Wait(1);
  }
  void Take(const string& thing) {
    ClickAwayTalk();
    Click(thing);
    Wait(1);
    EXPECT_FALSE(Look(thing).visible) << thing;
  }
};

}  // namespace

TEST(Collectibles, AreFoundOnceAndFinishTheirCloseUp) {
  Collector player;
  player.EnterBefore("win_circus", "rm_seafront");
  player.Visit("rm_seafront");
  for (const char* thing : {"spr_puzzle_1", "anm_morphcollect_1", "anm_simplemorphcollect_1"}) player.Take(thing);
  player.Visit("rm_seafront", "zz_boat");
  player.Take("spr_puzzle_2");
  player.Visit("rm_avenue");
  for (const char* thing : {"spr_puzzle_5", "anm_morphcollect_2", "anm_simplemorphcollect_3"}) player.Take(thing);
  player.Visit("rm_avenue", "zz_zerokilometer");
  player.Take("spr_puzzle_6");
  EXPECT_TRUE(player.Look("gzz_avenue_zerokilometer").input) << "the compass still wants its arrow";
  player.Visit("rm_housemari");
  for (const char* thing : {"spr_puzzle_3", "anm_simplemorphcollect_2"}) player.Take(thing);

  // All else is done in these two.
  const std::map<string, string> last{{"fireplaceshelf", "spr_puzzle_4"}, {"bedsidetable", "spr_card3"}};
  for (const auto& [close_up, thing] : last) {
    EXPECT_TRUE(player.Look("gzz_housemari_" + close_up).input);
    player.Visit("rm_housemari", "zz_" + close_up);
    player.Take(thing);
    player.Wait(1);
    EXPECT_FALSE(player.game->level->cmn.IsInSubRoom());
    EXPECT_FALSE(player.Look("gzz_housemari_" + close_up).input);
  }
  const vector<bool>& pieces = player.game->profile.achievements.puzzle;
  EXPECT_EQ(std::count(pieces.begin(), pieces.end(), true), 6);

  player.Visit("rm_seafront");
  player.StartGame();
  player.Enter("level");
  player.Visit("rm_housemari");
  for (const char* thing : {"spr_puzzle_1", "spr_puzzle_4", "spr_card3", "anm_morphcollect_2"})
    EXPECT_FALSE(player.engine->scene.Exists(thing)) << thing;
  for (const auto& [close_up, thing] : last) EXPECT_FALSE(player.Look("gzz_housemari_" + close_up).input);
}

TEST_P(WholeStory, WhatWasOverlookedCanStillBeCollectedAtItsEnd) {
  const Chapter& chapter = *GetParam();
  Collector player;
  player.EnterBefore(*(chapter.events.end() - LAST_SCENE), chapter.start_room);
  const engine::Scene& scene = player.engine->scene;
  for (const auto& [collectible, room, close_up] : chapter.hiding_places) {
    player.Visit(room);
    const string seen_small = "spr_" + GetObjectName(room) + "_" + collectible;
    if (!close_up.empty()) {
      EXPECT_TRUE(player.Look(seen_small).visible) << seen_small;
      player.Click(GateBetween(room, close_up));
    }
    player.Wait(2);
    player.Take(collectible.starts_with("card") ? "spr_" + collectible : "spr_puzzle_" + collectible.substr(6));
    EXPECT_FALSE(scene.Exists(seen_small));
  }
  vector<string> morphing;
  for (const auto& [name, object] : scene.All())
    if (name.starts_with("anm_morphcollect_") || name.starts_with("anm_simplemorphcollect_")) morphing.push_back(name);
  for (const string& thing : morphing) {
    const Object* room = &scene.Get(thing);
    while (!room->name.starts_with("rm_")) room = room->parent;
    player.Visit(room->name);
    player.Take(thing);
  }
}

TEST(MorphingObjects, ChangeTheirShapeAgainAndAgain) {
  Player player;
  player.EnterBefore("use_lily", "rm_housemari");
  player.Wait(20);
  std::set<string> shapes;
  for (int second = 0; second < 8; ++second) {
    shapes.insert(engine::ShowingOf(player.Look("anm_simplemorphcollect_2")).picture);
    player.Wait(1);
  }
  EXPECT_EQ(shapes.size(), 2u);
}
