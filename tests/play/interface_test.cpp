// The interface around the real game, for a player who hurries, changes his mind and owns a wide screen.
#include "tests/play/player.h"

using testing::IsEmpty;

namespace {

constexpr const char* BUTTONS[] = {"obj_int_button_guide", "obj_int_button_map", "obj_int_button_menu",
                                   "obj_int_button_hint_button", "spr_int_inventory"};
constexpr const char* WINDOWS[] = {"int_strategy_guide", "int_map",          "int_window",
                                   "int_dialog_video",   "int_dialog_story", "int_dialog_character"};

class Hasty : public Player {
 public:
  Hasty(const string& event, const string& room) {
    EnterBefore(event, room);
    EXPECT_TRUE(WaitForQuiet());
  }
  // Whatever lies there takes the press.
  void PressAt(const string& object) {
    const Rect zone = Look(object).InputRect();
    engine->scene.MovePointer(engine->scene.ToScreen(object) * Point{zone.x + zone.w / 2, zone.y + zone.h / 2});
    engine->scene.PressPointer();
    engine->scene.ReleasePointer();
  }
  void GoBack() { engine->messages.Send(engine::message::KEY, {{"key", "escape"}}); }

  void ExpectNothingLeft() {
    EXPECT_THAT(game->level->ld.HeldLocks(), IsEmpty());
    EXPECT_FALSE(engine->scene.IsLevelPaused());
    for (const char* window : WINDOWS) EXPECT_FALSE(Look(window).visible) << window;
    for (const char* button : BUTTONS) EXPECT_TRUE(CanReach(button)) << button;
  }
};

}  // namespace

TEST(Interface, ButtonsLightUpAndLieOnEveryScreen) {
  Hasty player("get_badge1", "rm_seafront");
  for (const bool wide : {true, false}) {
    player.engine->settings.wide_screen = wide;
    player.engine->ApplySettings();
    player.Wait(0.1);
    const double margin = (player.engine->device.application_width - 1024) / 2;
    for (const string button : BUTTONS) {
      EXPECT_TRUE(player.CanReach(button)) << button;
      const Point at = player.engine->scene.OnScreen(button);
      EXPECT_TRUE(at.x > -margin && at.x < 1024 + margin) << button;
      if (!button.starts_with("obj_")) continue;
      player.engine->scene.MovePointer(at);
      player.Wait(0.5);
      EXPECT_EQ(player.engine->cursors.shown, CURSOR_HAND) << button;
      player.engine->scene.MovePointer({512, 5});
      player.Wait(0.5);
      EXPECT_NE(player.engine->cursors.shown, CURSOR_HAND) << button;
    }
  }
}

TEST(Interface, TwoWindowsInARowCloseAndLeaveNothing) {
  Hasty player("get_badge1", "rm_seafront");
  for (const string first : BUTTONS)
    for (const string second : BUTTONS)
      for (const double between : {0.0, 0.2}) {
        SCOPED_TRACE(first + ", then " + second + " after " + std::to_string(between));
        player.PressAt(first);
        player.Wait(between);
        player.PressAt(second);
        player.Wait(0.3);
        for (int steps = 0; steps < 4 && !player.CanReach("obj_int_button_menu"); ++steps) {
          player.GoBack();
          player.Wait(0.7);
        }
        player.ExpectNothingLeft();
        ASSERT_FALSE(testing::Test::HasFailure());
      }
}

TEST(Interface, EscapeClosesWhatIsOpenThenOpensTheMenu) {
  Hasty player("get_badge1", "rm_seafront");
  player.Click("gzz_seafront_boat");
  player.Wait(1);
  for (const bool menu_opens : {false, true, false}) {
    player.GoBack();
    player.Wait(1);
    EXPECT_EQ(player.Look("int_window").visible, menu_opens);
    EXPECT_FALSE(player.game->level->cmn.IsInSubRoom());
  }
  player.ExpectNothingLeft();
}

