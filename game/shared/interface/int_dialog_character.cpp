#include "game/shared/interface/int_dialog_character.h"

#include "game/levels/common/common_impl.h"

void int_dialog_character::Show(const string& conversation, const string& text_id) {
  if (OpensLater([=, this] { Show(conversation, text_id); })) return;
  Await({});  // until nothing moves any more
  if (Presents(conversation)) {
    look_.NextPhrase(text_id).Then([this] { Listen(); });
  } else {
    look_.FirstPhrase(text_id);
    Present(conversation).Then([this] { Listen(); });
  }
  ReportShown(conversation);
}

void int_dialog_character::Listen() {
  if (GetState() == SHOWN) Await({.go_on = [this] { ld.ContinueClick(); }, .skip = [this] { ld.SkipClick(); }});
}
