#include "game/levels/levelext/mg_safedoorext/disc_board.h"

#include "game/levels/common/puzzles/together.h"

namespace safedoorext {
namespace {

constexpr const char* BUTTON = "spr_safedoorext_button";

enum Layer { LYING = 0, TURNING_SHADOW = 1, TURNING_HANDLE = 2, LIFTED = 10, GIVING_WAY = 25, DROPPED = 30 };

constexpr double REACH = 100;  // of a place, for a disc that is dropped
constexpr Anim::Turning DISC_TURN{.speed = 6};
constexpr double PRESSED_SCALE = 0.95, PRESS_TIME = 0.3;
constexpr double FALLS_APART = 0.075;
constexpr int CLICK_SOUNDS = 3;

string DiscObject(int disc) { return "obj_safedoorext_round" + std::to_string(disc); }

}  // namespace

void DiscBoard::Build() {
  for (int disc = 1; disc <= DISCS; ++disc) {
    const string object = DiscObject(disc), picture = "spr_" + GetObjectName(object);
    places_.push_back({Get(object).x, Get(object).y});
    const auto pick_up = [this, object] {
      Set(object, {.z = LIFTED});
      scene.StartDrag(object);
    };
    Piece(picture, pick_up);
    Set(picture, {.enter = [this, picture] {
          ld.Light(picture + "_light", true);
          ld.ShCur(CURSOR_GET);
        }});
    Set(object,
        {.drag_start = [this] { ld.SoundSfxGame("aud_mg_safedoorext_take"); }, .drop = [this, disc] { Drop(disc); }});
  }
  Piece(BUTTON, [this] { PressButton(); });
}

void DiscBoard::Place() {
  for (int disc = 1; disc <= DISCS; ++disc) {
    const Point place = PlaceOf(disc);
    Set(DiscObject(disc), {.x = place.x, .y = place.y, .z = LYING, .scale = 1, .angle = state.AngleOf(disc)});
  }
  for (const string part : {HANDLE_SHADOW, HANDLE}) Set(part, {.z = LYING, .angle = state.HandleAngle()});
}

Script DiscBoard::PressButton() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  state.Turn(+1);

  const double seconds = ld.AngNormTime(DiscObject(DISCS), state.AngleOf(DISCS), DISC_TURN);
  vector<Ending> turns;
  for (int disc = 1; disc <= DISCS; ++disc)
    turns.push_back(ld.AngNorm(DiscObject(disc), state.AngleOf(disc), DISC_TURN));
  ld.SoundSfxGame("aud_mg_safedoorext_click_" + std::to_string(engine.random.Whole(1, CLICK_SOUNDS)));
  Animate(BUTTON, Track::Scale,
          {{0, STRAIGHT, 1}, {PRESS_TIME / 2, SLOWING_DOWN, PRESSED_SCALE}, {PRESS_TIME, SPEEDING_UP, 1}});
  Set(HANDLE_SHADOW, {.z = TURNING_SHADOW});
  Set(HANDLE, {.z = TURNING_HANDLE});
  for (const string part : {HANDLE_SHADOW, HANDLE})
    turns.push_back(ld.AngNorm(part, state.HandleAngle(), {.t = seconds}));
  co_await Together(std::move(turns));
  FinishMove();
}

Script DiscBoard::Drop(int disc) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  const Point at = scene.FromScreen(scene.Pointer(), scene.ParentOf(DiscObject(disc)));
  Set(DiscObject(disc), {.x = at.x, .y = at.y, .z = DROPPED});
  ld.SoundSfxGame("aud_mg_safedoorext_drop_change");

  vector<Ending> flights;
  for (int other = 1; other <= DISCS; ++other) {
    if (other == disc || Distance(at, PlaceOf(other)) >= REACH) continue;
    Set(DiscObject(other), {.z = GIVING_WAY});
    state.Exchange(disc, other);
    flights.push_back(FlyToPlace(other));
    break;
  }
  flights.push_back(FlyToPlace(disc));
  co_await Together(std::move(flights));
  FinishMove();
}

Ending DiscBoard::FlyToPlace(int disc) const {
  const Object& object = Get(DiscObject(disc));
  const double seconds = Moves::FlightTime(Distance({object.x, object.y}, PlaceOf(disc)));
  ld.AngNorm(object.name, state.AngleOf(disc), {.t = seconds});
  return ld.Fly(object.name, PlaceOf(disc));
}

// All discs fall out of the door, and come down again where they belong.
Script DiscBoard::StepTowards(Door target) {
  state = target;
  ld.SoundSfxGame("aud_mg_safedoorext_skip_reset");
  vector<string> discs;
  for (int disc = 1; disc <= DISCS; ++disc) discs.push_back(DiscObject(disc));
  const auto lift = [&] {
    for (const string& disc : discs) Set(disc, {.z = LIFTED});
  };
  lift();
  co_await ld.ObjsDrop(discs, {}, FALLS_APART);
  Place();
  lift();
  co_await ld.ObjsDrop(discs, {.reverse = true}, FALLS_APART);
  Place();
}

Script DiscBoard::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  LetGo();
  co_await StepTowards(Scrambled(state.handle));
  FinishMove();
}

Script DiscBoard::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  LetGo();
  co_await StepTowards({.handle = state.handle});
  Win();
}

}  // namespace safedoorext
