#pragma once
// A level with the widgets that a test asks for, and a hand that clicks them.
#include "tests/bare_level.h"

class Widgets : public BareLevel {
 protected:
  void Add(const vector<string>& widgets) {
    for (const string& widget : widgets) ASSERT_TRUE(level.interface.WidgetAdd(widget)) << widget;
  }
  // Whatever lies there takes the click; whether it was the object.
  bool Click(const string& object) {
    const Rect zone = scene.Get(object).InputRect();
    const Point middle = scene.ToScreen(object) * Point{zone.x + zone.w / 2, zone.y + zone.h / 2};
    scene.MovePointer(middle);
    const bool reached = scene.ObjectAt(middle) == object;
    scene.PressPointer();
    scene.ReleasePointer();
    return reached;
  }
  const Object& Look(const string& object) const { return scene.Get(object); }

  class interface& interface = level.interface;
  ProfileState& profile = game.profile;
};