TEST(Interface, EscapeLeavesWhatLiesUnseen) {
  Hasty player("clk_portraitstory", "rm_bookstorage");
  player.Click("inv_frame");
  player.Wait(1);
  for (const char* over_it : {"obj_int_button_guide", "gfx_frame_clk_portraitstory_zone"}) {
    player.Click(over_it);
    player.Wait(2);
    player.GoBack();
    player.Wait(1);
    EXPECT_EQ(player.game->level->interface.GetCurrentComplexInv(), "inv_complex_frame") << over_it;
  }
}

TEST(Interface, EscapePutsAPaperAway) {
  Hasty player("use_hammer_atticbox", "rm_glasshall");
  player.Click("spr_glasshall_paper");
  player.Wait(1);
  ASSERT_TRUE(player.CanReach("spr_glasshall_paper_open_1"));
  player.GoBack();
  player.Wait(1);
  player.ExpectNothingLeft();
}

TEST(Interface, TheGuideCoversAPuzzlesRules) {
  Hasty player("win_firevostral", "mg_firevostral");
  player.Wait(2);
  player.Click("obj_int_button_info");
  player.Wait(1);
  player.Click("obj_int_button_guide");
  player.Wait(1);
  for (const char* button : {"toc", "prev", "next", "close"})
    EXPECT_TRUE(player.CanReach(string("btn_int_strategy_guide_button_") + button)) << button;
}

TEST(Interface, APuzzlesButtonsAnswerOnTheirWordsToo) {
  Hasty player("win_firevostral", "mg_firevostral");
  player.Wait(2);
  const engine::Scene& scene = player.engine->scene;
  for (const string button : {"info", "reset"})
    EXPECT_EQ(scene.ObjectAt(scene.OnScreen("txt_int_button_" + button)), "obj_int_button_" + button);
}

TEST(Interface, RulesGoWhenTheMapOrTheMenuOpensAndCanBeReadAgain) {
  Hasty player("win_firevostral", "mg_firevostral");
  player.Wait(2);
  for (const char* screen : {"obj_int_button_map", "obj_int_button_menu"}) {
    SCOPED_TRACE(screen);
    player.Click("obj_int_button_info");
    player.Wait(1);
    EXPECT_TRUE(player.Look("int_dialog").visible);
    player.Click(screen);
    player.Wait(1);
    EXPECT_FALSE(player.Look("int_dialog").visible);
    player.GoBack();
    player.Wait(1);
  }
}

TEST(Interface, EscapeWaitsForAnItemThatIsCarried) {
  Hasty player("use_mechmouse", "rm_seafront");
  player.engine->scene.MovePointer(*player.engine->scene.PressPoint("inv_mechmouse"));
  player.engine->scene.PressPointer();
  player.Wait(0.3);
  player.engine->scene.MovePointer(player.engine->scene.OnScreen("gfx_seafront_mechmouse_zone"));
  player.GoBack();
  player.Wait(0.1);
  player.engine->scene.ReleasePointer();
  player.Wait(0.1);
  EXPECT_TRUE(player.WaitForQuiet());
  EXPECT_TRUE(player.IsDone("use_mechmouse"));
}

TEST(Interface, TheMenuHoldsANoticeOnItsWay) {
  Hasty player("get_badge1", "rm_seafront");
  const Object& notice = player.Look("obj_int_panel_notification_achievement");
  player.Click("spr_puzzle_1");
  player.Wait(0.3);
  player.Click("obj_int_button_menu");
  const double on_its_way = notice.x;
  player.Wait(5);
  EXPECT_EQ(notice.x, on_its_way);
  player.GoBack();
  player.Wait(1);
  EXPECT_GT(notice.x, on_its_way);
  player.Wait(4);
  EXPECT_FALSE(player.Look("int_panel_notification").visible);
  player.ExpectNothingLeft();
}

