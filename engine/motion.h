#pragma once
// How a part of a picture moves, in SVG's own words: a <g> that holds <animateTransform> and <animate> for its opacity.
// Where it is follows from the time alone.
#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/geometry.h"

namespace engine {

std::string AttributeOf(std::string_view tag, std::string_view name);  // "" without it
std::vector<double> NumbersIn(std::string_view text);
Matrix TransformOf(std::string_view list);  // "translate(4 2) rotate(90)"

struct Moved {
  Matrix frame;
  double opacity = 1;
};

class Motion {
 public:
  // `animations` are the tags that the group holds; `frame` carries its points to the picture's.
  Motion(const std::vector<std::string>& animations, const Matrix& frame, double opacity);

  // From where the picture's points lie without it.
  Moved At(double seconds) const;
  double Length() const;  // seconds until it has been everywhere

  bool of_lips = false;  // it goes on only while somebody is heard

 private:
  using Value = std::array<double, 3>;
  struct Animation {
    explicit Animation(const std::string& tag);
    std::optional<Value> At(double seconds) const;  // absent: not yet, or no longer

    std::string what;  // "translate", "rotate", "scale" or "opacity"
    std::vector<Value> values;
    std::vector<double> times;    // of the values, from 0 to 1
    std::vector<double> splines;  // four numbers to each way between two; none: straight
    double begin = 0, length = 1;
    bool repeats = false, stays = false, adds = false;
  };

  Matrix frame_, back_;
  double opacity_;
  std::vector<Animation> animations_;
};

}  // namespace engine
