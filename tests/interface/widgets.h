#pragma once
// A level with the widgets that a test asks for, and a hand that clicks them.
#include "tests/bare_level.h"

class Widgets : public BareLevel {
 protected:
  void Add(const vector<string>& widgets) {
    for (const string& widget : widgets) ASSERT_TRUE(level.interface.WidgetAdd(widget)) << widget;
  }
  // Whatever lies there takes the click.
  void Click(const string& object) {
    const Rect zone = scene.Get(object).InputRect();
    scene.MovePointer(scene.ToScreen(object) * Point{zone.x + zone.w / 2, zone.y + zone.h / 2});
    scene.PressPointer();
    scene.ReleasePointer();
  }
};
