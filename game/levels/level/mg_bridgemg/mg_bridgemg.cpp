#include "game/levels/level/mg_bridgemg/mg_bridgemg.h"

#include "game/shared/level.h"

namespace {
// Unless the screen is wide, the lower great wheel lies where Skip usually stands.
constexpr Point SKIP_AT{52, 420};
}  // namespace

void mg_bridgemg::MoveButtons() {
  if (engine.device.WideMargin() <= 0) MoveButton("obj_int_button_skip_impl", SKIP_AT);
}
