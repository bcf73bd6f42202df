#pragma once
// The rich quarter at sunset: the paper boy, made a cyclops, bars the way to the forest until he is shackled. The
// broken angel and a rose bed hold what the places on either side need.
#include "game/levels/levelext/magic_sphere.h"

class rm_richquarterext : public SphereRoom {
 public:
  explicit rm_richquarterext(Level& level) : SphereRoom(level, "rm_richquarterext") {}

 protected:
  void Story() override;
  void Ambience() override;

 private:
  void Street();
  void Cyclops();
  Script CyclopsLunges();  // at who comes without the shackles
  Script use_shacklesext();

  void Statue();
  void Flowers();
  Script use_toxicsprayext();
};
