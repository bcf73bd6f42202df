#pragma once
// The platform's cursor list: pictures with a system shape each, shown by their place in it.
#include <string>
#include <vector>

namespace engine {

struct Cursor {
  std::string picture;
  int system_shape = 0;  // 0 none, 2 arrow, 4 hand, 10 four-way move
};

struct Cursors {
  std::vector<Cursor> list;
  int shown = 0;
};

}  // namespace engine
