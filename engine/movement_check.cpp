#include "engine/movement_check.h"

#include <algorithm>
#include <map>

#include "engine/motion.h"

namespace engine {

namespace {

constexpr const char *NUMBERS = "-+.,;e 0123456789\n", *SECONDS = "-.0123456789s";

// What each attribute may say: one of these words, or anything made of these signs.
struct Known {
  std::vector<std::string> words;
  const char* signs = "";
};
const std::map<std::string, Known> KNOWN{
    {"attributeName", {{"transform", "opacity"}}},
    {"type", {{"translate", "rotate", "scale"}}},
    {"calcMode", {{"linear", "spline"}}},
    {"fill", {{"freeze"}}},
    {"repeatCount", {{"indefinite"}}},
    {"additive", {{"sum"}}},
    {"values", {{}, NUMBERS}},
    {"keyTimes", {{}, NUMBERS}},
    {"keySplines", {{}, NUMBERS}},
    {"dur", {{}, SECONDS}},
    {"begin", {{}, SECONDS}},
};

bool IsKnown(const std::string& attribute, const std::string& value) {
  const auto known = KNOWN.find(attribute);
  if (known == KNOWN.end()) return false;
  const auto& [words, signs] = known->second;
  return words.empty() ? value.find_first_not_of(signs) == value.npos : std::ranges::count(words, value) > 0;
}

std::string InAnimation(const std::string& tag) {
  if (!tag.starts_with("<animate ") && !tag.starts_with("<animateTransform")) return "no such movement";
  for (auto equals = tag.find('='); equals != tag.npos;) {
    const auto name = tag.find_last_of(" \n", equals) + 1, end = tag.find(tag[equals + 1], equals + 2);
    if (!IsKnown(tag.substr(name, equals - name), tag.substr(equals + 2, end - equals - 2)))
      return tag.substr(name, end + 1 - name);
    equals = tag.find('=', end);
  }
  const std::string values = AttributeOf(tag, "values"), times = AttributeOf(tag, "keyTimes");
  const auto ways = static_cast<std::size_t>(std::ranges::count(values, ';'));
  if (values.empty()) return "no values";
  if (!times.empty() && NumbersIn(times).size() != ways + 1) return "not as many keyTimes as values";
  if (const auto splines = NumbersIn(AttributeOf(tag, "keySplines")).size(); splines && splines != 4 * ways)
    return "not as many keySplines as ways";
  return "";
}

struct Level {
  bool moves = false;      // the animations that it begins with are still being read
  bool is_shaped = false;  // a clip, mask or filter lies over it
  std::string tag;
};

std::string AtItsPlace(const std::vector<Level>& open) {
  if (open.empty() || !open.back().tag.starts_with("<g")) return "it does not stand in a <g>";
  if (!open.back().moves) return "it does not stand first in its <g>";
  if (!AttributeOf(open.back().tag, "transform").empty()) return "its <g> has a transform of its own";
  if (open.back().is_shaped) return "a clip, mask or filter lies over it";
  return "";
}

}  // namespace

std::vector<std::string> UnknownMovements(const std::string& svg) {
  std::vector<std::string> found;
  if (svg.find("<animate") == svg.npos && svg.find("<set ") == svg.npos) return found;
  std::vector<Level> open;
  for (auto at = svg.find('<'); at != svg.npos; at = svg.find('<', at + 1)) {
    if (svg.compare(at, 4, "<!--") == 0) at = svg.find("-->", at);
    if (at == svg.npos) break;
    const std::string tag = svg.substr(at, svg.find('>', at) + 1 - at);
    if (tag.starts_with("<?") || tag.starts_with("<!") || tag.starts_with("-->")) continue;
    if (tag.starts_with("</")) {
      if (!open.empty()) open.pop_back();
    } else if (tag.starts_with("<animate") || tag.starts_with("<set ")) {
      std::string fault = InAnimation(tag);
      if (fault.empty()) fault = AtItsPlace(open);
      if (!fault.empty()) found.push_back(tag + ": " + fault);
      if (!tag.ends_with("/>")) open.push_back({.tag = tag});
    } else {
      if (!open.empty()) open.back().moves = false;
      if (tag.ends_with("/>")) continue;
      const auto is_shaped_by = [&](const char* name) { return !AttributeOf(tag, name).empty(); };
      const bool around = !open.empty() && open.back().is_shaped;
      open.push_back(
          {.moves = true,
           .is_shaped = around || is_shaped_by("clip-path") || is_shaped_by("mask") || is_shaped_by("filter"),
           .tag = tag});
    }
  }
  return found;
}

}  // namespace engine
