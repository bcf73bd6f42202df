#pragma once
// The elements of an SVG text, for whoever takes a moving picture apart and whoever checks one.
#include <initializer_list>
#include <span>
#include <string_view>
#include <vector>

namespace engine {

struct SvgElement {
  std::string_view tag, text;  // its first tag, and all of it
  std::vector<SvgElement> children;

  bool Is(std::initializer_list<std::string_view> names) const;  // or begins so, as "animateTransform" with "animate"
  std::span<const SvgElement> Movements() const;                 // with which it begins: only there do they count
};

// The first element; it points into the text. Throws when one has no end.
SvgElement ReadSvgElement(std::string_view text);

}  // namespace engine
