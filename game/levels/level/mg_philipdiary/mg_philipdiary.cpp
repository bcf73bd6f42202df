#include "game/levels/level/mg_philipdiary/mg_philipdiary.h"

namespace {
// The scraps lie where these buttons usually stand. Remarks lie above them.
constexpr Point RESET_AT{68, 92}, INFO_AT{68, 162};
}  // namespace

void mg_philipdiary::Init() {
  PrizeMinigame::Init();
  cmn.AddSubscriber(
      get_event, [this] { Delete(philipdiary::LEAF); }, name);
}

void mg_philipdiary::MoveButtons() {
  MoveButton("obj_int_button_reset", RESET_AT);
  MoveButton("obj_int_button_info", INFO_AT);
}

void mg_philipdiary::LookWon() { Pose(philipdiary::LEAF, "list2", LAST_FRAME); }
