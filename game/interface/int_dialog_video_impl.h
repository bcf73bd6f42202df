#pragma once
// How a film and its skip button look and move.
#include "game/interface/presenter_look.h"

class int_dialog_video_impl : public PresenterLook {
 public:
  using PresenterLook::PresenterLook;

  void BlockInput(bool block) { Set("obj_int_dialog_video_input", {.input = block}); }
  void HoldHintButton(bool hold);  // it is out of action during a film
};
