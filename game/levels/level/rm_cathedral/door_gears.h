#pragma once
// The mechanism of the glass hall's door: six gears wait in holders, and each has its own place. A gear is taken only
// while its holder stands upright, and with every gear that is taken all holders make a quarter turn.
#include <array>

#include "game/levels/common/puzzles/room_puzzle.h"

namespace cathedral {

inline constexpr int GEARS = 6;

struct GearLayout {
  std::array<bool, GEARS> in_place{};     // the gear is in its place
  std::array<int, GEARS> holder_turns{};  // quarter turns, 0 to 3
  bool operator==(const GearLayout&) const = default;
};
SavedState LayoutText(const GearLayout& layout);
bool ReadLayout(const SavedState& text, GearLayout& layout);
bool SamePieces(const GearLayout& saved, const GearLayout& start);  // play leads from the one to the other

class DoorGears : public RoomPuzzle<GearLayout> {
 public:
  DoorGears(Level& level, Callback won);

  void OfferZoom();  // from now on a click on the door brings the mechanism near
  void CloseZoom() const;

  Script Reset() override;
  Script Skip() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(GearLayout target) override;
  bool IsSolved() const override;

  Script ZoomIn();
  Script ZoomOut();
  void PutPanelAway() const;  // the panel with the holders

  void Hover(int gear, bool over) const;
  void PickUp(int gear) const;
  Script Drop(int gear);
  Script FlyHome(int gear);                    // to its place or its holder, as the layout has it
  Script TurnAndFly(int gear, Callback home);  // first its holder turns
  Script TurnHolders();                        // all of them, a quarter turn
  Ending TurnHolder(int gear, double seconds) const;
  void Settle(int gear) const;         // lays it at once where the layout has it
  void TakeOntoPanel(int gear) const;  // where it can be dragged and fly
  double HolderAngle(int gear) const;
};

}  // namespace cathedral
