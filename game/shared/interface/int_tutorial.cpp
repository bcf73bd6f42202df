#include "game/shared/interface/int_tutorial.h"

#include "game/shared/level.h"

void int_tutorial::Show(const string& text_id, bool block_input, Point at, const vector<TutorialArrow>& arrows) {
  Hide();
  if (OpensLater([=, this] { Show(text_id, block_input, at, arrows); })) return;
  look_.Lay(text_id, at, arrows);
  look_.OfferSkip(!skipped_ && prg.current == "std");
  look_.Hold();
  block_input_ = block_input;
  Appear().Then([this] { look_.Listen(block_input_); });
}

void int_tutorial::ForceShowEnd() {
  if (GetState() != SHOWING) return;
  Settle(SHOWN);
  look_.Listen(block_input_);
}

void int_tutorial::ForceHideEnd() {
  if (GetState() == HIDING) Settle(HIDDEN);
}

void int_tutorial::Closing() {
  look_.Hold();
  look_.HideArrows();
}

void int_tutorial::MouseDown(const string& answer) {
  if (GetState() != SHOWN) return;
  if (answer == "skip") skipped_ = true;
  ld.SoundSfx("aud_click_menu");
  engine.messages.Send(Event_Tutorial_Click, {{"button_id", answer}});
}

void int_tutorial::WindowMouseDown() { ld.Tutorial_Click("empty"); }

bool int_tutorial::GetTutorialActive() {
  if (GetState() != SHOWN) return false;
  MouseDown("yes");
  return true;
}
