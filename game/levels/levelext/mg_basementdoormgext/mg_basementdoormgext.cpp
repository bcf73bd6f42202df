/*
 * Starts a tap timer whose callback gives the module input, then opens.
 */
#include "game/levels/levelext/mg_basementdoormgext/mg_basementdoormgext.h"

namespace {
constexpr double NO_TAPS_TIME = 2;
}

void mg_basementdoormgext::PreOpen() {
  port.TapDownTimer(NO_TAPS_TIME, [this] { Set(name, {.input = true}); });
  MinigameModule::PreOpen();
}
