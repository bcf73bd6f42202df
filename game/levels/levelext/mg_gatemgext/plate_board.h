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
  Point model_pos_get(int set, int slot) const;  // slots 0 and 5 lie one step beyond the ends
  Point PlaceOf(Plate plate) const { return model_pos_get(plate.set, state.model_find_place(plate)); }
  Ending Glide(Plate plate, Point to, double scale) const;

  // The player's hand
  void event_mdown_plate(Plate plate);
  void controller_drag(Plate plate);
  std::optional<Point> PointerOnLine(int set) const;
  bool PassNeighbour(Plate plate, Point at);
  Script controller_drag_drop(Plate plate);

  // The button
  Script controller_check();
  vector<Ending> view_check_in() const;
  vector<Ending> view_check_out() const;

  std::array<vector<Point>, 2> slots_;
};

}  // namespace gatemgext
