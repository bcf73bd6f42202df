/*
 * Turns cells into places, sizes and angles on the screen, and plays what happens to the blocks
 * there. A block goes in a cycle: Take hands out a parked or a new one, Place or FlyIn brings it
 * to its cell, Swap and Fall move it, and Blow parks it again while its burst plays. Which block
 * lies where is the caller's business, so block and cell are passed in together. Moves that the
 * caller may wait for return an Ending.
 */
#include "game/levels/level/mg_curse/blocks.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"
#include "game/shared/level.h"

namespace curse {
namespace {

using std::numbers::pi;

const string PICTURES = "assets/levels/level/mg_curse/";
const std::map<int, string> PICTURE_OF{{1, "b"}, {2, "c"}, {3, "d"}, {4, "f"}, {FLAME, "a"}};
constexpr const char* BLOW_PATTERN = "anm_curse";

constexpr Point MIDDLE{512, 340}, PARKED{-100, -100};
constexpr double RADIUS = 260, CELL_SIZE = 62;
constexpr double BLOCK_SIZE = 72, ZONE_SIZE = 84, HALO_SIZE = 100;
// One scale sizes a ring's radius and its blocks alike, so the gaps keep their proportions. Going
// inwards, a ring has three quarters of the one before: 1.1 * 0.75 = 0.825. The radii come to 286,
// 214.5, 160.9 and 120.7.
constexpr double RING_SCALES[RINGS] = {1.1, 0.825, 0.61875, 0.4640625};
constexpr std::size_t RESERVE = 10;  // parked blocks of a kind: their bursts may still play

enum Layer { LYING = 0, SELECTED = 1, HIGHLIGHT = 3, FLYING = 22, BLOW = 33 };

constexpr double SELECTED_GROWTH = 0.15, TOUCHED_GROWTH = 0.05, SECONDS_PER_GROWTH = 2;
constexpr double SWAP_TIME = 0.2, FIRST_SWELL = 0.05, SECOND_SWELL = 0.1;
constexpr double GRAVITY = 3000, RING_TO_RING = 0.04;
constexpr double FLY_IN_DISTANCE = 1024, FLY_IN_SCALE = 2;
constexpr double RIM = 330, APPEAR_TIME = 0.08;  // a block that flies in is first seen so far from the middle
constexpr double DISSOLVE_TIME = 0.15;
constexpr double SHOT_SWELL = 1.25, SHOT_SWELL_TIME = 0.15, SHOT_START = 0.1, SHOT_END = 0.6;
constexpr int SHOT_SPREAD = 50;

int RowOf(Cell cell) { return cell.ring + 2; }
double AngleOf(Cell cell) { return 2 * pi * cell.sector / SECTORS; }
// Zero falls a quarter turn on from sector 0, between two sectors: sector 4 gives 80 - 90 = -10
// degrees, and sector 5 gives 10.
double BlockAngleOf(Cell cell) { return AngleOf(cell) - pi / 2; }
double ScaleOf(Cell cell) { return RING_SCALES[cell.ring]; }
Point PlaceOf(Cell cell) { return Math::Polar(MIDDLE, AngleOf(cell), RADIUS * ScaleOf(cell)); }

// As long as a free fall from `height` would take on a flat board.
double DropTime(Cell to, double height) {
  // A ring counts as a row here, whatever the sector. From a height of 340 to ring 1, which is row
  // 3, the way is 62 * 3 = 186, and sqrt(2 * 186 / 3000) makes 0.35 seconds.
  return std::sqrt(2 * std::abs(height - (MIDDLE.y + CELL_SIZE * RowOf(to))) / GRAVITY);
}

// The share of its time that a flight, slowing down, spends outside the disc.
double ShareOutside(Cell to) {
  const double radius = RADIUS * ScaleOf(to);
  // Assumes that the way still left shrinks as (1 - t) squared. For ring 0 it is 44 of 738 at the
  // rim, so t is 0.76. RIM must stay beyond the outermost radius, 286, or the root would be of a
  // negative number.
  return 1 - std::sqrt((RIM - radius) / (FLY_IN_DISTANCE - radius));
}

}  // namespace

string Blocks::ZoneOf(Cell cell) {
  return "obj_curse_control_" + std::to_string(RowOf(cell)) + "_" + std::to_string(cell.sector + 2);
}

void Blocks::MakeZone(Cell cell, Handler press) const {
  const string zone = ZoneOf(cell), picture = zone + "_spr";
  const Point place = PlaceOf(cell);
  Create(zone, Kind::Group, {.input_rect = engine::Centred(CELL_SIZE, CELL_SIZE), .press = std::move(press)});
  Create(picture, Kind::Picture,
         {.width = ZONE_SIZE, .height = ZONE_SIZE, .picture = PICTURES + "zone", .blend = Blend::Add});
  // The picture is no child of the zone, so both need the same place, scale and angle.
  for (const string& object : {zone, picture}) {
    Set(object, {.x = place.x, .y = place.y, .scale = ScaleOf(cell), .angle = AngleOf(cell)});
    Attach(object, ROOT);
  }
}

Block Blocks::Take(int kind) {
  Block block{kind};
  // The oldest goes first, and not before eleven are parked. A burst is named after its block, so
  // a block that came back too soon could disturb its own burst.
  if (auto& parked = destroyed_[kind]; parked.size() > RESERVE) {
    block = parked.front();
    parked.pop_front();
    Set(block.name, {.visible = true});
  } else {
    block.name = "obj_curse_block_" + std::to_string(block_counter_++);
    Create(block.name, Kind::Group, {.input = false});
    Attach(block.name, ROOT);
    const auto add = [&](const string& part, Kind what, const string& picture, double size, const Changes& look) {
      Create(block.name + part, what, {.width = size, .height = size, .picture = PICTURES + picture});
      Set(block.name + part, look);
      Attach(block.name + part, block.name);
    };
    add("_block", Kind::Picture, PICTURE_OF.at(kind), BLOCK_SIZE, {});
    add("_choice", Kind::Picture, PICTURE_OF.at(kind) + "_lig", HALO_SIZE, {.z = HIGHLIGHT, .alpha = 0});
    if (kind == FLAME) add("_blow", Kind::Particles, "fx_a", BLOCK_SIZE, {.z = BLOW, .loop = true});
  }
  // Needed for a reused flame as well, since Blow stopped its fire when it was parked.
  if (kind == FLAME) Play(block.name + "_blow");
  return block;
}

void Blocks::Place(const Block& block, Cell cell) const {
  const Point place = PlaceOf(cell);
  Set(block.name, {.x = place.x, .y = place.y, .z = LYING, .scale = ScaleOf(cell), .angle = BlockAngleOf(cell)});
}

// The player's hand

void Blocks::Select(const Block& block, Cell cell, bool selected) const {
  const string highlight = block.name + "_choice";
  // A deselected block goes back to slightly more than its ring's scale, not to the scale itself.
  const double scale = ScaleOf(cell) + (selected ? SELECTED_GROWTH : TOUCHED_GROWTH), lit = Get(highlight).alpha;
  // The times follow the change still to be made, so a change of mind halfway takes less: from 1.1
  // to 1.25 is 2 * 0.15 = 0.3 seconds, and from 1.175 it is 0.15.
  Grow(block.name, scale, SECONDS_PER_GROWTH * std::abs(scale - Get(block.name).scale_x), SLOWING_DOWN);
  Fade(highlight, selected, selected ? (1 - lit) / 6 : lit / 3, SLOWING_DOWN);
  if (selected) Set(block.name, {.z = SELECTED});
}

Ending Blocks::Swap(const Block& first, Cell from, const Block& second, Cell to, bool and_back) const {
  Fade(first.name + "_choice", 0, SWAP_TIME);
  SwapOne(first, from, to, FIRST_SWELL, 1, and_back);
  SwapOne(second, to, from, SECOND_SWELL, 2, and_back);
  // This is 0.5 seconds, when SwapOne lays the blocks down again. A swap that stays has arrived
  // after 0.2 but is waited for just as long.
  return Wait(2.5 * SWAP_TIME);
}

void Blocks::SwapOne(const Block& block, Cell from, Cell to, double swell, double raise, bool and_back) const {
  constexpr double THERE = SWAP_TIME, LEAVES = 1.5 * SWAP_TIME, BACK = 2.5 * SWAP_TIME;
  const Point home = PlaceOf(from), away = PlaceOf(to);
  // The start angle is taken as the turn nearest the end. From sector 17 to 0 the plain angles are
  // 250 and -90 degrees, which would spin the block nearly once round instead of by 20 degrees.
  const double angle = BlockAngleOf(to), home_angle = Math::AngCloser(BlockAngleOf(from), angle);
  // Raised from its present layer: a selected first block goes to 1 + 1, a lying second one to 0 +
  // 2, so both pass above the blocks that lie still.
  const double scale = ScaleOf(to) + TOUCHED_GROWTH, z = Get(block.name).z + raise;

  vector<Key> places{{0, STRAIGHT, home.x, home.y}, {THERE, SOFT, away.x, away.y}};
  vector<Key> angles{{0, STRAIGHT, home_angle}, {THERE, and_back ? SOFT : SLOWING_DOWN, angle}};
  vector<Key> scales{
      {0, STRAIGHT, Get(block.name).scale_x}, {THERE / 2, SPEEDING_UP, scale + swell}, {THERE, SLOWING_DOWN, scale}};
  // After a rest from 0.2 to 0.3 seconds the way back mirrors the way there, with its swell
  // halfway, at 0.4.
  if (and_back) {
    places.insert(places.end(), {{LEAVES, SOFT, away.x, away.y}, {BACK, STRAIGHT, home.x, home.y}});
    angles.insert(angles.end(), {{LEAVES, SOFT, angle}, {BACK, SOFT, home_angle}});
    scales.insert(scales.end(), {{LEAVES, STRAIGHT, scale},
                                 {2 * THERE, SPEEDING_UP, scale + swell},
                                 {BACK, SLOWING_DOWN, ScaleOf(from) + TOUCHED_GROWTH}});
  }
  Animate(block.name, Track::Position, places);
  Animate(block.name, Track::Angle, angles);
  Animate(block.name, Track::Scale, scales);
  // Two keys at the same time make a jump, so the block keeps its layer until the swap is over and
  // then lies down at once.
  Animate(block.name, Track::Z, {{0, STRAIGHT, z}, {BACK, STRAIGHT, z}, {BACK, STRAIGHT, LYING}});
}

// Coming

Ending Blocks::Drop(const Block& block, Cell to, double pause, double height) const {
  const Object& now = Get(block.name);
  const Point place = PlaceOf(to);
  const double end = pause + DropTime(to, height);
  // Both tracks repeat their present value at the end of the pause; without that key the block
  // would creep off at once. The angle needs no track, since a drop stays in its sector.
  Animate(block.name, Track::Scale,
          {{0, STRAIGHT, now.scale_x}, {pause, STRAIGHT, now.scale_x}, {end, SLOWING_DOWN, ScaleOf(to)}});
  return Animate(block.name, Track::Position,
                 {{0, STRAIGHT, now.x, now.y}, {pause, STRAIGHT, now.x, now.y}, {end, SLOWING_DOWN, place.x, place.y}});
}

Ending Blocks::Fall(const Block& block, Cell from, Cell to) const {
  // Inner blocks start first and clear the way for the outer ones: after 0.04 seconds from ring 2,
  // after 0.12 from ring 0.
  return Drop(block, to, RING_TO_RING * (RINGS - 1 - from.ring), Get(block.name).y);
}

vector<Ending> Blocks::FlyIn(const vector<std::pair<Block, Cell>>& fresh) const {
  // Found before the next loop moves a block, because the heights come from where the blocks stand
  // when they are taken. The lowest one gets -31, half a cell above zero.
  double lowest = PARKED.y;
  for (const auto& [block, cell] : fresh) lowest = std::max(lowest, Get(block.name).y);
  vector<Ending> flights;
  for (const auto& [block, cell] : fresh) {
    const double height = Get(block.name).y - lowest - CELL_SIZE / 2;
    const Point outside = Math::Polar(MIDDLE, AngleOf(cell), FLY_IN_DISTANCE);
    Set(block.name, {.x = outside.x, .y = outside.y, .scale = FLY_IN_SCALE, .angle = BlockAngleOf(cell)});
    const double pause = RING_TO_RING * (RINGS - cell.ring);
    // The block stays unseen up to the rim. From a height of -31 to ring 0 the drop lasts 0.57
    // seconds, so it begins to show at 0.16 + 0.76 * 0.57 = 0.59 and lands at 0.73.
    const double at_rim = pause + ShareOutside(cell) * DropTime(cell, height);
    Animate(block.name, Track::Alpha, {{0, STRAIGHT, 0}, {at_rim, STRAIGHT, 0}, {at_rim + APPEAR_TIME, STRAIGHT, 1}});
    flights.push_back(Drop(block, cell, pause, height));
  }
  return flights;
}

// Going

void Blocks::Blow(const Block& block, const string& prefix) {
  // The prefix keeps the two sorts of burst apart, and both from the flame's own fire, whose name
  // has the same ending. The copy is kept for the next time this block bursts.
  const string blow = prefix + block.name + "_blow";
  if (!Exists(blow)) {
    scene.Copy(BLOW_PATTERN, blow);
    Attach(blow, "mg_curse");
  }
  const Object& now = Get(block.name);
  // This must come before the parking below: now refers to the block itself, and would then give
  // the parked place.
  Set(blow, {.x = now.x, .y = now.y, .z = BLOW, .angle = now.angle});
  Play(blow, "use_" + PICTURE_OF.at(block.kind));

  if (block.kind == FLAME) scene.Stop(block.name + "_blow");
  Set(block.name, {.x = PARKED.x, .y = PARKED.y, .z = LYING, .visible = false});
  destroyed_[block.kind].push_back(block);
}

void Blocks::Burst(const Block& block) { Blow(block, "fx_"); }

// The block comes by value, because the script runs on after the call and the caller has already
// emptied the cell.
Script Blocks::Dissolve(Block block, double pause) {
  const double scale = Get(block.name).scale_x;
  co_await Animate(block.name, Track::Scale,
                   {{0, STRAIGHT, scale}, {pause, STRAIGHT, scale}, {pause + DISSOLVE_TIME, STRAIGHT, 1}});
  ld.SoundSfxGame("aud_mg_curse_hide", 0.1);
  Burst(block);
}

// The pause must be at least 0.05, or the flame would start before its swell ends at 0.15. With
// 0.1 it swells until 0.15, leaves at 0.2 and bursts at 0.7, up to 50 off the middle in x and in
// y.
Script Blocks::FlyToMiddle(Block flame, double pause) {
  const Point from{Get(flame.name).x, Get(flame.name).y};
  const auto spread = [this]() -> double { return engine.random.Whole(-SHOT_SPREAD, SHOT_SPREAD); };
  const Point to = MIDDLE + Point{spread(), spread()};
  const double scale = Get(flame.name).scale_x, start = SHOT_START + pause, end = SHOT_END + pause;
  Set(flame.name, {.z = FLYING});
  Animate(flame.name, Track::Scale,
          {{0, STRAIGHT, scale},
           {SHOT_SWELL_TIME, SLOWING_DOWN, SHOT_SWELL * scale},
           {start, STRAIGHT, SHOT_SWELL * scale},
           {end, SPEEDING_UP, 1}});
  co_await Animate(flame.name, Track::Position,
                   {{0, STRAIGHT, from.x, from.y}, {start, STRAIGHT, from.x, from.y}, {end, SPEEDING_UP, to.x, to.y}});
  Blow(flame, "anm_");
}

}  // namespace curse
