#include "engine/movement_check.h"

#include <algorithm>
#include <map>

#include "engine/motion.h"
#include "engine/svg_elements.h"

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

std::string AtItsPlace(const SvgElement& movement, const SvgElement& parent, bool is_shaped) {
  if (!parent.Is({"g"})) return "it does not stand in a <g>";
  const auto first = parent.Movements();
  if (std::ranges::none_of(first, [&](const SvgElement& each) { return &each == &movement; }))
    return "it does not stand first in its <g>";
  if (!AttributeOf(parent.tag, "transform").empty()) return "its <g> has a transform of its own";
  return is_shaped ? "a clip, mask or filter lies over it" : "";
}

void Check(const SvgElement& element, bool is_shaped, std::vector<std::string>& found) {
  for (const char* shape : {"clip-path", "mask", "filter"}) is_shaped |= !AttributeOf(element.tag, shape).empty();
  for (const SvgElement& child : element.children) {
    std::string fault;
    if (!child.Is({"animate", "set "}))
      Check(child, is_shaped, found);
    else if (fault = InAnimation(std::string(child.tag)); fault.empty())
      fault = AtItsPlace(child, element, is_shaped);
    if (!fault.empty()) found.push_back(std::string(child.tag) + ": " + fault);
  }
}

}  // namespace

std::vector<std::string> UnknownMovements(const std::string& svg) {
  if (svg.find("<animate") == svg.npos && svg.find("<set ") == svg.npos) return {};
  try {
    std::vector<std::string> found;
    Check(ReadSvgElement(svg), false, found);
    return found;
  } catch (const std::exception& e) {
    return {e.what()};
  }
}

}  // namespace engine
