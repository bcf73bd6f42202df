/*
 * Lets a loose thing be dragged beyond its own scene: it moves to the top layer while it is
 * carried, and a drop that is not taken returns it to the parent and place noted by MayCarry.
 */
#include "game/levels/common/frames/ho_hand.h"

#include "game/shared/level.h"

namespace {
constexpr double IN_HAND = 39;  // in the top layer
}

void HoHand::MayCarry(const string& thing, Loose loose) {
  if (loose.shadow.empty()) loose.shadow = thing + "_sh";
  const Object& lying = Get(thing);
  // Noted here and not at pick-up, so the thing must already lie at rest when it is registered.
  lay_at_[thing] = {scene.ParentOf(thing), lying.x, lying.y, lying.z};
  Set(thing, {.input = true,
              .drag = true,
              .enter = ld.PointerBecomes(CURSOR_GET),
              .leave = ld.PointerBecomes(CURSOR_DEFAULT),
              .drag_start = [this, thing, loose] { PickUp(thing, loose); },
              .drop = [this, thing, loose] { Drop(thing, loose); }});
}

void HoHand::PickUp(const string& thing, const Loose& loose) {
  if (!loose.sound.empty()) ld.SoundSfx(loose.sound);
  if (Exists(loose.shadow)) Set(loose.shadow, {.alpha = 0});
  // Reckoned before Attach changes the parent, so the thing keeps its place on the screen.
  const Point at = scene.InFrameOf(thing, InterfaceWidget_Top_Name);
  Attach(thing, InterfaceWidget_Top_Name);
  Set(thing, {.x = at.x, .y = at.y, .z = IN_HAND});
}

void HoHand::Drop(const string& thing, const Loose& loose) {
  // A taken thing may already be deleted, so nothing after this may touch it.
  if (loose.dropped()) return;
  const Place& home = lay_at_.at(thing);
  Attach(thing, home.parent);
  Set(thing, {.x = home.x, .y = home.y, .z = home.z});
  if (Exists(loose.shadow)) Set(loose.shadow, {.alpha = 1});
}
