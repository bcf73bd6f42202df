#pragma once
// Was the dragged object dropped on that zone?
#include "game/shared/stagehand.h"

class Drops : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // In a room or, with `in_zz`, in its open close-up. A room's zones stay quiet while a close-up covers them.
  bool ApplyObj(const string& object, const string& zone, bool in_zz = false, const string& parent = "") const;
  // The same, and the zone takes input.
  bool ApplyCheck(const string& object, const string& zone, bool in_zz = false, const string& parent = "") const;
  // In the view of an item that opens; the zone's second name part is the item.
  bool ObjIntersectCheck(const string& object, const string& zone) const;
};
