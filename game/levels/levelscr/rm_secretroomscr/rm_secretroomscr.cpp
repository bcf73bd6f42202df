/*
 * Runs the secret room's screen: three tabs, of which the first two each page through a list of
 * replayable games and the third hands over to hunt_. The constructor binds buttons and console
 * operations; Load then restores the tab and entries from the profile and builds the previews.
 * tab_ and current_ are the shared state: SwitchTab and StepThroughList change them, save them
 * through KeepSelection, refresh the texts through ShowEntry, and block input until their fades
 * end.
 */
#include "game/levels/levelscr/rm_secretroomscr/rm_secretroomscr.h"

#include "game/interface/dialogs/message_dialog.h"
#include "game/levels/common/puzzles/room_puzzle.h"

namespace {

const string TABS[] = {"minigames", "hogames", "secretgame"};
constexpr double TAB_FADE = 0.5, OLD_TAB_FROM = 0.5, ARROWS_FADE = 0.2, PREVIEW_FADE = 0.3;  // seconds; an alpha
constexpr Point PREVIEW_AT{663, 413};
constexpr double PREVIEW_WIDTH = 576, PREVIEW_HEIGHT = 324;
const string GAME_AS_IT_OPENS = "assets/guide/screens/win_";

constexpr const char* KEPT_IN = "opn_secretroomscr";
constexpr const char* ARROWS = "obj_secretroomscr_arrows";

string Panel(int tab) { return "obj_secretroomscr_" + TABS[tab]; }
string Button(const string& button) { return "spr_secretroomscr_button_" + button; }
// Entries count from 0 in the code and from 1 in object names: list 0, entry 0 is
// "spr_secretroomscr_minigames_1".
string Preview(int list, int entry) { return "spr_secretroomscr_" + TABS[list] + "_" + std::to_string(entry + 1); }

}  // namespace

rm_secretroomscr::rm_secretroomscr(Level& l) : SceneModule(l, "rm_secretroomscr") {
  for (const Tab tab : {MINIGAMES, SEARCHES, HUNT}) BindButton(TABS[tab], [this, tab] { SwitchTab(tab); });
  BindButton("left", [this] { StepThroughList(-1); });
  BindButton("right", [this] { StepThroughList(1); });
  BindButton("play", [this] { Play(); });
  BindButton("reset", [this] { Reset(); });
  BindButton("secretgame_time", [this] { hunt_.ShowBestTime(); });
  BindButton("time", [this] { hunt_.HideTime(); });
  BindButton("exit", [this] { ExitToMenu(); });

  dynamic_cast<MessageDialog&>(*cmn.dialog.at("common")).OfferYesAndNo("resetscr", [this] { StartOver(); });

  // The console counts tabs from 1, so "2" closes SEARCHES. Other text matches no tab and does
  // nothing.
  Offer("CloseScr", [this](const string& number) {
    for (const Tab tab : {MINIGAMES, SEARCHES, HUNT})
      if (number == std::to_string(tab + 1)) CloseScr(tab);
  });
  Offer("GotoRoom", &rm_secretroomscr::GotoRoom);
  Offer("ResetMgGame", [this](const string&) { ResetGame(MINIGAMES); });
  Offer("ResetHoGame", [this](const string&) { ResetGame(SEARCHES); });
}

void rm_secretroomscr::BindButton(const string& button, Handler press) {
  interface.LightOnHover(Button(button), {.glows = {Button(button) + "_focus"}, .sound = "aud_guidance"});
  Set(Button(button), {.input = true, .press = [this, press](const string& sender) {
                         ld.SoundSfx("aud_click_menu");
                         press(sender);
                       }});
}

// Visits

void rm_secretroomscr::Load() {
  const auto within = [](int number, std::size_t count) { return number >= 1 && number <= static_cast<int>(count); };
  vector<int> kept;  // tab, minigame and scene, from 1
  // The order matters: the size is checked before kept is indexed. One number out of range, say
  // after a list became shorter, rejects the whole record, and the first tab with both first
  // entries stays selected.
  if (ReadLayout(cmn.Record(KEPT_IN)->state, kept) && kept.size() == 3 && within(kept[0], std::size(TABS)) &&
      within(kept[1], ListOf(MINIGAMES).size()) && within(kept[2], ListOf(SEARCHES).size())) {
    tab_ = static_cast<Tab>(kept[0] - 1);
    current_ = {kept[1] - 1, kept[2] - 1};
  }
  // Comes after the restore, since the previews and counters are built from current_.
  for (const Tab list : {MINIGAMES, SEARCHES}) BuildPreviews(list);

  Attach(Panel(tab_), name);
  Set(Panel(tab_), {.alpha = 1, .visible = true, .input = true});
  // The open tab's own button stays off. SwitchTab relies on this: switching a tab to itself would
  // end by detaching the panel it had just attached.
  Set(Button(TABS[tab_]), {.input = false});
  Set(ARROWS, {.alpha = tab_ == HUNT ? 0 : 1});
  ShowEntry();
}

void rm_secretroomscr::KeepSelection() {
  // Saved from 1, as Load expects: the hunt tab with the third minigame and the first search is
  // kept as 3, 1 and 3 in the order tab, search, minigame, written here as 3, 3, 1.
  cmn.Record(KEPT_IN)->state = LayoutText(vector<int>{tab_ + 1, current_[MINIGAMES] + 1, current_[SEARCHES] + 1});
}

