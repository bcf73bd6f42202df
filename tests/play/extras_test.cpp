// The screens behind the main menu, by the pointer alone.
#include <stdlib.h>

#include <fstream>

#include "engine/documents.h"
#include "engine/window/picture_export.h"
#include "tests/play/follower.h"

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr const char *OK = "dialog_common_button_center", *YES = "dialog_common_button_left";

class Extras : public testing::Test, public Follower {
 protected:
  Extras() {
    setenv("HOME", home.path.c_str(), true);
    unsetenv("XDG_CONFIG_HOME");
    fs::create_directories(home.path / ".config");
    fs::create_directories(documents);
    std::ofstream(home.path / ".config/user-dirs.dirs") << "XDG_DOCUMENTS_DIR=\"$HOME/Papers\"\n";
  }
  ~Extras() override {
    EXPECT_THAT(Faults(), IsEmpty());
    setenv("HOME", real_home_.c_str(), true);
  }

  void OpenExtras() {
    engine->device.developer = true;
    NewProfile();
    OpenMenu();
    Press("menu_but_extra");
    ASSERT_EQ(Room(), "rm_extra");
  }
  void Press(const string& object) {
    Click(object);
    Wait(2);
  }
  string Message() { return Look("txt_dialog_common").text.id.substr(std::size("str_dialog_common")); }
  std::set<string> Exported() const {
    std::set<string> names;
    for (const auto& file : fs::directory_iterator(documents))
      if (fs::file_size(file) > 0) names.insert(file.path().filename());
    return names;
  }
  Achievements& Earned() { return game->profile.achievements; }

  const string real_home_ = std::getenv("HOME") ? std::getenv("HOME") : "";
  const TemporaryFolder home;
  const fs::path documents = home.path / "Papers";
};

}  // namespace

TEST_F(Extras, EachStoryOpensTheNext) {
  OpenExtras();
  const auto ask_for = [this](const string& button) {
    Press(button);
    const string message = Message();
    Press(CanReach(OK) ? OK : "dialog_common_button_right");
    return message;
  };
  EXPECT_EQ(ask_for("spr_extra_button_secretroom"), "unlockscr");
  Press("spr_extra_button_playextra");
  EXPECT_EQ(Look("txt_extra_playextra").text.id, "str_dialog_common_unlockextra") << "not how the main story ends";
  EXPECT_EQ(ask_for("spr_extra_button_playplayextra"), "unlockextra");

  game->profile.progress["std"].common.gamewin = game->profile.progress["ext"].common.gamewin = true;
  EXPECT_EQ(ask_for("spr_extra_button_playplayextra"), "finishext");
  game->profile.progress["ext"].common.gamewin = false;
  Press("spr_extra_button_playplayextra");
  EXPECT_EQ(game->level->point, "levelext");
}

TEST_F(Extras, AWonBonusStoryBeginsAnewAndLeavesTheMainOneAlone) {
  OpenExtras();
  for (const char* story : {"std", "ext"}) {
    game->profile.progress[story].common.gamewin = true;
    game->profile.progress[story].events["tutorial_hint"].done = true;
  }
  for (const char* button : {"spr_extra_button_playextra", "spr_extra_button_playplayextra", YES}) Press(button);
  Press("dialog_gamemode_button_center");
  EXPECT_EQ(game->level->point, "levelext");
  EXPECT_FALSE(game->profile.progress["ext"].events["tutorial_hint"].done);
  EXPECT_TRUE(game->profile.progress["std"].events["tutorial_hint"].done);
}

TEST_F(Extras, ANumberFromTheConsoleStaysWithinTabsAndPages) {
  OpenExtras();
  Module& extras = *game->level->Find("rm_extra");
  for (const char* operation : {"UpdateExtraScr", "CloseExtraScr"})
    for (const char* number : {"0", "5", ""}) extras.Call(operation, number);
  extras.Call("ScreensaverNext", "-100");
  Wait(2);
  EXPECT_TRUE(CanReach("spr_extra_button_art"));
  EXPECT_EQ(Look("txt_extra_screensaver_counter").text.id, "3/3");
}

TEST_F(Extras, APictureIsExportedBesideWhatIsThereAndAFailureIsTold) {
  OpenExtras();
  const auto draws = engine::DrawExportedPictures(*engine);
  Press("spr_extra_button_wallpaper");
  Press("spr_extra_button_wallpaper_left");
  EXPECT_EQ(Look("txt_extra_wallpaper_counter").text.id, "11/11");
  std::ofstream(documents / "Seafront Mystery - wallpaper 11.png") << "mine";
  for (const char* button : {"spr_extra_button_setwallpaper", YES}) Press(button);
  EXPECT_EQ(Message(), "exported");
  EXPECT_EQ(Look("txt_dialog_common").text.params[0], documents / "Seafront Mystery - wallpaper 11 (2).png");
  EXPECT_EQ(fs::file_size(documents / "Seafront Mystery - wallpaper 11.png"), 4);
  EXPECT_EQ(Exported().size(), 2);

  setenv("HOME", (home.path / "gone").c_str(), true);
  for (const char* button : {OK, "spr_extra_button_setwallpaper", YES}) Press(button);
  EXPECT_EQ(Message(), "not_exported");
}

