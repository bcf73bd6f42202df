// The developers' two panels for fingers.
#include <algorithm>
#include <ranges>

#include "game/levels/common/port/cheater_ios/touch_log.h"
#include "tests/play/developer.h"
#include "tests/play/looks.h"
#include "tests/play/stretches.h"

using testing::Contains;
using testing::IsEmpty;
using testing::Not;

namespace {

// The same sprite opens the panel and closes it again, so the tests must keep track of which state
// a tap leaves.
constexpr const char* TOGGLE = "spr_dialog_cheater_visible";

// Every test here runs once with the parameter "new" and once with "old". The parameter goes into
// the configuration in the constructor, before a test enters a level.
class TouchPanel : public testing::TestWithParam<string>, public Developer {
 protected:
  TouchPanel() {
    engine->device.editor = false;
    engine->config.Set("touchpanel", GetParam());
  }
  void Tap(const string& object) {
    Click(object);
    Wait(0.2);
  }
  void TapButton(const string& button) { Tap("wnd_dialog_cheater_" + button); }
  // Clicks one key per character, found by the character at the end of the key's name, so the text
  // may hold only characters that have a key. Backspace has a name of its own and is clicked
  // directly.
  void Type(const string& text) {
    for (const char letter : text) Click(string("wnd_cheater_ios_keyboard_") + letter);
  }
  // Lets time pass between press and movement, so that the thumb is held before the pointer leaves
  // it. The release is far down the screen, to bring a list to its end.
  void DragDown(const string& thumb) {
    engine->scene.MovePointer(engine->scene.OnScreen(thumb));
    engine->scene.PressPointer();
    Wait(0.1);
    engine->scene.MovePointer({900, 760});
    engine->scene.ReleasePointer();
    Wait(0.1);
  }
  // Rows count from 1 in the order of progress_names: the third event has the ending _3. The
  // caller puts "spr" or "obj" in front. An event that is not in the list would give the number
  // after the last row.
  string RowOf(const string& event) {
    const auto& events = game->level->game.progress_names;
    return "_dialog_cheater_progress_" + std::to_string(std::ranges::find(events, event) - events.begin() + 1);
  }
  bool IsNew() const { return GetParam() == "new"; }
};

}  // namespace

TEST_P(TouchPanel, JumpsFromTheMenuWithAProfileOfItsOwn) {
  Enter("menu", "game");
  Wait(2);
  Tap(TOGGLE);
  EXPECT_FALSE(CanReach("wnd_dialog_cheater_next") || CanReach("wnd_dialog_cheater_rooms"));
  // The map is sorted by its keys, so f4 comes last and leaves the game in levelext, as the checks
  // after the loop need. Each jump is followed by a new tap on the toggle, so the panel is open
  // for "finish".
  for (const auto& [button, room] : std::map<string, string>{{"f2", "rm_richquarter"}, {"f4", "rm_entrypointext"}}) {
    TapButton(button);
    Wait(2);
    EXPECT_EQ(engine->profiles.Current(), "Cheater");
    Tap(TOGGLE);
    EXPECT_EQ(Reads("txt_dialog_cheater_room"), room);
  }
  EXPECT_EQ(Reads("txt_dialog_cheater_info_level"), "levelext");
  TapButton("finish");
  EXPECT_TRUE(game->profile.progress["std"].common.gamewin && game->profile.progress["ext"].common.gamewin);
}

TEST_P(TouchPanel, StepsAndExecutesToAGameThatLooksLikeTheLoadedOne) {
  // From here at[n] is the n-th event after get_spring, and the chapter must have at least 13
  // more.
  const auto at = std::ranges::find(MainChapter().events, "get_spring");
  StandBefore(*at);
  Tap(TOGGLE);
  EXPECT_EQ(Reads("txt_dialog_cheater_info_prog"), *at);
  TapButton("next");
  EXPECT_TRUE(IsDone(at[0]) && !IsDone(at[1]));
  TapButton("progress");
  // One tap on a row executes all events up to and including it. Those between at[1] and at[12]
  // are covered by the comparison with the loaded game below.
  Tap("spr" + RowOf(at[12]));
  EXPECT_TRUE(IsDone(at[12]) && !IsDone(at[13]));
  EXPECT_FALSE(Look("obj_dialog_cheater_list_full").visible);
  Tap(TOGGLE);
  Wait(5);

  // A second game reaches the same point by StandBefore instead of the panel. Both must then look
  // alike in the two rooms.
  Developer loaded;
  loaded.StandBefore(at[13]);
  const vector<string> rooms{"rm_seafront", "rm_housemari"};
  EXPECT_THAT(LookAround(*this, rooms), testing::ContainerEq(LookAround(loaded, rooms)));
  EXPECT_THAT(Faults(), IsEmpty());
}

