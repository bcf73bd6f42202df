/*
 * Supplies the geometry, pictures and motion of a swapping puzzle whose base class drives the
 * play. The inherited layout, state, holds at each index the number of the tile lying there. Tiles
 * and the neighbour lists count from 1, while indices into state and CELLS count from 0, so
 * conversions happen where the two meet. Build makes the touch areas and lights once, Place lays
 * all tiles out at rest, and Select, Light and Travel animate single moves.
 */
#include "game/levels/level/items/cigarette_case_tiles.h"

#include <algorithm>
#include <numbers>

#include "game/levels/common/puzzles/key_frames.h"
#include "game/levels/common/puzzles/saved_fields.h"

namespace {

constexpr int TILES = 18;
// Reads as tile 4 on place 1, tile 5 on place 2, tile 18 on place 3 and so on.
const vector<int> START{4, 5, 18, 16, 9, 2, 7, 1, 14, 10, 3, 8, 17, 11, 15, 6, 12, 13};
const vector<int> SOLVED{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18};

// Places 1 to 18; the odd ones point up, the even ones down.
struct Cell {
  Point at;
  vector<int> neighbours;
};
// Neighbourhood must be entered on both sides, as MaySwap looks only in the list of the first
// place. Neighbours always differ in parity, so each swap also turns both tiles by half a turn.
const Cell CELLS[TILES] = {{{13, -276}, {2}},       {{13, -178}, {1, 3, 7}},   {{-44, -177}, {2, 4}},
                           {{-44, -79}, {3, 5, 9}}, {{-100, -79}, {4, 6}},     {{-100, 19}, {5, 11}},
                           {{69, -177}, {2, 8}},    {{69, -79}, {7, 9, 13}},   {{13, -79}, {4, 8, 10}},
                           {{13, 19}, {9, 11, 15}}, {{-44, 20}, {6, 10, 12}},  {{-44, 118}, {11, 17}},
                           {{125, -79}, {8, 14}},   {{125, 19}, {13, 15}},     {{69, 20}, {10, 14, 16}},
                           {{69, 118}, {15, 17}},   {{13, 119}, {12, 16, 18}}, {{13, 217}, {17}}};

// A triangle takes clicks in three bands, which interlock with those of its neighbours.
constexpr Rect TIP{-9.5, -49, 19, 33}, MIDDLE{-28, -16, 56, 32}, BASE{-47, 16, 94, 33};

constexpr double LIGHT_TIME = 0.25, SWAP_TIME = 0.5, SWELL_TIME = 0.25, WAVE_TIME = 1.25;  // seconds
constexpr double SWELL = 1.1, SWAP_TURN = -0.3;                                            // scale; of a full turn
constexpr double CHOSEN_GLOW = 0.8;
constexpr int WAY_STEPS = 100;
enum Layer { GLOW = 1, HIGHLIGHT = 2, AT_REST = 5, MOVING = 20 };

const string PICTURES = "assets/levels/level/inv_deploy/inv_complex_cigarettecase/mmg/";

string Tile(int tile) { return "spr_cigarettecase_mmg_part_" + std::to_string(tile); }
string Highlight(int tile) { return Tile(tile) + "_lig"; }
string TileGlow(int tile) { return Tile(tile) + "_focus"; }
// Takes the index from 0, so an even index is an odd place, which points up.
double AngleAt(int place) { return place % 2 == 0 ? 0 : std::numbers::pi; }

}  // namespace

CigaretteCaseTiles::CigaretteCaseTiles(Level& l, Callback won)
    : SwapPuzzle(l, "klodcase", START, SOLVED, std::move(won)) {}

// "ang" has a turn for each place, which no move changes.
SavedState CigaretteCaseTiles::ToText(const vector<int>& layout) const {
  return nlohmann::json{{"state", layout}, {"ang", vector<int>(TILES)}}.dump();
}

bool CigaretteCaseTiles::FromText(const SavedState& text, vector<int>& layout) const {
  // Only "state" is read back; "ang" is written but ignored here.
  return ReadLayout(saved::Field(saved::Parse(text), "state").dump(), layout);
}

void CigaretteCaseTiles::Build() {
  if (Saved().empty()) Save(ToText(state));
  for (int tile = 1; tile <= TILES; ++tile) BuildTile(tile);
}

