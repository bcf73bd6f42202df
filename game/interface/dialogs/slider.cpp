/*
 * Turns presses and drags on a track into a share from 0 to 1. Both go through FollowPointer,
 * which moves the knob and then reports to the owner. The handlers hold this, so a slider has to
 * stay at its address once built.
 */
#include "game/interface/dialogs/slider.h"

#include <algorithm>

Slider::Slider(Level& for_level, const string& name, double width, Hand hand)
    : Stagehand(for_level),
      track_(name + "_track"),
      knob_("spr_" + name + "_knob"),
      width_(width),
      hand_(std::move(hand)) {
  interface.LightOnHover(track_, {.glows = {knob_ + "_focus"}});
  Set(track_, {.press = [this] {
        FollowPointer();
        scene.StartDrag(knob_);
      }});
  Set(knob_, {.dragging =
                  [this] {
                    FollowPointer();
                    if (hand_.dragged) hand_.dragged();
                  },
              .drop =
                  [this] {
                    if (hand_.dropped) hand_.dropped();
                  }});
}

void Slider::Show(double share) { Set(knob_, {.x = share * width_, .y = 0}); }

void Slider::FollowPointer() {
  // With a width of 200, a pointer at 50 gives 0.25, and one at 260 is held at 1.
  const double share = std::clamp(scene.FromScreen(scene.Pointer(), track_).x / width_, 0.0, 1.0);
  Show(share);
  // Called without a check, unlike dragged and dropped: each slider needs a moved.
  hand_.moved(share);
}
