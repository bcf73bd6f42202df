#pragma once
// The cards as they are seen: ten in two rows, and those that the dealer lays above them. Cards count from 1.
#include "game/shared/level.h"

namespace riddle {

inline constexpr int CARDS = 10;
inline constexpr int CARD_AT_PLACE[CARDS] = {1, 2, 3, 4, 5, 8, 7, 6, 10, 9};

class CardTable : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void Build(const std::function<void(int card)>& press);  // all face down
  Script anim_card_flip(int card, double pause = 0);
  Script anim_cards_flip(bool up);
  Script anim_pc_cards_put(vector<int> deal);
  Script anim_pc_cards_remove();
  void Close();  // the game is over

 private:
  enum class Axis { X, Y };

  void build_card(const string& key, int card, Point at);
  bool IsUp(int card) const;
  Ending Lift(int card, Axis axis, double scale, double seconds) const;
  Ending Lift(int card, double scale) const;

  int laid_ = 0;
};

}  // namespace riddle
