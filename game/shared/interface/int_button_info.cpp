#include "game/shared/interface/int_button_info.h"

#include "game/levels/common/common_impl.h"

void int_button_info::Show(const string& minigame) {
  ShowForGame = minigame;
  Appear();
}

void int_button_info::Hide() {
  ShowForGame.clear();
  look.HideAnimHint();
  Vanish();
}

void int_button_info::MouseDown() {
  ld.SoundSfx("aud_hint_txt_sfx");
  engine.messages.Send(Event_ButtonInfo_Click);
}
