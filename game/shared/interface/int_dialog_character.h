#pragma once
// What a character says, phrase by phrase, under the scene of the conversation. `ld` leads the conversation.
#include "game/interface/int_dialog_character_impl.h"
#include "game/shared/interface/presenter.h"

class int_dialog_character : public Presenter {
 public:
  static constexpr const char* NAME = "int_dialog_character";
  explicit int_dialog_character(Level& level) : Presenter(level, NAME) {}

  void Show(const string& conversation, const string& text_id);

 private:
  PresenterLook& Look() override { return look_; }
  void Listen();

  int_dialog_character_impl look_{*this};
};
