#include "game/levels/level/rm_cathedral/door_gears.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"

namespace cathedral {
namespace {

constexpr GearLayout START{.holder_turns = {3, 1, 0, 2, 1, 0}};
constexpr GearLayout SOLVED{.in_place = {true, true, true, true, true, true}};  // however the holders stand

constexpr Anim::Flight FLIGHT{.speed = 1500};
constexpr double QUARTER_TURN_TIME = 0.3, ZOOM_TIME = 0.5;  // seconds
constexpr double TURN_BACK_SPEED = 9;                       // radians a second
constexpr Rect AT_REST{-50, -50, 100, 100}, GRIP{-15, -15, 30, 30};
constexpr double IN_HAND = 33;  // layer

// The panel with the holders shares its origin with the overlay.
constexpr const char* OVERLAY = "obj_glasshalldoor_win_details_zoom";
constexpr const char* PANEL = "obj_glasshalldoor_win_details_interface";
constexpr const char* CLOSE_UP_FRAME = "int_frame_subroom_impl";

string Gear(int gear) { return "spr_glasshalldoor_detail_" + std::to_string(gear + 1); }
string Holder(int gear) { return "spr_glasshalldoor_int_place_" + std::to_string(gear + 1); }
string PlaceOf(int gear) { return "spr_glasshalldoor_place_" + std::to_string(gear + 1); }

// Every other holder turns the other way.
void QuarterTurn(GearLayout& layout) {
  for (int gear = 0; gear < GEARS; ++gear)
    layout.holder_turns[gear] = (layout.holder_turns[gear] + (gear % 2 == 0 ? 1 : 3)) % 4;
}

}  // namespace

SavedState LayoutText(const GearLayout& layout) {
  return nlohmann::json{{"parts_seted", layout.in_place}, {"parts_rotate", layout.holder_turns}}.dump();
}

bool ReadLayout(const SavedState& text, GearLayout& layout) {
  try {
    const auto saved = nlohmann::json::parse(text);
    saved.at("parts_seted").get_to(layout.in_place);
    saved.at("parts_rotate").get_to(layout.holder_turns);
    return true;
  } catch (const nlohmann::json::exception&) {
    return false;
  }
}

// The holders have turned once for every gear that is in; a solved door is never saved.
bool SamePieces(const GearLayout& saved, const GearLayout& start) {
  GearLayout turned = start;
  for (const bool is_in : saved.in_place)
    if (is_in) QuarterTurn(turned);
  return saved.holder_turns == turned.holder_turns && saved.in_place != SOLVED.in_place;
}

DoorGears::DoorGears(Level& l, Callback won) : RoomPuzzle(l, "details", START, SOLVED, std::move(won)) {}

bool DoorGears::IsSolved() const { return state.in_place == solution.in_place; }

// The zoom

void DoorGears::OfferZoom() {
  ld.mmgZoomInit(event, {.anim_open_func = [this] { return ZoomIn(); },
                         .anim_close_func = [this] { return ZoomOut(); },
                         .reset_func = [this] { PutPanelAway(); }});
}

void DoorGears::CloseZoom() const {
  if (Get(OVERLAY).input) ld.mmgZoomShow(event);
}

Script DoorGears::ZoomIn() {
  Attach(PANEL, CLOSE_UP_FRAME);
  Fade(PANEL, 1, ZOOM_TIME);
  co_await Fade(OVERLAY, 1, ZOOM_TIME);
}

Script DoorGears::ZoomOut() {
  Fade(PANEL, 0, ZOOM_TIME);
  co_await Fade(OVERLAY, 0, ZOOM_TIME);
  PutPanelAway();
}

void DoorGears::PutPanelAway() const {
  Set(PANEL, {.alpha = 0});
  Attach(PANEL, OVERLAY);
}

// The pieces

void DoorGears::Build() {
  for (int gear = 0; gear < GEARS; ++gear)
    Set(Gear(gear), {.press = [this, gear] { PickUp(gear); },
                     .enter = [this, gear] { Hover(gear, true); },
                     .leave = [this, gear] { Hover(gear, false); },
                     .drop = [this, gear] { Drop(gear); }});
}

void DoorGears::Place() {
  for (int gear = 0; gear < GEARS; ++gear) {
    Set(Holder(gear), {.angle = HolderAngle(gear)});
    Settle(gear);
  }
}

void DoorGears::Settle(int gear) const {
  const bool is_in = state.in_place[gear];
  const Point at = is_in ? scene.InFrameOf(PlaceOf(gear), OVERLAY) : Point{};
  Attach(Gear(gear), is_in ? OVERLAY : Holder(gear));
  Set(Gear(gear), {.x = at.x, .y = at.y, .angle = 0, .input = !is_in, .input_rect = AT_REST});
}

// It keeps the look that it had.
void DoorGears::TakeOntoPanel(int gear) const {
  const Point at = scene.InFrameOf(Gear(gear), PANEL);
  const double angle = scene.AngleInFrameOf(Gear(gear), PANEL);
  Attach(Gear(gear), PANEL);
  Set(Gear(gear), {.x = at.x, .y = at.y, .angle = angle});
}

double DoorGears::HolderAngle(int gear) const { return state.holder_turns[gear] * std::numbers::pi / 2; }

// Moves

void DoorGears::Hover(int gear, bool over) const {
  ld.ShCur(over ? CURSOR_GET : CURSOR_DEFAULT);
  ld.Light(Gear(gear) + "_light", over);
}

void DoorGears::PickUp(int gear) const {
  ld.SoundSfx("aud_mmg_details_get");
  TakeOntoPanel(gear);
  Set(Gear(gear), {.z = IN_HAND, .input_rect = GRIP});
  scene.StartDrag(Gear(gear));
}

Script DoorGears::Drop(int gear) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  const bool fits = state.holder_turns[gear] == 0 && scene.DroppedOn(Gear(gear), PlaceOf(gear));
  ld.SoundSfx(fits ? "aud_mmg_details_set" : "aud_mmg_details_put");
  state.in_place[gear] = fits;
  co_await FlyHome(gear);
  if (fits && !IsSolved()) co_await TurnHolders();
  FinishMove();
}

