#include "engine/picture_rules.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

namespace {

constexpr double STILLS_FADE = 0.5;                         // seconds from one picture of a video to the next
constexpr double STATE_CHANGES = 0.15, SLOW_CHANGE = 1.2;   // seconds: while both are seen, a door has two leaves
constexpr double STATE_CHANGES_AT = 0.7;                    // of the way to the next state
constexpr double SHAKE = 3, SHAKE_TIME = 0.45, SHAKES = 3;  // points, seconds, to and fro

double LengthOf(const Object& o, const std::string& function) {
  const auto length = o.facts.lengths.find(function);
  return length == o.facts.lengths.end() ? 1 : length->second;
}

double LengthOf(const Object& o) { return LengthOf(o, o.player.function); }

double ShakeOf(const Object& o) {
  const double share = o.player.share * LengthOf(o) / std::min(SHAKE_TIME, LengthOf(o));
  if (o.kind != Kind::Clip || !o.player.playing || o.player.loop || !(share < 1)) return 0;
  return SHAKE * (1 - share) * std::sin(2 * std::numbers::pi * SHAKES * share);
}

// A video holds each picture for an equal time, which the fade to the next ends.
struct Pace {
  Pace(const Object& o, double count)
      : each(LengthOf(o) / count),
        fade(std::min(STILLS_FADE / each, 0.5)),
        // Half-way through the fade the next still covers the last: in a film, that is when its sentence comes.
        late(o.facts.caption.empty() ? 0 : fade / 2) {}
  double each, fade, late;  // seconds, and two shares of them
};

double SecondsOf(const Object& o, double count, std::size_t picture) {
  const Pace pace(o, count);
  const double begin = picture == 0 ? 0 : (static_cast<double>(picture) - pace.fade + pace.late) * pace.each;
  return std::max(0.0, ShareOf(o.player) * LengthOf(o) - begin);
}

// Counted in pictures: 1.5 is half-way from the second to the third.
double PlaceAmong(const Object& o, double count) {
  const int frame = o.player.frame;
  if (frame > 0 && frame < LAST_FRAME) return o.facts.last_frame > 0 ? (count - 1) * frame / o.facts.last_frame : frame;
  if (o.kind != Kind::Video) return ShareOf(o.player) * (count - 1);
  const Pace pace(o, count);
  const double place = ShareOf(o.player) * count - pace.late, held = std::floor(place);
  return held + std::max(0.0, (place - held - (1 - pace.fade)) / pace.fade);
}

// What a clip does to a thing happens at once, towards the end of its time. What comes or goes does so slowly, and so
// does what takes long. Who moves takes his next pose in one frame, and a film cuts to its next shot: half-way, there
// would be two of him.
double BlendOf(const Object& o, double count, double way, bool comes_or_goes) {
  if (!o.facts.caption.empty()) return std::round(way);
  const bool is_set = o.player.frame > 0 && o.player.frame < LAST_FRAME;
  const double seconds = LengthOf(o) / (count - 1);
  if (o.kind != Kind::Clip || o.player.loop || is_set || comes_or_goes || seconds > SLOW_CHANGE) return way;
  const double blend = std::clamp(0.5 + (way - STATE_CHANGES_AT) * seconds / STATE_CHANGES, 0.0, 1.0);
  return o.moves.value_or(false) ? std::round(blend) : blend;
}

}  // namespace

std::optional<std::filesystem::path> FindPicture(const std::filesystem::path& root, const std::string& path) {
  if (path.empty()) return {};
  const auto place = path.starts_with("assets/") ? root / path : root / "assets" / path;
  for (const char* ending : {".png", ".jpg", ".jpeg", ".svg"})
    if (std::error_code error; std::filesystem::exists(place.string() + ending, error)) return place.string() + ending;
  return {};
}

bool MayMove(const Object& o) {
  return o.moves.value_or(o.kind == Kind::Video || (o.name.ends_with("_back") && !o.cut));
}

