// A search in the real game counts: left, closed and begun anew.
#include "tests/play/player.h"

namespace {

class Searcher : public Player {
 public:
  void GoThrough(const string& gate) {
    Click(gate);
    Wait(0.5);
    EXPECT_TRUE(WaitForQuiet());
  }
  void Reload() {
    StartGame();
    Enter("level");
    Wait(1);
    EXPECT_TRUE(WaitForQuiet());
  }
  void FindTheLastTwo() {
    for (const char* thing : {"spr_juliennotes_jjj", "spr_juliennotes_lll"}) {
      Click(thing);
      Wait(0.5);
    }
    Wait(3);
  }
  // Looked up anew on each call, so it belongs to the game that runs now, also after a reload.
  Achievements& Earned() { return game->profile.achievements; }
};

}  // namespace

TEST(Play, ASearchCountsThroughLeavingReloadingAndANewChapter) {
  Searcher player;
  player.EnterBefore("opn_juliennotes", "rm_housemari");
  player.WaitForQuiet();
  if (player.CanReach("obj_int_tutorial_buttons_right")) player.Click("obj_int_tutorial_buttons_right");
  player.Wait(1);
  player.GoThrough("gho_housemari_juliennotes");
  ProgressRecord& record = player.game->profile.Current().events["win_juliennotes"];
  // Ten things are written down as found, which leaves jjj and lll for the two real clicks.
  for (const string task : {"aaa", "bbb", "ccc", "ddd", "eee", "fff", "ggg", "hhh", "iii", "kkk"})
    record.found.push_back({.task = task, .object = "spr_juliennotes_" + task});

  // These 50 seconds must drop out of the fast search: with the 30 and 20 that follow they would
  // make 100. Without them a little over 50 are left, so longer pauses below could break the
  // one-minute limit.
  player.Wait(50);
  player.GoThrough("grm_juliennotes_housemari");
  player.GoThrough("gho_housemari_juliennotes");  // the minute begins again
  player.Wait(30);
  player.Reload();  // and goes on
  ASSERT_EQ(player.Room(), "ho_juliennotes");
  player.Wait(20);
  player.FindTheLastTwo();
  EXPECT_TRUE(player.Earned().flag["ho_less_1min"]);
  EXPECT_EQ(player.Earned().counter_std.ho_without_hint, 1);
  EXPECT_EQ(player.Earned().counter_std.ho_less_3min, 1);

  // Leaving the dialog and loading again must not count the same search twice.
  player.Click("obj_int_dialog_ho_button");
  player.Wait(3);
  player.Reload();
  EXPECT_EQ(player.Earned().counter_std.ho_without_hint, 1);
  // The reset empties counter_std, while counter and the flags live on.
  player.game->level->cmn.ProgressReset("std");
  EXPECT_EQ(player.Earned().counter_std.ho_without_hint, 0);
  EXPECT_EQ(player.Earned().counter.ho_without_hint, 1) << "what was reached stays";
  EXPECT_TRUE(player.Earned().flag["ho_less_1min"]);
}