TEST(Interface, AFilmSkippedAtItsLastMomentEndsOnce) {
  constexpr double FILM = 8;
  for (const double moment : {5.0, FILM - 0.04, FILM - 0.02, FILM, FILM + 0.02, FILM + 0.3}) {
    SCOPED_TRACE(moment);
    Hasty player("clk_anmshadows", "rm_avenue");
    int ends = 0;
    player.game->level->cmn.AddSubscriber("clk_anmshadows_end", [&] { ++ends; });
    player.Click("gfx_avenue_clk_anmshadows_zone");
    player.Wait(moment);
    player.PressAt("obj_int_dialog_video_skip");
    player.Wait(0.1);
    player.PressAt("obj_int_dialog_video_skip");
    player.Wait(3);
    player.game->level->interface.BBTHide();
    player.Wait(1);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(player.Look("rm_avenue").active);
    EXPECT_FALSE(player.engine->scene.IsShown("vid_avenue_vid_shadows"));
    player.ExpectNothingLeft();
  }
}

TEST(Interface, AFilmDissolvesOutOfTheRoomAsItStandsAndRoomAndRemarkWaitUntilItHasFaded) {
  Hasty player("clk_anmshadows", "rm_avenue");
  const Point light = player.engine->scene.OnScreen("spr_avenue_spotlight");
  player.Click("gfx_avenue_clk_anmshadows_zone");
  player.Wait(0.1);
  EXPECT_TRUE(player.engine->scene.IsShown("spr_avenue_spotlight"));
  EXPECT_EQ(Distance(player.engine->scene.OnScreen("spr_avenue_spotlight"), light), 0);
  ASSERT_TRUE(player.WaitToReach("obj_int_dialog_video_skip"));
  player.Click("obj_int_dialog_video_skip");
  for (; player.Look("int_dialog_video").visible; player.Wait(0.05)) {
    ASSERT_LT(player.Look("int_blackbartext_impl").alpha, 0.1);
    ASSERT_LT(player.Look("rm_avenue").colour.r, 0.1) << "who is in both is not seen twice";
  }
  EXPECT_TRUE(player.WaitToReach("obj_int_blackbartext_transpanent"));
  EXPECT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_after_clk_anmshadows");
  EXPECT_FALSE(player.engine->scene.Exists("spr_avenue_spotlight"));
  player.Wait(1);
  EXPECT_EQ(player.Look("rm_avenue").colour.r, 1);
}

TEST(Interface, ATalkEndsOnceHoweverItIsLeft) {
  constexpr int PHRASES = 3;
  for (int read = 0; read <= PHRASES; ++read)
    for (const double reading_time : {0.0, 0.4}) {
      SCOPED_TRACE(std::to_string(read) + " phrases read");
      Hasty player("dlg_seafront_mari1", "rm_seafront");
      int ends = 0;
      player.game->level->cmn.AddSubscriber("dlg_seafront_mari1_end", [&] { ++ends; });
      player.Click("gfx_seafront_dlg_seafront_mari1_zone");
      player.Wait(0.8);
      for (int phrase = 0; phrase < read; ++phrase) {
        player.PressAt("obj_int_dialog_character_input");
        player.Wait(reading_time);
      }
      player.PressAt("obj_int_dialog_character_skip");
      player.PressAt("obj_int_dialog_character_input");
      player.Wait(2);
      if (player.CanReach("obj_int_dialog_character_skip")) player.Click("obj_int_dialog_character_skip");
      player.Wait(9);
      EXPECT_EQ(ends, 1);
      EXPECT_TRUE(player.IsDone("get_wallet"));
      EXPECT_TRUE(player.CanReach("inv_wallet"));
      player.game->level->interface.BBTHide();
      player.game->level->interface.DialogTaskHide();
      player.Wait(1);
      player.ExpectNothingLeft();
    }
}