TEST_F(Extras, MusicIsPlayedAndExportedWhereItIsRecorded) {
  OpenExtras();
  const TemporaryFolder recordings;
  const fs::path folder = recordings.path / "assets/levels/menu/rm_extra";
  fs::create_directories(folder / "content");
  for (const char* file : {"aud_soundtrack_2_mus.ogg", "content/soundtrack_2.ogg"})
    std::ofstream(folder / file) << "OggS";
  const fs::path root = std::exchange(engine->root, recordings.path);

  for (const char* button : {"spr_extra_button_music", "spr_extra_button_music_track3_play"}) Press(button);
  EXPECT_THAT(engine->sounds.PlayingOn(engine::SOUNDTRACK), ElementsAre(testing::HasSubstr("soundtrack_3")));
  EXPECT_TRUE(Look("txt_extra_music_missing").visible);
  Press("spr_extra_button_savemusic");
  EXPECT_EQ(Message(), "nothing_to_export");

  for (const char* button : {OK, "spr_extra_button_music_track2_play", "spr_extra_button_savemusic", YES, OK})
    Press(button);
  engine->root = root;
  EXPECT_FALSE(Look("txt_extra_music_missing").visible);
  EXPECT_THAT(Exported(), ElementsAre("Seafront Mystery - music 2.ogg"));
}

TEST_F(Extras, APausedPieceGoesOnWhereItWas) {
  struct : engine::Speaker {
    bool HasDevice() const override { return true; }
    double Play(std::uint64_t, const string&, const engine::SoundOptions& options) override {
      return begun += options.loop, 100;
    }
    void SetVolume(std::uint64_t, double) override {}
    void SetPaused(std::uint64_t, bool now) override { paused = now; }
    void Stop(std::uint64_t) override {}
    int begun = 0;
    bool paused = false;
  } piece;
  OpenExtras();
  for (const char* button : {"spr_extra_button_music", "spr_extra_button_music_track2_play"}) Press(button);
  engine->sounds.speaker = &piece;
  Press("spr_extra_button_music_track2_pause");
  EXPECT_TRUE(piece.paused);
  Press("spr_extra_button_music_track2_play");
  EXPECT_FALSE(piece.paused);
  EXPECT_EQ(piece.begun, 0);

  Press("spr_extra_button_music_track2_pause");
  Press("spr_extra_button_music_track3_play");
  EXPECT_THAT(engine->sounds.PlayingOn(engine::SOUNDTRACK), ElementsAre(testing::HasSubstr("soundtrack_3")));
  EXPECT_EQ(piece.begun, 1);
  engine->sounds.speaker = &ear;
}

TEST_F(Extras, APictureIsPutTogetherAndKept) {
  OpenExtras();
  const auto draws = engine::DrawExportedPictures(*engine);
  std::fill_n(Earned().puzzle.begin() + 1, 23, true);
  Press("spr_extra_button_screensaver");
  EXPECT_EQ(Look("txt_screensaver_screen1").text.id, "11/12");
  EXPECT_FALSE(CanReach("obj_screensaver_screen1_clk_open"));
  for (const char* button : {"spr_screensaver_board", OK, "spr_screensaver_button_screensaver_arrow_right",
                             "obj_screensaver_screen2_clk_open"})
    Press(button);

  for (int number = 24; number > 12; --number) {
    const string piece = "spr_screensaver_puzzle" + std::to_string(number);
    for (int turns = 0; Look(piece).input; ++turns) {
      ASSERT_LT(turns, 4) << piece;
      const bool upright = Look(piece).angle == 0;
      Drag(piece, "obj_screensaver_puzzle" + std::to_string(number) + "_drop");
      ASSERT_EQ(Earned().puzzle_done[number - 1], upright) << piece;
      const string arrow = "spr_screensaver_arrow" + std::to_string(1 + number % 2);
      if (!upright) Drag(piece, arrow);
      Wait(1);
      EXPECT_TRUE(upright || engine->scene.ObjectAt(engine->scene.OnScreen(arrow)) == arrow) << "a piece hides it";
    }
    if (number == 18)
      for (const char* button : {"spr_screensaver_button_main_menu", "spr_extra_button_screensaver"}) Press(button);
  }
  for (const char* button : {"spr_screensaver_button_setscreensaver2", YES}) Press(button);
  EXPECT_THAT(Exported(), ElementsAre("Seafront Mystery - picture 2.png"));
}

