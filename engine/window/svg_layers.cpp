#include "engine/window/svg_layers.h"

#include <algorithm>
#include <map>
#include <set>
#include <sstream>
#include <utility>

#include "engine/window/svg_text.h"

namespace engine {

namespace {

constexpr auto NOWHERE = std::string::npos;

bool IsOneOf(const std::string& tag, std::initializer_list<const char*> names) {
  return std::ranges::any_of(names, [&](const char* name) { return tag.starts_with(std::string("<") + name); });
}

std::string Without(std::string tag, const std::string& attribute) {
  const std::string value = AttributeOf(tag, attribute);
  if (value.empty()) return tag;
  const auto at = tag.find(value, tag.find(attribute + "="));
  return tag.erase(at - attribute.size() - 2, value.size() + attribute.size() + 3);
}

// How a <symbol> fills its place.
Matrix Fitted(const Rect& box, const Rect& place, bool stretched) {
  double across = place.w / box.w, down = place.h / box.h;
  if (!stretched) across = down = std::min(across, down);
  return {.a = across,
          .d = down,
          .x = place.x + (place.w - across * box.w) / 2 - across * box.x,
          .y = place.y + (place.h - down * box.h) / 2 - down * box.y};
}

class Splitting {
 public:
  explicit Splitting(const std::string& text) : text_(text), viewport_(BoxOfSvg(text)) {
    for (auto at = text.find('<'); at != NOWHERE; at = text.find('<', at + 1))
      if (const std::string id = AttributeOf(TagAt(at), "id"); !id.empty()) places_.try_emplace(id, at);
  }

  std::vector<SvgLayer> Split() {
    const std::string root = TagAt(0);
    Open("<g" + root.substr(std::string("<svg").size()), {});
    Walk(root.size(), text_.rfind("</svg>"));
    EndLayer();
    return std::move(layers_);
  }

 private:
  struct Level {
    std::string tag;
    Matrix frame_around;
    bool moves = false;
  };

  std::string TagAt(std::size_t at) const { return text_.substr(at, text_.find('>', at) + 1 - at); }

  std::size_t EndOfElement(std::size_t at) const {
    for (int depth = 0;; at = text_.find('<', at)) {
      const std::string tag = TagAt(at);
      at += tag.size();
      depth += tag.starts_with("</") ? -1 : tag.ends_with("/>") ? 0 : 1;
      if (depth == 0 || text_.find('<', at) == NOWHERE) return at;
    }
  }

  // Also by what it uses.
  bool Moves(const std::string& id) {
    const auto place = places_.find(id);
    if (place == places_.end()) return false;
    const auto [known, is_new] = moves_.try_emplace(id, false);
    if (!is_new) return known->second;
    const std::string element = text_.substr(place->second, EndOfElement(place->second) - place->second);
    bool moves = element.find("<animate") != NOWHERE;
    for (auto at = element.find("<use"); at != NOWHERE && !moves; at = element.find("<use", at + 1))
      moves = Moves(LinkOf(element.substr(at, element.find('>', at) - at)));
    return moves_[id] = moves;
  }

  static std::string LinkOf(const std::string& tag) {
    const std::string link = AttributeOf(tag, "href");
    return link.starts_with('#') ? link.substr(1) : "";
  }

  void Walk(std::size_t at, std::size_t end) {
    while ((at = text_.find('<', at)) < end) {
      const std::string tag = TagAt(at);
      const std::size_t inside = at + tag.size();
      const bool is_empty = tag.ends_with("/>");
      // Who needs a definition finds it by its id.
      if (IsOneOf(tag, {"animate", "defs", "symbol", "linearG", "radialG", "pattern", "clipPath", "mask", "filter"})) {
        at = EndOfElement(at);
      } else if (tag.starts_with("</")) {
        Close();
        at = inside;
      } else if (IsOneOf(tag, {"use"}) && Moves(LinkOf(tag))) {
        Unfold(tag);
        at = EndOfElement(at);
      } else {
        if (is_empty)
          layer_ += tag;
        else
          Open(tag, AnimationsAt(inside));
        is_drawn_ |= !IsOneOf(tag, {"g>", "g "});
        at = inside;
      }
    }
  }

  std::vector<std::string> AnimationsAt(std::size_t at) const {
    std::vector<std::string> tags;
    for (at = text_.find('<', at); text_.compare(at, 8, "<animate") == 0; at = text_.find('<', EndOfElement(at)))
      tags.push_back(TagAt(at));
    return tags;
  }

