/*
 * Fits the game to a phone: it blocks taps for a time, blinks the lights of gates, enlarges films,
 * turns hovering into tapping, and reports scenes. lit_ remembers which gates have their light on,
 * so that GrmLightOn and GrmBlinkOn start the blinking again for those alone. A popup's countdown
 * is known by its timer: while that exists, active_popup is true and HidePopUp works.
 */
#include "game/levels/common/port/port.h"

#include <algorithm>

#include "game/levels/common/port/half_size_videos.h"
#include "game/shared/level.h"

namespace {

constexpr const char* TAP_BLOCKER = "obj_port_tap_down";
constexpr const char* SHARED_TIMER = "tmr_port_tap_down";
constexpr const char* POPUP_TIMER = "tmr_port_show_popup";
constexpr double POPUP_TIME = 2;
const string LIGHT = "_focus";
constexpr double LIGHT_OFF_TIME = 0.1;
const std::set<string> LANGUAGES{"en", "ru", "de", "fr"};

}  // namespace

// Over the interface, but under its windows: an open one holds the time that ends the block.
void port::Init() {
  Attach(TAP_BLOCKER, engine::INTERFACE_ROOT);
  Set(TAP_BLOCKER, {.input = false});
}

bool port::isTablet() const { return engine.device.model.starts_with("iPad"); }

string port::ios_lang() const {
  const string& language = engine.phone.language;
  // A desktop, or a language outside the four, gets "en".
  return inDevices() && LANGUAGES.contains(language) ? language : "en";
}

void port::TapDown(double seconds) { TapDownTimer(seconds, {}); }

void port::TapDownTimer(double seconds, Callback end) {
  TapDownLocker(true);
  Wait(seconds).Then([this, end] {
    // The block is lifted before the callback runs, so the callback may set a new one.
    TapDownEnd();
    if (end) end();
  });
}

void port::TapDownLocker(bool blocked) { Set(TAP_BLOCKER, {.input = blocked}); }

void port::TapDownTimerNoLock(double seconds, Callback end) { ld.StartTimer(SHARED_TIMER, seconds, std::move(end)); }

void port::GrmLightOn(const string& scene_name) {
  for (const string& focus : GateLightsIn(scene_name)) {
    // The light's name is the gate's with "_focus" behind it, so "grm_hall_focus" belongs to
    // "grm_hall".
    const string gate = focus.substr(0, focus.size() - LIGHT.size());
    if (inDevices()) Set(gate, {.enter = Handler(), .leave = Handler()});  // a finger does not hover
    if (lit_.contains(focus)) Blink(focus);
  }
}

vector<string> port::GetCurListGates() const {
  vector<string> lights;
  for (const string& scene_name : level.game.room_names)
    std::ranges::copy(GateLightsIn(scene_name), std::back_inserter(lights));
  return lights;
}

vector<string> port::GateLightsIn(const string& scene_name) const {
  vector<string> lights;
  // A scene that does not exist has no lights, which lets GetCurListGates go through all the room
  // names.
  if (!Exists(scene_name)) return lights;
  for (const string& gate : scene.Children(scene_name))
    if (gate.starts_with("grm_") && Exists(gate + LIGHT)) lights.push_back(gate + LIGHT);
  return lights;
}

void port::GrmEventLightOn(const string& gate_focus) {
  if (!Exists(gate_focus)) return;
  lit_.insert(gate_focus);
  Blink(gate_focus);
}

void port::GrmEventLightOff(const string& gate_focus) {
  // A light that was not on is left as it is, without a fade.
  if (!lit_.erase(gate_focus)) return;
  Fade(gate_focus, 0, LIGHT_OFF_TIME);
}

void port::GrmBlinkOn(const string& gate_focus) {
  if (lit_.contains(gate_focus)) Blink(gate_focus);
}

// Each in a rhythm of its own: lit slowly, then dark for a moment.
void port::Blink(const string& focus) {
  Set(focus, {.visible = true, .active = true});
  // With d at 2 the light rises for 1 second, stays full until 2, has faded at 3 and is dark until
  // 3.6.
  const double d = engine.random.Between(1.5, 2.5);
  Animate(focus, Track::Alpha,
          {{0, STRAIGHT, 0}, {d / 2, STRAIGHT, 1}, {d, STRAIGHT, 1}, {1.5 * d, STRAIGHT, 0}, {1.8 * d, STRAIGHT, 0}},
          true);
}

