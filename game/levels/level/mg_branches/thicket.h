#pragma once
// The thicket that the detective has fallen into: a web, then flowers, then lianas. Reset and skip are of one stage.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_branches/flowers.h"
#include "game/levels/level/mg_branches/lianas.h"
#include "game/levels/level/mg_branches/web.h"

namespace branches {

class Thicket : public Puzzle {
 public:
  Thicket(Level& l, Callback won) : Puzzle(l, "branches"), won_(std::move(won)) {}

  void Load() override;
  Script Reset() override;
  Script Skip() override;
  int StageNumber() const { return progress_.stage; }

  // For the stages
  using Puzzle::Piece;
  void SaveProgress() const { Save(LayoutText(progress_.Numbers())); }
  Script Solved();  // the stage that is played

 private:
  void ReadProgress();
  Stage& Played() { return *stages_[progress_.stage - Escape::WEB]; }

  Escape progress_;
  Web web_{level, *this, progress_};
  Flowers flowers_{level, *this, progress_};
  Lianas lianas_{level, *this, progress_};
  const std::array<Stage*, 3> stages_{&web_, &flowers_, &lianas_};
  const Callback won_;
  bool loaded_ = false;
};

}  // namespace branches
