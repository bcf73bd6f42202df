#pragma once
// The poor quarter in the snow: the dark keeper locks the tower gate behind him. A cart horse and the forge hold the
// plates of its lock, and the smith's workshop the bellows and the shackles.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/levelext/rm_poorquarterext/sliding_cover.h"

class rm_poorquarterext : public RoomModule {
 public:
  explicit rm_poorquarterext(Level& level);

  void PreOpen() override;
  vector<string> ComesNext() const override;

 protected:
  void Story() override;

 private:
  void Street();
  void Horse();
  void Forge();

  void Gate();
  void Plate(const string& number);  // one of the two that its lock lacks
  Script RattleGate(string zone);    // at a click on a plate's place

  void Workshop();
  Script win_workshopext();

  poorquarterext::SlidingCover cover_;
};
