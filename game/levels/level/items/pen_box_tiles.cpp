#include "game/levels/level/items/pen_box_tiles.h"

#include <algorithm>

#include "game/levels/common/puzzles/key_frames.h"

namespace {

const vector<int> START{4, 3, 5, 2, 6, 7, 1}, SOLVED{5, 6, 1, 3, 4, 2, 7};

constexpr int BUTTONS = 3;
constexpr int RINGS[BUTTONS][3] = {{0, 1, 2}, {2, 4, 3}, {4, 5, 6}};  // fields; neighbouring rings share one
constexpr Point FIELDS[] = {{-288, -4}, {-191, 131}, {-95, -4}, {-1, -137}, {96, -4}, {192, 130}, {287, -4}};

constexpr double PAUSE = 0.1, MOVE_TIME = 0.5, SWELL_TIME = 0.25, WAVE_TIME = 1.5;  // seconds
constexpr double RING_TURN = -0.2, SWAP_TURN = 0.1;                                 // of a full turn
constexpr double SWELL = 1.2, SWELL_ABOVE = 1.3;
constexpr int WAY_STEPS = 100;
enum Layer { AT_REST = 3, MOVING, MOVING_ABOVE };

string Tile(int tile) { return "spr_penbox_puzzle_" + std::to_string(tile); }
string TileLight(int tile) { return Tile(tile) + "_lig"; }

bool IsEven(const vector<int>& tiles) {
  int crossings = 0;
  for (auto tile = tiles.begin(); tile != tiles.end(); ++tile)
    crossings += static_cast<int>(std::count_if(tile, tiles.end(), [&](int later) { return later < *tile; }));
  return crossings % 2 == 0;
}

}  // namespace

PenBox::PenBox(Level& l, Callback won) : RoomPuzzle(l, "multicolored", START, SOLVED, std::move(won)) {}

void PenBox::Build() {
  for (int button = 1; button <= BUTTONS; ++button)
    Set("obj_penbox_button_" + std::to_string(button), {.input = true,
                                                        .press = [this, button] { Press(button); },
                                                        .enter = [this, button] { LightRing(button, true); },
                                                        .leave = [this, button] { LightRing(button, false); }});
}

void PenBox::LightRing(int button, bool lit) const {
  ld.ShCur(lit ? CURSOR_HAND : CURSOR_DEFAULT);
  ld.Light("spr_penbox_button_" + std::to_string(button) + "_lig", lit);
  for (int field : RINGS[button - 1]) ld.Light(TileLight(state[field]), lit);
}

void PenBox::Place() {
  for (std::size_t field = 0; field < state.size(); ++field)
    Set(Tile(state[field]), {.x = FIELDS[field].x, .y = FIELDS[field].y, .z = AT_REST});
}

Script PenBox::Press(int button) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfx("aud_mmg_multicolored_click_penbox");
  const auto& ring = RINGS[button - 1];
  std::swap(state[ring[0]], state[ring[1]]);
  std::swap(state[ring[1]], state[ring[2]]);
  co_await Wait(PAUSE);
  for (int field : ring) Carry(field, RING_TURN, SWELL, MOVING_ABOVE);
  co_await Wait(MOVE_TIME);
  FinishMove();
}

void PenBox::Carry(int field, double turns, double swell, double layer) const {
  const string tile = Tile(state[field]);
  const Object& now = Get(tile);
  Set(tile, {.z = layer});
  Animate(tile, Track::Scale,
          {{0, STRAIGHT, now.scale_x}, {SWELL_TIME, SLOWING_DOWN, swell}, {MOVE_TIME, SPEEDING_UP, 1}});
  Animate(tile, Track::Position, KeyFrames::Spiral({now.x, now.y}, FIELDS[field], turns, MOVE_TIME, WAY_STEPS));
}

// The first wrong field gets its tile, wherever that lies.
Script PenBox::StepTowards(vector<int> target) {
  const auto field = std::ranges::mismatch(state, target).in1 - state.begin();
  const auto other = std::ranges::find(state, target[field]) - state.begin();
  std::swap(state[field], state[other]);
  co_await Wait(PAUSE);
  Carry(static_cast<int>(other), -SWAP_TURN, SWELL, MOVING);
  Carry(static_cast<int>(field), SWAP_TURN, SWELL_ABOVE, MOVING_ABOVE);
  co_await Wait(MOVE_TIME);
  Place();
}

// The buttons reach only half of all orders.
bool PenBox::IsPossible(const vector<int>& saved) const {
  return SamePieces(saved, start) && IsEven(saved) == IsEven(start);
}

Script PenBox::Celebrate() {
  ld.SoundSfx("aud_mmg_multicolored_win_penbox");
  vector<string> lights;
  for (int tile : state) lights.push_back(TileLight(tile));
  co_await Wave(lights, WAVE_TIME);
}
