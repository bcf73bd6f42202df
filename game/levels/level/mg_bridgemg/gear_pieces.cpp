/*
 * Builds the pictures of the gear train's pieces and animates them, without holding a board. A
 * piece is a group that takes the input, and its gear, shadow and glows have names derived from
 * its own, so the piece's name is enough to find them. Make comes first, then MakeQuad over a main
 * piece, then Stand, which sets place and angle so that teeth mesh. Slide keeps that meshing, and
 * kept_angles_ carries the angles of the two wheels from one Stand to the next.
 */
#include "game/levels/level/mg_bridgemg/gear_pieces.h"

#include <numbers>

#include "game/levels/common/puzzles/maths.h"

namespace bridgemg {
namespace {

using std::numbers::pi;

const string PICTURES = "assets/levels/level/mg_bridgemg/";
constexpr double PITCH = 88.8;
constexpr Point ORIGIN{-116, -55}, INPUT_OFFSET{40, 0}, OUTPUT_OFFSET{-25, 65};
constexpr double GEAR_SIZE = 102, WHEEL_SIZE = 184, QUAD_SIZE = 160, OPTION_SIZE = 124;
constexpr int GEAR_TEETH = 12, WHEEL_TEETH = 20;
constexpr double OUTPUT_ANGLE = 11.5 * pi / 180;
constexpr double SHADOW_OFFSET = 4, SHADOW_SCALE = 2;
constexpr Point QUAD_MIDDLE{46.4, 46.4}, QUAD_SHAKEN{39.52, 39.52};

constexpr double MARK_TIME = 0.25, CHOICE_TIME = 0.125, LIGHT_TIME = 1.0 / 3;
constexpr double SLIDE_TIME = 0.25, SLIDE_RAISE = 5, SLIDE_TURN = pi / 12;
constexpr double SLIDE_SCALE = 1.2, SLIDE_SHADOW_SCALE = 2.2, SLIDE_SHADOW_ALPHA = 0.25, SLIDE_QUAD_SCALE = 1.025;
constexpr double SPIN_TIME = 2;

// Swaps the first three letters: obj_bridgemg_1_gear_3_4 becomes spr_bridgemg_1_gear_3_4.
string GearOf(const string& piece) { return "spr" + piece.substr(3); }
string ShadowOf(const string& piece) { return GearOf(piece) + "_sh"; }
string BigGearOf(const string& main) { return GearOf(main) + "_gear_all"; }
bool IsWheel(int code) { return code == INPUT || code == OUTPUT; }

}  // namespace

string GearPieces::NameFor(int plate, Cell made_in) {
  return "obj_bridgemg_" + std::to_string(plate) + "_gear_" + std::to_string(made_in.row) + "_" +
         std::to_string(made_in.column);
}

Point GearPieces::PlaceOf(Cell cell) {
  // Cells count from 1, so {1, 1} lies at (-27.2, 33.8). The input at {3, 11} comes to (860.8,
  // 211.4), and its offset moves it to (900.8, 211.4).
  const Point centre = ORIGIN + Point{PITCH * cell.column, PITCH * cell.row};
  if (cell == INPUT_CELL) return centre + INPUT_OFFSET;
  return cell == OUTPUT_CELL ? centre + OUTPUT_OFFSET : centre;
}

void GearPieces::AddPicture(const string& name, const string& parent, const string& picture, double size,
                            const Changes& look) const {
  Create(name, Kind::Picture, {.width = size, .height = size, .picture = PICTURES + picture});
  Set(name, look);
  Attach(name, parent);
}

Colour GearPieces::Tint() const {
  const auto share = [this] { return engine.random.Whole(90, 100) / 100.0; };
  return {share(), share(), share()};
}

void GearPieces::Make(int plate, Cell cell, int code) const {
  const string piece = NameFor(plate, cell), gear = GearOf(piece);
  // Input starts off, and GearTrain::OfferMoves turns it on for what can move. Slots and wheels
  // lie one level below the gears.
  Create(piece, Kind::Group,
         {.z = code == SLOT || IsWheel(code) ? -1 : 0, .input = false, .input_rect = engine::Centred(PITCH, PITCH)});
  Attach(piece, Plate(plate));
  AddPicture(piece + "_option", piece, "option", OPTION_SIZE,
             {.z = code == SLOT ? -1 : 0, .alpha = 0, .blend = Blend::Add});
  // A slot ends here without gear or shadow pictures, which is why Slide and Light test whether a
  // picture exists.
  if (code == SLOT) return AddPicture(gear + "_choice", piece, "choice", PITCH, {.alpha = 0});

  const int variant = IsWheel(code) ? 1 : (code == RUSTY ? 4 : 2) + engine.random.Whole(0, 1);
  const string picture = "gear" + std::to_string(variant);
  const double size = IsWheel(code) ? WHEEL_SIZE : GEAR_SIZE;
  // Made at half size and shown at scale 2: a gear's shadow is created 51 wide and appears 102
  // wide, like the gear.
  AddPicture(ShadowOf(piece), piece, picture + "_shadow", size / SHADOW_SCALE,
             {.x = SHADOW_OFFSET, .y = SHADOW_OFFSET, .z = -2, .scale = SHADOW_SCALE});
  AddPicture(gear, piece, picture, size, {});
  if (IsWheel(code)) return;
  Set(gear, {.colour = Tint()});
  AddPicture(gear + "_focus", gear, picture + "_light", size, {.z = 2, .alpha = 0, .blend = Blend::Add});
}

// The main piece takes the clicks for all four.
void GearPieces::MakeQuad(const string& main) const {
  const string big = BigGearOf(main);
  // Begins half a pitch up and left of the main piece and spans two pitches each way, from -44.4
  // to 133.2, which covers the four cells.
  Set(main, {.z = 1, .input_rect = Rect{-PITCH / 2, -PITCH / 2, 2 * PITCH, 2 * PITCH}});
  AddPicture(big, main, "gear_all", QUAD_SIZE, {.x = QUAD_MIDDLE.x, .y = QUAD_MIDDLE.y, .z = 2, .colour = Tint()});
  AddPicture(big + "_focus", big, "gear_all_light", QUAD_SIZE, {.z = 2, .alpha = 0});
}

void GearPieces::Stand(const string& piece, Cell cell, int code) {
  const Point place = PlaceOf(cell);
  // Stopped first, so that an animation still running cannot overwrite the values set next.
  scene.StopAnimations(piece);
  Set(piece, {.x = place.x, .y = place.y, .scale = 1, .angle = 0});
  if (code == SLOT) return;

  // Neighbours stand half a tooth apart, so that they mesh.
  const int teeth = IsWheel(code) ? WHEEL_TEETH : GEAR_TEETH;
  // A tooth of a gear takes 30 degrees: a draw of 3 gives 90 on an odd cell and 105 on an even
  // one.
  double angle = (engine.random.Whole(1, teeth) + (cell.IsEven() ? 0.5 : 0)) * 2 * pi / teeth;
  if (code == OUTPUT) angle += OUTPUT_ANGLE;
  // try_emplace keeps an angle that is already there, so laying out the board again does not turn
  // a wheel.
  if (IsWheel(code)) angle = kept_angles_.try_emplace(piece, angle).first->second;
  for (const string& picture : {GearOf(piece), ShadowOf(piece)}) Set(picture, {.angle = angle});
}

void GearPieces::MarkMovable(const string& piece, bool movable) const {
  if (movable || Get(piece + "_option").alpha > 0) Fade(piece + "_option", movable, MARK_TIME);
}

void GearPieces::MarkChoice(const string& slot, bool offered) const {
  Set(slot, {.input = offered});
  Fade(GearOf(slot) + "_choice", offered, CHOICE_TIME);
}

void GearPieces::Light(const string& piece, bool on) const {
  for (const string& light : {GearOf(piece) + "_focus", BigGearOf(piece) + "_focus"})
    if (Exists(light)) Glow(light, on, LIGHT_TIME);
}

void GearPieces::Swell(const string& object, Track track, double rest, double peak) const {
  Animate(object, track, {{0, STRAIGHT, rest}, {SLIDE_TIME / 2, SPEEDING_UP, peak}, {SLIDE_TIME, SLOWING_DOWN, rest}});
}

void GearPieces::Nudge(const string& object, Point rest, Point peak) const {
  Animate(object, Track::Position,
          {{0, STRAIGHT, rest.x, rest.y},
           {SLIDE_TIME / 2, SPEEDING_UP, peak.x, peak.y},
           {SLIDE_TIME, SLOWING_DOWN, rest.x, rest.y}});
}

Ending GearPieces::Slide(const string& piece, Cell to, int sense) const {
  // The z must be read at rest, or a raised value would become the new resting one. Two keys at
  // SLIDE_TIME hold the piece up for the whole slide and drop it back at the very end.
  const double z = Get(piece).z, raised = z + SLIDE_RAISE;
  Animate(piece, Track::Z, {{0, STRAIGHT, raised}, {SLIDE_TIME, STRAIGHT, raised}, {SLIDE_TIME, STRAIGHT, z}});
  Swell(piece, Track::Scale, 1, SLIDE_SCALE);
  if (Exists(GearOf(piece))) {
    // SLIDE_TURN is 15 degrees, half a tooth of a gear with 12. A gear slides by one cell, which
    // flips IsEven, so the half tooth lets it mesh with its new neighbours.
    for (const string& picture : {GearOf(piece), ShadowOf(piece)})
      Turn(picture, Get(picture).angle + sense * SLIDE_TURN, SLIDE_TIME, SOFT);
    Swell(ShadowOf(piece), Track::Scale, SHADOW_SCALE, SLIDE_SHADOW_SCALE);
    Swell(ShadowOf(piece), Track::Alpha, 1, SLIDE_SHADOW_ALPHA);
  }
  Move(piece, PlaceOf(to), SLIDE_TIME, SOFT);
  return Wait(SLIDE_TIME);
}

void GearPieces::PushOut(const string& piece, Cell part_of_quad) const {
  // Column 1 pushes right by 8.88 and column 0 left by as much; rows do the same down and up. The
  // gear picture moves inside its piece, since Slide is moving the piece itself.
  const auto push = [](int far_side) { return (far_side ? PITCH : -PITCH) / 10; };
  Nudge(GearOf(piece), {}, {push(part_of_quad.column), push(part_of_quad.row)});
}

void GearPieces::ShakeQuad(const string& main) const {
  Nudge(BigGearOf(main), QUAD_MIDDLE, QUAD_SHAKEN);
  Swell(BigGearOf(main), Track::Scale, 1, SLIDE_QUAD_SCALE);
}

Ending GearPieces::Spin(const string& piece, double turns, double pause) {
  const double from = Get(GearOf(piece)).angle, to = from + 2 * pi * turns, end = pause + SPIN_TIME;
  // The last two keys share one time: the angle jumps from the full turn to its normalised equal,
  // so angles do not grow from spin to spin.
  const double rest = Math::AngNorm(to);
  // Recorded at once, so that a later Stand puts the wheel where this spin ends.
  if (kept_angles_.contains(piece)) kept_angles_[piece] = rest;
  for (const string& picture : {GearOf(piece), ShadowOf(piece)})
    Animate(picture, Track::Angle,
            {{0, STRAIGHT, from}, {pause, STRAIGHT, from}, {end, SOFT, to}, {end, STRAIGHT, rest}});
  return Wait(end);
}

}  // namespace bridgemg
