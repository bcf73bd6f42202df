#include "game/interface/collectibles.h"

#include <algorithm>

#include "game/shared/level.h"

struct CollectibleKind {
  string object;  // in the scene, before its number
  vector<bool> Achievements::*taken;
  string notice;
  string all;  // the achievement for the last one; "" for none
  string particles = "assets/interface/resources/effects_ho";
};

namespace {

constexpr const char* MORPHING_PARTICLES = "assets/levels/common/particle_collect";

const vector<CollectibleKind> KINDS{
    {"spr_puzzle_", &Achievements::puzzle, "puzzle", "puzzle_all"},
    {"spr_card", &Achievements::card, "card", ""},
    {"anm_morphcollect_", &Achievements::miniature, "morphing", "miniature_all", MORPHING_PARTICLES},
    {"anm_simplemorphcollect_", &Achievements::morphtrash, "morphtrash", "morph_all", MORPHING_PARTICLES},
};

}  // namespace

void Collectibles::HideCollectibles(const vector<HidingPlace>& places) const {
  for (const auto& [collectible, room, close_up] : places) {
    HintRecord& record = ld.hint[collectible] = {.room = room, .zz = close_up};
    if (!close_up.empty()) record.zz_gate = GateBetween(room, close_up);
  }
}

void Collectibles::LayOutCollectibles() {
  for (const CollectibleKind& kind : KINDS) {
    const vector<bool>& taken = profile.achievements.*kind.taken;
    for (int number = 1; number <= static_cast<int>(taken.size()); ++number) {
      const string object = kind.object + std::to_string(number);
      if (taken[number - 1])
        Delete(object);
      else if (Exists(object))
        Set(object, {.input = true, .press = [this, &kind, number] { Take(kind, number); }});
    }
  }
}

void Collectibles::Take(const CollectibleKind& kind, int number) {
  vector<bool>& taken = profile.achievements.*kind.taken;
  taken[number - 1] = true;
  const auto count = std::ranges::count(taken, true);

  ld.SoundSfx("aud_get_collectibles");
  interface.AchShow({kind.notice, static_cast<int>(count), number});
  ld.FxAnmObj(kind.object + std::to_string(number), kind.particles);
  if (count == std::ssize(taken) && !kind.all.empty()) interface_impl.GetAchievement(kind.all);
  LeaveFinishedCloseUp(kind.notice + std::to_string(number));
}

void Collectibles::LeaveFinishedCloseUp(const string& collectible) const {
  const auto place = ld.hint.find(collectible);
  if (place == ld.hint.end() || place->second.zz.empty() || !ld.ZzCompleteCheck(collectible)) return;
  Set(place->second.zz_gate, {.visible = false, .input = false});
  ld.CloseSubRoom();
}
