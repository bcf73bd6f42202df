/*
 * Lets the player reorder two sets of plates, each along its own line of slots, and checks them by
 * laying the sets across each other. Build reads the slots from where the plates first lie, so it
 * must run before anything moves them. While a plate is dragged, the state changes as soon as it
 * passes a neighbour, and the pictures glide after it. Dropping saves the order without judging
 * it. Check flies the plates together, then either wins or flashes the open holes and sends the
 * plates back.
 */
#include "game/levels/levelext/mg_gatemgext/plate_board.h"

#include <algorithm>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"
#include "game/levels/common/puzzles/together.h"

namespace gatemgext {
namespace {

constexpr const char* DRAGGED = "obj_gatemg_drag";  // follows the pointer, while the plate keeps to its line
const string PICTURES = "assets/levels/levelext/mg_gatemgext/";

constexpr double STONE_DEPTH = -1, LIGHT_DEPTH = -0.5, LYING = 0, IN_HAND = 1;
constexpr double CROSSED_DEPTH[] = {8, 12};  // by set: the columns lie over the rows

constexpr double FIRST_PLACE = -109, PLACES_APART = 72.5, STONE_SIZE = 58;

// Dragging
constexpr double GLIDE_TIME = 0.25, HELD_SCALE = 1.05;
constexpr double REACH = 1000;        // of the pointer, beside the line of slots and beyond its ends
constexpr double CLEARLY_NEARER = 4;  // to the next slot than to its own
constexpr int CHANGE_SOUNDS = 3;

// The check
constexpr double FLIGHT_SPEED = 1500, ONE_AFTER_ANOTHER = 0.05;
constexpr double FLASH_UP = 0.25, FLASH_HELD = 0.75, FLASH_OVER = 1;

string ChangeSound(engine::Random& random) {
  return "aud_mg_gatemgext_change_" + std::to_string(random.Whole(1, CHANGE_SOUNDS));
}

}  // namespace

void PlateBoard::Build() {
  for (const Plate plate : start.All()) {
    // The places are stored in the order of All(), and SlotPlace takes the first as slot 1, so
    // each set's plates must come in slot order.
    slots_[plate.set - 1].push_back({Get(plate.Object()).x, Get(plate.Object()).y});
    BuildPlate(plate);
  }
  Piece("spr_gatemgext_button", [this] {
    // The lock is tested here because Check does not test it: Skip calls Check while holding a
    // lock of its own.
    if (!ld.LockStateNow()) Check();
  });
}

void PlateBoard::BuildPlate(Plate plate) {
  const string object = plate.Object();
  const auto add = [&](const string& picture, int place, const Changes& look) {
    Create(picture, Kind::Picture, look);
    // Places count from 1 along the plate: the first is at -109, the second at -36.5.
    Set(picture, {.x = FIRST_PLACE + PLACES_APART * (place - 1),
                  .angle = engine.random.Between(0, 2 * std::numbers::pi),
                  .width = STONE_SIZE,
                  .height = STONE_SIZE});
    Attach(picture, object);
  };
  // Each place gets its pictures under the name from PlaceObject. The lights start invisible and
  // wait for Celebrate, which finds them by the same "_light" ending.
  for (int place = 1; place <= PLATES; ++place) {
    const string picture = plate.PlaceObject(place);
    if (plate.HasStone(place)) {
      add(picture, place, {.z = STONE_DEPTH, .picture = PICTURES + "stone"});
      add(picture + "_light", place,
          {.z = LIGHT_DEPTH, .alpha = 0, .picture = PICTURES + "stone", .blend = Blend::Add});
    } else {
      add(picture, place, {.z = STONE_DEPTH, .alpha = 0, .picture = PICTURES + "bad"});
    }
  }
  Piece(object, [this, plate] { PickUp(plate); });
  Set(object, {.enter = [this, object] {
        ld.ShCur(CURSOR_GET);
        ld.Light(object + "_light", true);
      }});
}

Point PlateBoard::SlotPlace(int set, int slot) const {
  const vector<Point>& slots = slots_[set - 1];
  // Beyond either end the spacing goes on for one slot: with the first two slots at 100 and 180,
  // slot 0 lies at 20. Lower numbers give the same place.
  if (slot < 1) return slots[0] + (slots[0] - slots[1]);
  if (slot > PLATES) return slots[PLATES - 1] + (slots[PLATES - 1] - slots[PLATES - 2]);
  return slots[slot - 1];
}

void PlateBoard::Place() {
  for (const Plate plate : state.All()) {
    const Point place = PlaceOf(plate);
    Set(plate.Object(), {.x = place.x, .y = place.y, .z = LYING, .scale = 1});
  }
}

Ending PlateBoard::Glide(Plate plate, Point to, double scale) const {
  Grow(plate.Object(), scale, GLIDE_TIME, SLOWING_DOWN);
  const Ending arrival = Move(plate.Object(), to, GLIDE_TIME, SLOWING_DOWN);
  // The plate comes down only on arrival, so that on its way home it still passes over the others.
  arrival.Then([this, plate] { Set(plate.Object(), {.z = LYING}); });
  return arrival;
}

Script PlateBoard::StepTowards(Order target) {
  // Set before the plates are listed, so they glide to their new slots. Given the present state,
  // as in Drop, this just brings each plate home at its normal size.
  state = target;
  vector<Ending> arrivals;
  for (const Plate plate : state.All()) arrivals.push_back(Glide(plate, PlaceOf(plate), 1));
  co_await Together(std::move(arrivals));
}

void PlateBoard::PickUp(Plate plate) {
  // One drag object serves every plate, so its handlers are bound to the chosen plate before each
  // drag starts.
  Set(DRAGGED, {.drag_start = [this] { ld.SoundSfxGame("aud_mg_gatemgext_click_take"); },
                .dragging = [this, plate] { Drag(plate); },
                .drop = [this, plate] { Drop(plate); }});
  scene.StartDrag(DRAGGED);
}

void PlateBoard::Drag(Plate plate) {
  // Without a target the plate goes back to its slot, still at its held size, and PassNeighbours
  // is not called. The other plates glide only then or after an exchange, not at every movement of
  // the pointer.
  const std::optional<Point> target = PointerOnLine(plate.set);
  if (!target || PassNeighbours(plate, *target))
    for (const Plate other : state.All())
      if (other != plate) Glide(other, PlaceOf(other), 1);
  // A glide that ends lays the plate down even in mid-drag, so each call lifts it again.
  Set(plate.Object(), {.z = IN_HAND});
  Glide(plate, target.value_or(PlaceOf(plate)), HELD_SCALE);
}

// The nearest point between the set's first and last slot.
std::optional<Point> PlateBoard::PointerOnLine(int set) const {
  // The pointer is brought into the coordinates of the drag object's parent, to be comparable with
  // the slots.
  const Point pointer = scene.FromScreen(scene.Pointer(), scene.ParentOf(DRAGGED));
  const Point first = SlotPlace(set, 1), last = SlotPlace(set, PLATES);
  const auto foot = Collision::NormalFromDotToLine(pointer, {first, last});
  if (!foot || Distance(pointer, *foot) > REACH) return {};
  const double to_first = Distance(*foot, first), to_last = Distance(*foot, last);
  // A foot between the ends is no farther from either than they are from each other. With ends at
  // 0 and 300, a foot at 200 is kept, one at 350 becomes 300, and one at 1400 is out of reach.
  if (std::max(to_first, to_last) <= Distance(first, last)) return foot;
  if (std::min(to_first, to_last) > REACH) return {};
  return to_first < to_last ? first : last;
}

// Slot by slot, as far as the pointer has come since it was last seen: a quick hand jumps over several.
bool PlateBoard::PassNeighbours(Plate plate, Point at) {
  const int before = state.SlotOf(plate);
  const auto distance = [&](int slot) { return Distance(at, SlotPlace(plate.set, slot)); };
  for (const int step : {-1, 1})
    for (int slot = state.SlotOf(plate); slot + step >= 1 && slot + step <= PLATES; slot += step) {
      // The margin keeps two plates from swapping back and forth when the pointer rests halfway.
      // With slots 100 apart, the pointer must come more than 52 from the plate's own slot towards
      // the next.
      if (distance(slot) - distance(slot + step) <= CLEARLY_NEARER) break;
      state.Exchange(plate.set, slot, slot + step);
    }
  // Compares the slots before and after, so a jump over several neighbours makes one sound.
  if (state.SlotOf(plate) == before) return false;
  ld.SoundSfxGame(ChangeSound(engine.random));
  return true;
}

// Even the right order wins only when it is checked.
Script PlateBoard::Drop(Plate plate) {
  Locked lock(ld);
  ld.SoundSfxGame(ChangeSound(engine.random));
  ld.ShCur(CURSOR_DEFAULT);
  ld.Light(plate.Object() + "_light", false);
  // Wherever the pointer let go, the plate glides into the slot that the state gives it by now.
  co_await StepTowards(state);
  Save(ToText(state));
}

Script PlateBoard::Check() {
  Locked lock(ld);
  ld.SoundSfxGame("aud_mg_gatemgext_click_divide");
  co_await Together(LayAcross());
  const vector<string> marks = state.OpenHoles();
  // The plates stay crossed after a win; the way back is for a wrong order only.
  if (marks.empty()) {
    Win();
    co_return;
  }

  ld.SoundSfxGame("aud_mg_gatemgext_wrong");
  vector<Ending> flashes;
  for (const string& mark : marks) {
    // Each mark reaches full brightness 0.05 seconds after the one before: the third at 0.35, held
    // until 0.85 and gone at 1.1.
    const double pause = ONE_AFTER_ANOTHER * flashes.size();
    flashes.push_back(Animate(mark, Track::Alpha,
                              {{0, STRAIGHT, 0},
                               {pause + FLASH_UP, SLOWING_DOWN, 1},
                               {pause + FLASH_HELD, STRAIGHT, 1},
                               {pause + FLASH_OVER, SPEEDING_UP, 0}}));
  }
  co_await Together(std::move(flashes));
  ld.SoundSfxGame("aud_mg_gatemgext_back");
  co_await Together(FlyBack());
  FinishMove();
}

vector<Ending> PlateBoard::LayAcross() const {
  vector<Ending> flights;
  for (const Plate plate : state.All()) {
    // The markers are named after the plates of the start order but stand for slots: a plate now
    // in slot 2 flies to the marker of the plate that began there.
    const Object& marker = Get(start.PlateIn(plate.set, state.SlotOf(plate)).Object() + "_check");
    Set(plate.Object(), {.z = CROSSED_DEPTH[plate.set - 1]});
    flights.push_back(
        ld.Fly(plate.Object(), {marker.x, marker.y},
               {.speed = FLIGHT_SPEED, .interpolation = SOFT, .pause = ONE_AFTER_ANOTHER * flights.size()}));
  }
  return flights;
}

vector<Ending> PlateBoard::FlyBack() const {
  vector<Ending> flights;
  for (const int set : {COLUMN_PLATES, ROW_PLATES})
    for (int slot = 1; slot <= PLATES; ++slot) {
      // Goes by slot, not by plate, so the plates set off in the order in which they now lie.
      const string plate = state.PlateIn(set, slot).Object();
      Set(plate, {.z = LYING});
      flights.push_back(
          ld.Fly(plate, SlotPlace(set, slot),
                 {.speed = FLIGHT_SPEED, .interpolation = SOFT, .pause = ONE_AFTER_ANOTHER * flights.size()}));
    }
  return flights;
}

Script PlateBoard::Celebrate() {
  vector<string> lights;
  for (const Plate plate : state.All())
    for (int place = 1; place <= PLATES; ++place)
      if (plate.HasStone(place)) lights.push_back(plate.PlaceObject(place) + "_light");
  ld.SoundSfxGame("aud_mg_gatemgext_right_win");
  co_await ld.ObjsLightWave(lights, true, {});
  co_await ld.ObjsLightWave(lights, false, {});
}

Script PlateBoard::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  LetGo();
  co_await StepTowards(start);
  FinishMove();
}

Script PlateBoard::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  LetGo();
  co_await StepTowards(solution);
  // The solution is checked like a player's order, so the plates cross and win in the same way.
  // Check holds its own lock and is not awaited.
  Check();
}

}  // namespace gatemgext
