#pragma once
// The stones that the player pushes in or raises, and two sources: the colour of each flows through all pushed stones
// that it reaches and that have none yet.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/levelext/mg_basementdoormgext/flood_rules.h"

namespace basementdoormgext {

class FloodBoard : public RoomPuzzle<Stones> {
 public:
  FloodBoard(Level& l, Callback won) : RoomPuzzle(l, "basementdoormgext", Stones{}, SolvedStones(), std::move(won)) {}

  Script Reset() override;
  Script Skip() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(Stones target) override;  // in and out all at once; their colours are the caller's business
  bool IsSolved() const override { return state.IsSolved(); }  // by the colours alone
  Script Celebrate() override;

  void PointerEnters(int stone) const;
  void PointerLeaves(int stone) const;
  Script ClickStone(int stone);
  Ending Toggle(int stone);                                 // in or out; it loses its colour
  Script ClickSource(Paint paint);                          // its colour flows
  void ShowPaint(int stone, Paint paint, int depth) const;  // so many steps after the source
  void Burst(int stone, Paint paint) const;                 // of sparks

  bool skipped_ = false;  // then the stones have burst already
};

}  // namespace basementdoormgext
