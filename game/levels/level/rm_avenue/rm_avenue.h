#pragma once
// The avenue: shadows behind a window, a barred cellar, and the gate of a circus that has come back.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_avenue/emblem_lock.h"
#include "game/levels/level/rm_avenue/rods_lock.h"

class rm_avenue : public RoomModule {
 public:
  explicit rm_avenue(Level& level);

  void Open() override;
  void PreOpen() override;

 protected:
  void Story() override;

 private:
  void ArtShop();
  void ZeroKilometer();
  void CircusGate();
  void Lattice();

  Script SignSwings();
  void BirdFliesOff();

  void SingleMouse(const string& mouse, const string& function);  // it answers a click like all three
  Script use_hexagonkey();
  Script win_circus();
  Script use_cat();

  void OpenLattice();
  void CloseLattice();
  void ShowRods();
  void HearRats(const string& sound, bool there);  // until the cat has come
  void MiceRun(const string& mice);

  avenue::EmblemLock emblems_;
  avenue::RodsLock rods_;
};