void CigaretteCaseTiles::BuildTile(int tile) {
  const Handler press = [this, tile] { Press(tile); };
  Set(Tile(tile), {.input = true, .input_rect = MIDDLE, .press = press});
  for (const auto& [band, rect] : {std::pair{"_tip", TIP}, {"_base", BASE}}) {
    Create(Tile(tile) + band, Kind::Group, {.input_rect = rect, .press = press});
    // Attached to the tile, so that the bands follow it when it moves and turns.
    Attach(Tile(tile) + band, Tile(tile));
  }

  const auto lay_over = [&](const string& light, const string& picture, double layer, Blend blend) {
    const Object& below = Get(Tile(tile));
    Create(light, Kind::Picture,
           {.z = layer, .alpha = 0, .width = below.width, .height = below.height, .picture = picture, .blend = blend});
    Attach(light, Tile(tile));
  };
  lay_over(Highlight(tile), PICTURES + "light", HIGHLIGHT, Blend::Normal);
  // The picture for tile 1 has no number in its name: "part", then "part2" to "part18".
  lay_over(TileGlow(tile), PICTURES + "part" + (tile == 1 ? "" : std::to_string(tile)), GLOW, Blend::Add);
}

void CigaretteCaseTiles::Place() {
  for (int place = 0; place < TILES; ++place)
    Set(Tile(state[place]), {.x = CELLS[place].at.x, .y = CELLS[place].at.y, .z = AT_REST, .angle = AngleAt(place)});
}

// Both arguments are indices; the + 1 turns the second into a place number.
bool CigaretteCaseTiles::MaySwap(int from, int to) const { return std::ranges::count(CELLS[from].neighbours, to + 1); }

// While a tile is selected, only it and its neighbours are lit and take clicks.
Ending CigaretteCaseTiles::Select(int tile, bool on) {
  ld.SoundSfx("aud_mmg_klodcase_click");
  for (int other = 1; other <= TILES; ++other) {
    // In the starting layout, choosing tile 18 on place 3 lights tiles 5 and 16, which lie on
    // places 2 and 4.
    const bool lit = on && MaySwap(PlaceOf(tile), PlaceOf(other));
    Set(Tile(other), {.input = !on || lit || other == tile});
    Fade(Highlight(other), lit ? 1 : 0, LIGHT_TIME, SOFT);
    Fade(TileGlow(other), on && other == tile ? CHOSEN_GLOW : 0, LIGHT_TIME, SOFT);
  }
  // Comes after the loop on purpose: no place is its own neighbour, so the loop has just faded the
  // chosen tile's highlight out.
  return Fade(Highlight(tile), on ? 1 : 0, LIGHT_TIME, SOFT);
}

// A swap lights nothing anew, and ends the selection.
Ending CigaretteCaseTiles::Light(int tile, bool on) { return on ? Wait(0) : Select(tile, false); }

// The layout must already hold the swap when this is called, since PlaceOf gives the destination
// here, while the picture still stands at the old place.
double CigaretteCaseTiles::Travel(int tile, int other) {
  ld.SoundSfx("aud_mmg_klodcase_move");
  for (const int moved : {tile, other}) {
    const Object& now = Get(Tile(moved));
    const int place = PlaceOf(moved);
    Set(Tile(moved), {.z = MOVING});
    // Swells to 1.1 in the first quarter of a second and is back to 1 as the tile arrives at half
    // a second.
    Animate(Tile(moved), Track::Scale,
            {{0, STRAIGHT, now.scale_x}, {SWELL_TIME, SLOWING_DOWN, SWELL}, {SWAP_TIME, SPEEDING_UP, 1}});
    Turn(Tile(moved), AngleAt(place), SWAP_TIME, SOFT);
    Animate(Tile(moved), Track::Position,
            KeyFrames::Spiral({now.x, now.y}, CELLS[place].at, SWAP_TURN, SWAP_TIME, WAY_STEPS));
  }
  return SWAP_TIME;
}

Script CigaretteCaseTiles::Celebrate() {
  ld.SoundSfx("aud_mmg_klodcase_win");
  vector<string> glows;
  // Goes by place, not by tile number, so that the wave runs across the picture in the order of
  // the places.
  for (const int tile : state) glows.push_back(TileGlow(tile));
  co_await Wave(glows, WAVE_TIME);
}
