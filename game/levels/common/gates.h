#pragma once
// Gates lead from one scene to another; their names say where: "g<kind>_<from>_<to>".
#include <optional>

#include "game/shared/stagehand.h"

// "rm_avenue" and "zz_artshop" are joined by "gzz_avenue_artshop", which leads to "zz_artshop".
string GateBetween(const string& from, const string& to);
string GateTarget(const string& gate);  // "" for anything but a gate

class Gates : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // A gate is clicked; the pointer comes over it, and leaves it.
  void Gate_MDown(const string& gate, std::optional<Point> close_up_from = {});
  void Gate_MEnter(const string& gate, std::optional<int> cursor = {});
  void Gate_MLeave(const string& gate, std::optional<int> cursor = {});
  // Every gate of a scene clicks and lights like a gate.
  void BindGate(const string& gate);

  void PopupShow(const string& name);  // the tooltip "pop_<name>"
  void PopupHide();
};
