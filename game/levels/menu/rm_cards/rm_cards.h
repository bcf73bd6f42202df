#pragma once
// The album of the cards that were found; a click brings one near.
#include "game/levels/menu/menu_screen.h"

class rm_cards : public MenuScreen {
 public:
  explicit rm_cards(Level& level);

  void PreOpen() override;
  void Open() override;

 private:
  Script BringNear(string card);
  Script PutBack(string card);
  void StepBack();      // Escape: the enlarged card goes first, then the screen
  void Leaf(int step);  // to the next page, or the one before

  string enlarged_;
  Pages pages_{.prefix = "obj_cards_page_", .counter = "txt_cards_page_counter", .count = 4};
};
