#include "game/shared/interface/int_popup.h"

#include "game/levels/common/port/port.h"
#include "game/shared/interface/int_complex_inv.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr double DELAY = 0.35;  // seconds
constexpr const char* DELAY_TIMER = "tmr_int_popup_show";
constexpr Point NAMES_AT{512, 645};            // items and places: clear of a finger
constexpr Point NAMES_OVER_VIEW_AT{512, 158};  // an opened item reaches down to the usual place

bool Holds(const string& text, const char* part) { return text.find(part) != string::npos; }

}  // namespace

void int_popup::Show(const string& text_id, const vector<string>& parameters) {
  port.KeepPopUp();
  if (!parameters.empty() && parameters.front() == "fast") return Open(text_id, parameters);
  scene.StartTimer(DELAY_TIMER, DELAY).Idly().Then([this, text_id, parameters] { Open(text_id, parameters); });
}

void int_popup::Hide() {
  scene.StopTimer(DELAY_TIMER);
  Vanish();
}

void int_popup::Open(const string& text_id, const vector<string>& parameters) {
  look_.Write(text_id, parameters);
  look_.GrowFrom(StartPoint(text_id));
  if (Holds(text_id, "inv_") || Holds(text_id, "pop_")) port.ShowPopUp();
  Settle(HIDDEN);  // a tooltip that still stands grows anew
  Appear();
}

Point int_popup::StartPoint(const string& text_id) const {
  const Point pointer = scene.FromScreen(scene.Pointer(), engine::INTERFACE_ROOT);
  // The hunt's ways lie at the same place in every room: at the foot of the screen, the next room's name would be taken
  // for the name of the one just entered.
  if (level.point == "levelsgm") return pointer;
  if (Holds(text_id, "inv_") || Holds(text_id, "pop_")) {
    const auto* view = interface.Added<int_complex_inv>();
    return view && !view->GetCurrentName().empty() ? NAMES_OVER_VIEW_AT : NAMES_AT;
  }
  if (!Holds(text_id, "str_extra_button_")) return pointer;
  // Beside the buttons of the extras, not on them
  if (pointer.y > 130) return pointer - Point{0, 80};
  return pointer + (pointer.x < 854 ? Point{50, -50} : Point{-50, -50});
}