Script DoorGears::FlyHome(int gear) {
  const bool is_in = state.in_place[gear];
  TakeOntoPanel(gear);
  Set(Gear(gear), {.input = false, .input_rect = AT_REST});

  const Object& now = Get(Gear(gear));
  const Point home = scene.InFrameOf(is_in ? PlaceOf(gear) : Holder(gear), PANEL);
  const double seconds = Moves::FlightTime(std::hypot(home.x - now.x, home.y - now.y), FLIGHT);
  ld.AngNorm(Gear(gear), is_in ? 0 : HolderAngle(gear), {.t = seconds});
  co_await ld.Fly(Gear(gear), home, FLIGHT);
  scene.StopAnimations(Gear(gear));
  Settle(gear);
}

Script DoorGears::TurnHolders() {
  ld.SoundSfx("aud_mmg_details_gears");
  QuarterTurn(state);
  for (int gear = 0; gear < GEARS; ++gear) TurnHolder(gear, QUARTER_TURN_TIME);
  co_await Wait(QUARTER_TURN_TIME);
}

Ending DoorGears::TurnHolder(int gear, double seconds) const {
  return ld.AngNorm(Holder(gear), HolderAngle(gear), {.t = seconds});
}

// Each holder turns, and then its gear flies; all six at once.
Script DoorGears::StepTowards(GearLayout target) {
  state = target;
  co_await Until([this](Callback all_home) {
    const auto on_their_way = std::make_shared<int>(GEARS);
    for (int gear = 0; gear < GEARS; ++gear)
      TurnAndFly(gear, [on_their_way, all_home] {
        if (--*on_their_way == 0) all_home();
      });
  });
}

Script DoorGears::TurnAndFly(int gear, Callback home) {
  const double angle = HolderAngle(gear);
  co_await TurnHolder(gear, std::abs(Math::AngCloser(Get(Holder(gear)).angle, angle) - angle) / TURN_BACK_SPEED);
  co_await FlyHome(gear);
  home();
}

// Also from the start layout: a gear may lie where it was let go.
Script DoorGears::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  LogTrace("reset");
  co_await StepTowards(start);
  FinishMove();
}

Script DoorGears::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  co_await StepTowards({.in_place = solution.in_place, .holder_turns = state.holder_turns});
  FinishMove();
}

}  // namespace cathedral
