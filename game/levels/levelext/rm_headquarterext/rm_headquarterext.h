#pragma once
// The dark keeper's hall under the roots: his desk, the door to the basement, and the cerberus before the sword.
#include "game/levels/levelext/magic_sphere.h"

class rm_headquarterext : public SphereRoom {
 public:
  explicit rm_headquarterext(Level& level);

  void PreOpen() override;

 protected:
  void Story() override;
  void Ambience() override;

 private:
  void Hall();
  void Desk();
  void BasementDoor();

  Script CerberusSnaps();  // at who comes without the spray
  Script use_magicsprayext();
  Script get_magicswordext();
};
