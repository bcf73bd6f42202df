// Letters, posters and newspapers lie where they lay, whatever interrupts the reading.
#include "tests/play/player.h"

namespace {

struct Paper {
  const char *room, *close_up, *lies, *is_read;
};
constexpr Paper PAPERS[] = {
    {"rm_seafront", "zz_boat", "obj_boat_notes_m", "spr_boat_notes"},
    {"rm_seafront", "zz_bridge", "spr_bridge_afisha", "spr_bridge_afisha_big"},
    {"rm_seafront", "zz_pawnshop", "spr_pawnshop_newspaper_m", "spr_pawnshop_newspaper"},
    {"rm_housemari", "zz_julientable", "spr_julientable_note_small", "spr_julientable_note_big"},
    {"rm_avenue", "zz_artshop", "spr_artshop_note", "spr_artshop_note_big"},
};

}  // namespace

TEST(Reading, CanBeTakenUpAgainAfterEveryInterruption) {
  Player player;
  player.EnterBefore("use_mechmouse", "rm_seafront");
  for (const Paper& paper : PAPERS) {
    SCOPED_TRACE(paper.lies);
    const auto go_there = [&] {
      auto& cmn = player.game->level->cmn;
      if (player.Room() != paper.room) cmn.GotoRoom(paper.room);
      player.Wait(3);
      player.game->level->interface.BBTHide();
      cmn.GotoSubRoom(paper.close_up);
      player.Wait(1.5);
      ASSERT_TRUE(player.WaitForQuiet());
      EXPECT_FALSE(player.CanReach(paper.is_read));
    };
    const auto is_open = [&] { return player.Look(paper.is_read).alpha == 1 && player.CanReach(paper.is_read); };
    go_there();
    const std::pair<const char*, std::function<void()>> interruptions[]{
        {"closing the place", [&] { player.game->level->cmn.CloseSubRoom(); }},
        {"a reload", [&] { player.Enter("level"); }},
    };
    for (const auto& [what, interrupt] : interruptions)
      for (const double after : {0.2, 1.0}) {
        SCOPED_TRACE(what);
        player.Click(paper.lies);
        player.Wait(after);
        interrupt();
        player.Wait(1);
        go_there();
      }

    player.Click(paper.lies);
    player.Wait(0.2);
    player.engine->PauseLevel("options");
    player.Wait(2);
    EXPECT_FALSE(is_open());
    player.engine->ResumeLevel("options");
    player.Wait(1);
    EXPECT_TRUE(is_open());
    player.Click(paper.is_read);
    player.Wait(1);
    EXPECT_TRUE(player.CanReach(paper.lies));
    player.game->level->cmn.CloseSubRoom();
    player.Wait(1);
  }
}

TEST(Reading, EndsWithAClickBesideThePaperAndTheCloseUpStays) {
  Player player;
  player.EnterBefore("use_mechmouse", "rm_housemari");
  player.Wait(3);
  player.game->level->cmn.GotoSubRoom("zz_julientable");
  player.Wait(1.5);
  player.Click("spr_julientable_note_small");
  player.Wait(1);
  player.Click("obj_int_frame_subroom_left");
  player.Wait(1);
  EXPECT_TRUE(player.CanReach("spr_julientable_note_small"));
  player.Click("obj_int_frame_subroom_left");
  player.Wait(1);
  EXPECT_FALSE(player.game->level->cmn.IsInSubRoom());
}
