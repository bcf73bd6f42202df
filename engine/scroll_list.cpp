#include "engine/scroll_list.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {
constexpr double TAP = 0.25;  // rows that a finger may slip
}

ScrollList::ScrollList(Scene& scene, const std::string& box, double row_height)
    : scene_(scene), box_(box), hand_(box + "_hand"), row_height_(row_height) {
  // What is dragged is not the box, which would go with the pointer.
  scene.Create(hand_, Kind::Group,
               {.dragging = [this] { SetPosition(position_then_ + pressed_at_ - PointerInRows()); },
                .drop = [this] { Drop(); }});
  scene.Attach(hand_, box);
  const Object& frame = scene.Get(box);
  scene.Set(box, {.input = true, .crop = Centred(frame.width, frame.height), .press = [this] { Press(); }});
}

void ScrollList::Add(const std::string& row) {
  rows_.push_back(row);
  scene_.Attach(row, box_);
  Place(rows_.size() - 1);
}

int ScrollList::Position() const { return static_cast<int>(std::lround(position_)); }

void ScrollList::SetPosition(double position) {
  const double shown = std::floor(scene_.Get(box_).height / row_height_);
  position_ = std::clamp(position, 0.0, std::max(0.0, static_cast<double>(rows_.size()) - shown));
  for (std::size_t row = 0; row < rows_.size(); ++row) Place(row);
}

void ScrollList::Place(std::size_t row) {
  const double height = scene_.Get(box_).height;
  const double y = (static_cast<double>(row) + 0.5 - position_) * row_height_ - height / 2;
  scene_.Set(rows_[row], {.y = y, .visible = std::abs(y) < (height + row_height_) / 2, .input = false});
}

double ScrollList::PointerInRows() const {
  return (scene_.FromScreen(scene_.Pointer(), box_).y + scene_.Get(box_).height / 2) / row_height_;
}

void ScrollList::Press() {
  pressed_at_ = PointerInRows();
  position_then_ = position_;
  scene_.StartDrag(hand_);
}

void ScrollList::Drop() {
  SetPosition(Position());
  const int row = static_cast<int>(position_then_ + pressed_at_);
  if (on_tap && std::abs(PointerInRows() - pressed_at_) < TAP && row < std::ssize(rows_)) on_tap(row);
}

}  // namespace engine
