#include "game/levels/common/dormant/scene_odds.h"

#include "game/shared/level.h"

namespace {

constexpr const char* PARTICLES = "assets/levels/common/fx/fx_micro_click_";
const std::map<string, string> SOUNDS{{"dust_small_wall", "aud_xx_stones"}, {"click_fx", "aud_xx_dust"}};

}  // namespace

void SceneOdds::MicroClick(const string& kind, const Puff& puff) {
  const string place = cmn.IsInSubRoom() ? cmn.GetCurrentSubRoom() : cmn.GetCurrentRoom();
  const string which = place + " " + kind;
  if (alive_[which] >= puff.most.value_or(static_cast<int>(puff.life / puff.wait))) return;
  if (!ld.SoundSfxTick("micro_click", puff.wait)) return;

  const Point at = scene.FromScreen(scene.Pointer(), place);
  const string name = "fx_" + place + "_micro_click_" + kind + "_" + std::to_string(++puffs_);
  Create(name, Kind::Particles,
         {.x = at.x, .y = at.y, .z = puff.layer, .input = false, .picture = PARTICLES + kind, .playing = true});
  Attach(name, place);
  ++alive_[which];
  Wait(puff.life).Then([this, name, which] {
    Delete(name);
    --alive_[which];
  });
  if (const auto sound = SOUNDS.find(kind); sound != SOUNDS.end()) ld.SoundSfx(sound->second);
}

bool SceneOdds::IsLastActionLeft(const vector<string>& events) const {
  return ld.CountRequirements(events) + 1 == static_cast<int>(events.size());
}

void SceneOdds::ShowObjTree(const string& object) const { Trace("\n" + TreeText(object, "")); }

string SceneOdds::TreeText(const string& object, const string& indent) const {
  const Object& o = Get(object);
  string text = indent + object + "   x " + std::to_string(o.x) + ", y " + std::to_string(o.y) + ", alpha " +
                std::to_string(o.alpha) + (o.visible ? "" : ", hidden") + (o.input ? ", input" : "") + "\n";
  for (const string& child : scene.Children(object)) text += TreeText(child, indent + "| ");
  return text;
}
