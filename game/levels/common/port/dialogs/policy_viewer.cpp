/*
 * Shows a long text as a stack of line objects under one root, and scrolls by moving that root.
 * AskFor notes which text is wanted and asks the bridge for the window; Fill then builds the lines
 * and derives range_ from their height. Both kinds of drag end in ScrollTo, which keeps the text
 * within its range and places the thumb.
 */
#include "game/levels/common/port/dialogs/policy_viewer.h"

#include <algorithm>
#include <cctype>
#include <sstream>

namespace {

constexpr double WIDTH = 1024, HEIGHT = 713;
constexpr double VIEWPORT = 530, BELOW_THE_TEXT = 100;
constexpr double THUMB_TOP = 22, THUMB_BOTTOM = 520;

constexpr const char* TEXT_ROOT = "obj_dialog_privacy";
constexpr const char* LINE = "txt_dialog_privacy";
constexpr const char* DRAG_ZONE = "obj_dialog_privacy_drag";
constexpr const char* THUMB_PICTURE = "spr_dialog_privacy_scroll_button";
constexpr const char* THUMB = "obj_dialog_privacy_scroll_button";

string InCapitals(string text) {
  // The cast is needed: toupper is undefined for a negative char, which a byte beyond ASCII can
  // be.
  for (char& letter : text) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
  return text;
}

}  // namespace

PolicyViewer::PolicyViewer(Level& for_level) : PhoneDialog(for_level, "privacy") {
  BindTap("but_" + Button("close"), "close");
  Set(DRAG_ZONE,
      {.press = [this] { BeginDrag(false); }, .dragging = [this] { FollowDrag(); }, .drop = [this] { FollowDrag(); }});
  Set(THUMB, {.press = [this] { BeginDrag(true); }});
}

void PolicyViewer::AskFor(const string& text_type, const string& info) {
  // Set before the request, because Fill reads it and the window may open within that call.
  text_type_ = text_type;
  engine.phone.Request("dialog", "show", kind);
  engine.phone.info_init = info;
}

void PolicyViewer::Fill(const string&) {
  engine.phone.SetDrag(false);
  SetDialogBackSize(WIDTH, HEIGHT);
  Set(Own("txt", "title"), {.raw_text = InCapitals(Text("str_" + text_type_ + "_title"))});
  layout.SetButtonColor(Button("close"), layout.BLUE);
  layout.SetButtonWidth(Button("close"));
  // A text 1200 high can move up by 1200 + 100 - 530 = 770. One of 400 fits, and gets 0.
  range_ = std::max(0.0, LayLines(engine.phone.policy_texts[text_type_]) + BELOW_THE_TEXT - VIEWPORT);
  ScrollTo(0);
}

double PolicyViewer::LayLines(const string& text) {
  // Lines of an earlier text are only detached. Those needed again are reused below, and a longer
  // earlier text leaves nothing in view.
  for (const string& line : scene.Children(TEXT_ROOT)) Detach(line);
  std::istringstream lines(text);
  double height = 0;
  int number = 0;
  for (string words; std::getline(lines, words);) {
    if (words.empty()) continue;
    const string line = Own("txt", std::to_string(++number));
    if (!Exists(line)) scene.Copy(LINE, line);
    Set(line, {.y = height, .raw_text = words});
    Set(line, {.draw_y = Get(line).height / 2});  // it hangs from its place
    Attach(line, TEXT_ROOT);
    height += Get(line).height;
  }
  return height;
}

// It is the zone that is dragged, also by the thumb: that one is only ever placed by ScrollTo.
void PolicyViewer::BeginDrag(bool by_thumb) {
  by_thumb_ = by_thumb;
  last_y_ = scene.Pointer().y;
  scene.StartDrag(DRAG_ZONE);
}

void PolicyViewer::FollowDrag() {
  Set(DRAG_ZONE, {.x = 0, .y = 0});  // it does not go with the finger
  const double way = scene.Pointer().y - last_y_;
  last_y_ = scene.Pointer().y;
  // The thumb moves against the text and stands for more of it: with a range of 1060, 53 down on
  // the thumb moves the text 106 up.
  ScrollTo(Get(TEXT_ROOT).y + (by_thumb_ ? -way * range_ / VIEWPORT : way));
}

void PolicyViewer::ScrollTo(double y) {
  y = std::clamp(y, -range_, 0.0);
  Set(TEXT_ROOT, {.y = y});
  // A range of 0 must not be divided by. Halfway through the text, the thumb is at 22 + 498 / 2 =
  // 271.
  const double share = range_ > 0 ? -y / range_ : 0;
  for (const char* thumb : {THUMB_PICTURE, THUMB}) Set(thumb, {.y = THUMB_TOP + (THUMB_BOTTOM - THUMB_TOP) * share});
}

void PolicyViewer::Close() {
  engine.phone.SetDrag(true);
  PhoneDialog::Close();
}
