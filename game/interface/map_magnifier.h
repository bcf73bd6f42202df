#pragma once
// The magnifier in the corner of the chapter map. It holds the legend; when a location is pressed it shows that place
// for a moment, with its name lettered along the rim.
#include "game/shared/stagehand.h"

class MapMagnifier : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void Show(const string& room);  // one that is still shown goes first
  void Hide();
  bool IsShowing() const;

 private:
  void ComeIn(const string& room);
  void GoOut();
  void WriteName(const string& name);
  void WipeName();
  void Pop(int letter, bool in) const;

  int letters_ = 0;  // of the name that is written
};
