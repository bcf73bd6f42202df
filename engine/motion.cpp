#include "engine/motion.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <numbers>

namespace engine {

namespace {

std::vector<std::string_view> Split(std::string_view text, char at) {
  std::vector<std::string_view> parts;
  while (!text.empty()) {
    parts.push_back(text.substr(0, text.find(at)));
    text.remove_prefix(std::min(text.size(), parts.back().size() + 1));
  }
  return parts;
}

// What is left out follows from the rest: "scale(2)" is "scale(2 2)".
std::array<double, 3> Completed(std::string_view what, const std::vector<double>& numbers) {
  std::array<double, 3> value{};
  std::copy_n(numbers.begin(), std::min(numbers.size(), value.size()), value.begin());
  if (what == "scale" && numbers.size() == 1) value[1] = value[0];
  return value;
}

Matrix Transform(std::string_view what, const std::array<double, 3>& value) {
  const auto [a, b, c] = value;
  if (what == "translate") return {.x = a, .y = b};
  if (what == "scale") return {.a = a, .d = b};
  if (what != "rotate") return {};
  const double angle = a * std::numbers::pi / 180, cos = std::cos(angle), sin = std::sin(angle);
  return Matrix{.x = b, .y = c} * Matrix{cos, sin, -sin, cos} * Matrix{.x = -b, .y = -c};
}

// The curve from (0, 0) to (1, 1) that two more points bend.
double Bent(const double* points, double share) {
  const auto curve = [](double first, double second, double t) {
    return 3 * t * (1 - t) * ((1 - t) * first + t * second) + t * t * t;
  };
  double low = 0, high = 1;
  for (int step = 0; step < 16; ++step) {
    const double middle = (low + high) / 2;
    (curve(points[0], points[2], middle) < share ? low : high) = middle;
  }
  return curve(points[1], points[3], low);
}

}  // namespace

std::string AttributeOf(std::string_view tag, std::string_view name) {
  for (auto at = tag.find(name); at != tag.npos; at = tag.find(name, at + 1)) {
    const auto equals = at + name.size();
    if (at == 0 || !std::isspace(static_cast<unsigned char>(tag[at - 1])) || !tag.substr(equals).starts_with('='))
      continue;
    const auto begin = equals + 2;
    return std::string(tag.substr(begin, tag.find(tag[equals + 1], begin) - begin));
  }
  return "";
}

std::vector<double> NumbersIn(std::string_view text) {
  std::vector<double> numbers;
  for (const char *at = text.data(), *end = at + text.size(); at != end;) {
    double number = 0;
    const auto read = std::from_chars(at, end, number);
    if (read.ec == std::errc()) numbers.push_back(number);
    at = read.ec == std::errc() ? read.ptr : at + 1;
  }
  return numbers;
}

Matrix TransformOf(std::string_view list) {
  Matrix all;
  for (std::string_view each : Split(list, ')')) {
    each.remove_prefix(std::min(each.size(), each.find_first_not_of(" ,\n")));
    const std::string_view what = each.substr(0, each.find_first_of(" ("));
    const auto n = NumbersIn(each.substr(what.size()));
    all = all * (what == "matrix" && n.size() == 6 ? Matrix{n[0], n[1], n[2], n[3], n[4], n[5]}
                                                   : Transform(what, Completed(what, n)));
  }
  return all;
}

Motion::Animation::Animation(const std::string& tag)
    : what(AttributeOf(tag, "attributeName") == "opacity" ? "opacity" : AttributeOf(tag, "type")),
      times(NumbersIn(AttributeOf(tag, "keyTimes"))),
      splines(NumbersIn(AttributeOf(tag, "keySplines"))),
      repeats(AttributeOf(tag, "repeatCount") == "indefinite"),
      stays(AttributeOf(tag, "fill") == "freeze"),
      adds(AttributeOf(tag, "additive") == "sum") {
  const auto seconds = [&](const char* name, double usual) {
    const auto numbers = NumbersIn(AttributeOf(tag, name));
    return numbers.empty() ? usual : numbers[0];
  };
  begin = seconds("begin", 0);
  length = std::max(seconds("dur", 1), 0.001);
  const std::string all = AttributeOf(tag, "values");
  for (const std::string_view value : Split(all, ';'))
    if (const auto numbers = NumbersIn(value); !numbers.empty()) values.push_back(Completed(what, numbers));
  if (values.empty()) values.push_back(Completed(what, {1}));
  if (times.size() != values.size()) {
    times.clear();
    for (std::size_t i = 0; i < values.size(); ++i)
      times.push_back(1.0 * i / std::max<std::size_t>(values.size() - 1, 1));
  }
  if (splines.size() != 4 * (values.size() - 1)) splines.clear();
}

std::optional<Motion::Value> Motion::Animation::At(double seconds) const {
  double share = (seconds - begin) / length;
  if (share < 0 || (share >= 1 && !repeats && !stays)) return {};
  share = repeats ? share - std::floor(share) : std::min(share, 1.0);
  const auto next = static_cast<std::size_t>(std::ranges::upper_bound(times, share) - times.begin());
  if (next == 0 || next == values.size()) return next == 0 ? values.front() : values.back();
  double way = (share - times[next - 1]) / (times[next] - times[next - 1]);
  if (!splines.empty()) way = Bent(&splines[4 * (next - 1)], way);
  Value value = values[next - 1];
  for (std::size_t i = 0; i < value.size(); ++i) value[i] += (values[next][i] - value[i]) * way;
  return value;
}

Motion::Motion(const std::vector<std::string>& animations, const Matrix& frame, double opacity)
    : frame_(frame), opacity_(opacity), animations_(animations.begin(), animations.end()) {
  frame.Invert(back_);
}

Moved Motion::At(double seconds) const {
  Moved moved{.opacity = opacity_};
  for (const Animation& each : animations_) {
    const auto value = each.At(seconds);
    if (!value) continue;
    if (each.what == "opacity")
      moved.opacity = (*value)[0];
    else
      moved.frame = (each.adds ? moved.frame : Matrix{}) * Transform(each.what, *value);
  }
  moved.frame = frame_ * moved.frame * back_;
  return moved;
}

double Motion::Length() const {
  double length = 0;
  for (const Animation& each : animations_) length = std::max(length, each.begin + each.length);
  return length;
}

}  // namespace engine
