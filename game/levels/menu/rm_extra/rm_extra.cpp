#include "game/levels/menu/rm_extra/rm_extra.h"

#include <set>

#include "engine/documents.h"
#include "game/interface/dialogs/message_dialog.h"
#include "game/shared/level.h"

namespace {

// By the number that scene data and the console give
const std::map<string, string> TABS{{"1", "art"}, {"2", "music"}, {"3", "wallpaper"}, {"4", "playextra"}};
const string CONTENT = "assets/levels/menu/rm_extra/content/";
constexpr const char* BUTTONS = "obj_extra_buttons";

constexpr double TAB_FADE = 0.5, HIGHLIGHT_LASTS = 2, NEXT_HIGHLIGHT_AFTER = 1, HIGHLIGHT_FADE = 0.3;  // seconds
constexpr const char* HIGHLIGHT_TIMER = "port_extra_popup_timer";
constexpr Colour LABEL{1, 0.7137, 0.2118};

constexpr double CAPTION_FONT = 20;
constexpr Frame CAPTION_FRAME{.width = {.corner = 25, .border = 70}, .height = {.corner = 22, .border = 30}};
const std::map<string, double> CAPTIONS_RAISED{{"menu", 50}, {"ho", 30}};

const std::set<string> WITH_TOOLTIP{"art",         "music",        "wallpaper",  "playextra", "screensaver",
                                    "achievments", "collectibles", "secretroom", "card"};

int CursorOver(const string& button) { return button == "menu" ? CURSOR_DOWN : CURSOR_HAND; }
string LastWord(const string& object) { return object.substr(object.rfind('_') + 1); }

}  // namespace

rm_extra::rm_extra(Level& l) : MenuScreen(l, "rm_extra", "rm_menu") {
  OfferWays();
  OfferTabs();
  OfferExports();
  Offer("ButtonMouseEnter", &rm_extra::ButtonMouseEnter);
  Offer("ButtonMouseLeave", [this](const string& button) {
    hovered_.clear();
    Highlight(button, false);
  });
}

void rm_extra::OfferWays() {
  const std::map<string, vector<string>> ways{
      {"rm_menu", {"ButtonDownExit"}},
      {"rm_achievements", {"AchDown", "ButtonAchievments"}},
      {"rm_cards", {"ButtonCard"}},
      {"rm_collectibles", {"Collectibles", "ButtonCollectibles"}},
  };
  for (const auto& [screen, operations] : ways)
    for (const string& operation : operations)
      Offer(operation, [this, screen = screen](const string&) {
        Click();
        cmn.GotoRoom(screen);
      });
  for (const char* operation : {"ScreenSaverDown", "ButtonScreensaver"})
    Offer(operation, [this](const string&) {
      Click();
      level.Find("rm_screensaver")->Call("ShowPage", std::to_string(screensavers_.current));
      cmn.GotoRoom("rm_screensaver");
    });
  Offer("ButtonSecretroom", [this](const string&) { Click(); });
  Offer("StepBack", &rm_extra::StepBack);

  Offer("PlayExtra", &rm_extra::PlayExtra);
  Messages().OfferYesAndNo("finishext", [this] {
    profile.currentprogress = "ext";
    cmn.ProgressReset("ext", true);
    cmn.ProfileSave();
    cmn.DialogWindowShow("gamemode", "newgame");
  });
}

void rm_extra::OfferTabs() {
  OfferPage(screensavers_);
  Offer("UpdateExtraScr", [this](const string& number) {
    if (TABS.contains(number)) UpdateExtraScr(TABS.at(number));
  });
  Offer("CloseExtraScr", [this](const string& number) {
    if (TABS.contains(number)) CloseExtraScr(TABS.at(number));
  });
  for (const auto& [operation, pages] : std::map<string, Pages*>{
           {"ArtNext", &art_}, {"WallpaperNext", &wallpapers_}, {"ScreensaverNext", &screensavers_}})
    Offer(operation, [this, pages = pages](const string& step) {
      Click();
      TurnPage(*pages, std::stoi(step));
    });
  Offer("PlayExtraTrack", [this](const string& piece) {
    if (!music_.PlayPiece(std::stoi(piece))) cmn.DialogWindowShow("common", "noaudio");
  });
  Offer("PauseExtraTrack", [this](const string&) {
    Click();
    music_.Pause();
  });
}

void rm_extra::OfferExports() {
  const auto ask_first = [this](const string& operation, const string& question, Callback yes) {
    Messages().OfferYesAndNo(question, yes);
    Offer(operation, [this, question, yes](const string&) {
      ld.SetCursor(CURSOR_DEFAULT);
      Click();
      const bool not_recorded = question == "save_music" && engine::FindSound(engine.root, Piece()).empty();
      if (not_recorded) return yes();  // which tells the player so
      cmn.DialogWindowShow("common", question, FROM_CURSOR);
    });
  };
  ask_first("Saveart", "save_conceptart", [this] {
    const string number = std::to_string(art_.current);
    ExportPicture(CONTENT + "art_" + number, "sketch " + number);
  });
  ask_first("Setwallpaper", "set_wallpaper", [this] {
    const string number = std::to_string(wallpapers_.current);
    ExportPicture(CONTENT + "wallpaper_" + number, "wallpaper " + number);
  });
  ask_first("Savemusic", "save_music", [this] { ExportSound(Piece(), "music " + std::to_string(music_.chosen)); });
}

string rm_extra::Piece() const { return CONTENT + "soundtrack_" + std::to_string(music_.chosen); }

// Visits

