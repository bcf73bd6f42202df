#include "game/levels/level/mg_trails/trail_things.h"

#include "game/shared/level.h"

namespace trails {

namespace {

constexpr double ITEM_SIZE = 58;
constexpr double CROSS_FADE = 0.4;  // seconds

constexpr const char* FIRE = "aud_mg_trails_fire_env";
constexpr int MAP_OF_FIRE = 1, PAIR_OF_FIRE = 1;

string InName(Cell cell) { return std::to_string(cell.x) + "_" + std::to_string(cell.y); }

}  // namespace

string Things::Sprite(int pair) const {
  const Item& item = PairAt(pair).item;
  return "spr_trails_item_" + InName(item.cell) + "_" + item.name;
}

string Things::Clip(int pair) const {
  return "anm_trails_place_" + std::to_string(journey_.map_number) + "_" + InName(PairAt(pair).place.cell);
}

bool Things::Yields(int pair) const {
  return pair + 1 < std::ssize(journey_.map().pairs) && PairAt(pair + 1).item.hidden;
}

// Looks

void Things::Build() const {
  for (int pair = 0; pair < std::ssize(journey_.map().pairs); ++pair) {
    const Item& item = PairAt(pair).item;
    Create(Sprite(pair), Kind::Picture,
           {.z = item.z,
            .width = ITEM_SIZE,
            .height = ITEM_SIZE,
            .picture = PICTURES + item.name,
            .draw_x = item.drawn_at.x,
            .draw_y = item.drawn_at.y});
  }
}

void Things::Restore() const {
  for (int pair = 0; pair < std::ssize(journey_.map().pairs); ++pair) {
    RestoreItem(pair);
    RestorePlace(pair);
  }
}

void Things::RestoreItem(int pair) const {
  const Item& item = PairAt(pair).item;
  const bool carried = journey_.Carried() == pair, lies = !journey_.item_done[pair] && !item.hidden;
  const Point at = carried ? Point{} : CentreOf(item.cell);
  Attach(Sprite(pair), carried ? FIGURE : RootOf(journey_.map_number));
  Set(Sprite(pair), {.x = at.x, .y = at.y, .alpha = carried || lies ? 1 : 0});
}

void Things::RestorePlace(int pair) const {
  if (!journey_.place_done[pair]) return LetWait(pair);
  const Place& place = PairAt(pair).place;
  Pose(Clip(pair), place.use, LAST_FRAME);
  Set(Clip(pair), {.alpha = Yields(pair) ? 0 : 1});
  if (place.standing.empty()) return;
  scene.Stop(StandingClip(pair));
  Set(StandingClip(pair), {.alpha = 0});
}

void Things::LetWait(int pair) const {
  const Place& place = PairAt(pair).place;
  Pose(Clip(pair), place.need.empty() ? place.use : place.need);
  Set(Clip(pair), {.alpha = place.standing.empty() ? 1 : 0});
  if (place.standing.empty()) return;
  Set(StandingClip(pair), {.alpha = 1, .loop = true});
  Play(StandingClip(pair), place.standing);
}

void Things::SoundFire() const {
  if (journey_.map_number == MAP_OF_FIRE && !journey_.item_done[PAIR_OF_FIRE])
    ld.SoundEnvAdd(FIRE);
  else
    ld.SoundEnvRemove(FIRE);
}

void Things::PutCarriedBack() const {
  const auto carried = journey_.Carried();
  if (!carried) return;
  journey_.item_done[*carried] = false;
  RestoreItem(*carried);
}

// Meetings

// The place comes first: what lies under it takes another walk.
Script Things::Meet(Cell cell) {
  const auto place = journey_.WaitingPlace(cell);
  if (!place)
    co_await PickUp(*journey_.LyingItem(cell));
  else if (journey_.Carried() == place)
    co_await Use(*place);
  else
    co_await Refuse(*place);
}

Script Things::PickUp(int pair) {
  journey_.item_done[pair] = true;
  ld.SoundSfx("aud_mg_trails_get");
  co_await ld.Fly(Sprite(pair), CentreOf(journey_.player));
  Set(Sprite(pair), {.x = 0, .y = 0});
  Attach(Sprite(pair), FIGURE);
}

Script Things::Use(int pair) {
  const Place& place = PairAt(pair).place;
  journey_.place_done[pair] = true;
  ld.Light(Sprite(pair), false);
  if (!place.standing.empty()) {
    ld.SwitchByAlpha(StandingClip(pair), Clip(pair), CROSS_FADE);
    Pose(Clip(pair), place.use);
    co_await Wait(CROSS_FADE);
    scene.Stop(StandingClip(pair));
  }
  ld.SoundSfx(place.use_sound);
  co_await Play(Clip(pair), place.use);

  SoundFire();
  if (!Yields(pair)) co_return;
  ld.SwitchByAlpha(Clip(pair), Sprite(pair + 1), CROSS_FADE);
  co_await PickUp(pair + 1);
}

Script Things::Refuse(int pair) {
  const Place& place = PairAt(pair).place;
  if (!place.need.empty()) {
    if (!place.standing.empty()) {
      scene.Stop(StandingClip(pair));
      Set(StandingClip(pair), {.alpha = 0});
      Set(Clip(pair), {.alpha = 1});
    }
    ld.SoundSfx(place.need_sound);
    co_await Play(Clip(pair), place.need);
    LetWait(pair);
  }
  ld.ShowBbt("trails_need_" + PairAt(pair).item.name);
}

}  // namespace trails
