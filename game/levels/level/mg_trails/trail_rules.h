#pragma once
// The forest trails as plain rules: where the figure may go, and by which way.
#include <optional>

#include "game/levels/level/mg_trails/trail_maps.h"

namespace trails {

constexpr double CELL_WIDTH = 78, CELL_HEIGHT = 0.865 * CELL_WIDTH;
engine::Point CentreOf(Cell cell);
std::vector<Cell> CellsOf(const Map& map);

// How far the player has come. Pairs are told by their index in the map.
struct Journey {
  explicit Journey(int on_map = 1);  // at its start

  int map_number;
  Cell player;
  std::vector<int> item_done, place_done;  // picked up; given its item

  const Map& map() const { return MapOf(map_number); }
  std::optional<int> Carried() const;  // the pair of the item in the figure's hand
  std::optional<int> WaitingPlace(Cell cell) const;
  std::optional<int> LyingItem(Cell cell) const;
  bool IsActive(Cell cell) const { return WaitingPlace(cell) || LyingItem(cell); }
  bool IsWalkable(Cell cell) const;  // once all on it is done

  // The cells after the figure's own, on a shortest trail. None when something waits on that trail before its end.
  std::optional<std::vector<Cell>> PathTo(Cell target) const;

  // For the profile. What is read may come from anywhere: none when the figure could not have got there.
  std::vector<std::vector<int>> Numbers() const;
  static std::optional<Journey> From(const std::vector<std::vector<int>>& numbers);
};

}  // namespace trails
