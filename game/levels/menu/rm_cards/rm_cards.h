#pragma once
// The album of the cards that were found; a click brings one near.
#include "game/levels/menu/menu_screen.h"

class rm_cards : public MenuScreen {
 public:
  explicit rm_cards(Level& level);

  void PreOpen() override;
  void Open() override;

 private:
  Script ClkCard(string card);
  Script CloseCard(string card);
  void StepBack();
  void PageNext(int step);

  string enlarged_;
  Pages pages_{.prefix = "obj_cards_page_", .counter = "txt_cards_page_counter", .count = 4};
};
