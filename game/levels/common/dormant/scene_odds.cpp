#include "game/levels/common/dormant/scene_odds.h"

#include <sstream>

#include "game/shared/level.h"

namespace {

constexpr const char* PARTICLES = "assets/levels/common/fx/fx_micro_click_";
const std::map<string, string> SOUNDS{{"dust_small_wall", "reserved/aud_xx_stones"}, {"click_fx", "aud_xx_dust"}};

// Flags are written as 1 or 0; an unknown name gives "name = " with nothing behind it.
string Property(const Object& o, const string& name) {
  const std::map<string, double> numbers{
      {"x", o.x},         {"y", o.y},           {"z", o.z},         {"scale_x", o.scale_x}, {"scale_y", o.scale_y},
      {"angle", o.angle}, {"alpha", o.alpha},   {"width", o.width}, {"height", o.height},   {"visible", o.visible},
      {"input", o.input}, {"active", o.active}, {"drag", o.drag}};
  std::ostringstream text;
  if (const auto number = numbers.find(name); number != numbers.end()) text << number->second;
  if (name == "picture") text << o.picture;
  return name + " = " + text.str();
}

}  // namespace

void SceneOdds::MicroClick(const string& kind, const Puff& puff) {
  const string place = cmn.IsInSubRoom() ? cmn.GetCurrentSubRoom() : cmn.GetCurrentRoom();
  const string which = place + " " + kind;
  // Without a maximum the limit is life divided by delay: 2 / 0.2 allows ten puffs at once.
  if (alive_[which] >= (puff.count_max ? *puff.count_max : puff.life_time / puff.t_delay)) return;
  if (!ld.SoundSfxTick("micro_click", puff.t_delay)) return;

  const Point at = scene.FromScreen(scene.Pointer(), place);
  // The running number keeps names apart, so each puff deletes itself and not a later one.
  const string name = "fx_" + place + "_micro_click_" + kind + "_" + std::to_string(++puffs_);
  Create(name, Kind::Particles,
         {.x = at.x, .y = at.y, .z = puff.pos_z, .input = false, .picture = PARTICLES + kind, .playing = true});
  Attach(name, place);
  ++alive_[which];
  // Name and key are copied, as this runs long after the call. Each puff counted above is taken
  // off once here.
  Wait(puff.life_time).Then([this, name, which] {
    Delete(name);
    --alive_[which];
  });
  if (const auto sound = SOUNDS.find(kind); sound != SOUNDS.end()) ld.SoundSfx(sound->second);
}

bool SceneOdds::IsLastActionLeft(const vector<string>& events) const {
  // Of four events three must count: 3 + 1 == 4.
  return ld.CountRequirements(events) + 1 == static_cast<int>(events.size());
}

void SceneOdds::TagedObjDel(const string& object) const {
  const string clip = scene.ParentOf(object);
  if (clip.empty() || Get(clip).kind != Kind::Clip) return;
  // Created before the deletion, while the object's position can still be read.
  Create("taged_" + object, Kind::Group, {.x = Get(object).x, .y = Get(object).y});
  Attach("taged_" + object, clip);
  Delete(object);
}

string SceneOdds::StringUpperFirst(string text) {
  // Changes plain "a" to "z" only; an empty text, or one that begins with another character, comes
  // back as it was.
  if (!text.empty() && text[0] >= 'a' && text[0] <= 'z') text[0] += 'A' - 'a';
  return text;
}

void SceneOdds::ShowObjTree(const string& object, const vector<string>& show_params) const {
  Trace("\n" + TreeText(object, "", show_params));
}

string SceneOdds::TreeText(const string& object, const string& indent, const vector<string>& show_params) const {
  string text = indent + object;
  // A single property follows after spaces; several are set apart by tabs and end in semicolons.
  for (const string& name : show_params)
    text += show_params.size() == 1 ? "   " + Property(Get(object), name) : "\t" + Property(Get(object), name) + ";";
  text += "\n";
  // Depth first: each level adds one "| " to the indent, so children stand right below their
  // parent.
  for (const string& child : scene.Children(object)) text += TreeText(child, indent + "| ", show_params);
  return text;
}
