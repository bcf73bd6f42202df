#include "game/levels/level/mg_philipdiary/mg_philipdiary.h"

namespace {
// The scraps lie where these buttons usually stand.
constexpr Point RESET_AT{68, 47}, INFO_AT{68, 117};
}  // namespace

void mg_philipdiary::Init() {
  PrizeMinigame::Init();
  cmn.AddSubscriber(
      get_event, [this] { Delete(philipdiary::LEAF); }, name);
}

void mg_philipdiary::PreOpen() {
  MoveButton("reset", RESET_AT);
  MoveButton("info", INFO_AT);
  PrizeMinigame::PreOpen();
}

void mg_philipdiary::PreClose() {
  for (const auto& [object, place] : std::exchange(usual_places_, {})) Set(object, {.x = place.x, .y = place.y});
}

void mg_philipdiary::LookWon() { Pose(philipdiary::LEAF, "list2", LAST_FRAME); }

// With its label and all else that stands beside it.
void mg_philipdiary::MoveButton(const string& button, Point to) {
  const Object& knob = Get("obj_int_button_" + button);
  const string widget = scene.ParentOf(knob.name);
  // Reckoned within the widget, which has yet to slide in and keeps to the right edge of a wide screen.
  const Point way = to - Point{knob.x + 2 * engine.device.WideMargin(), knob.y};
  for (const string& object : scene.Children(widget)) {
    const Point place{Get(object).x, Get(object).y};
    usual_places_.emplace(object, place);
    Set(object, {.x = place.x + way.x, .y = place.y + way.y});
  }
}
