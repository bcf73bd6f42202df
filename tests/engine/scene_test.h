#pragma once
// A scene alone, on a stepped clock, and a list of what happened on it.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/scene.h"
#include "engine/texts.h"
#include "engine/trace.h"

namespace engine {

using testing::ElementsAre;
using testing::IsEmpty;

class SceneTest : public testing::Test {
 public:
  Trace& ScriptTrace() { return trace; }

 protected:
  Callback Note(const std::string& what) {
    return [this, what] { happened.push_back(what); };
  }
  // What was noted since the last look.
  std::vector<std::string> Happened() { return std::exchange(happened, {}); }
  void Run(int updates) {
    for (int i = 0; i < updates; ++i) scene.Update(0.1);
  }
  // A square that takes input, 20 points wide.
  void Square(const std::string& name, Point at, const std::string& parent = SCREEN) {
    scene.Create(name, Kind::Picture, {.x = at.x, .y = at.y, .input = true, .width = 20, .height = 20});
    scene.Attach(name, parent);
  }

  std::vector<std::string> happened;
  Trace trace;
  Texts texts;
  Scene scene{texts, trace};
};

}  // namespace engine
