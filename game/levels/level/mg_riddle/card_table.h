#pragma once
// The cards as they are seen: ten in two rows, and those that the dealer lays above them. Cards count from 1.
#include "game/shared/level.h"

namespace riddle {

inline constexpr int CARDS = 10;
// Row by row.
inline constexpr int CARD_AT_PLACE[CARDS] = {1, 2, 3, 4, 5, 8, 7, 6, 10, 9};

class CardTable : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void Build(const std::function<void(int card)>& press);  // all face down
  Script Flip(int card, double pause = 0);
  Script FlipAll(bool up);
  Script LayDeal(vector<int> deal);  // by the dealer's hand
  Script TakeBack();                 // what he has laid
  void Close();                      // the game is over

 private:
  enum class Axis { X, Y };

  void BuildCard(const string& key, int card, Point at);
  bool IsUp(int card) const;
  // The card grows towards the player, and its shadow slides away; at a scale of 1 it lies on the table.
  Ending Lift(int card, double scale) const;
  Ending Lift(int card, Axis axis, double scale, double seconds) const;

  int laid_ = 0;
};

}  // namespace riddle
