/*
 * Shared behaviour of the menu's screens: hiding and restoring widgets around a visit, finding the
 * way back, binding buttons, turning pages and exporting pictures or sounds. PreOpen and Close are
 * a pair, and both leave the widgets alone while cmn.is_inmenunow is set. Page turns run from
 * OfferPage or a direct call through TurnPage to CrossFade, with the current page kept in the
 * caller's Pages.
 */
#include "game/levels/menu/menu_screen.h"

#include "engine/documents.h"
#include "game/interface/dialogs/message_dialog.h"
#include "game/shared/level.h"

namespace {

constexpr double PAGE_FADE = 0.3;  // seconds
constexpr const char* MAIN_MENU = "rm_menu";
constexpr const char* BOTTOM_BAR = "spr_bottom_background_ui";

// Each outcome other than Done and NoSource is reported as not exported. The file's path goes to
// the trace and into the dialog's text.
void TellOf(Level& level, const engine::Export& result) {
  const char* message = result.outcome == engine::Export::Done       ? "exported"
                        : result.outcome == engine::Export::NoSource ? "nothing_to_export"
                                                                     : "not_exported";
  level.run.engine.trace(string(message) + " " + result.file.string());
  level.cmn.DialogWindowShow("common", message);
  level.run.engine.scene.Set("txt_dialog_common", {.param0 = result.file.string()});
}

}  // namespace

MenuScreen::MenuScreen(Level& for_level, const string& screen, string way_back)
    : SceneModule(for_level, screen), hud(HIDDEN_BY_FILMS), way_back_(std::move(way_back)) {
  for (const char* operation : {"Exit", "Hide"}) Offer(operation, [this](const string&) { Exit(); });
}

void MenuScreen::PreOpen() {
  if (Exists(BOTTOM_BAR)) Set(BOTTOM_BAR, {.alpha = 0});
  // Close tests the same flag, so the flag must not change during a visit, or the widgets would
  // not get back the state they had.
  if (cmn.is_inmenunow) return;
  for (const string& widget : hud) {
    interface.WidgetSetVisible(widget, false, true);
    interface.WidgetSetInput(widget, false);
  }
}

void MenuScreen::Close() {
  ld.SoundThemeStop();
  ld.SoundEnvStop();
  if (Exists(BOTTOM_BAR)) Set(BOTTOM_BAR, {.alpha = 1});
  if (cmn.is_inmenunow) return;
  for (const string& widget : hud) {
    interface.WidgetSetVisible(widget, true, true);
    interface.WidgetSetInput(widget, true);
  }
}

void MenuScreen::Exit() {
  Click();
  GoBack();
}

void MenuScreen::GoBack() {
  // The core's current room comes first. Only when that is empty does the previous room decide:
  // the main menu if the player came from there, otherwise the way back given to the constructor.
  const string room = cmn.GetCurrentRoom();
  if (!room.empty()) return cmn.GotoRoom(room);
  cmn.GotoRoom(cmn.GetPrevRoom() == MAIN_MENU ? MAIN_MENU : way_back_);
}

void MenuScreen::Click() const { ld.SoundSfx("aud_click_menu"); }

void MenuScreen::BindButton(const string& button, Handler press) {
  // Names are built from the screen's own, and a button without a "txt_" object gets an empty
  // label.
  const string full = GetObjectName(name) + "_" + button, label = "txt_" + full;
  interface.LightOnHover("spr_" + full, {.glows = {"spr_" + full + "_focus"},
                                         .label = Exists(label) ? label : "",
                                         .sound = "aud_guidance",
                                         .label_fades = true});
  Set("spr_" + full, {.input = true, .press = std::move(press)});
}

void MenuScreen::TurnPage(Pages& pages, int step) {
  // Pages count from 1 and wrap around. With 5 pages, -1 from page 1 gives (0 - 1 + 5) % 5 + 1 =
  // 5. The inner remainder keeps larger steps in range: -7 becomes -2 and leads to page 4. count
  // must be above zero.
  const int next = (pages.current - 1 + step % pages.count + pages.count) % pages.count + 1;
  CrossFade(pages.prefix + std::to_string(std::exchange(pages.current, next)), pages.prefix + std::to_string(next));
  Set(pages.counter, {.raw_text = std::to_string(next) + "/" + std::to_string(pages.count)});
}

void MenuScreen::OfferPage(Pages& pages) {
  // pages is captured by reference, so it has to live as long as the operation can be called.
  Offer("ShowPage", [this, &pages](const string& page) {
    // A request for the page already shown gives step 0 and is dropped; CrossFade would otherwise
    // fade one page in and out at once.
    if (const int step = std::stoi(page) - pages.current) TurnPage(pages, step);
  });
}

Script MenuScreen::CrossFade(string from, string to) {
  Set(name, {.input = false});
  // The new page inherits the old one's input setting, so this has to be read before the next line
  // turns it off.
  Set(to, {.input = Get(from).input});
  Set(from, {.input = false});
  Fade(to, 1, PAGE_FADE);
  // Both fades last equally long, so waiting for this one is enough before the screen takes input
  // again.
  co_await Fade(from, 0, PAGE_FADE);
  Set(name, {.input = true});
}

MessageDialog& MenuScreen::Messages() const { return dynamic_cast<MessageDialog&>(*cmn.dialog.at("common")); }

void MenuScreen::ExportPicture(const string& picture, const string& title) const {
  TellOf(level, engine::ExportPicture(engine, picture, Text("window_title_ce") + " - " + title));
}

void MenuScreen::ExportSound(const string& sound, const string& title) const {
  TellOf(level, engine::ExportSound(engine, sound, Text("window_title_ce") + " - " + title));
}
