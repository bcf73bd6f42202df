#pragma once
// The glass hall behind the cathedral's nave: the hunchback has broken the stairs to the roof, and the great window
// lies in pieces.
#include "game/levels/common/frames/room_module.h"

class rm_glasshall : public RoomModule {
 public:
  explicit rm_glasshall(Level& l) : RoomModule(l, "rm_glasshall") {}

  void PreOpen() override;
  void Open() override;

 protected:
  void Story() override;
  void Ambience() override;

 private:
  void GlassHall();
  void DecorativeCorner();
  void Cathedra();
  void OnRoof();
  void StainedGlass();

  bool HunchbackIsGone() const;
  void PlayMoonlight() const;
  Script use_corkscrew();
};