void rm_extra::PreOpen() {
  const bool main_won = profile.progress["std"].common.gamewin, bonus_won = profile.progress["ext"].common.gamewin;
  Set("spr_extra_playextra_tr", {.alpha = main_won ? 0 : 1});
  Set("spr_extra_tr", {.alpha = bonus_won ? 0 : 1});
  // What the bonus story begins with is how the main one ends.
  Set("txt_extra_playextra", {.text = main_won ? "str_extra_playextra" : "str_dialog_common_unlockextra"});
  ld.SoundEnv("aud_bonus_content_env");
  Set("anm_extra_anim", {.frame = 1, .playing = true});
}

void rm_extra::Open() {
  ld.SoundThemeStop();
  ld.SoundSfxStop("aud_vostral_loop");
  music_.PlayPiece(music_.chosen);
  LabelButtons();
}

void rm_extra::PreClose() {
  music_.Stop();
  EndHighlight();
}

void rm_extra::Close() {
  ld.SoundEnvStop();
  if (!open_tab_.empty()) PutAway("obj_extra_" + std::exchange(open_tab_, ""));
}

// A caption stays for good, in the place of a tooltip.
void rm_extra::LabelButtons() {
  for (const string& button : scene.Children(BUTTONS)) {
    const string what = LastWord(button), plate = "grd_int_popup_" + what, text = "txt_int_popup_" + what;
    if (Exists(plate) || !Get(button).input || what == "cros" || what == "close") continue;
    Set(button, {.enter = ld.PointerBecomes(CursorOver(what)), .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
    Create(text, Kind::Text, {.colour = LABEL, .text = "str_extra_button_" + what, .font_size = CAPTION_FONT});
    scene.Copy("grd_int_popup", plate);
    const double raised = CAPTIONS_RAISED.contains(what) ? CAPTIONS_RAISED.at(what) : 0;
    Set(plate,
        {.x = Get(button).x, .y = Get(button).y - raised, .scale = 1, .alpha = 1, .visible = true, .input = false});
    interface.FrameGridSet("int_popup_" + what, CAPTION_FRAME, Get(text).width, Get(text).height);
    Attach(plate, BUTTONS);
    Attach(text, plate);
  }
}

// Tabs

Script rm_extra::UpdateExtraScr(string tab) {
  const string panel = "obj_extra_" + tab;
  Click();
  open_tab_ = tab;
  AllowInput(false);
  Set(name, {.input = false});
  Attach(panel, name);
  Set(panel, {.alpha = 0, .visible = true});
  co_await Fade(panel, 1, TAB_FADE);
  AllowInput(true, panel);
  Set(name, {.input = true});
}

Script rm_extra::CloseExtraScr(string tab) {
  const string panel = "obj_extra_" + tab;
  Click();
  open_tab_.clear();
  Set(name, {.input = false});
  co_await Fade(panel, 0, TAB_FADE);
  PutAway(panel);
  Set(name, {.input = true});
}

void rm_extra::PutAway(const string& panel) {
  Set(panel, {.visible = false, .input = false});
  Attach(panel, "hub_extra");
  AllowInput(true);
}

void rm_extra::AllowInput(bool input, const string& panel) {
  Set(BUTTONS, {.input = input});
  Set(panel, {.input = input});
}

void rm_extra::StepBack() {
  if (open_tab_.empty()) return GoBack();
  CloseExtraScr(open_tab_);
}

// Each story opens the next: the bonus chapter, then the secret room.
void rm_extra::PlayExtra(const string& progress_type) {
  Click();
  ld.SetCursor(CURSOR_DEFAULT);
  const bool is_bonus = progress_type == "ext";
  if (!profile.progress[is_bonus ? "std" : "ext"].common.gamewin)
    return cmn.DialogWindowShow("common", is_bonus ? "unlockextra" : "unlockscr");
  const ProgressCommonRecord& record = profile.progress[progress_type].common;
  if (is_bonus && record.gamewin && !record.gamestart) return cmn.DialogWindowShow("common", "finishext", FROM_CURSOR);
  cmn.PlayStory(progress_type);
}

// Hover: a finger never leaves a button, so its light goes out by itself.

void rm_extra::ButtonMouseEnter(const string& button) {
  hovered_ = button;
  if (!lit_.empty()) {
    EndHighlight();
    return port.TapDownTimerNoLock(NEXT_HIGHLIGHT_AFTER, [this, button] {
      if (hovered_ == button) ButtonMouseEnter(button);
    });
  }
  ld.SoundSfx("aud_guidance");
  Highlight(button, true);
  ld.StartTimer(HIGHLIGHT_TIMER, HIGHLIGHT_LASTS, [this] { EndHighlight(); });
}

void rm_extra::Highlight(const string& button, bool on) {
  lit_ = on ? button : "";
  ld.SetCursor(on ? CursorOver(button) : CURSOR_DEFAULT);
  if (!on) interface.PopupHide();
  if (on && WITH_TOOLTIP.contains(button)) interface.PopupShow("str_extra_button_" + button);
  const string light = "spr_extra_button_" + button + "_focus", label = "txt_extra_button_" + button;
  if (!Exists(light)) return;
  const double seconds = HIGHLIGHT_FADE * (on ? 1 - Get(light).alpha : Get(light).alpha);
  Glow(light, on, HIGHLIGHT_FADE);
  if (Exists(label)) Recolour(label, on ? ld.ButtonTextColorEnter() : LABEL, seconds);
}

void rm_extra::EndHighlight() {
  if (!lit_.empty()) Highlight(string(lit_), false);
}
