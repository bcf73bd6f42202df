#pragma once
// From points of the field to points of the screen, as it was when the level started. The window does that for all
// that it draws, so no chapter asks.
#include "game/shared/stagehand.h"

class ScreenScale : public Stagehand {
 public:
  using Stagehand::Stagehand;
  void SetScreenSize();

  engine::TextSize GetScreenSize() const { return screen_; }
  static engine::TextSize GetGameFieldSize() { return {1024, 768}; }
  double GetInterfaceScale() const;  // at which the whole field is seen

  Point CorrectCoords(Point at) const;
  Point CorrectCoordsTutorial(Point at) const;     // away from the middle of the field
  Point CorrectInterfaceScale(Point scale) const;  // a stretched screen does not stretch the widget

 private:
  Point Factors() const;

  engine::TextSize screen_ = GetGameFieldSize();
};