TEST_F(Extras, AScreenOpensAfreshAndLeadsBackToWhereItWasOpened) {
  const auto escape = [this] {
    engine->messages.Send(engine::message::KEY, {{"key", "escape"}});
    Wait(2);
  };
  OpenExtras();
  for (const char* button : {"spr_extra_button_music", "spr_extra_button_menu", "menu_but_achievements",
                             "spr_achievements_button_main_menu"})
    Press(button);
  EXPECT_EQ(Room(), "rm_menu");
  Press("menu_but_extra");
  EXPECT_FALSE(CanReach("spr_extra_button_closemusic"));

  Earned().card[0] = true;
  for (const char* button : {"spr_extra_button_card", "spr_cards_card1"}) Press(button);
  escape();
  EXPECT_TRUE(CanReach("spr_cards_button_main_menu")) << "the enlarged card was put back";
  escape();
  for (const char* button : {"spr_extra_button_screensaver_right", "spr_extra_button_screensaver"}) Press(button);
  EXPECT_EQ(Look("txt_screensaver_counter").text.id, "2/3") << "the picture on the tile";
  for (const char* button : {"spr_screensaver_button_screensaver_arrow_right", "spr_screensaver_button_main_menu"})
    Press(button);
  EXPECT_EQ(Room(), "rm_extra");
  EXPECT_EQ(Look("txt_extra_screensaver_counter").text.id, "3/3");
}

TEST_F(Extras, CardsAndMedalsShowWhatWasEarned) {
  OpenExtras();
  Earned().card[11] = Earned().morphtrash[0] = true;
  Earned().counter.ho_less_3min = 3;
  Press("spr_extra_button_card");
  EXPECT_FALSE(CanReach("spr_cards_card1") || CanReach("spr_cards_card12"));
  for (const char* button :
       {"spr_cards_arrow_left", "spr_cards_card12", "spr_cards_card12_big", "spr_cards_button_main_menu"})
    Press(button);

  for (const bool first_visit : {true, false}) {
    Press("spr_extra_button_achievments");
    EXPECT_EQ(Look("spr_achievements_ho_less_3min_1").alpha, 1);
    EXPECT_EQ(Look("spr_achievements_ho_less_3min_5").alpha, 0);
    EXPECT_EQ(Look("fx_achievements_ho_less_3min_3").visible, first_visit);
    for (const string& tile : engine->scene.Children("rm_achievements"))
      if (Look(tile).input && !tile.ends_with("main_menu")) Click(tile);
    Press("spr_achievements_morph_all");
    EXPECT_EQ(engine->texts.Shown(Look("txt_achievements_description").text),
              "Changing things: 1 of " + std::to_string(MAP_PLACES.size()));
    Press("spr_achievements_button_main_menu");
  }
}

TEST_F(Extras, ANewMedalSparklesForItsOwnPlayerAlone) {
  OpenExtras();
  Earned().counter.ho_less_3min = 1;
  for (const bool earned : {true, false}) {
    if (!earned) Earned() = {};  // as somebody who has just begun
    Press("spr_extra_button_achievments");
    EXPECT_EQ(Look("fx_achievements_ho_less_3min_1").visible, earned);
    Press("spr_achievements_button_main_menu");
  }
}

TEST_F(Extras, ANoticeOpensItsScreenOverTheChapterAndItLeadsBack) {
  EnterBefore("get_spring", "rm_housemari");
  const std::map<string, string> screens{
      {"card", "cards"}, {"puzzle", "screensaver"}, {"morphing", "collectibles"}, {"puzzle_all", "achievements"}};
  for (const auto& [notice, screen] : screens) {
    Wait(2);
    game->level->interface.AchShow({notice, notice == "puzzle_all" ? std::optional<int>() : 1, 1});
    Wait(1.5);
    Press("btn_int_panel_notification_achievement_goto");
    EXPECT_EQ(Room(), "rm_" + screen);
    EXPECT_FALSE(CanReach("obj_int_button_menu"));
    Press("spr_" + screen + "_button_main_menu");
    EXPECT_EQ(Room(), "rm_housemari");
    EXPECT_TRUE(CanReach("obj_int_button_menu"));
    EXPECT_FALSE(CanReach("obj_int_dialog_task"));
  }
  game->level->interface.SetTask("leveltask_2");
  Wait(2);
  EXPECT_TRUE(CanReach("obj_int_dialog_task"));
  EXPECT_EQ(Look("int_dialog_task").alpha, 1);
}

