#include "engine/look.h"

#include <algorithm>
#include <cctype>
#include <vector>

#include "engine/object.h"

namespace engine {

namespace {

constexpr struct {
  const char* prefix;
  Look look;
} WAYS_AND_ZONES[] = {{"grm", Look::Exit},  {"gzz", Look::Closeup}, {"gmg", Look::Puzzle}, {"gho", Look::Search},
                      {"gfx", Look::Place}, {"inv", Look::Item},    {"itm", Look::Item}};

constexpr double BACKDROP_WIDTH = 1000, BACKDROP_HEIGHT = 700, FILM_WIDTH = 400;

std::vector<std::string> WordsOf(const std::string& name) {
  std::vector<std::string> words(1);
  for (const char letter : name) {
    if (letter == '_')
      words.emplace_back();
    else
      words.back() += letter;
  }
  return words;
}

bool HasAny(const std::vector<std::string>& words, std::initializer_list<const char*> wanted) {
  return std::find_first_of(words.begin(), words.end(), wanted.begin(), wanted.end()) != words.end();
}

bool IsIn(const Object& object, const char* prefix) {
  for (const Object* above = object.parent; above; above = above->parent)
    if (above->name.starts_with(prefix)) return true;
  return false;
}

// A thing to take is clicked on a zone of its own.
bool HasZone(const Object& object) {
  return std::ranges::any_of(object.children, [](const Object* child) { return child->name.starts_with("gfx_"); });
}

}  // namespace

const std::map<std::string, Look>& LookWords() {
  static const std::map<std::string, Look> words{
      {"nothing", Look::Nothing}, {"backdrop", Look::Backdrop}, {"scenery", Look::Scenery}, {"person", Look::Person},
      {"thing", Look::Thing},     {"item", Look::Item},         {"place", Look::Place},     {"exit", Look::Exit},
      {"closeup", Look::Closeup}, {"puzzle", Look::Puzzle},     {"search", Look::Search},   {"button", Look::Button},
      {"panel", Look::Panel},     {"frame", Look::Frame},       {"light", Look::Light},     {"shadow", Look::Shadow},
      {"plain", Look::Plain},     {"film", Look::Film},         {"sparks", Look::Sparks}};
  return words;
}

Look LookOf(const Object& o) {
  if (o.facts.look) return *o.facts.look;
  if (o.kind == Kind::Particles) return Look::Sparks;
  if (o.kind == Kind::Video) return o.facts.caption.empty() && o.width < FILM_WIDTH ? Look::Scenery : Look::Film;
  const auto words = WordsOf(o.name);
  const std::string &prefix = words.front(), &last = words.back();
  const bool clicks = o.input || o.press || o.facts.calls.contains("press");
  const bool picture = o.kind == Kind::Picture || o.kind == Kind::Clip || o.kind == Kind::Grid;

  if (picture && HasAny({last}, {"focus", "light", "lig"})) return Look::Light;
  if (picture && HasAny({last}, {"sh", "shadow"})) return Look::Shadow;
  for (const auto& way : WAYS_AND_ZONES)
    if (prefix == way.prefix) return way.look;
  if (clicks && HasAny(words, {"but", "btn", "button", "slider", "check", "skip", "close"})) return Look::Button;
  if (!picture) return o.facts.label.empty() ? Look::Nothing : Look::Panel;

  if (HasAny(words, {"black", "blackback", "blackscreen"})) return Look::Plain;
  if (o.kind == Kind::Grid && HasAny(words, {"frame"})) return Look::Frame;
  if (o.kind == Kind::Grid || prefix == "wnd" || HasAny(words, {"int", "dialog"})) return Look::Panel;
  if (o.width >= BACKDROP_WIDTH && o.height >= BACKDROP_HEIGHT) return Look::Backdrop;
  if (last == "back") return clicks ? Look::Panel : Look::Backdrop;
  if (o.kind == Kind::Clip && IsIn(o, "dlg_")) return Look::Person;
  return prefix == "spr" && (clicks || HasZone(o)) ? Look::Thing : Look::Scenery;
}

std::string LabelOf(const Object& o) {
  if (o.facts.label == " ") return "";
  if (!o.facts.label.empty() || LookOf(o) == Look::Place) return o.facts.label;
  // "spr_boat_note_small": the kind and the place are seen anyway.
  const auto words = WordsOf(o.name);
  std::string label;
  for (std::size_t i = words.size() > 2 ? 2 : words.size() - 1; i < words.size(); ++i) {
    const bool technical =
        i > 0 && (words[i] == words[1] || HasAny({words[i]}, {"", "zone", "dlg", "anm", "vid", "mmg"}));
    if (!technical || words.size() <= 2) label += (label.empty() ? "" : " ") + words[i];
  }
  if (!label.empty()) label[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(label[0])));
  return label;
}

}  // namespace engine
