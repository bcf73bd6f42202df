#pragma once
// A catalogue of the chapter's items that are not in the bar, under a magnifier that follows the pointer.
#include "game/shared/cheater/overlay/overlay_part.h"

class InventoryGrid : public OverlayPart {
 public:
  using OverlayPart::OverlayPart;

  void Toggle();  // opens or closes it

 private:
  void Build();
  void AddCell(const string& item);
  void CopyLooks(const string& item, const string& cell) const;
  string LabelOf(const string& item, int number) const;
  void BindScrolling(const string& button, int direction) const;
  void ToggleBacks();
  void ShowBacks() const;
  void MagnifyNearPointer();

  vector<Point> homes_;  // where the cells are at home
  bool backs_shown_ = false, built_ = false;
};