TEST_F(Extras, ALabelGoesBackToGoldWithItsButtonsLight) {
  OpenExtras();
  const auto blue_soon_after_leaving = [&](const string& button) {
    engine->scene.MovePointer(*engine->scene.PressPoint("spr_" + button));
    Wait(1.5);
    EXPECT_EQ(Look("txt_" + button).colour.b, 1);
    engine->scene.LeavePointer();
    Wait(0.15);
    return Look("txt_" + button).colour.b;
  };
  const auto half_way = testing::AllOf(testing::Gt(0.4), testing::Lt(0.9));
  Press("spr_extra_button_art");
  EXPECT_THAT(blue_soon_after_leaving("extra_button_saveart"), half_way);
  for (const char* button : {"spr_extra_button_closeart", "spr_extra_button_card"}) Press(button);
  EXPECT_THAT(blue_soon_after_leaving("cards_button_main_menu"), half_way);
}

TEST_F(Extras, AButtonWithoutACaptionHasATooltip) {
  engine->device.developer = true;
  NewProfile();
  OpenMenu();
  engine->scene.Set("spr_extra_button_art", {.input = false});
  Press("menu_but_extra");
  engine->scene.Set("spr_extra_button_art", {.input = true});
  const auto tells = [&](const string& button) {
    engine->scene.MovePointer(*engine->scene.PressPoint("spr_extra_button_" + button));
    Wait(1.5);
    return Look("int_popup").visible;
  };
  EXPECT_TRUE(tells("art"));
  EXPECT_EQ(Look("txt_int_popup").text.id, "str_extra_button_art");
  EXPECT_FALSE(tells("music"));
}

TEST_F(Extras, TheCreditsLeadBackUnlessTheStoryIsOver) {
  EnterBefore("get_spring", "rm_housemari");
  Wait(2);
  for (const auto& [knows_bonus, brothers] : {std::pair{true, "str_credits_12_bonus"}, {false, "str_credits_12"}}) {
    game->profile.progress["ext"].common.gamewin = knows_bonus;
    game->level->cmn.MenuCredits(true);
    Wait(5);
    EXPECT_EQ(Look("txt_credits_12").text.id, brothers);
    Press("obj_credits_btn_quit");
    Wait(1);
  }
  EXPECT_EQ(Room(), "rm_housemari");
  EXPECT_FALSE(game->profile.Current().common.gamewin);

  game->profile.Current().events["clk_outro3"].done = true;
  game->level->cmn.MenuCredits(true);
  Wait(120);
  EXPECT_EQ(Room(), "rm_menu");
  EXPECT_EQ(Message(), "complete_std");
}

TEST_F(Extras, TheMenusThemeGoesOnThroughTheCredits) {
  struct : Ear {
    double Play(std::uint64_t, const string& file, const engine::SoundOptions&) override {
      return begun += file.ends_with("aud_maintheme_mus"), 100;
    }
    int begun = 0;
  } gramophone;
  OpenMenu();
  engine->sounds.speaker = &gramophone;
  game->level->cmn.MenuCredits(false);
  Wait(5);
  Press("obj_credits_btn_quit");
  Wait(1);
  EXPECT_EQ(Room(), "rm_menu");
  EXPECT_THAT(engine->sounds.PlayingOn(engine::SOUNDTRACK), ElementsAre(testing::HasSubstr("aud_maintheme_mus")));
  EXPECT_EQ(gramophone.begun, 0);
  engine->sounds.speaker = &ear;
}

TEST_F(Extras, TheRatingScreenAndOtherGamesOpenTheirAddresses) {
  vector<string> opened;
  engine->open_web_page = [&](const string& address) { return opened.emplace_back(address).size() > 0; };
  for (const char* key : {"rating_url", "moregames.2.url"})
    engine->config.Set(key, string("https://example.org/") + key);
  NewProfile();
  OpenMenu();
  for (const char* button : {"menu_but_sequel", "spr_sequel_screen_3", "spr_sequel_arrow_right"}) Press(button);
  EXPECT_EQ(Look("spr_sequel_screen_1").scale_x, 1);
  EXPECT_EQ(Look("spr_sequel_screen_3").y, 160);
  for (const char* button : {"spr_sequel_screen_1", "spr_sequel_button_rate"}) Press(button);
  EXPECT_EQ(Room(), "rm_menu");

  game->level->cmn.GotoRoom("rm_moregames");
  Wait(2);
  EXPECT_FALSE(CanReach("btn_moregames_button_1"));
  Press("btn_moregames_button_2");
  EXPECT_THAT(opened, ElementsAre("https://example.org/rating_url", "https://example.org/moregames.2.url"));
}
