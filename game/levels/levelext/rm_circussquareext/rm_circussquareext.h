#pragma once
// The circus square under the phoenix: it circles over the scorched tent until its cage is mended.
#include "game/levels/levelext/magic_sphere.h"

class rm_circussquareext : public SphereRoom {
 public:
  explicit rm_circussquareext(Level& level) : SphereRoom(level, "rm_circussquareext") {}

 protected:
  void Story() override;
  void Ambience() override;

 private:
  void Phoenix();
  void Backstage();
  void Tree();
  void Wagon();
  void Cage();

  Script PhoenixAttacks();  // at a click on it
  Script use_coalext();
};
