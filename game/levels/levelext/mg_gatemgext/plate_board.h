#pragma once
// The plates in their slots. The player drags them into an order, and the button lays them across each other.
#include <optional>

#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/levelext/mg_gatemgext/plate_rules.h"

namespace gatemgext {

class PlateBoard : public RoomPuzzle<Order> {
 public:
  PlateBoard(Level& l, Callback won) : RoomPuzzle(l, "gatemgext", START_ORDER, SOLVED_ORDER, std::move(won)) {}

  Script Reset() override;
  Script Skip() override;

 private:
  void Build() override;
  void Place() override;
  Script StepTowards(Order target) override;
  void LetGo() override { scene.StopDrag(); }
  Script Celebrate() override;

  void BuildPlate(Plate plate);
  Point SlotPlace(int set, int slot) const;  // slots 0 and 5 lie one step beyond the ends
  Point PlaceOf(Plate plate) const { return SlotPlace(plate.set, state.SlotOf(plate)); }
  Ending Glide(Plate plate, Point to, double scale) const;

  // The player's hand
  void PickUp(Plate plate);
  void Drag(Plate plate);                             // along its line; the others make room
  std::optional<Point> PointerOnLine(int set) const;  // where on the set's line of slots it drags the plate
  bool PassNeighbours(Plate plate, Point at);         // whether they have changed slots
  Script Drop(Plate plate);

  // The button
  Script Check();                    // wins if no hole is left open
  vector<Ending> LayAcross() const;  // the columns over the rows
  vector<Ending> FlyBack() const;

  std::array<vector<Point>, 2> slots_;
};

}  // namespace gatemgext