TEST_P(TouchPanel, FiltersEventsAndScrollsToTheLastRoom) {
  StandBefore("get_spring");
  Tap(TOGGLE);
  TapButton("progress");
  // A row counts as dimmed when its red is below full.
  const auto is_dimmed = [&](const string& event) { return Look("obj" + RowOf(event)).colour.r < 1; };
  // The superfluous x leaves no match, and then no row is dimmed. Without it one event matches and
  // the others dim.
  Type("use_springx");
  EXPECT_EQ(Reads("txt_dialog_cheater_keyboard_info"), "Not Found");
  EXPECT_FALSE(is_dimmed("get_spring"));
  Click("wnd_cheater_ios_keyboard_backspace");
  EXPECT_EQ(Reads("txt_dialog_cheater_keyboard_info"), "Found: 1");
  EXPECT_TRUE(is_dimmed("get_spring") && !is_dimmed("use_spring"));
  // The field takes 15 characters: use_spring has 10, so 1 to 5 still fit while 6 and 7 are
  // dropped.
  Type("1234567");
  EXPECT_EQ(Reads("txt_dialog_cheater_keyboard"), "use_spring12345");

  TapButton("rooms");
  const vector<string>& scenes = MainChapter().scenes;
  const string last = "spr_dialog_cheater_room_" + std::to_string(scenes.size());
  EXPECT_FALSE(CanReach(last) || CanReach("wnd_cheater_ios_keyboard_a"));
  // Measured before the drag, because at the end of the list the last room must stand at the
  // height where the sixteenth stood at first.
  const Point sixteenth = engine->scene.OnScreen("spr_dialog_cheater_room_16");
  DragDown("spr_dialog_cheater_scroll");
  EXPECT_NEAR(engine->scene.OnScreen(last).y, sixteenth.y, 0.01);
  Tap(last);
  Wait(1);
  EXPECT_EQ(Room(), scenes.back());
}

TEST_P(TouchPanel, KeepsTheLogOverALevelSwitch) {
  StandBefore("get_spring");
  Tap(TOGGLE);
  for (int taps = 0; taps < 2; ++taps) TapButton("log");
  engine->trace("a\tline");
  EXPECT_THAT(trace, Not(Contains("a\tline")));
  Enter("level");
  Wait(1);
  Tap(TOGGLE);
  TapButton("log");
  const char* text = "txt_dialog_cheater_log_text";
  // The tab has become four spaces. The new panel puts only its marker before a line, the old one
  // also a running number.
  EXPECT_THAT(Reads(text), testing::StartsWith(IsNew() ? " \na    line" : " OEFLINE\n1|a    line"));
  DragDown("obj_dialog_cheater_scroll_log_drag");
  EXPECT_EQ(Look(text).y, -Look(text).height);
  EXPECT_EQ(engine->scene.ObjectAt(engine->scene.OnScreen("spr_dialog_cheater_scroll_log_drag")),
            "obj_dialog_cheater_scroll_log_drag");
}

TEST_P(TouchPanel, PinsTheFrameRateAndOnlyTheNewOneHasActions) {
  StandBefore("get_spring");
  Tap(TOGGLE);
  TapButton("button_example");
  ASSERT_EQ(CanReach("spr_dialog_cheater_example_7"), IsNew());
  if (IsNew()) {
    Achievements& earned = game->profile.achievements;
    const auto left = [](const auto& flags) { return std::ranges::count(flags, false); };
    // Opens the list again if its first row is out of reach, so that actions can follow each other
    // whether or not one closes it.
    const auto act = [&](int row) {
      if (!CanReach("spr_dialog_cheater_example_1")) TapButton("button_example");
      Tap("spr_dialog_cheater_example_" + std::to_string(row));
    };
    // All but one, and then all, of each kind
    for (const int row : {4, 6, 7}) act(row);
    // The second round finds nothing left and taps rows 3, 5 and 8 once more, after which these
    // counts are not looked at again.
    for (const long open : {1, 0}) {
      EXPECT_EQ(left(earned.miniature), open);
      EXPECT_EQ(left(std::views::values(earned.flag)), open);
      EXPECT_EQ(left(earned.puzzle), open);
      for (const int row : {3, 5, 8}) act(row);
    }
    act(11);
    EXPECT_EQ(earned.counter.ho_without_hint, 4);
  }

  const char* pin = "spr_dialog_cheater_back_check_fps";
  // The second tap closes the panel, yet the pin must stay within reach, since it is tapped again
  // below.
  for (const char* object : {pin, TOGGLE}) Tap(object);
  engine->device.frame_rate = 59.94;
  Wait(0.2);
  Tap(pin);
  engine->device.frame_rate = 30;
  Wait(0.2);
  // 59.94 is cut to 59, not rounded. The later 30 must not appear, because the second tap on the
  // pin ended the measuring.
  EXPECT_EQ(Reads("txt_dialog_cheater_fps_check"), "59");
  EXPECT_EQ(Reads("txt_dialog_cheater_fps"), "Show");
  EXPECT_FALSE(CanReach(pin));
}

INSTANTIATE_TEST_SUITE_P(Both, TouchPanel, testing::Values("new", "old"), [](const auto& info) { return info.param; });

TEST(CapturedLog, LosesItsOldestLinesButNeverItsOnlyOne) {
  CapturedLog plain{{.marker = " \n", .longest = 12}},
      numbered{{.marker = " OEFLINE\n", .longest = 20, .numbered = true}};
  for (const char* line : {"one", "two", "three"}) {
    plain(line);
    numbered(line);
  }
  // All three lines with their markers take 17 characters. Without the first it is 2 + 3 + 2 + 5 =
  // 12, which just fits.
  EXPECT_EQ(plain.log_text, " \ntwo \nthree");
  // "2|two", a marker and "3|three" would take 5 + 9 + 7 = 21 characters, one too many. The
  // numbers go on counting although lines are lost.
  EXPECT_EQ(numbered.log_text, "3|three");
  plain("longer than all of it may be");
  EXPECT_EQ(plain.log_text, " \nlonger than all of it may be");
}
