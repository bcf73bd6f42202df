#pragma once
// A round: all cards are shown and turned down again, the dealer lays as many as the level says, and the player must
// find the same within three clicks. Only the level is saved.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_riddle/card_table.h"

namespace riddle {

inline constexpr const char* VERDICT = "anm_riddle_anm_win";  // the light over the table

class CardGame : public Puzzle {
 public:
  CardGame(Level& level, Callback won);

  void Load() override;
  Script Reset() override;
  Script Skip() override;
  void Finish();  // its event is done

 private:
  int SavedLevel() const;
  void SaveLevel() const { Save(std::to_string(lvl_)); }
  Script Press(int card);
  Script StartRound();
  Script RestartRound();
  Script NextLevel();

  CardTable table_;
  Callback won_;
  bool built_ = false;
  int lvl_ = 1;                  // as many cards as are dealt
  vector<int> dealt_, clicked_;  // nothing is dealt before the first round
};

}  // namespace riddle
