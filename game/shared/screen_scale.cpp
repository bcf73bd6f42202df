/*
 * Stretches points of the field to the screen with one factor for each axis; until SetScreenSize
 * is called the screen equals the field and both factors are 1.
 */
#include "game/shared/screen_scale.h"

#include <algorithm>

void ScreenScale::SetScreenSize() {
  screen_ = {engine.device.screen_width, engine.device.screen_height};
  Trace("[SetScreenSize] " + engine.device.platform);
  Trace("[SetScreenSize] private.screenSize.w = " + TraceValue(screen_.width).text);
  Trace("[SetScreenSize] private.screenSize.h = " + TraceValue(screen_.height).text);
}

Point ScreenScale::Factors() const {
  const auto field = GetGameFieldSize();
  return {screen_.width / field.width, screen_.height / field.height};
}

double ScreenScale::GetInterfaceScale() const { return std::min(Factors().x, Factors().y); }

Point ScreenScale::CorrectCoords(Point at) const { return {at.x * Factors().x, at.y * Factors().y}; }

Point ScreenScale::CorrectCoordsTutorial(Point at) const {
  // On a screen 1280 wide k is 1.25, so x 200 becomes 150 and x 800 becomes 1000.
  const auto along = [](double place, double field, double k) { return place * (place < field / 2 ? 2 - k : k); };
  const auto field = GetGameFieldSize();
  return {along(at.x, field.width, Factors().x), along(at.y, field.height, Factors().y)};
}

Point ScreenScale::CorrectInterfaceScale(Point scale) const {
  // On 2048 by 1152 the factors are 2 and 1.5, so a scale of 1, 1 becomes 0.75, 1, and the stretch
  // then makes both 1.5.
  return {scale.x / Factors().x * GetInterfaceScale(), scale.y / Factors().y * GetInterfaceScale()};
}