TEST(Interface, ALessonIsOverOnceThePlayerDoesWhatItSays) {
  Player player;
  player.NewProfile();
  player.Enter("level");
  const auto do_next = [&](const string& object) {
    ASSERT_TRUE(player.WaitToReach(object)) << object;
    player.Click(object);
    player.Wait(1);
  };
  const auto lesson = [&] {
    return player.Look("int_tutorial").visible ? player.Look("txt_int_tutorial").text.id : "";
  };
  for (const char* next : {"obj_int_dialog_video_skip", "obj_int_tutorial_buttons_left"}) do_next(next);
  EXPECT_TRUE(player.Look("int_dialog_task").visible)
      << "the tips are offered without waiting for the task to be closed";
  EXPECT_EQ(lesson(), "str_tutorial_dialog");
  do_next("gfx_seafront_dlg_seafront_mari1_zone");
  EXPECT_EQ(lesson(), "");

  do_next("obj_int_dialog_character_skip");
  do_next("obj_int_dialog_task");
  EXPECT_EQ(lesson(), "str_tutorial_gate");
  do_next("grm_seafront_housemari");
  EXPECT_EQ(lesson(), "");

  do_next("gfx_housemari_clk_anmjulien_zone");
  player.Wait(4);
  EXPECT_EQ(lesson(), "str_tutorial_zz");
  do_next("spr_puzzle_3");
  player.Wait(1);
  EXPECT_EQ(lesson(), "str_tutorial_puzzle");
  do_next("gzz_housemari_bedsidetable");
  EXPECT_EQ(lesson(), "") << "nor does the tip on a notice follow the player";
  player.engine->messages.Send(engine::message::KEY, {{"key", "escape"}});
  do_next("gzz_housemari_julientable");
  do_next("gfx_julientable_wenzelj");
  EXPECT_EQ(lesson(), "str_tutorial_deploy");
  do_next("inv_wallet");
  EXPECT_EQ(lesson(), "str_tutorial_use");
  player.Drag("inv_wenzelj", "gfx_wallet_wenzelj_zone");
  player.Wait(3);
  EXPECT_EQ(lesson(), "str_tutorial_hint");

  do_next("obj_int_button_map");
  EXPECT_EQ(lesson(), "str_tutorial_map2");
  do_next("obj_map_btn_exit");
  EXPECT_EQ(lesson(), "");
}

TEST(Interface, PeopleCallNobodyPlayer) {
  for (const auto& [name, spoken] : {std::pair{"Anna", "Anna"}, {"Player", "detective"}}) {
    Player player;
    player.NewProfile(name);
    player.Enter("level");
    EXPECT_EQ(player.Look("txt_int_dialog_character").text.params[0], spoken);
  }
}

TEST(Interface, ATalkKeepsHurriedClicksFromTheRoom) {
  Hasty player("dlg_seafront_mari1", "rm_seafront");
  player.Click("gfx_seafront_dlg_seafront_mari1_zone");
  for (const double moving : {0.4, 0.3, 0.5}) {  // the window opens, is open, and changes its phrase
    player.Wait(moving);
    player.PressAt("anm_simplemorphcollect_1");
    EXPECT_FALSE(player.CanReach("anm_simplemorphcollect_1"));
  }
  EXPECT_EQ(player.Look("txt_int_dialog_character").text.id, "str_seafront_mari1_2");
}

TEST(Interface, ALateClickHitsNothingBehindWhatGoesByItself) {
  const struct {
    const char *event, *room, *way, *last, *behind;
    double goes;  // seconds
  } cases[]{
      {"dlg_seafront_mari1", "rm_seafront", "gfx_seafront_dlg_seafront_mari1_zone", "obj_int_dialog_character_skip",
       "anm_simplemorphcollect_1", 0.6},
      {"get_mechmouse", "rm_housemari", "gzz_housemari_ship", "gfx_ship_mechmouse", "obj_int_button_menu", 0.5},
  };
  for (const auto& [event, room, way, last, behind, goes] : cases) {
    SCOPED_TRACE(event);
    Hasty player(event, room);
    player.Click(way);
    player.Wait(1);
    player.Click(last);
    player.Wait(goes);
    EXPECT_FALSE(player.CanReach(behind));
    player.Wait(0.2);
    EXPECT_FALSE(player.CanReach(behind)) << "for a moment longer";
    player.Wait(0.5);
    EXPECT_TRUE(player.CanReach(behind));
  }
}