void rm_secretroomscr::PreOpen() {
  ld.SoundTheme("aud_ho_mus", true);
  ld.SoundEnvStop();
  ShowHud(false);
}

// Runs at each opening, so a player who comes back from a won hunt gets the time recorded here.
void rm_secretroomscr::Open() { hunt_.CheckBestTime(); }

void rm_secretroomscr::Close() {
  ld.SoundThemeStop();
  ShowHud(true);
  hunt_.Close();
}

void rm_secretroomscr::ShowHud(bool shown) const {
  for (const char* widget : {"int_button_hint", "int_button_menu", "int_itempanel"}) {
    interface.WidgetSetVisible(widget, shown);
    interface.WidgetSetInput(widget, shown);
  }
}

void rm_secretroomscr::ExitToMenu() {
  engine.settings.Save(engine.saves);
  ld.SetCursor(CURSOR_DEFAULT);
  profile.is_scr = true;  // the menu opens on the extras
  cmn.LevelSwitch("menu", "game");
}

// Tabs and lists

void rm_secretroomscr::BuildPreviews(Tab list) {
  // All previews of a list lie on the same spot. Only the current one has alpha 1, and
  // StepThroughList cross-fades between two of them.
  for (int entry = 0; entry < std::ssize(ListOf(list)); ++entry) {
    Create(Preview(list, entry), Kind::Picture,
           {.x = PREVIEW_AT.x,
            .y = PREVIEW_AT.y,
            .alpha = entry == current_[list] ? 1 : 0,
            .width = PREVIEW_WIDTH,
            .height = PREVIEW_HEIGHT,
            .picture = GAME_AS_IT_OPENS + GetObjectName(SceneOf(list, entry))});
    Attach(Preview(list, entry), Panel(list));
  }
  Set("txt_secretroomscr_" + TABS[list] + "_counter", {.raw_text = CounterOf(list)});
}

string rm_secretroomscr::CounterOf(Tab list) const {
  return std::to_string(current_[list] + 1) + "/" + std::to_string(ListOf(list).size());
}

void rm_secretroomscr::ShowEntry() {
  Set("txt_secretroomscr_panel", {.text = "str_secretgame_" + TABS[tab_]});
  Set(ARROWS, {.input = tab_ != HUNT});
  // The hunt has no list, and current_ has only two slots, so nothing below may run for it.
  if (tab_ == HUNT) return;
  Set("txt_secretroomscr_" + TABS[tab_] + "_name", {.text = "pop_" + GetObjectName(ShownScene(tab_))});
  Set("txt_secretroomscr_arrow_counter", {.raw_text = CounterOf(tab_)});
}

// Covers the room and its buttons, which are switched separately.
void rm_secretroomscr::AllowInput(bool input) const {
  for (const string& part : {name, string("obj_secretroomscr_buttons")}) Set(part, {.input = input});
}

Script rm_secretroomscr::SwitchTab(Tab next) {
  // tab_ changes before anything else, because KeepSelection and ShowEntry read it. The old value
  // is needed until the end, for the panel that leaves.
  const Tab old = std::exchange(tab_, next);
  KeepSelection();
  AllowInput(false);
  ShowEntry();
  Fade(ARROWS, next == HUNT ? 0 : 1, ARROWS_FADE);
  Attach(Panel(next), name);
  Set(Panel(next), {.alpha = 0, .visible = true});
  Fade(Panel(next), 1, TAB_FADE);
  // The old panel starts from half its opacity and reaches 0 after 0.5 seconds, while the new one
  // fades in over the same time. Only this animation is awaited.
  co_await Animate(Panel(old), Track::Alpha, {{0, STRAIGHT, OLD_TAB_FROM}, {TAB_FADE, STRAIGHT, 0}});

  Detach(Panel(old));
  // Just these two tabs need a change: the new panel takes input and its button goes off, while
  // the old tab's button comes back. The third button was on already.
  for (const Tab tab : {old, next}) {
    Set(Panel(tab), {.input = tab == next});
    Set(Button(TABS[tab]), {.input = tab == old});
  }
  AllowInput(true);
}

Script rm_secretroomscr::CloseScr(Tab tab) {
  ld.SoundSfx("aud_click_menu");
  // The room takes no input during the fade; it is released once the panel hangs under the hub.
  Set(name, {.input = false});
  co_await Fade(Panel(tab), 0, TAB_FADE);
  Set(Panel(tab), {.visible = false, .input = false});
  Attach(Panel(tab), "hub_secretroomscr");
  Set(name, {.input = true});
}

Script rm_secretroomscr::StepThroughList(int step) {
  if (tab_ == HUNT) co_return;
  const int count = std::ssize(ListOf(tab_));
  int& entry = current_[tab_];
  // Adding count keeps the sum from going below zero, so the list wraps both ways: with 13
  // entries, a step of -1 from 0 gives 12, and +1 from 12 gives 0. entry is a reference, so
  // current_ is already changed when KeepSelection and ShowEntry read it. The list must not be
  // empty.
  const int old = std::exchange(entry, (entry + step + count) % count);
  KeepSelection();
  AllowInput(false);
  ShowEntry();
  // Not awaited, so both previews fade together; the equal length makes the wait below cover both.
  Fade(Preview(tab_, entry), 1, PREVIEW_FADE);
  co_await Fade(Preview(tab_, old), 0, PREVIEW_FADE);
  AllowInput(true);
}
