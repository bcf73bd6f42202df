#pragma once
// How the window in which a character speaks looks and moves.
#include "game/interface/presenter_look.h"

class int_dialog_character;

class int_dialog_character_impl : public PresenterLook {
 public:
  explicit int_dialog_character_impl(int_dialog_character& dialog);

  void FirstPhrase(const string& text_id);
  Script NextPhrase(string text_id);

 private:
  void Write(const string& text_id);
};
