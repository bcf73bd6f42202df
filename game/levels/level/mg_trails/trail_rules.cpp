#include "game/levels/level/mg_trails/trail_rules.h"

#include <algorithm>
#include <array>
#include <functional>
#include <map>

namespace trails {

namespace {

constexpr engine::Point GRID_ORIGIN{17, -87};

// From the east against the clock. Among trails of one length, this order chooses.
std::array<Cell, 6> Neighbours(Cell cell) {
  const auto [x, y] = cell;
  const int east = y % 2 ? x : x + 1, west = east - 1;  // in the rows above and below
  return {{{x + 1, y}, {east, y - 1}, {west, y - 1}, {x - 1, y}, {west, y + 1}, {east, y + 1}}};
}

bool IsTrail(const Map& map, Cell cell) {
  return cell.y >= 1 && cell.y <= std::ssize(map.rows) && std::ranges::count(map.rows[cell.y - 1], cell.x) > 0;
}

// The steps to every cell that can be reached over open ones.
std::map<Cell, int> StepsFrom(Cell start, const std::function<bool(Cell)>& is_open) {
  std::map<Cell, int> steps{{start, 0}};
  std::vector<Cell> reached{start};
  for (std::size_t i = 0; i < reached.size(); ++i)
    for (const Cell next : Neighbours(reached[i]))
      if (is_open(next) && steps.emplace(next, steps.at(reached[i]) + 1).second) reached.push_back(next);
  return steps;
}

// Item and place of one pair after the other; a place that yields an item hands it over at once.
bool IsDoneInOrder(const Journey& journey) {
  int before = 1;
  for (std::size_t pair = 0; pair < journey.map().pairs.size(); ++pair) {
    if (journey.map().pairs[pair].item.hidden && journey.item_done[pair] != before) return false;
    for (const int done : {journey.item_done[pair], journey.place_done[pair]}) {
      if (done != 0 && done != before) return false;
      before = done;
    }
  }
  return true;
}

}  // namespace

engine::Point CentreOf(Cell cell) {
  return GRID_ORIGIN + engine::Point{CELL_WIDTH * cell.x - CELL_WIDTH / 2 * (cell.y % 2), CELL_HEIGHT * cell.y};
}

std::vector<Cell> CellsOf(const Map& map) {
  std::vector<Cell> cells;
  for (int y = 1; y <= std::ssize(map.rows); ++y)
    for (const int x : map.rows[y - 1]) cells.push_back({x, y});
  return cells;
}

Journey::Journey(int on_map)
    : map_number(on_map), player(map().start), item_done(map().pairs.size()), place_done(map().pairs.size()) {}

std::optional<int> Journey::Carried() const {
  for (int pair = 0; pair < std::ssize(item_done); ++pair)
    if (item_done[pair] && !place_done[pair]) return pair;
  return {};
}

std::optional<int> Journey::WaitingPlace(Cell cell) const {
  for (int pair = 0; pair < std::ssize(place_done); ++pair)
    if (map().pairs[pair].place.cell == cell && !place_done[pair]) return pair;
  return {};
}

std::optional<int> Journey::LyingItem(Cell cell) const {
  for (int pair = 0; pair < std::ssize(item_done); ++pair)
    if (map().pairs[pair].item.cell == cell && !item_done[pair]) return pair;
  return {};
}

bool Journey::IsWalkable(Cell cell) const {
  const auto bars = [cell](const auto& thing) { return thing.cell == cell && !thing.walkable_after; };
  return std::ranges::none_of(map().pairs, [&](const Pair& pair) { return bars(pair.item) || bars(pair.place); });
}

std::optional<std::vector<Cell>> Journey::PathTo(Cell target) const {
  const auto steps = StepsFrom(player, [this](Cell cell) { return IsTrail(map(), cell); });
  if (!steps.contains(target) || (!IsWalkable(target) && !IsActive(target))) return {};

  std::vector<Cell> path;
  for (Cell cell = target; cell != player;) {
    if (cell != target && IsActive(cell)) return {};
    path.insert(path.begin(), cell);
    const auto is_nearer = [&](Cell next) { return steps.contains(next) && steps.at(next) < steps.at(cell); };
    const auto around = Neighbours(cell);
    cell = *std::ranges::find_if(around, is_nearer);
  }
  return path;
}

std::vector<std::vector<int>> Journey::Numbers() const {
  return {{map_number, player.x, player.y}, item_done, place_done};
}

std::optional<Journey> Journey::From(const std::vector<std::vector<int>>& numbers) {
  if (numbers.size() != 3 || numbers[0].size() != 3 || numbers[0][0] < 1 || numbers[0][0] > MAPS) return {};
  Journey saved(numbers[0][0]);
  const Map& map = saved.map();
  if (numbers[1].size() != map.pairs.size() || numbers[2].size() != map.pairs.size()) return {};
  saved.player = {numbers[0][1], numbers[0][2]};
  saved.item_done = numbers[1];
  saved.place_done = numbers[2];

  const auto is_open = [&](Cell cell) { return IsTrail(map, cell) && !saved.IsActive(cell) && saved.IsWalkable(cell); };
  if (!IsDoneInOrder(saved) || !StepsFrom(map.start, is_open).contains(saved.player)) return {};
  return saved;
}

}  // namespace trails
