#include "game/levels/common/port/cheater_ios/touch_log.h"

#include <algorithm>

namespace {

constexpr const char* BUTTON = "wnd_dialog_cheater_log";
constexpr const char* WINDOW = "wnd_dialog_cheater_log_win";
constexpr const char* TEXT = "txt_dialog_cheater_log_text";
constexpr const char* THUMB = "spr_dialog_cheater_scroll_log_drag";
constexpr const char* HANDLE = "obj_dialog_cheater_scroll_log_drag";  // unseen: it goes wherever the finger does
constexpr double THUMB_TOP = -276;
constexpr double FINGER_TOP = 135, FINGER_FOOT = 716;

}  // namespace

void CapturedLog::operator()(const string& line) {
  ++lines;
  log_text += form.marker + (form.numbered ? std::to_string(lines) + "|" : "");
  for (const char letter : line) log_text += letter == '\t' ? "    " : string(1, letter);

  // A numbered log loses the marker with what stands before it; the other keeps the marker of its first line.
  while (log_text.size() > form.longest) {
    const auto marker = log_text.find(form.marker, form.numbered ? 0 : 1);
    if (marker == string::npos) break;
    log_text.erase(0, form.numbered ? marker + form.marker.size() : marker);
  }
}

TouchLog::TouchLog(Level& for_level, CapturedLog::Form form) : Stagehand(for_level), form_(std::move(form)) {
  Set(HANDLE, {.dragging = [this] { Scroll(); }, .drop = [this] { PutHandleOnThumb(); }});
  Hide();
}

const CapturedLog& TouchLog::CaptureTrace() const {
  engine::Trace::Writer& writer = engine.trace.writer;
  if (!writer.target<CapturedLog>()) writer = CapturedLog{form_};
  return *writer.target<CapturedLog>();
}

void TouchLog::Show() {
  Set(WINDOW, {.visible = true, .input = true});
  Set(TEXT, {.raw_text = CaptureTrace().log_text});
  Set(TEXT, {.text_offset_y = Get(TEXT).height / 2});  // it hangs from its first line
  Set(BUTTON, {.press = [this] { Hide(); }});
}

void TouchLog::Hide() {
  Set(WINDOW, {.visible = false, .input = false});
  Set(BUTTON, {.press = [this] { Show(); }});
  for (const char* part : {THUMB, HANDLE}) Set(part, {.x = 0, .y = THUMB_TOP});
  Set(TEXT, {.y = 0, .raw_text = ""});
}

void TouchLog::Scroll() const {
  const double down = std::clamp(scene.Pointer().y, FINGER_TOP, FINGER_FOOT) - FINGER_TOP;
  Set(THUMB, {.y = THUMB_TOP + down});
  Set(TEXT, {.y = -Get(TEXT).height * down / (FINGER_FOOT - FINGER_TOP)});
}

void TouchLog::PutHandleOnThumb() const { Set(HANDLE, {.x = Get(THUMB).x, .y = Get(THUMB).y}); }
