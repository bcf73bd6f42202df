#include "game/levels/level/mg_stainedglassmg/mg_stainedglassmg.h"

namespace {
constexpr const char* WINDOW = "anm_stainedglassmg_anm";
}

Script mg_stainedglassmg::Finale() {
  ld.SoundSfx("aud_mg_stainedglass_win");
  co_await Play(WINDOW, "final");
}

void mg_stainedglassmg::LookWon() { Pose(WINDOW, "final", LAST_FRAME); }
