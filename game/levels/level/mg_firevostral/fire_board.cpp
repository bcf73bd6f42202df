/*
 * Shows the board of arrows and plays the fire's run over it. A move changes state first, then Fly
 * brings the arrow to where state has it, and Place sets the whole picture right. Burn gets the
 * complete run from RunOver and only plays it, leaving state as it was, so a lost run can be put
 * back by Place. The moves hold a lock while they play, and FinishMove comes after the last
 * animation.
 */
#include "game/levels/level/mg_firevostral/fire_board.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"
#include "game/levels/common/puzzles/together.h"

namespace firevostral {

namespace {

constexpr const char* ROOT = "obj_firevostral_place_root";
constexpr const char* FIRST_MARK = "spr_firevostral_place_point_way";  // where the fire goes first
const string PICTURES = "assets/levels/level/mg_firevostral/";
constexpr double COLUMNS = 7, ROWS = 6;  // of tiles, without the border
constexpr double ARROW_SIZE = 50, ARROW_HEAD_SIZE = 34;

enum Layer { LYING = 0, ABOVE = 5, IN_HAND = 10, BLOW = 33 };

// An arrow in the hand and in flight: the farther, the faster
constexpr double PICKED_UP_SCALE = 1.1, PICK_UP_TIME = 0.3;
constexpr double FLIGHT_SPEED = 3000, FLIGHT_CURVE = 0.4, FLIGHT_SCALE = 1.2;

// When an arrow is set, a ripple runs over the board
constexpr double RIPPLE_SPEED = 1500, RIPPLE_LEAD = 0.05, RIPPLE_TIME = 0.25;
constexpr double RIPPLE_PUSH = 0.01;  // of the way from the middle

// Pieces that the fire knocks off; speeds as Anim::Drop counts them
constexpr double FORWARD_MIN = 80, FORWARD_MAX = 120, SIDEWAYS = 20;
constexpr double BLOW_TIME = 2;
constexpr double BACK_APART = 0.05;

constexpr double QUARTER_TURN = std::numbers::pi / 2;

string Tile(Cell cell) {
  return "spr_firevostral_place_" + std::to_string(cell.row + 1) + "_" + std::to_string(cell.column + 1);
}
string Arrow(int arrow) { return "spr_firevostral_control_" + std::to_string(arrow); }
double AngleOf(Way way) { return (way - RIGHT) * QUARTER_TURN; }

}  // namespace

FireBoard::FireBoard(Level& l, Callback won)
    : RoomPuzzle(l, "firevostral", START_BOARD, SOLVED_BOARD, std::move(won)),
      fire_(l),
      blows_(engine, "mg_firevostral") {}

void FireBoard::Build() {
  for (const Cell cell : Tiles()) {
    AddPicture(Tile(cell), ROOT, CELL_SIZE, "mosaic");
    // Rows and columns count from 1 inside the border: the tile at 1, 1 cuts from the corner 0, 0,
    // a seventh of the width by a sixth of the height.
    Set(Tile(cell), {.cut = Rect{(cell.column - 1) / COLUMNS, (cell.row - 1) / ROWS, 1 / COLUMNS, 1 / ROWS}});
  }
  // The mark hangs on the tile and so moves with it. The start board must give the fire at least
  // one step, or front would have nothing to return.
  AddPicture(FIRST_MARK, Tile(RunOver(start).steps.front().to), CELL_SIZE, "tr_sun3");
  for (int arrow = 1; arrow <= ARROWS; ++arrow) BuildArrow(arrow);

  blows_.obj_new("fx_point_blow", Kind::Particles, ROOT,
                 {.z = BLOW, .width = 40, .height = 40, .picture = PICTURES + "fx_blow"});
  Set("obj_firevostral_play_button", {.press = [this] {
        ld.SoundSfx("aud_mg_firevostral_play");
        // Asked here because Burn does not ask: Skip calls it while holding a lock of its own.
        if (!ld.LockStateNow()) Burn();
      }});
}

void FireBoard::AddPicture(const string& name, const string& parent, double size, const string& picture) const {
  Create(name, Kind::Picture, {.width = size, .height = size, .picture = PICTURES + picture});
  Attach(name, parent);
}

void FireBoard::BuildArrow(int arrow) {
  const Way way = WayOf(arrow);
  const bool movable = arrow <= MOVABLE;
  const string head = Arrow(arrow) + "_in", locked = movable ? "" : "_lock";
  AddPicture(Arrow(arrow), ROOT, ARROW_SIZE, "arrow" + locked);
  AddPicture(head, Arrow(arrow), ARROW_HEAD_SIZE, "arrow_a" + locked);
  // The head alone turns and the arrow's own angle stays 0, so Blow can place its burst on a piece
  // by the board's directions.
  Set(head, {.angle = AngleOf(way)});
  if (!movable) return;
  Set(Arrow(arrow), {.input = true,
                     .drag = true,
                     .drag_start = [this, arrow] { PickUp(arrow); },
                     .drop = [this, arrow] { Drop(arrow); }});
}

// Draws everything from state and also resets layer, scale and angle, so it clears up after
// flights and falls. The board must hold START, since the result of Find is used unchecked.
void FireBoard::Place() {
  for (const Cell cell : Tiles()) {
    const Point centre = CentreOf(cell);
    const bool covered = At(state, cell) != FREE;
    Set(Tile(cell), {.x = centre.x, .y = centre.y, .z = LYING, .scale = 1, .angle = 0, .alpha = covered ? 0 : 1});
  }
  for (int arrow = 1; arrow <= ARROWS; ++arrow) {
    const Point place = PlaceOf(state, arrow);
    Set(Arrow(arrow), {.x = place.x, .y = place.y, .z = LYING, .scale = 1, .angle = 0, .alpha = 1});
  }
  fire_.Place(CentreOf(*Find(state, START)));
}

void FireBoard::PickUp(int arrow) {
  ld.SoundSfx("aud_mg_firevostral_get");
  ld.ShCur(CURSOR_NULL);
  // Place hid the tile under the arrow, so it has to show again when the arrow leaves. state still
  // has the arrow there until Drop.
  if (const auto cell = Find(state, arrow)) Set(Tile(*cell), {.alpha = 1});
  Set(Arrow(arrow), {.z = IN_HAND});
  Grow(Arrow(arrow), PICKED_UP_SCALE, PICK_UP_TIME);
}

Script FireBoard::Drop(int arrow) {
  ld.SoundSfx("aud_mg_firevostral_set");
  ld.ShCur(CURSOR_DEFAULT);
  Locked lock(ld);
  // With another lock held the move is left alone, and state stays as it is.
  if (!lock.First()) co_return;

  // state must change before Fly, which reads the goal from it. An arrow that ends up off the
  // board flies to its place there, and no ripple follows.
  firevostral::Drop(state, arrow, {Get(Arrow(arrow)).x, Get(Arrow(arrow)).y});
  co_await Fly(arrow);
  Place();
  if (const auto cell = Find(state, arrow)) co_await Ripple(CentreOf(*cell));
  FinishMove();
}

void FireBoard::LetGo() {
  scene.StopDrag();
  ld.ShCur(CURSOR_DEFAULT);
}

// From wherever it is to where the board has it.
Ending FireBoard::Fly(int arrow) const {
  const Object& piece = Get(Arrow(arrow));
  const Point to = PlaceOf(state, arrow);
  // The power makes long flights faster: 300 takes 0.1 ^ 0.4 = 0.4 seconds, while 3000, ten times
  // as far, takes 1.
  const double seconds = std::pow(Distance({piece.x, piece.y}, to) / FLIGHT_SPEED, FLIGHT_CURVE);
  Animate(piece.name, Track::Scale,
          {{0, STRAIGHT, piece.scale_x}, {seconds / 2, SLOWING_DOWN, FLIGHT_SCALE}, {seconds, SPEEDING_UP, 1}});
  return Move(piece.name, to, seconds, SLOWING_DOWN);
}

Ending FireBoard::Ripple(Point from) const {
  vector<string> pieces{FirePoint::NAME};
  // The pieces must be at rest, because the place where each stands now is the one it returns to.
  for (const Cell cell : Tiles()) pieces.push_back(PieceOn(cell));
  double last = 0;
  for (const string& piece : pieces) {
    const Point home{Get(piece).x, Get(piece).y}, way = home - from;
    // The ripple reaches a piece 300 away after 0.2 - 0.05 = 0.15 seconds, pushes it 3 outwards
    // and has it back at 0.4. Within 75 the pause is zero, and the piece at the centre has no way
    // to be pushed.
    const double pause = std::max(0.0, Distance(home, from) / RIPPLE_SPEED - RIPPLE_LEAD), end = pause + RIPPLE_TIME;
    Animate(piece, Track::Position,
            {{0, STRAIGHT, home.x, home.y},
             {pause, STRAIGHT, home.x, home.y},
             {pause + RIPPLE_TIME / 2, SLOWING_DOWN, home.x + RIPPLE_PUSH * way.x, home.y + RIPPLE_PUSH * way.y},
             {end, SPEEDING_UP, home.x, home.y}});
    last = std::max(last, end);
  }
  return Wait(last);
}

// All the player's arrows at once.
Script FireBoard::StepTowards(Board target) {
  vector<Ending> flights;
  // This loop needs the old state: once the target is in, Find would no longer tell which tiles
  // the arrows leave.
  for (int arrow = 1; arrow <= MOVABLE; ++arrow)
    if (const auto left = Find(state, arrow)) Set(Tile(*left), {.alpha = 1});
  state = std::move(target);
  for (int arrow = 1; arrow <= MOVABLE; ++arrow) {
    Set(Arrow(arrow), {.z = ABOVE});
    flights.push_back(Fly(arrow));
  }
  co_await Together(std::move(flights));
  Place();
}

// The arrows go where they belong, and the fire runs.
Script FireBoard::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  // The lock is taken first, so a Drop that came from ending the drag would find it held and
  // change nothing.
  LetGo();
  co_await StepTowards(SolutionFor(state));
  Burn();
}

