#include "game/shared/interface/int_button_lock.h"

#include "game/levels/common/common_impl.h"

int_button_lock::int_button_lock(Level& for_level)
    : Widget(for_level, NAME, SHOWN), look_(*this, WidgetLook::NONE, [this] { MouseDown(); }) {
  look_.LightsUp({.glows = {"spr_int_button_lock_light"}});
}

void int_button_lock::Init(double layer) {
  // In a chapter without the inventory bar it stays off the screen.
  if (const string holder = "obj_int_inventory_lock"; Exists(holder)) Attach(name, holder);
  Set(name, {.z = layer});
}

void int_button_lock::MouseDown() {
  const bool autohide = !interface.InventoryAutoHideGet();
  ld.SoundSfx(autohide ? "aud_inv_unlock" : "aud_inv_lock");
  engine.messages.Send(Event_ButtonLock_Click);
  if (autohide)
    interface.InventoryClose();
  else
    interface.InventoryOpen();
}

void int_button_lock::SetLock(bool autohide) {
  Set("spr_int_button_lock", {.alpha = autohide ? 1 : 0});
  Set("spr_int_button_lock_1", {.alpha = autohide ? 0 : 1});
  engine.messages.Send(Event_Inventory_Lock_Change, {{"changeto", autohide}});
}
