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

class Splitting {
 public:
  explicit Splitting(const SvgElement& root) : viewport_(BoxOfSvg(std::string(root.tag))) {
    Remember(root);
    AddGroup(AsGroup(root.tag), {}, [&] {
      AddAll(root.children);
      EndLayer();
    });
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

  void AddAll(const std::vector<SvgElement>& elements) {
    for (const SvgElement& each : elements) Add(each);
  }

  void Add(const SvgElement& element) {
    // Who needs a definition finds it by its id.
    if (element.Is({"animate", "defs", "symbol", "linearG", "radialG", "pattern", "clipPath", "mask", "filter"}))
      return;
    if (!Moves(element)) {
      layer_ += element.text;
      is_drawn_ = true;
    } else if (const SvgElement* used = UsedBy(element)) {
      Unfold(std::string(element.tag), *used);
    } else {
      AddGroup(std::string(element.tag), element.Movements(), [&] {
        is_drawn_ |= !element.Is({"g"});
        AddAll(element.children);
      });
    }
  }

  void AddGroup(std::string tag, std::span<const SvgElement> movements, const auto& add_inside) {
    const Matrix around = frame_;
    frame_ = frame_ * TransformOf(AttributeOf(tag, "transform"));
    if (!movements.empty()) {
      EndLayer();
      const auto opacity = NumbersIn(AttributeOf(tag, "opacity"));
      std::vector<std::string> animations;
      for (const SvgElement& each : movements) animations.emplace_back(each.tag);
      motions_.emplace_back(animations, frame_, opacity.empty() ? 1 : opacity[0]);
      tag = Without(tag, "opacity");
    }
    open_.push_back(tag);
    layer_ += tag;
    add_inside();
    if (!movements.empty()) EndLayer();
    open_.pop_back();
    frame_ = around;
    if (movements.empty()) {
      layer_ += EndOf(tag);
    } else {
      motions_.pop_back();
      BeginLayer();
    }
  }

  // A <use> of what moves becomes a group that holds it.
  void Unfold(const std::string& use, const SvgElement& used) {
    const auto number = [&](const char* name, double usual) {
      const auto numbers = NumbersIn(AttributeOf(use, name));
      return numbers.empty() ? usual : numbers[0];
    };
    const Rect place{number("x", 0), number("y", 0), number("width", viewport_.w), number("height", viewport_.h)};
    const bool is_whole = used.Is({"symbol"});
    const Rect box = is_whole ? BoxOfSvg(std::string(used.tag)) : viewport_;
    const Matrix fit = is_whole ? Fitted(box, place, AttributeOf(used.tag, "preserveAspectRatio") == "none")
                                : Matrix{.x = place.x, .y = place.y};
    const Matrix m = TransformOf(AttributeOf(use, "transform")) * fit;
    std::ostringstream group;
    group << "<g transform=\"matrix(" << m.a << ' ' << m.b << ' ' << m.c << ' ' << m.d << ' ' << m.x << ' ' << m.y
          << ")\"" << Without(Without(use.substr(4, use.find_last_not_of("/>") - 3), "transform"), "href") << '>';
    const Rect around = std::exchange(viewport_, box);
    AddGroup(group.str(), {}, [&] {
      if (is_whole)
        AddGroup(AsGroup(used.tag), {}, [&] { AddAll(used.children); });
      else
        Add(used);
    });
    viewport_ = around;
  }

  void BeginLayer() {
    layer_.clear();
    for (const std::string& tag : open_) layer_ += tag;
  }

  void EndLayer() {
    if (std::exchange(is_drawn_, false)) {
      std::set<std::string> known;
      // Right below the root: a pattern must not take the fill and stroke of a group that is open by now.
      const std::string definitions = "<defs>" + NeededBy(layer_, known) + "</defs>";
      std::string shapes = std::move(layer_).insert(open_.front().size(), definitions);
      for (auto tag = open_.rbegin(); tag != open_.rend(); ++tag) shapes += EndOf(*tag);
      layers.push_back({std::move(shapes), motions_});
    }
    BeginLayer();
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
  Rect viewport_;

  std::string layer_;  // the one that is being gathered
  bool is_drawn_ = false;
  std::vector<std::string> open_;  // the tags of the groups around it
  std::vector<Motion> motions_;
  Matrix frame_;  // from the open group's points to the picture's
};

}  // namespace

Moved SvgLayer::At(double seconds) const {
  Moved all;
  for (const Motion& motion : motions) {
    const Moved moved = motion.At(seconds);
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