Script FireBoard::Burn() {
  Locked lock(ld);
  // The whole run is known before the first step is shown. state does not change while it plays,
  // so PieceOn keeps naming the right pieces.
  const Run run = RunOver(state);

  // From cell to cell
  vector<string> fallen;
  vector<Ending> falls;
  fire_.SetOff();
  for (const auto& [cell, way] : run.steps) {
    const string piece = PieceOn(cell);
    Blow(piece, way);
    fallen.push_back(piece);
    // The fall is started but not waited for: the fire goes on to the cell while the piece flies
    // off, and earlier pieces may still be falling.
    falls.push_back(KnockOff(piece, way));
    co_await fire_.GoTo(CentreOf(cell), way);
  }

  // It goes out
  fire_.Stop();
  // After a win the pieces stay off the board; the steps below that bring them back are for a lost
  // run.
  if (run.end == Run::WON) {
    co_await KnockOff(FirePoint::NAME, run.falls);
    ld.SoundSfx("aud_mg_firevostral_win");
    Win();
    co_return;
  }
  if (run.end == Run::LEFT_BOARD) ld.SoundSfx("aud_mg_firevostral_lose");
  ld.SoundSfx("aud_mg_firevostral_reset2");
  fallen.push_back(FirePoint::NAME);
  falls.push_back(KnockOff(FirePoint::NAME, run.falls));
  // Place would set pieces that are still in the air, so the last fall has to end first.
  co_await Together(std::move(falls));

  // Everything comes back
  Place();
  vector<Ending> landings;
  for (const string& piece : fallen) {
    // The drop is played backwards, and the pieces return in the order in which they fell: the
    // first after 0.05 seconds, the second after 0.1, and the fire last. The size is read before
    // the new landing is added.
    landings.push_back(ld.ObjDrop(piece, {.reverse = true, .pause = BACK_APART * (landings.size() + 1)}));
    landings.back().Then([this] { ld.SoundSfxGame("aud_mg_firevostral_reset"); });
  }
  co_await Together(std::move(landings));
  FinishMove();
}

