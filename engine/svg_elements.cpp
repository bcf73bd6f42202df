#include "engine/svg_elements.h"

#include <algorithm>
#include <stdexcept>
#include <string>

namespace engine {

namespace {

// Moves on behind it. Comments and declarations are no tags.
std::string_view NextTag(std::string_view text, std::size_t& at) {
  for (;;) {
    const std::string_view rest = text.substr(std::min(text.find('<', at), text.size()));
    const std::string_view end = rest.starts_with("<!--") ? "-->" : ">";
    const std::size_t length = rest.find(end);
    if (length == rest.npos) throw std::runtime_error("an element that has no end");
    at = text.size() - rest.size() + length + end.size();
    if (!rest.starts_with("<!") && !rest.starts_with("<?")) return rest.substr(0, length + end.size());
  }
}

SvgElement ElementFrom(std::string_view tag, std::string_view text, std::size_t& at) {
  SvgElement element{.tag = tag};
  const std::size_t begin = at - tag.size();
  while (!tag.ends_with("/>")) {
    const std::string_view next = NextTag(text, at);
    if (!next.starts_with("</")) {
      element.children.push_back(ElementFrom(next, text, at));
      continue;
    }
    if (!element.Is({next.substr(2, next.find_first_of(" \n>") - 2)}))
      throw std::runtime_error(std::string(tag) + ", which ends with " + std::string(next));
    break;
  }
  element.text = text.substr(begin, at - begin);
  return element;
}

}  // namespace

bool SvgElement::Is(std::initializer_list<std::string_view> names) const {
  return std::ranges::any_of(names, [this](std::string_view name) { return tag.substr(1).starts_with(name); });
}

std::span<const SvgElement> SvgElement::Movements() const {
  const auto end = std::ranges::find_if_not(children, [](const SvgElement& child) { return child.Is({"animate"}); });
  return {children.begin(), end};
}

SvgElement ReadSvgElement(std::string_view text) {
  std::size_t at = 0;
  const std::string_view tag = NextTag(text, at);
  return ElementFrom(tag, text, at);
}

}  // namespace engine
