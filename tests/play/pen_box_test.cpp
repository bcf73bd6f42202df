// The pen box: the player lays the coloured tiles on its lid, and solves it, skips it or comes back to it.
#include <algorithm>

#include "game/levels/level/items/pen_box_tiles.h"
#include "tests/bare_level.h"
#include "tests/play/player.h"

namespace {

const vector<string> EVENTS_IN_BOX{"use_colorpuzzle", "win_multicolored", "get_pencil3", "get_wheel1"};

class BoxOwner : public Player {
 public:
  BoxOwner() {
    EnterBefore("clk_anmshadows", "rm_seafront");
    Know();
    Wait(3);
    ClickAwayTalk();
    OpenBox();
  }
  // These steps of the story come later than the rooms that can be played.
  void Know() {
    for (const string& event : EVENTS_IN_BOX) game->profile.Current().events.try_emplace(event);
  }
  void ClickAwayTalk() {
    for (int clicks = 0; clicks < 20; ++clicks)
      for (const char* window : {"obj_int_tutorial_buttons_right", "obj_int_blackbartext_transpanent"})
        if (CanReach(window)) Click(window), Wait(1);
  }
  void OpenBox() {
    game->level->ld.ShowComplexItem("penbox");
    Wait(2);
    ClickAwayTalk();
  }
  void CloseBox() {
    game->level->ld.HideComplexItem();
    Wait(2);
  }
  void LayTiles() {
    engine->scene.Set("inv_colorpuzzle", {.drag = true});
    Drag("inv_colorpuzzle", "gfx_penbox_colorpuzzle_zone");
    Wait(3);
    ClickAwayTalk();
  }
  void Press(const vector<int>& buttons) {
    for (int button : buttons) {
      Click("obj_penbox_button_" + std::to_string(button));
      Wait(0.8);
    }
  }
  string& Saved() { return game->profile.Current().events["win_multicolored"].state; }
};

}  // namespace

TEST(PenBox, OpensWhenEveryTileIsHome) {
  BoxOwner player;
  player.LayTiles();
  ASSERT_TRUE(player.IsDone("use_colorpuzzle"));
  player.Press({2});
  EXPECT_EQ(player.Saved(), "[4,3,6,5,2,7,1]");

  player.CloseBox();
  EXPECT_EQ(player.game->level->cmn.current_mg, "");
  player.OpenBox();
  EXPECT_EQ(player.game->level->cmn.current_mg, "multicolored");
  player.game->level->FindScene("level_inv")->Reset();
  player.Wait(5);
  EXPECT_EQ(player.Saved(), "[4,3,5,2,6,7,1]");

  player.Press({1, 2, 1, 3, 3, 2});
  player.Wait(4);
  ASSERT_TRUE(player.IsDone("win_multicolored"));
  player.Click("gfx_penbox_pencil3");
  player.Wait(2);
  EXPECT_TRUE(player.Look("inv_complex_penbox").visible);
  player.Click("gfx_penbox_wheel1");
  player.Wait(3);
  EXPECT_EQ(player.game->level->interface.GetCurrentComplexInv(), "");
  EXPECT_FALSE(player.engine->scene.Exists("hub_int_inventory_penbox"));
  EXPECT_TRUE(player.engine->scene.Exists("hub_int_inventory_wheel1"));
}

TEST(PenBox, CanBeSkippedAndWhatIsInsideIsNotForgotten) {
  BoxOwner player;
  player.LayTiles();
  player.game->level->FindScene("level_inv")->Skip();
  player.Wait(10);
  ASSERT_TRUE(player.IsDone("win_multicolored"));
  player.CloseBox();
  EXPECT_TRUE(player.IsDone("get_pencil3"));
  EXPECT_TRUE(player.IsDone("get_wheel1"));
}

TEST_F(BareLevel, TilesThatNoButtonCouldBringThereStartAnew) {
  Tell("win_multicolored", {.type = "click"});
  for (int tile = 1; tile <= 7; ++tile) Lay("spr_penbox_puzzle_" + std::to_string(tile), engine::LEVEL_ROOT);
  const vector<int> start{4, 3, 5, 2, 6, 7, 1};
  const vector<std::pair<string, vector<int>>> cases{
      {"[4,3,6,5,2,7,1]", {4, 3, 6, 5, 2, 7, 1}},
      {"[3,4,5,2,6,7,1]", start},  // two changed places
      {"[4,3,5,2,6,7]", start},
      {"[4,3,5,2,6,7,8]", start},
      {"tiles", start},
  };
  for (const auto& [saved, layout] : cases) {
    game.profile.Current().events["win_multicolored"].state = saved;
    PenBox box(level, {});
    box.Load();
    vector<std::pair<double, int>> lie;
    for (int tile = 1; tile <= 7; ++tile)
      lie.emplace_back(scene.Get("spr_penbox_puzzle_" + std::to_string(tile)).x, tile);
    std::ranges::sort(lie);
    for (std::size_t field = 0; field < layout.size(); ++field) EXPECT_EQ(lie[field].second, layout[field]) << saved;
  }
}