  void Open(std::string tag, const std::vector<std::string>& animations) {
    const Matrix around = frame_;
    frame_ = frame_ * TransformOf(AttributeOf(tag, "transform"));
    if (!animations.empty()) {
      EndLayer();
      const auto opacity = NumbersIn(AttributeOf(tag, "opacity"));
      motions_.emplace_back(animations, frame_, opacity.empty() ? 1 : opacity[0]);
      tag = Without(tag, "opacity");
    }
    open_.push_back({tag, around, !animations.empty()});
    layer_ += tag;
  }

  void Close() {
    const Level level = open_.back();
    if (level.moves) EndLayer();
    open_.pop_back();
    frame_ = level.frame_around;
    if (level.moves) {
      motions_.pop_back();
      BeginLayer();
    } else {
      layer_ += EndOf(level);
    }
  }

  // A <use> of what moves becomes a group that holds it.
  void Unfold(std::string use) {
    const std::size_t target = places_.at(LinkOf(use));
    const std::string tag = TagAt(target);
    const auto number = [&](const char* name, double usual) {
      const auto numbers = NumbersIn(AttributeOf(use, name));
      return numbers.empty() ? usual : numbers[0];
    };
    const Rect place{number("x", 0), number("y", 0), number("width", viewport_.w), number("height", viewport_.h)};
    const bool is_whole = IsOneOf(tag, {"symbol"});
    const Rect box = is_whole ? BoxOfSvg(tag) : Rect{};
    const Matrix fit = is_whole ? Fitted(box, place, AttributeOf(tag, "preserveAspectRatio") == "none")
                                : Matrix{.x = place.x, .y = place.y};
    const Matrix m = TransformOf(AttributeOf(use, "transform")) * fit;
    std::ostringstream group;
    group << "<g transform=\"matrix(" << m.a << ' ' << m.b << ' ' << m.c << ' ' << m.d << ' ' << m.x << ' ' << m.y
          << ")\"" << Without(Without(use.substr(4, use.find_last_not_of("/>") - 3), "transform"), "href") << '>';
    Open(group.str(), {});
    if (is_whole) {
      const Rect around = std::exchange(viewport_, box);
      Open("<g" + tag.substr(std::string("<symbol").size()), {});
      Walk(target + tag.size(), EndOfElement(target));
      viewport_ = around;
    } else {
      Walk(target, EndOfElement(target));
    }
    Close();
  }

  void BeginLayer() {
    layer_.clear();
    for (const Level& level : open_) layer_ += level.tag;
  }

  void EndLayer() {
    if (std::exchange(is_drawn_, false)) {
      std::set<std::string> known;
      // Right below the root: a pattern must not take the fill and stroke of a group that is open by now.
      const std::string definitions = "<defs>" + NeededBy(layer_, known) + "</defs>";
      std::string shapes = std::move(layer_).insert(open_.front().tag.size(), definitions);
      for (auto level = open_.rbegin(); level != open_.rend(); ++level) shapes += EndOf(*level);
      layers_.push_back({std::move(shapes), motions_});
    }
    BeginLayer();
  }

  static std::string EndOf(const Level& level) {
    return "</" + level.tag.substr(1, level.tag.find_first_of(" \n>") - 1) + ">";
  }

  // The elements that a text points at, and those that they point at.
  std::string NeededBy(const std::string& text, std::set<std::string>& known) const {
    std::string needed;
    for (auto at = text.find('#'); at != NOWHERE; at = text.find('#', at + 1)) {
      const std::string id = text.substr(at + 1, text.find_first_of("\"')", at) - at - 1);
      const auto place = places_.find(id);
      if (place == places_.end() || !known.insert(id).second) continue;
      const std::string element = text_.substr(place->second, EndOfElement(place->second) - place->second);
      needed += element + NeededBy(element, known);
    }
    return needed;
  }

  const std::string& text_;
  std::map<std::string, std::size_t> places_;  // of the elements, by their ids
  std::map<std::string, bool> moves_;
  Rect viewport_;

  std::vector<SvgLayer> layers_;
  std::string layer_;  // the one that is being gathered
  bool is_drawn_ = false;
  std::vector<Level> open_;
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
  if (text.find("<animate") == NOWHERE) return {};
  return Splitting(text).Split();
}

}  // namespace engine
