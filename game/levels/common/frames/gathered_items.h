#pragma once
// Items that are gathered in parts: each part flies onto the same icon, and the whole can be used once all are in.
#include "game/shared/stagehand.h"

class GatheredItems : public Stagehand {
 public:
  using Parts = std::map<string, vector<string>>;  // the events that bring an item's parts

  GatheredItems(Level& level, Parts parts);
  void Init();

  // It has landed in the inventory bar. Its event may not be marked done yet.
  void PartArrived(const string& event);
  // Every part of the item is held, but for the one that is arriving.
  bool ProcessUseChecker(const string& item, const string& arriving) const;

 private:
  void AllowDragOfWhole(const string& item, const string& arriving);
  void ShowCount(const string& item, const string& arriving);
  bool IsIn(const string& part, const string& arriving) const;
  bool IsWhole(const string& item, const string& arriving) const;

  const Parts parts_;
};
