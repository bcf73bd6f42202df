#pragma once
// How the inventory bar looks and moves.
#include "game/interface/sliding_look.h"

class int_inventory;

class int_inventory_impl : public SlidingLook {
 public:
  explicit int_inventory_impl(int_inventory& bar);

  Script ShowAnim() override;
  Script HideAnim() override;
  bool IsSliding() const { return scene.IsAnimated(root, Track::Y); }

  // The tab is there only while there is something to open and to close.
  void Change_Inputrect(bool autohide);
  // From where a thing lies in the scene to a place on the screen, shrinking to an item's size.
  Script ItemFlyAnim(string carrier, string thing, Point to);

  bool has_fairies = true;

 private:
  Script FairyAnimLoop();
};
