#pragma once
// The cathedral's nave, where Reze plays the kind organist: a confessional, a fresco, the organ, and the locked door
// of the glass hall.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_cathedral/door_gears.h"

class rm_cathedral : public RoomModule {
 public:
  explicit rm_cathedral(Level& level);

  void Open() override;

 protected:
  void Story() override;

 private:
  void Nave();
  void GlassHallDoor();
  void Confessional();
  void Fresco();
  void Organ();

  Talk RezeShowsPhotographs();
  Talk RezeGivesCufflink() const;
  Script win_details();

  cathedral::DoorGears gears_;
};
