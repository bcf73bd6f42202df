#include "engine/window/labels.h"

#include <algorithm>
#include <sstream>

#include "engine/texts.h"

namespace engine {

namespace {

constexpr double SMALLEST = 10, SMALLER = 0.88, BESIDE = 13;           // sizes of letters
constexpr double MARGIN = 3, MARGIN_SHARE = 0.06, WIDEST_MARGIN = 30;  // left and right, also of long texts
constexpr double SHARE_ABOVE_AND_BELOW = 0.03;
constexpr std::size_t SHORTEST = 4;  // letters before the dots

bool Covers(const Piece& piece) {
  switch (piece.look) {
    case Look::Plain:
    case Look::Frame:
    case Look::Light:
    case Look::Shadow:
    case Look::Sparks:
    case Look::Place: return false;
    default: return piece.ink.alpha > 0.5;
  }
}

bool IsBackground(const Piece& piece) {
  return !Covers(piece) || piece.look == Look::Backdrop || piece.look == Look::Scenery;
}

bool IsFree(const Rect& place, const std::vector<Rect>& taken) {
  return std::none_of(taken.begin(), taken.end(), [&](const Rect& other) { return !IsEmpty(Common(place, other)); });
}

// Broken into lines that fit; "" when a word alone is too long.
std::string Broken(const std::string& text, double size, double width) {
  std::istringstream words(text);
  for (std::string word; words >> word;)
    if (Texts::Width(word, size) > width) return "";
  std::string lines;
  for (const auto& line : Texts().Lines({.id = text, .raw = true, .size = size, .max_width = width}))
    lines += (lines.empty() ? "" : "\n") + line;
  return lines;
}

// Places texts in one room. The middle is best, then always further up and down.
class Fitting {
 public:
  Fitting(const Rect& room, const std::vector<Rect>& taken) : room_(room), taken_(taken) {}

  bool Fits(const std::string& whole, double size) {
    const std::string text = Broken(whole, size, room_.w);
    if (text.empty()) return false;
    const auto [width, height] = Texts().Measure({.id = text, .raw = true, .size = size});
    const double reach = (room_.h - height) / 2, step = Texts::LineHeight(size) / 2;
    for (double away = 0; away <= reach; away += step) {
      for (const double y : {-away, away}) {
        const Rect place{room_.x + (room_.w - width) / 2, room_.y + reach + y, width, height};
        if (!IsFree(place, taken_)) continue;
        label = {text, size, place, true};
        return true;
      }
    }
    return false;
  }

  Label label;

 private:
  const Rect& room_;
  const std::vector<Rect>& taken_;
};

Label FitWhole(const std::string& text, const Rect& room, double best_size, const std::vector<Rect>& taken) {
  Fitting fitting(room, taken);
  for (double size = best_size; size >= SMALLEST; size *= SMALLER)
    if (fitting.Fits(text, size)) break;
  return fitting.label;
}

Label FitBeside(const std::string& text, const Rect& thing, const std::vector<Rect>& taken) {
  const double width = Texts::Width(text, BESIDE), height = Texts::LineHeight(BESIDE);
  for (const double y : {thing.y + thing.h, thing.y - height}) {
    const Rect place{thing.x + (thing.w - width) / 2, y, width, height};
    if (IsFree(place, taken)) return {text, BESIDE, place, true, true};
  }
  return {};
}

Label FitShortened(const std::string& text, const Rect& room, const std::vector<Rect>& taken) {
  const std::vector<Rect> none;  // what is covered for a while is not worth a shorter name
  Fitting fitting(room, none);
  for (auto letters = Characters(text); letters.size() > SHORTEST;) {
    letters.pop_back();
    std::string shortened;
    for (const auto& letter : letters) shortened += letter;
    if (fitting.Fits(shortened + "…", SMALLEST)) break;
  }
  fitting.label.whole = false;
  return IsFree(fitting.label.place, taken) ? fitting.label : Label{};
}

}  // namespace

std::vector<Label> Labels::Place(const std::vector<Piece>& pieces, const std::vector<LabelRoom>& rooms) {
  std::vector<Label> labels(pieces.size());
  std::map<const Object*, Matrix> frames;
  std::vector<Rect> standing, moving;  // what lies above, and may not be written across
  std::vector<Rect> busy;              // what no name may be written beside a thing across
  for (const Piece& piece : pieces)
    if (!IsBackground(piece)) busy.push_back(piece.bounds);

  for (std::size_t i = pieces.size(); i-- > 0;) {
    const Piece& piece = pieces[i];
    frames[piece.object] = piece.frame;
    const auto last = last_frames_.find(piece.object);
    const bool moves = last != last_frames_.end() && last->second != piece.frame;

    Rect room = rooms[i].rect;
    if (piece.clip) room = Common(room, *piece.clip);
    const double beside = std::clamp(room.w * MARGIN_SHARE, MARGIN, WIDEST_MARGIN);
    const double above = room.h * SHARE_ABOVE_AND_BELOW;
    room = {room.x + beside, room.y + above, room.w - 2 * beside, room.h - 2 * above};
    const std::string text = IsEmpty(room) ? "" : LabelOf(*piece.object);
    if (!text.empty()) {
      std::vector<Rect> taken = standing;
      if (moves) taken.insert(taken.end(), moving.begin(), moving.end());
      std::erase_if(taken, [&](const Rect& other) { return IsEmpty(Common(room, other)); });

      Label& label = labels[i] = FitWhole(text, room, rooms[i].size, taken);
      if (!label.whole && piece.look == Look::Thing && !moves) label = FitBeside(text, piece.bounds, busy);
      if (!label.whole) label = FitShortened(text, room, taken);
      if (label.whole) busy.push_back(label.place);
    }
    if (Covers(piece)) (moves ? moving : standing).push_back(piece.bounds);
  }
  last_frames_ = std::move(frames);
  return labels;
}

}  // namespace engine
