#include "game/levels/level/mg_bridgemg/mg_bridgemg.h"

#include "game/shared/level.h"

namespace {
// Unless the screen is wide, the lower great wheel lies where Skip usually stands.
constexpr const char* SKIP = "obj_int_button_skip_impl";
constexpr Point SKIP_AT{52, 420};
}  // namespace

void mg_bridgemg::PreOpen() {
  if (engine.device.WideMargin() <= 0 && !usual_place_) {
    usual_place_ = Point{Get(SKIP).x, Get(SKIP).y};
    Set(SKIP, {.x = SKIP_AT.x, .y = SKIP_AT.y});
  }
  MinigameModule::PreOpen();
}

void mg_bridgemg::Close() {
  MinigameModule::Close();
  if (const auto place = std::exchange(usual_place_, {})) Set(SKIP, {.x = place->x, .y = place->y});
}
