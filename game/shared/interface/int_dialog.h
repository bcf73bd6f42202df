#pragma once
// A box with one text that fits itself around it: the rules of a minigame, a notice. It goes at a click, or when the
// player goes to another place; a notice also by itself.
#include "game/interface/dormant/info_pictures.h"
#include "game/interface/int_dialog_impl.h"

class int_dialog : public Widget {
 public:
  static constexpr const char* NAME = "int_dialog";
  explicit int_dialog(Level& level);

  void Show(const string& text_id, Point at);
  void Hide() { Vanish(); }
  void PlayerTouches();  // a notice goes when the player does something else, rules stay

  InfoPictures pictures{level};

 private:
  bool TakesInput() const override { return GetState() == SHOWING || GetState() == SHOWN; }

  bool is_notice_ = false;
  int_dialog_impl look_{*this};
};
