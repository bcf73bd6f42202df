#pragma once
// How the button that tells a minigame's rules looks and moves.
#include "game/interface/button_look.h"

class int_button_info;

class int_button_info_impl : public ButtonLook {
 public:
  explicit int_button_info_impl(int_button_info& button);

  // A smaller button beside it, for puzzles with a hint of their own; no puzzle has one yet.
  void ShowAnimHint(Callback hint);
  void HideAnimHint();
};
