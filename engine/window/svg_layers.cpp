#include "engine/window/svg_layers.h"

#include <map>
#include <set>
#include <sstream>
#include <utility>

#include "engine/svg_elements.h"
#include "engine/window/svg_text.h"

namespace engine {

namespace {

std::string Without(std::string tag, const std::string& attribute) {
  const std::string value = AttributeOf(tag, attribute);
  if (value.empty()) return tag;
  auto at = tag.find(attribute + '=');
  while (tag[at - 1] == '-') at = tag.find(attribute + '=', at + 1);  // "fill-opacity"
  return tag.erase(at, attribute.size() + value.size() + 3);
}

std::string AsGroup(std::string_view tag) { return "<g" + std::string(tag.substr(tag.find_first_of(" \n>"))); }

std::string EndOf(const std::string& tag) { return "</" + tag.substr(1, tag.find_first_of(" \n>") - 1) + ">"; }

// What an element lies in: handed down by value, so that nothing must be put back.
struct Around {
  std::string begins, ends;  // the tags of the groups
  std::vector<Motion> motions;
  Matrix frame;  // from the innermost group's points to the picture's
  Rect viewport;

  void Enter(const std::string& group) {
    begins += group;
    ends = EndOf(group) + ends;
    frame = frame * TransformOf(AttributeOf(group, "transform"));
  }
};

class Splitting {
 public:
  explicit Splitting(const SvgElement& root) {
    Remember(root);
    Around picture{.viewport = BoxOfSvg(std::string(root.tag))};
    picture.Enter(AsGroup(root.tag));
    layer_ = picture.begins;
    AddInside(root, picture);
    EndLayer(picture);
  }

  std::vector<SvgLayer> layers;

 private:
  void Remember(const SvgElement& element) {
    if (const std::string id = AttributeOf(element.tag, "id"); !id.empty()) elements_.try_emplace(id, &element);
    for (const SvgElement& child : element.children) Remember(child);
  }

  // Null: it is no <use>, or of what is not there.
  const SvgElement* UsedBy(const SvgElement& element) const {
    const std::string link = element.Is({"use"}) ? AttributeOf(element.tag, "href") : "";
    const auto used = elements_.find(link.substr(link.empty() ? 0 : 1));
    return used == elements_.end() ? nullptr : used->second;
  }

  // Also by what it uses.
  bool Moves(const SvgElement& element) {
    const auto [known, is_new] = moves_.try_emplace(&element, false);  // what uses itself ends here
    if (!is_new) return known->second;
    const SvgElement* used = UsedBy(element);
    bool moves = element.Is({"animate"}) || (used && Moves(*used));
    for (const SvgElement& child : element.children) moves |= Moves(child);
    return known->second = moves;
  }

  void Add(const SvgElement& element, const Around& around) {
    // Who needs a definition finds it by its id.
    if (element.Is({"animate", "defs", "symbol", "linearG", "radialG", "pattern", "clipPath", "mask", "filter"}))
      return;
    if (!Moves(element)) {
      layer_ += element.text;
      has_shapes_ = true;
    } else if (const SvgElement* used = UsedBy(element)) {
      Unfold(std::string(element.tag), *used, around);
    } else if (element.Movements().empty()) {
      AddStillGroup(std::string(element.tag), element, around);
    } else {
      AddMovingGroup(element, around);
    }
  }

  void AddInside(const SvgElement& element, const Around& inside) {
    has_shapes_ |= !element.Is({"svg", "symbol", "g"});  // it may be one itself
    for (const SvgElement& child : element.children) Add(child, inside);
  }

  void AddStillGroup(const std::string& tag, const SvgElement& element, Around around) {
    around.Enter(tag);
    layer_ += tag;
    AddInside(element, around);
    layer_ += EndOf(tag);
  }

