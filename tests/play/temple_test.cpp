// The temple's hall, the bonus chapter's items, and the magic sphere.
#include "game/shared/interface/int_inventory.h"
#include "tests/play/puzzles.h"

using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;

namespace {

string Domino(int number) { return "spr_templeexitext_domino_" + std::to_string(number); }

// With its first half on to the cell
void LayDomino(Player& player, int number, int cell) {
  engine::Scene& scene = player.engine->scene;
  scene.MovePointer(scene.OnScreen(Domino(number) + "_1"));
  player.Wait(0.1);
  scene.PressPointer();
  player.Wait(0.1);
  scene.MovePointer(scene.OnScreen("obj_templeexitext_mmg_zone_" + std::to_string(cell)));
  player.Wait(0.1);
  scene.ReleasePointer();
  player.Wait(0.1);
  player.WaitForQuiet();
}

vector<PuzzleMove> Dominoes(const vector<std::pair<int, int>>& moves) {
  vector<PuzzleMove> laid;
  for (const auto& move : moves)
    laid.push_back({.by_hand = [move](Player& player) { LayDomino(player, move.first, move.second); }});
  return laid;
}

const PuzzleCase PUZZLES[] = {
    {.name = "templeexitext",
     .room = "entrypointext",
     .close_up = "templeexitext",
     .solution = Dominoes(
         {{7, 2}, {8, 4}, {9, 6}, {10, 8}, {11, 9}, {12, 11}, {6, 13}, {5, 15}, {4, 17}, {3, 19}, {2, 22}, {1, 23}}),
     .half_way = 6},
    {.name = "parchmentext",
     .room = "entrypointext",
     .solution = Clicks("obj_parchmentext_a_", {"3", "15", "3", "14", "1", "16", "12", "9"}),  // two are wrong
     .half_way = 4,
     .item = "parchmentext"},
};

bool Holds(Player& player, const string& item) {
  return player.game->level->interface.Added<int_inventory>()->Holds(item);
}

class Temple : public testing::Test {
 protected:
  ~Temple() override { EXPECT_THAT(player.Faults(), IsEmpty()); }

  void EnterBefore(const string& event, const string& room = "rm_entrypointext") {
    player.EnterBefore(event, room);
    player.Wait(1);
    player.ClickAwayTalks();
  }

  Follower player;
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Temple, PuzzlesByHand, testing::ValuesIn(PUZZLES), PuzzleName);

TEST_F(Temple, ADominoThatDoesNotFitFliesHome) {
  EnterBefore("win_templeexitext");
  player.Click("gzz_entrypointext_templeexitext");
  player.Wait(2);
  const auto is_home = [&](int number) {
    const Object &domino = player.Look(Domino(number)), &home = player.Look(Domino(number) + "_place");
    return domino.x == home.x && domino.y == home.y;
  };
  LayDomino(player, 7, 2);
  EXPECT_FALSE(is_home(7));
  // On a taken cell, half on one, beyond the chain's end, across the chain
  for (const auto& [number, cell] : {std::pair{1, 2}, {1, 3}, {1, 24}, {2, 18}}) {
    LayDomino(player, number, cell);
    EXPECT_TRUE(is_home(number)) << number << " on " << cell;
  }
  LayDomino(player, 7, 2);
  EXPECT_FALSE(is_home(7)) << "its own cells are free while it is lifted";
}

TEST(TempleKeeper, WhoSkipsHimStillGetsBothGifts) {
  for (const bool hears_first_phrase : {false, true}) {
    Follower player;
    player.EnterBefore("dlg_entrypointext_keeperext2", "rm_entrypointext");
    player.Wait(1);
    player.ClickAwayTalks();
    player.Click("gfx_entrypointext_dlg_entrypointext_keeperext2_zone");
    player.Wait(3);
    if (hears_first_phrase) player.Click("obj_int_dialog_character_input");
    player.Wait(3);
    EXPECT_EQ(Holds(player, "inv_vostrorderext2"), hears_first_phrase);
    player.game->level->ld.SkipClick();
    player.Wait(3);
    EXPECT_TRUE(player.IsDone("get_vostrorderext2") && player.IsDone("get_magicsphereext"));
    EXPECT_TRUE(Holds(player, "inv_vostrorderext2") && Holds(player, "inv_magicsphereext"));
    EXPECT_FALSE(player.Look("inv_magicsphereext").drag);
    EXPECT_FALSE(player.CanReach("gfx_entrypointext_magicswordext_zone")) << "nobody to strike stands there yet";
    EXPECT_THAT(player.Faults(), IsEmpty());
  }
}

TEST_F(Temple, TheSwordIsUsedOnlyWhenTheOutroHasEnded) {
  const auto strike = [&] {
    player.game->level->Find("rm_entrypointext")->Call("use_magicswordext", "inv_magicswordext");
    player.Wait(5);
  };
  EnterBefore("use_magicswordext");
  strike();
  player.Reload();
  player.Wait(2);
  EXPECT_FALSE(player.IsDone("use_magicswordext"));
  EXPECT_TRUE(player.CanReach("gfx_entrypointext_magicswordext_zone"));

  strike();
  player.Wait(60);
  EXPECT_FALSE(player.IsDone("clk_outroext")) << "the card waits for its click";
  player.Click("anm_entrypointext_outro");
  player.Wait(16);
  EXPECT_TRUE(player.IsDone("use_magicswordext") && player.IsDone("clk_outroext"));
  EXPECT_EQ(player.Room(), "rm_credits");
}

TEST_F(Temple, WhoSkipsRightAfterTheCardHearsOnlyTheCreditsTheme) {
  EnterBefore("use_magicswordext");
  player.game->level->Find("rm_entrypointext")->Call("use_magicswordext", "inv_magicswordext");
  ASSERT_TRUE(player.WaitToReach("anm_entrypointext_outro", 60));
  player.Click("anm_entrypointext_outro");
  player.Wait(0.5);
  player.Click("obj_int_dialog_video_skip");
  while (!player.IsDone("clk_outroext")) player.Wait(0.02);
  player.Wait(0.3);
  for (const char* channel : {engine::SFX, engine::VOICE})
    EXPECT_THAT(player.engine->sounds.PlayingOn(channel), IsEmpty());
  EXPECT_THAT(player.engine->sounds.PlayingOn(engine::SOUNDTRACK), ElementsAre(EndsWith("aud_maintheme_mus")));
}

// The bot plays each of these pairs in the order of the event list.
TEST(TemplePairs, EitherOfTwoMayComeFirst) {
  const struct {
    string module, listed_first, listed_second, opened;
  } PAIRS[] = {
      {"rm_entrypointext", "vostrorderext1", "vostrorderext2", "gfx_templeexitext_win_templeexitext_zone"},
      {"level_inv", "emblemswordext", "emblemshieldext", "spr_caseext_twofeathersext"},
      {"level_inv", "tippartext1", "tippartext2", "obj_parchmentext_mmg_root"},
  };
  for (const auto& pair : PAIRS) {
    Follower player;
    player.EnterBefore("use_" + pair.listed_first, "rm_entrypointext");
    player.Wait(1);
    for (const string& item : {pair.listed_second, pair.listed_first}) {
      player.game->level->Find(pair.module)->Call("use_" + item, "inv_" + item);
      player.Wait(5);
      EXPECT_EQ(player.Look(pair.opened).input, item == pair.listed_first) << "after " << item;
      player.Reload();
      player.Wait(2);
      EXPECT_EQ(player.Look(pair.opened).input, item == pair.listed_first) << "loaded after " << item;
    }
  }
}