void port::VideoResizeInRoom(const string& scene_name) {
  // A chapter's films are listed under its full name, a room's under the name without its prefix.
  const bool chapter = scene_name.starts_with("level");
  auto videos = HALF_SIZE_VIDEOS.find(chapter ? scene_name : GetObjectName(scene_name));
  if (videos == HALF_SIZE_VIDEOS.end()) return;
  for (const string& video : videos->second) {
    if (!Exists(video) || Get(video).scale_x != 1) continue;  // done on an earlier visit
    // The scale doubles the offsets as well, so they are halved: 100 becomes 50, drawn at 100
    // again. A second pass would halve them once more, which the check of the scale prevents.
    Set(video, {.scale = 2, .draw_x = Get(video).draw_x / 2, .draw_y = Get(video).draw_y / 2});
  }
}

void port::Scale(bool enable, string scene_name) {
  if (scene_name.empty()) scene_name = cmn.GetCurrentRoom();
  // Zoom and multi-touch go together, and only in a scene whose name begins with "ho_"; elsewhere
  // this call turns both off.
  const bool zoom = enable && scene_name.starts_with("ho_");
  engine.messages.Send(engine::message::ALLOW_ZOOM, {{"allow", zoom}});
  engine.phone.SetMultiTouch(zoom);
}

void port::fixUI() {
  // The strip is created once, so repeated calls do no harm.
  if (!IsNotched() || Exists("spr_bottom_background_ui")) return;
  Create(
      "spr_bottom_background_ui", Kind::Picture,
      {.x = 512, .y = 745.28, .width = 1366, .height = 46, .picture = "assets/interface/resources/bottom_background"});
  Attach("spr_bottom_background_ui", engine::INTERFACE_ROOT);
}

void port::InventoryPopupItem(const string& object) {
  // Both handlers are copied before they are replaced, and one tap then runs them in turn.
  // Afterwards the object has no enter handler, so another call returns early and does not wrap
  // the tap twice.
  const Handler enter = Get(object).enter, press = Get(object).press;
  if (!enter) return;
  const auto tap = [enter, press](const string& sender) {
    enter(sender);
    press(sender);
  };
  Set(object, {.press = tap, .enter = Handler(), .leave = Handler()});
}

void port::LogEvent(const string& event_name, const string& status, bool win) {
  // Each combination of event, status and outcome is reported once; opening the same scene again
  // stays silent.
  if (!reported_.insert(event_name + status + (win ? "true" : "close")).second) return;
  const string name = GetObjectName(event_name), shown = GetObjectPrefix(cmn.GetShownRoom());
  const bool opened = status == "open";
  if (shown == "ho") return engine.phone.Report(opened ? LOGGED_HO_OPENED : LOGGED_HO_CLOSED, "ho_" + name);
  // The scene on show decides the kind of report, not the event's name. For "mg" and "rm", a
  // closing without a win reports nothing.
  if (shown != "mg" && shown != "rm") return;
  if (opened)
    engine.phone.Report(LOGGED_MG_OPENED, "mg_" + name);
  else if (win)
    engine.phone.Report(std::exchange(skip_mg, false) ? LOGGED_MG_SKIPPED : LOGGED_MG_WON, "mg_" + name);
}

void port::ShowPopUp() {
  ld.StartTimer(POPUP_TIMER, POPUP_TIME, [this] { interface.PopupHide(); });
}

void port::ShowPopUpHO(const string& text_id) {
  interface.PopupShow(text_id);
  ShowPopUp();
}

// Without its timer the popup stays up, and HidePopUp no longer touches it.
void port::KeepPopUp() { Delete(POPUP_TIMER); }

bool port::active_popup() const { return Exists(POPUP_TIMER); }

void port::HidePopUp() {
  if (!active_popup()) return;
  Delete(POPUP_TIMER);
  interface.PopupHide();
}
