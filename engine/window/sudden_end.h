#pragma once
// While this lives, a terminal that is closed and a display that is lost end the game as closing its window does.
#include "engine/engine.h"

namespace engine {

class SuddenEnd {
 public:
  explicit SuddenEnd(Engine& engine);
  ~SuddenEnd();
  SuddenEnd(const SuddenEnd&) = delete;
  SuddenEnd& operator=(const SuddenEnd&) = delete;
};

}  // namespace engine
