#pragma once
// The player turns a disc with seven places, and sends a figure down its track. It lands if its own place waits at the
// track's end, and turns with the disc from then on; else it flies back.
#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/level/mg_neartower/tower_tracks.h"

namespace neartower {

struct Layout {
  double disc_angle = 0;                 // as the player left it
  std::array<bool, FIGURES> on_place{};  // by controller
  bool operator==(const Layout&) const = default;
};
SavedState LayoutText(const Layout& layout);
bool ReadLayout(const SavedState& text, Layout& layout);
inline bool SamePieces(const Layout&, const Layout&) { return true; }  // whatever can be read can be true

class TowerLock : public RoomPuzzle<Layout> {
 public:
  TowerLock(Level& level, Callback won);

  Script Reset() override { return SendAll(start); }
  Script Skip() override { return SendAll({state.disc_angle, solution.on_place}); }

 private:
  struct Stance {
    Point at;
    double angle;
  };

  void Build() override;
  void Place() override;
  Script StepTowards(Layout target) override;
  bool IsSolved() const override { return state.on_place == solution.on_place; }
  void LetGo() override;
  Script Celebrate() override;

  // The disc
  void BindDisc();
  double PointerAngle() const;  // from the disc's centre
  void TurnDisc();              // after the hand that drags it
  void LightDisc() const;
  void Settle(int controller) const;  // with the place of this figure at its track's end

  // The figures, each by its controller: the spot at its track's start that is clicked
  void Hover(int controller, bool over) const;
  Script Send(int controller);
  Script SendAll(Layout target);  // straight home, without a run
  Script RunTrack(int controller);
  Ending FlyHome(int controller);
  Stance HomeOf(int controller) const;  // under the root: its start, or its place as the disc stands now
  void Hang(const string& carrier, const string& parent) const;  // from now on it turns with its parent

  std::array<Stance, FIGURES> places_;  // on the disc, by controller
  double grab_ = 0;                     // from the disc's angle to the pointer's, during a drag
};

}  // namespace neartower
