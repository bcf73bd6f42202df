// One profile, from its first start through everything that the game holds.
#include "game/shared/cheater/botcontroller.h"
#include "tests/play/stretches.h"

namespace {

constexpr double LONGEST_STORY = 20000, CREDITS = 130;  // seconds

class Owner : public Follower {
 public:
  void Press(const vector<string>& buttons) {
    for (const string& button : buttons) {
      ASSERT_TRUE(WaitToReach(button)) << button << " in " << Room();
      Click(button);
      Wait(2);
    }
  }
  void PlayToTheCredits() {
    game->level->Find<botcontroller>()->BotStart();
    for (double passed = 0; Room() != "rm_credits" && passed < LONGEST_STORY; ++passed) Wait(1);
    ASSERT_EQ(Room(), "rm_credits") << StuckAt(*this);
    Wait(CREDITS);
    ASSERT_EQ(Room(), "rm_menu");
  }
};

}  // namespace

TEST(OneLife, BothStoriesTheSecretRoomAndTheHunt) {
  Owner player;
  player.engine->device.developer = true;
  player.engine->config.Set("bot.all_objs_touch", "0");
  player.NewProfile();
  player.OpenMenu();
  player.PlayFromMenu();
  ASSERT_NO_FATAL_FAILURE(player.PlayToTheCredits());
  EXPECT_EQ(player.Look("txt_dialog_common").text.id, "str_dialog_common_complete_std");
  const auto main_story = player.game->profile.progress["std"].events;

  player.Press({"dialog_common_button_center", "menu_but_extra", "spr_extra_button_playextra",
                "spr_extra_button_playplayextra"});
  ASSERT_NO_FATAL_FAILURE(player.PlayToTheCredits());
  EXPECT_FALSE(player.CanReach("dialog_common_button_center")) << "the bonus is announced once";
  EXPECT_TRUE(player.game->profile.progress["std"].events == main_story);

  player.Press({"menu_but_extra", "spr_extra_button_secretroom", "spr_secretroomscr_button_secretgame",
                "spr_secretroomscr_button_play"});
  for (int hints = 0; hints < 400 && player.game->level->point == "levelsgm"; ++hints) player.TakeHint();
  player.Press({"spr_secretroomscr_button_time", "spr_secretroomscr_button_exit", "spr_extra_button_menu"});
  EXPECT_TRUE(player.game->profile.achievements.flag["sgm_wingame"]);

  // A story that was won can be begun anew.
  player.Press(
      {"menu_but_play", "dialog_playchoice_play_std", "dialog_common_button_left", "dialog_gamemode_button_center"});
  EXPECT_EQ(player.Room(), "rm_seafront");
  EXPECT_FALSE(player.IsDone("get_wallet"));
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}