  void AddMovingGroup(const SvgElement& element, const Around& around) {
    const std::string tag(element.tag);
    const auto opacity = NumbersIn(AttributeOf(tag, "opacity"));
    std::vector<std::string> animations;
    for (const SvgElement& each : element.Movements()) animations.emplace_back(each.tag);
    Around inside = around;
    inside.Enter(Without(tag, "opacity"));
    inside.motions.emplace_back(animations, inside.frame, opacity.empty() ? 1 : opacity[0]);
    inside.motions.back().of_lips = AttributeOf(tag, "class") == "lips";
    EndLayer(around);
    layer_ = inside.begins;
    AddInside(element, inside);
    EndLayer(inside);
    layer_ = around.begins;
  }

  // A <use> of what moves becomes a group that holds it.
  void Unfold(const std::string& use, const SvgElement& used, Around around) {
    const auto number = [&](const char* name, double usual) {
      const auto numbers = NumbersIn(AttributeOf(use, name));
      return numbers.empty() ? usual : numbers[0];
    };
    Rect& box = around.viewport;
    const Rect place{number("x", 0), number("y", 0), number("width", box.w), number("height", box.h)};
    const bool is_whole = used.Is({"symbol"});
    if (is_whole) box = BoxOfSvg(std::string(used.tag));
    const Matrix fit = is_whole ? Fitted(box, place, AttributeOf(used.tag, "preserveAspectRatio") == "none")
                                : Matrix{.x = place.x, .y = place.y};
    const Matrix m = TransformOf(AttributeOf(use, "transform")) * fit;
    std::ostringstream group;
    group << "<g transform=\"matrix(" << m.a << ' ' << m.b << ' ' << m.c << ' ' << m.d << ' ' << m.x << ' ' << m.y
          << ")\"" << Without(Without(use.substr(4, use.find_last_not_of("/>") - 3), "transform"), "href") << '>';
    around.Enter(group.str());
    layer_ += group.str();
    if (is_whole)
      AddStillGroup(AsGroup(used.tag), used, around);
    else
      Add(used, around);
    layer_ += "</g>";
  }

  void EndLayer(const Around& around) {
    if (!std::exchange(has_shapes_, false)) return;
    std::set<std::string> known;
    // Right below the root: a pattern must not take the fill and stroke of a group that is open by now.
    const std::string definitions = "<defs>" + NeededBy(layer_, known) + "</defs>";
    layers.push_back({layer_.insert(layer_.find('>') + 1, definitions) + around.ends, around.motions});
  }

  // The elements that a text points at, and those that they point at.
  std::string NeededBy(std::string_view text, std::set<std::string>& known) const {
    std::string needed;
    for (auto at = text.find('#'); at != text.npos; at = text.find('#', at + 1)) {
      const std::string id(text.substr(at + 1, text.find_first_of("\"')", at) - at - 1));
      const auto element = elements_.find(id);
      if (element == elements_.end() || !known.insert(id).second) continue;
      needed += std::string(element->second->text) + NeededBy(element->second->text, known);
    }
    return needed;
  }

  std::map<std::string, const SvgElement*> elements_;  // by their ids
  std::map<const SvgElement*, bool> moves_;
  std::string layer_;  // the one that is being gathered
  bool has_shapes_ = false;
};

}  // namespace

Moved SvgLayer::At(double seconds, double lips) const {
  Moved all;
  for (const Motion& motion : motions) {
    const Moved moved = motion.At(motion.of_lips ? lips : seconds);
    all = {all.frame * moved.frame, all.opacity * moved.opacity};
  }
  return all;
}

std::string SvgLayer::Text(const Rect& part) const {
  std::ostringstream text;
  text << R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox=")" << part.x << ' ' << part.y << ' ' << part.w << ' '
       << part.h << "\">" << shapes << "</svg>";
  return text.str();
}

std::vector<SvgLayer> LayersOf(const std::string& text) {
  if (text.find("<animate") == text.npos) return {};
  return Splitting(ReadSvgElement(text)).layers;
}

}  // namespace engine
