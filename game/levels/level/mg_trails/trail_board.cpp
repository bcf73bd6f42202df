#include "game/levels/level/mg_trails/trail_board.h"

namespace trails {

namespace {

constexpr const char* SCENE = "mg_trails";
constexpr const char* STEPS = "aud_mg_trails_move";

constexpr Anim::Flight WALKING{.speed = 300, .speed_pow = 1, .interpolation = STRAIGHT};
constexpr double STEPS_DIE_AWAY = 0.25, MAP_FADE = 0.4, RESET_FADE = 0.4;  // seconds

// By the fifth part of a forest piece's name
const std::map<string, Moves::Sway> SWAYS{{"1", {3.5, 5.5, 0.02, 0.04}},
                                          {"2", {2.5, 3.5, 0.02, 0.04}},
                                          {"3", {4.5, 5.5, 0.02, 0.04}},
                                          {"4", {1.5, 2.5, 0.02, 0.04}}};

}  // namespace

TrailBoard::TrailBoard(Level& l, Callback won) : Puzzle(l, "trails"), pool_(engine, "trails"), won_(std::move(won)) {
  pool_.obj_new("controller", Kind::Picture, "obj_trails_controller_root",
                {.alpha = 0,
                 .input = true,
                 .width = CELL_WIDTH,
                 .height = CELL_HEIGHT,
                 .picture = PICTURES + "lig",
                 .blend = Blend::Add});
}

void TrailBoard::Load() {
  if (!std::exchange(loaded_, true)) {
    ReadJourney();
    BuildMap();
    Attach(FIGURE, RootOf(journey_.map_number));
  }
  things_.SoundFire();  // every entry begins with the town's ambience alone
}

void TrailBoard::ReadJourney() {
  vector<vector<int>> numbers;
  if (const auto saved = ReadLayout(Saved(), numbers) ? Journey::From(numbers) : std::nullopt)
    journey_ = *saved;
  else
    TellDamage();
}

void TrailBoard::BuildMap() {
  Attach(RootOf(journey_.map_number), SCENE);
  BuildCells();
  things_.Build();
  Restore();
  SwayForest();
}

void TrailBoard::BuildCells() {
  for (const string& old : std::exchange(cells_, {})) pool_.obj_put(old);
  for (const Cell cell : CellsOf(journey_.map())) {
    const auto walk = [this, cell] {
      WalkTo(cell);
      ld.ShCur(CURSOR_DEFAULT);
    };
    cells_.push_back(pool_.obj_get("controller"));
    Set(cells_.back(), {.x = CentreOf(cell).x,
                        .y = CentreOf(cell).y,
                        .press = walk,
                        .enter = [this, cell] { ld.ShCur(journey_.PathTo(cell) ? CURSOR_HAND : CURSOR_DEFAULT); },
                        .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
  }
}

void TrailBoard::SwayForest() {
  StillForest();
  swaying_ = scene.Children("obj_trails_" + std::to_string(journey_.map_number) + "_forest");
  for (const string& piece : swaying_) {
    if (Get(piece).z == 0) Set(piece, {.z = -1});
    Attach(piece, RootOf(journey_.map_number));
    const vector<string> parts = StringDivide(piece);
    if (parts.size() > 4 && SWAYS.contains(parts[4]))
      ld.ObjLevitationStart(piece, {{Track::Angle, SWAYS.at(parts[4])}});
    else
      ld.ObjLevitationStart(piece);
  }
}

void TrailBoard::StillForest() {
  for (const string& piece : std::exchange(swaying_, {})) ld.ObjLevitationStop(piece);
}

void TrailBoard::Restore() const {
  const Point at = CentreOf(journey_.player);
  Set(FIGURE, {.x = at.x, .y = at.y});
  things_.Restore();
}

// The figure stops beside whatever waits on the trail.
Script TrailBoard::WalkTo(Cell target) {
  Locked lock(ld);
  const auto path = journey_.PathTo(target);
  if (!lock.First() || !path) co_return;

  interface.PlayerMovesOn();
  ld.SoundSfxLoop(STEPS, 0);
  auto next = path->begin();
  for (; next != path->end() && !journey_.IsActive(*next) && journey_.IsWalkable(*next); ++next) {
    journey_.player = *next;
    co_await ld.Fly(FIGURE, CentreOf(*next), WALKING);
  }
  ld.SoundSfxStop(STEPS, STEPS_DIE_AWAY);
  if (next != path->end() && journey_.IsActive(*next)) co_await things_.Meet(*next);

  if (journey_.player == EXIT)
    co_await LeaveMap();
  else
    SaveJourney();
}

Script TrailBoard::LeaveMap() {
  if (journey_.map_number == MAPS) co_return won_();

  things_.PutCarriedBack();
  const string old_map = RootOf(journey_.map_number), new_map = RootOf(journey_.map_number + 1);
  journey_ = Journey(journey_.map_number + 1);
  Set(FIGURE, {.alpha = 0});
  BuildMap();
  things_.SoundFire();

  ld.SoundSfx("aud_mg_trails_page");
  ld.SwitchByAlpha(old_map, new_map, MAP_FADE);
  co_await Wait(MAP_FADE);
  Detach(old_map);
  Attach(FIGURE, new_map);
  co_await ld.Light(FIGURE, true);
  SaveJourney();
}

Script TrailBoard::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  const auto tint = [this](double from, double to) {
    return Animate(SCENE, Track::Colour, {{0, STRAIGHT, from, from, from}, {RESET_FADE, SLOWING_DOWN, to, to, to}});
  };
  co_await tint(1, 0);
  journey_ = Journey(journey_.map_number);
  Restore();
  things_.SoundFire();
  co_await tint(0, 1);
  SaveJourney();
}

Script TrailBoard::Skip() {
  Locked lock(ld);
  if (lock.First()) co_await LeaveMap();
}

}  // namespace trails
