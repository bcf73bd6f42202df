#include "game/levels/levelext/rm_forestext/door_tiles.h"

#include <algorithm>
#include <cmath>

#include "game/levels/common/puzzles/blink_in_turn.h"
#include "game/levels/common/puzzles/key_frames.h"

namespace forestext {
namespace {

constexpr int COLOURS = 5;
const vector<int> START{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15};
// One of many: tiles of a colour are as good as each other.
const vector<int> SOLUTION{4, 1, 3, 5, 2, 8, 10, 9, 6, 7, 14, 15, 12, 11, 13};

constexpr double SELECTED = 1.1, SELECT_TIME = 0.1;  // a tile's scale; seconds
constexpr double SPEED = 2500, SPIRAL_TURNS = 0.1;
constexpr double FLYING = 15, LYING = 2;  // layers

string Tile(int tile) { return "spr_headquarterdoorext_part_" + std::to_string(tile); }

int ColourOf(int tile) { return (tile - 1) % COLOURS + 1; }

}  // namespace

DoorTiles::DoorTiles(Level& l, Callback won) : SwapPuzzle(l, "headquarterdoorext", START, SOLUTION, std::move(won)) {}

void DoorTiles::Build() {
  for (const int tile : START) {
    slots_.push_back({Get(Tile(tile)).x, Get(Tile(tile)).y});
    Set(Tile(tile), {.input = true, .press = [this, tile] { Press(tile); }});
  }
  Save(ToText(state));
}

void DoorTiles::Place() {
  for (const int tile : state) {
    const Point slot = slots_[PlaceOf(tile)];
    Set(Tile(tile), {.x = slot.x, .y = slot.y, .z = LYING});
  }
}

bool DoorTiles::IsSolved() const { return std::ranges::equal(state, solution, {}, ColourOf, ColourOf); }

Ending DoorTiles::Light(int tile, bool on) {
  ld.Light(Tile(tile) + "_focus", on);
  return Grow(Tile(tile), 1, SELECT_TIME);
}

Ending DoorTiles::Select(int tile, bool on) {
  ld.SoundSfx("aud_zz_headquarterdoorext_click");
  ld.Light(Tile(tile) + "_focus", on);
  return Grow(Tile(tile), on ? SELECTED : 1, SELECT_TIME);
}

double DoorTiles::Travel(int tile, int other) {
  const Point here = slots_[PlaceOf(other)], there = slots_[PlaceOf(tile)];
  const double time = std::sqrt(std::hypot(there.x - here.x, there.y - here.y) / SPEED);
  const auto fly = [&](int flying, Point from, Point to) {
    Set(Tile(flying), {.z = FLYING});
    Animate(Tile(flying), Track::Position, KeyFrames::Spiral(from, to, SPIRAL_TURNS, time));
  };
  ld.SoundSfx("aud_zz_headquarterdoorext_change");
  fly(tile, here, there);
  fly(other, there, here);
  return time;
}

Script DoorTiles::Celebrate() {
  ld.SoundSfx("aud_zz_headquarterdoorext_win");
  vector<string> glows;
  for (const int tile : state) glows.push_back(Tile(tile) + "_focus");
  co_await Wait(BlinkInTurn(scene, glows));
}

// The profile keeps each tile with its colour: [[4,4],[1,1]...
SavedState DoorTiles::ToText(const vector<int>& layout) const {
  vector<vector<int>> pairs;
  for (const int tile : layout) pairs.push_back({tile, ColourOf(tile)});
  return LayoutText(pairs);
}

// A solved board is never saved, and nothing would win it after loading.
bool DoorTiles::FromText(const SavedState& text, vector<int>& layout) const {
  vector<vector<int>> pairs;
  if (!ReadLayout(text, pairs)) return false;
  for (const auto& pair : pairs) {
    if (pair.size() != 2 || pair[0] < 1) return false;
    layout.push_back(pair[0]);
  }
  return !std::ranges::equal(layout, solution, {}, ColourOf, ColourOf);
}

}  // namespace forestext
