#pragma once
// Widgets by themselves: a level without a chapter, on a stepped clock, with a hand that clicks.
#include <gtest/gtest.h>

#include "game/shared/level.h"
#include "tests/temporary_folder.h"

class HudTest : public testing::Test {
 protected:
  HudTest() {
    engine.texts.Load(PROJECT_ROOT "/assets/strings");
    level.LoadSceneData("assets/levels/common");
    level.room.Init();
    level.subroom.Init();
    interface.Init();
    engine.trace.writer = [this](const string& line) { trace += line + "\n"; };
  }
  ~HudTest() override {
    scene.CancelWaiting();
    EXPECT_EQ(engine.trace.Errors(), 0) << trace;
  }

  void Pass(double seconds) {
    constexpr double STEP = 0.01;
    for (int steps = static_cast<int>(seconds / STEP + 0.5); steps > 0; --steps) engine.Update(STEP);
  }
  void Point(const string& object) {
    scene.MovePointer(scene.OnScreen(object));
    engine.Update(0);
  }
  // Whether the press reached the object, and not something above it.
  bool Click(const string& object) {
    Point(object);
    const bool reached = scene.UnderPointer() == object;
    scene.PressPointer();
    scene.ReleasePointer();
    engine.Update(0);
    return reached;
  }
  const Object& Get(const string& object) const { return scene.Get(object); }

  TemporaryFolder saves;
  engine::Engine engine{PROJECT_ROOT, saves.path};
  Game game{engine};
  Level level{game, "test"};
  class interface& interface = level.interface;
  engine::Scene& scene = engine.scene;
  ProfileState& profile = game.profile;
  string trace;
};
