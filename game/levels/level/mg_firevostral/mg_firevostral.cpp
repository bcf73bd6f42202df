/*
 * Drops the spare sparks on closing once the event is done; the finale waits for the lattice and
 * life_vostral, not for open_arrow.
 */
#include "game/levels/level/mg_firevostral/mg_firevostral.h"

void mg_firevostral::Close() {
  MinigameModule::Close();
  if (cmn.IsEventDone(event)) board_.DropSparks();
}

Script mg_firevostral::Finale() {
  co_await ld.Light("spr_firevostral_lattice", false);
  Play("anm_firevostral_anm_firevostral_open_arrow", "open_arrow");
  co_await Play("anm_firevostral_anm_firevostral_life_vostral", "life_vostral");
}