Look LookOf(const Object& o) {
  if (o.facts.look) return *o.facts.look;
  if (o.kind == Kind::Particles) return Look::Sparks;
  if (o.kind == Kind::Timer || o.kind == Kind::Text) return Look::Nothing;
  if (o.kind == Kind::Group) return o.picture.empty() ? Look::Nothing : Look::Box;
  if (o.name.ends_with("_light") || o.name.ends_with("_lig") || o.name.ends_with("_focus")) return Look::Light;
  if (o.name.ends_with("_sh") || o.name.ends_with("_shadow")) return Look::Shadow;
  return Look::Box;
}

const Object* OwnerOf(const Scene& scene, const Object& light) {
  const auto find = [&](const std::string& name) -> const Object* {
    const auto place = scene.All().find(name);
    const Object* found = place == scene.All().end() ? nullptr : place->second.get();
    return found && found != &light && found->width > 0 && found->kind != Kind::Text ? found : nullptr;
  };
  if (!light.facts.of.empty()) return find(light.facts.of);
  // "spr_menu_play_focus" lights "spr_menu_play", "obj_menu_play", "anm_menu_play" or "menu_play".
  const std::string name = light.name.substr(0, light.name.rfind('_')), bare = name.substr(name.find('_') + 1);
  for (const std::string& each : {name, "obj_" + bare, "anm_" + bare, bare})
    if (const Object* owner = find(each)) return owner;
  return nullptr;
}

double ShareOf(const Player& player) { return player.frame >= LAST_FRAME ? 1 : player.share; }

Showing ShowingOf(const Object& o) {
  const auto named = o.facts.pictures.find(o.player.function);
  if (named == o.facts.pictures.end())
    return {.picture = o.picture, .shake = ShakeOf(o), .seconds = SecondsOf(o, 1, 0)};
  const auto& pictures = named->second;
  if (pictures.size() == 1) return {.picture = pictures[0], .shake = ShakeOf(o), .seconds = SecondsOf(o, 1, 0)};

  const auto count = static_cast<double>(pictures.size());
  const double place = std::clamp(PlaceAmong(o, count), 0.0, count - 1);
  const auto at = static_cast<std::size_t>(place);
  const auto seconds = [&](std::size_t picture) { return SecondsOf(o, count, picture); };
  if (place == std::floor(place) || pictures[at] == pictures[at + 1]) {
    const bool is_last = at + 1 == pictures.size();
    return {.picture = pictures[at], .seconds = seconds(at), .coming = is_last ? "" : pictures[at + 1]};
  }
  const bool comes_or_goes = pictures[at].empty() || pictures[at + 1].empty();
  return {.picture = pictures[at],
          .next = pictures[at + 1],
          .blend = BlendOf(o, count, place - std::floor(place), comes_or_goes),
          .seconds = seconds(at),
          .next_seconds = seconds(at + 1)};
}

double LastPictureComes(const Object& clip, const std::string& function) {
  const auto pictures = clip.facts.pictures.find(function);
  if (pictures == clip.facts.pictures.end() || pictures->second.size() < 2) return LengthOf(clip, function);
  return LengthOf(clip, function) * (1 - (1 - STATE_CHANGES_AT) / static_cast<double>(pictures->second.size() - 1));
}

std::string SentenceAt(const std::string& caption, double share) {
  std::vector<std::string> sentences(1);
  bool ended = false;
  for (const char letter : caption) {
    if (ended && (letter == ' ' || letter == '\n'))
      sentences.emplace_back();
    else
      sentences.back() += letter;
    ended = letter == '.' || letter == '!' || letter == '?' || (ended && letter == '"');
  }
  const auto at = static_cast<std::size_t>(share * static_cast<double>(sentences.size()));
  return sentences[std::min(at, sentences.size() - 1)];
}

}  // namespace engine
