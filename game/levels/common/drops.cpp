/*
 * Tests whether a dragged object meets a zone that is open to it at the moment.
 */
#include "game/levels/common/drops.h"

#include "game/shared/level.h"

bool Drops::ApplyObj(const string& object, const string& zone, bool in_zz, const string& parent) const {
  // Refuses while a close-up is in motion, and when the zone's kind of place, room or close-up, is
  // not the one in front.
  if (level.subroom.IsAnim() || in_zz != cmn.IsInSubRoom()) return false;
  // The zones of other rooms and close-ups are parked at the same places.
  return scene.IsShown(zone) && scene.DroppedOn(object, zone, parent);
}

bool Drops::ApplyCheck(const string& object, const string& zone, bool in_zz, const string& parent) const {
  return ApplyObj(object, zone, in_zz, parent) && Get(zone).input;
}

bool Drops::ObjIntersectCheck(const string& object, const string& zone) const {
  const auto parts = StringDivide(zone);
  // The item is the second part of the name, so a shorter name can belong to no view.
  if (parts.size() < 2) return false;
  const string view = "inv_complex_" + parts[1];
  return Exists(view) && Get(view).input && Get(zone).input && scene.Overlap(object, zone);
}
