#include "game/interface/int_dialog_video_impl.h"

#include "game/shared/interface/interface.h"

void int_dialog_video_impl::HoldHintButton(bool hold) {
  if (interface.AddedWidget("int_button_hint")) Set("int_button_hint_impl", {.active = !hold});
}
