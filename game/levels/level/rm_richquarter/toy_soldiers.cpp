#include "game/levels/level/rm_richquarter/toy_soldiers.h"

#include <algorithm>
#include <cmath>

#include "game/levels/common/puzzles/blink_in_turn.h"

namespace richquarter {
namespace {

const TileRows START{{9, 8, 5}, {2, 4, 1}, {3, 6, 7}}, SOLVED{{1, 2, 3}, {4, 5, 6}, {7, 8, 9}};
constexpr int SIDE = 3, TILES = SIDE * SIDE;

constexpr double PITCH = 140, LINE = SIDE * PITCH;
constexpr double SLACK = 40, STEP = 10;                  // points: the hand leads by so much, the line follows in steps
constexpr double SNAP_SPEED = 250, SORTING_SPEED = 500;  // points a second
constexpr double VICTORY = 1.7;                          // seconds

constexpr const char* WINDOW = "obj_housephilipdoor_tile_crop";
constexpr const char* WON_LIGHT = "assets/levels/level/rm_richquarter/tile_won";  // no longer says where it slides
string Tile(int tile) { return "spr_housephilipdoor_tile_" + std::to_string(tile); }
string Handle(int tile) { return "obj_housephilipdoor_tile_" + std::to_string(tile) + "_drag"; }

struct Slot {
  int row, column;
};
Slot SlotOf(const TileRows& rows, int tile) {
  int place = 0;
  while (rows[place / SIDE][place % SIDE] != tile) ++place;
  return {place / SIDE, place % SIDE};
}
Point PlaceOf(const TileRows& rows, int tile) {
  const Slot slot = SlotOf(rows, tile);
  return {PITCH * (slot.column - 1), PITCH * (slot.row - 1)};
}

double Along(Point point, Point way) { return point.x * way.x + point.y * way.y; }
Point Shifted(Point point, Point way, double by) { return {point.x + way.x * by, point.y + way.y * by}; }
// An exact half goes to the right, or down.
double Nearest(double value, double unit) { return std::floor(value / unit + 0.5) * unit; }

}  // namespace

ToySoldiers::ToySoldiers(Level& l, Callback won) : RoomPuzzle(l, "toysoldiers", START, SOLVED, std::move(won)) {}

void ToySoldiers::Build() {
  for (int tile = 1; tile <= TILES; ++tile) {
    Piece(Handle(tile), {});
    Set(Handle(tile), {.drag = true, .dragging = [this, tile] { Drag(tile); }, .drop = [this] { Drop(); }});
  }
}

void ToySoldiers::Place() {
  for (int tile = 1; tile <= TILES; ++tile) {
    const Point place = PlaceOf(state, tile);
    for (const string& object : {Tile(tile), Handle(tile)}) Set(object, {.x = place.x, .y = place.y});
  }
}

// The first clear move of the hand decides between row and column, until it lets go.
void ToySoldiers::Drag(int tile) {
  if (!slide_) {
    const Point lead = scene.InFrameOf(Handle(tile), WINDOW) - PlaceOf(state, tile);
    if (std::max(std::abs(lead.x), std::abs(lead.y)) <= SLACK) return;
    const auto [row, column] = SlotOf(state, tile);
    if (std::abs(lead.x) >= std::abs(lead.y))
      slide_ = Slide{.tiles = state[row], .way = {1, 0}};
    else
      slide_ = Slide{.tiles = {state[0][column], state[1][column], state[2][column]}, .way = {0, 1}};
  }
  Follow(tile);
}

// All the steps at once, so that a quick hand gets as far as a slow one.
void ToySoldiers::Follow(int tile) {
  const double lead = Along(scene.InFrameOf(Handle(tile), WINDOW) - PlaceOf(state, tile), slide_->way) - slide_->moved;
  if (std::abs(lead) <= SLACK) return;
  slide_->moved += std::copysign(std::ceil((std::abs(lead) - SLACK) / STEP) * STEP, lead);
  ShowSlide();
}

void ToySoldiers::ShowSlide() {
  if (!slide_->copy.empty()) Delete(std::exchange(slide_->copy, ""));
  const Point way = slide_->way;
  for (const int tile : slide_->tiles) {
    const Point unwrapped = Shifted(PlaceOf(state, tile), way, slide_->moved);
    const Point place = Shifted(unwrapped, way, -Nearest(Along(unwrapped, way), LINE));
    Set(Tile(tile), {.x = place.x, .y = place.y});
    if (std::abs(Along(place, way)) <= PITCH) continue;

    const Point opposite = Shifted(place, way, -std::copysign(LINE, Along(place, way)));
    slide_->copy = Tile(tile) + "_copy";
    scene.Copy(Tile(tile), slide_->copy);
    Attach(slide_->copy, WINDOW);
    Set(slide_->copy, {.x = opposite.x, .y = opposite.y});
  }
}

// The line snaps to the nearest slots.
Script ToySoldiers::Drop() {
  Locked lock(ld);
  ld.SoundSfx("aud_mmg_housephilipdoor_set");
  if (const std::optional<Slide> slide = slide_) {
    const double rest = Nearest(slide->moved, PITCH) - slide->moved, time = std::abs(rest) / SNAP_SPEED;
    vector<string> pictures;
    for (const int tile : slide->tiles) pictures.push_back(Tile(tile));
    if (!slide->copy.empty()) pictures.push_back(slide->copy);
    for (const string& picture : pictures) {
      Move(picture, Shifted({Get(picture).x, Get(picture).y}, slide->way, rest), time);
      ld.SoundSfx("aud_mmg_housephilipdoor_move");
    }
    co_await Wait(time);

    const TileRows before = state;
    const int slots = (static_cast<int>(std::lround((slide->moved + rest) / PITCH)) % SIDE + SIDE) % SIDE;
    for (int i = 0; i < SIDE; ++i) {
      const auto [row, column] = SlotOf(before, slide->tiles[(i + slots) % SIDE]);
      state[row][column] = slide->tiles[i];
    }
    LetGo();
  }
  FinishMove();
}

void ToySoldiers::LetGo() {
  scene.StopDrag();
  if (slide_ && !slide_->copy.empty()) Delete(slide_->copy);
  slide_.reset();
  Place();
}

// All tiles at once: up or down first, then sideways.
Script ToySoldiers::StepTowards(TileRows target) {
  double longest = 0;
  for (int tile = 1; tile <= TILES; ++tile) {
    const Point from = PlaceOf(state, tile), to = PlaceOf(target, tile);
    const double turns = std::abs(to.y - from.y) / SORTING_SPEED;
    const double arrives = turns + std::abs(to.x - from.x) / SORTING_SPEED;
    Animate(Tile(tile), Track::Position,
            {{0, STRAIGHT, from.x, from.y}, {turns, STRAIGHT, from.x, to.y}, {arrives, STRAIGHT, to.x, to.y}});
    longest = std::max(longest, arrives);
  }
  co_await Wait(longest);
  state = target;
}

Script ToySoldiers::Celebrate() {
  ld.SoundSfx("aud_mmg_housephilipdoor_win");
  vector<string> glows;
  for (int tile = 1; tile <= TILES; ++tile) glows.push_back(Handle(tile) + "_light");
  for (const string& glow : glows) Set(glow, {.picture = WON_LIGHT});
  BlinkInTurn(scene, glows, BRIGHT_BLINKS);
  co_await Wait(VICTORY);
}

}  // namespace richquarter