string FireBoard::PieceOn(Cell cell) const {
  const int arrow = At(state, cell);
  return arrow == FREE ? Tile(cell) : Arrow(arrow);
}

// Where the fire hits the piece.
void FireBoard::Blow(const string& piece, Way way) {
  const string blow = blows_.obj_get("fx_point_blow", BLOW_TIME);
  // The negative distance gives the side that the fire comes from: for a fire going RIGHT it is
  // the left edge. The half turn below points the burst back against the fire.
  const Point edge = Math::Polar({}, AngleOf(way), -CELL_SIZE / 2);
  Attach(blow, piece);
  Set(blow, {.x = edge.x, .y = edge.y, .angle = AngleOf(way) + 2 * QUARTER_TURN});
  Play(blow);
}

// It flies off the way that the fire goes, and out of the field.
Ending FireBoard::KnockOff(const string& piece, Way way) const {
  auto& random = engine.random;
  // For RIGHT this gives a speed of 80 to 120 in x and at most 20 either way in y, so pieces
  // scatter a little but keep the fire's direction.
  const Point ahead = Math::Polar({}, AngleOf(way), random.Between(FORWARD_MIN, FORWARD_MAX));
  const Point aside = Math::Polar({}, AngleOf(way) + QUARTER_TURN, random.Between(-SIDEWAYS, SIDEWAYS));
  const Point speed = ahead + aside;
  // Lifted above the lying pieces, since it passes over them on its way out.
  Set(piece, {.z = ABOVE});
  return ld.ObjDrop(piece, {.v_x = speed.x, .v_y = speed.y});
}

}  // namespace firevostral
