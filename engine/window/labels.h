#pragma once
// Finds a place for the name of every thing without a picture: on the thing, where nothing else lies. What does not
// fit is made smaller, then written below or above a thing to take, then shortened, then left out.
#include <map>
#include <string>
#include <vector>

#include "engine/window/draw_list.h"

namespace engine {

struct LabelRoom {
  Rect rect;        // on the field; empty: no label
  double size = 0;  // of the letters, at best
};

struct Label {
  std::string text;  // with its line breaks; "" is left out
  double size = 0;
  Rect place;
  bool whole = false, beside = false;
};

class Labels {
 public:
  // One for each piece, in their order.
  std::vector<Label> Place(const std::vector<Piece>& pieces, const std::vector<LabelRoom>& rooms);

 private:
  // What passes over a label does not push it away.
  std::map<const Object*, Matrix> last_frames_;
};

}  // namespace engine