TEST(Interface, ANoticeGoesWhenThePlayerDoesSomethingElse) {
  Hasty player("use_mechmouse", "rm_seafront");
  for (const char* elsewhere : {"obj_int_button_lock", "gzz_seafront_boat"}) {
    player.game->level->interface.ButtonHintReload(1);
    player.Click("obj_int_button_hint_button");
    player.Wait(1);
    EXPECT_TRUE(player.Look("int_dialog").visible);
    player.Click(elsewhere);
    player.Wait(1);
    EXPECT_FALSE(player.Look("int_dialog").visible);
  }
}

TEST(Interface, WhatStaysUpUntilClickedKeepsOffTheSceneAndClosesAtItsMark) {
  constexpr double SCENE_TOP = 87, SCENE_BOTTOM = 675;
  Hasty player("win_suitcase", "rm_seafront");
  player.Click("gzz_seafront_boat");
  player.Wait(2);
  player.Click("obj_int_button_info");
  player.game->level->ld.ShowBbt("parts_missing");
  player.game->level->interface.DialogTaskShow("leveltask_3");
  player.Wait(2);

  const struct {
    const char *widget, *zone, *mark;
  } panels[]{{"int_blackbartext", "obj_int_blackbartext_transpanent", "spr_int_blackbartext_close"},
             {"int_dialog_task", "obj_int_dialog_task", "spr_int_dialog_task_close"},
             {"int_dialog", "obj_dialog_transpanent", "spr_int_dialog_close"}};
  for (const auto& [widget, zone, mark] : panels) {
    SCOPED_TRACE(widget);
    ASSERT_TRUE(player.CanReach(zone));
    const double y = player.engine->scene.OnScreen(zone).y, half = player.Look(zone).InputRect().h / 2;
    EXPECT_TRUE(y + half <= SCENE_TOP || y - half >= SCENE_BOTTOM) << y - half << " to " << y + half;
    player.PressAt(mark);
    player.Wait(1);
    EXPECT_FALSE(player.CanReach(zone));
  }
}

TEST(Interface, ASetTellsHowManyOfItsPartsAreIn) {
  Hasty player("use_circussymbol", "rm_avenue");
  EXPECT_EQ(player.Look("txt_pencil_parts").text.id, "2/4");
  EXPECT_EQ(player.Look("txt_circussymbol_parts").text.id, "3/3");
  player.Click("inv_pencil");
  player.Wait(1);
  EXPECT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_parts_missing");
}

TEST(Interface, ANewPlaceTakesClicksAsSoonAsTheBlackIsGone) {
  Hasty player("get_spring", "rm_housemari");
  player.game->level->cmn.GotoRoom("rm_seafront");
  player.Wait(1.1);
  EXPECT_TRUE(player.CanReach("gzz_seafront_boat"));
}

TEST(Interface, ARemarkFromTheLastRoomDoesNotStandOverTheFilm) {
  Player player;
  player.EnterBefore("opn_circussquareext", "rm_avenueext");
  player.Wait(2);
  player.Click("gfx_avenueext_ropeladderext_zone");
  player.Wait(1);
  ASSERT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_need_ropeladderext");
  player.Click("grm_avenueext_circussquareext");
  player.Wait(3);
  ASSERT_TRUE(player.Look("int_dialog_video").visible);
  EXPECT_FALSE(player.CanReach("obj_int_blackbartext_transpanent"));
}

TEST(Interface, WhatIsSaidOnArrivalDoesNotStandOverTheFilm) {
  Player player;
  player.EnterBefore("opn_forest", "rm_forest");
  player.game->level->cmn.AddSubscriber("opn_forest", [&] { player.game->level->ld.ShowBbt("parts_missing"); });
  player.Wait(4);
  ASSERT_TRUE(player.IsDone("opn_forest") && player.Look("int_dialog_video").visible);
  EXPECT_FALSE(player.CanReach("obj_int_blackbartext_transpanent"));
}
