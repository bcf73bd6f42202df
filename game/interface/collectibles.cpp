#include "game/interface/collectibles.h"

#include <algorithm>

#include "game/levels/common/numbered_names.h"
#include "game/shared/level.h"

struct CollectibleKind {
  string object;  // in the scene, before its number
  vector<bool> Achievements::*taken;
  string notice;
  string all;  // the achievement for the last one; "" for none
};

namespace {

constexpr const char* MORPHING_PARTICLES = "assets/levels/common/particle_collect";

constexpr double MORPHING_STAYS = 0.3, MORPHING_GONE = 0.6, PARTICLES_FADE = 0.3;  // seconds
constexpr double PARTICLES_LAYER = 50;

const CollectibleKind PUZZLE_PIECE{"spr_puzzle_", &Achievements::puzzle, "puzzle", "puzzle_all"};
const CollectibleKind CARD{"spr_card", &Achievements::card, "card", ""};
const CollectibleKind MINIATURE{"anm_morphcollect_", &Achievements::miniature, "morphing", "miniature_all"};
const CollectibleKind MORPH_TRASH{"anm_simplemorphcollect_", &Achievements::morphtrash, "morphtrash", "morph_all"};

int NumberOf(const string& object) { return static_cast<int>(NumberFromString(object).value_or(0)); }

}  // namespace

void Collectibles::HideCollectibles(const vector<HidingPlace>& places) const {
  for (const auto& [collectible, room, close_up] : places) {
    HintRecord& record = ld.hint[collectible] = {.room = room, .zz = close_up};
    if (!close_up.empty()) record.zz_gate = GateBetween(room, close_up);
  }
}

void Collectibles::LayOutCollectibles() {
  CheckPuzzles();
  CheckMorphing();
  CheckCards();
}

void Collectibles::CheckPuzzles() {
  LayOut(PUZZLE_PIECE, [this](const string& object) { GetPuzzle(object); });
}

void Collectibles::CheckMorphing() {
  LayOut(MINIATURE, [this](const string& object) { GetMorphing(object); });
  LayOut(MORPH_TRASH, [this](const string& object) { GetMorphing(object, true); });
}

void Collectibles::CheckCards() {
  LayOut(CARD, [this](const string& object) { GetCard(NumberOf(object)); });
}

void Collectibles::LayOut(const CollectibleKind& kind, const Handler& pick_up) const {
  const vector<bool>& taken = profile.achievements.*kind.taken;
  for (std::size_t number = 1; number <= taken.size(); ++number) {
    const string object = kind.object + std::to_string(number);
    if (!Exists(object)) continue;
    if (taken[number - 1]) {
      Delete(object);
      DeleteSmallCopy(kind.notice + std::to_string(number));
      continue;
    }
    Set(object, {.input = true, .press = pick_up});
    if (!Get(object).facts.lengths.contains("morph")) continue;
    Set(object, {.loop = true});
    Play(object, "morph");
  }
}

void Collectibles::GetPuzzle(const string& object) {
  LogTrace(object);
  if (!Take(PUZZLE_PIECE, NumberOf(object))) return;
  ld.FxAnmObj(object);
  LeaveFinishedCloseUp("puzzle" + std::to_string(NumberOf(object)));
}

void Collectibles::GetCard(int number) {
  if (!Take(CARD, number)) return;
  ld.FxAnmObj(CARD.object + std::to_string(number));
  LeaveFinishedCloseUp("card" + std::to_string(number));
}

void Collectibles::GetMorphing(const string& object, bool simple) {
  if (Take(simple ? MORPH_TRASH : MINIATURE, NumberOf(object))) Dissolve(object);
}

bool Collectibles::Take(const CollectibleKind& kind, int number) {
  vector<bool>& taken = profile.achievements.*kind.taken;
  if (number < 1 || number > std::ssize(taken)) return false;
  taken[number - 1] = true;
  DeleteSmallCopy(kind.notice + std::to_string(number));
  const auto count = std::ranges::count(taken, true);

  ld.SoundSfx("aud_get_collectibles");
  interface.AchShow({kind.notice, static_cast<int>(count), number});
  if (count == std::ssize(taken) && !kind.all.empty()) interface_impl.GetAchievement(kind.all);
  return true;
}

// What lies in a close-up is seen small in its room.
void Collectibles::DeleteSmallCopy(const string& collectible) const {
  const auto place = ld.hint.find(collectible);
  if (place == ld.hint.end() || place->second.zz.empty()) return;
  Delete("spr_" + GetObjectName(place->second.room) + "_" + collectible);
}

// Where it stands, unlike a find.
Script Collectibles::Dissolve(string object) {
  const string particles = "fx_collect_" + object;
  Set(object, {.input = false});
  Create(particles, Kind::Particles,
         {.x = Get(object).x,
          .y = Get(object).y,
          .z = PARTICLES_LAYER,
          .input = false,
          .width = Get(object).width,
          .height = Get(object).height,
          .picture = MORPHING_PARTICLES,
          .blend = Blend::Add,
          .playing = true});
  Attach(particles, scene.ParentOf(object));
  Animate(object, Track::Alpha, {{0, STRAIGHT, 1}, {MORPHING_STAYS, STRAIGHT, 1}, {MORPHING_GONE, STRAIGHT, 0}});
  co_await Wait(MORPHING_GONE);
  Delete(object);
  Fade(particles, 0, PARTICLES_FADE);
  co_await Wait(PARTICLES_FADE);
  Delete(particles);
}

void Collectibles::LeaveFinishedCloseUp(const string& collectible) const {
  const auto place = ld.hint.find(collectible);
  if (place == ld.hint.end() || place->second.zz.empty() || !ld.ZzCompleteCheck(collectible)) return;
  Set(place->second.zz_gate, {.visible = false, .input = false});
  ld.CloseSubRoomByItself();
  LogTrace(place->second.zz_gate);
}
