#pragma once
// The cathedral's roof: Zoduriro has locked the attic and hidden its key in the dovecote.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_roofcathedral/pigeon_sliders.h"

class rm_roofcathedral : public RoomModule {
 public:
  explicit rm_roofcathedral(Level& level);

 protected:
  void Story() override;
  void Ambience() override;

 private:
  void Roof();
  void Tree();
  void AtticBox();
  void Dovecote();

  void CrowRests(const string& function) const;  // in this clip, over and over
  Script CrowScolds();
  Script use_scoopnet();

  bool OutroIsDue() const;
  Script use_attickey(string dragged);
  Script clk_outro2();

  Script RattleBoard();
  Script use_amuletdove();
  void ShowPigeons();
  Script win_pigeon();

  roofcathedral::PigeonSliders pigeons_;
};
