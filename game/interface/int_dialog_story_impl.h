#pragma once
// How a flashback looks and moves.
#include "game/interface/presenter_look.h"

class int_dialog_story;

class int_dialog_story_impl : public PresenterLook {
 public:
  explicit int_dialog_story_impl(int_dialog_story& dialog);

  Script Say(string text_id);
  void LoadCharacter(const string& narrator);  // "" leaves the one that is there

 private:
  string portrait_;
};
