#pragma once
// Rows of one height in a box, "scc_<x>", that shows as many as its size holds. A drag moves them, and they come to
// rest on a whole row. The rows take no input themselves: a press that moves nothing is a tap on one.
#include <functional>
#include <string>
#include <vector>

#include "engine/scene.h"

namespace engine {

class ScrollList {
 public:
  ScrollList(Scene& scene, const std::string& box, double row_height);
  ScrollList(const ScrollList&) = delete;
  ScrollList& operator=(const ScrollList&) = delete;

  void Add(const std::string& row);  // below the last one; it keeps its x

  // The number of the first row that is shown, from 0. The last row goes no higher than the foot of the box.
  int Position() const;
  void SetPosition(double position);

  std::function<void(int row)> on_tap;

 private:
  double PointerInRows() const;  // from the head of the box
  void Place(std::size_t row);
  void Press();
  void Drop();

  Scene& scene_;
  const std::string box_, hand_;
  const double row_height_;
  std::vector<std::string> rows_;
  double position_ = 0;
  double pressed_at_ = 0, position_then_ = 0;
};

}  // namespace engine
