#pragma once
// A level without a chapter, on a stepped clock: the core stands, each test lays out the few places it needs.
#include <gtest/gtest.h>

#include "game/shared/level.h"
#include "tests/temporary_folder.h"

class BareLevel : public testing::Test {
 protected:
  BareLevel() {
    engine.trace.writer = [this](const string& line) { trace += line + "\n"; };
    engine.texts.Load(PROJECT_ROOT "/assets/strings");
    scene.Create("cmn_timers", Kind::Group);
    scene.Attach("cmn_timers", engine::LEVEL_ROOT);
    level.LoadSceneData("assets/levels/common");
    level.room.Init();
    level.subroom.Init();
    level.interface.Init();
    level.ld.Init();
    level.prg.current = "std";
  }
  ~BareLevel() override {
    scene.CancelWaiting();
    EXPECT_EQ(engine.trace.Errors(), 0) << trace;
  }

  void Pass(double seconds) {
    constexpr double STEP = 0.05;
    for (int steps = static_cast<int>(seconds / STEP + 0.5); steps > 0; --steps) engine.Update(STEP);
  }
  // A zone under a place; without `open` it takes no input.
  void Lay(const string& object, const string& under, bool open = true) {
    scene.Create(object, Kind::Picture, {.input = open, .width = 50, .height = 50});
    scene.Attach(object, under);
  }
  void Enter(const string& room) {
    level.cmn.GotoRoom(room);
    Pass(1.5);
  }
  void Open(const string& close_up) {
    level.cmn.GotoSubRoom(close_up);
    Pass(1);
  }
  void LayPlace(const string& place) { scene.Create(place, Kind::Group, {.width = 1024, .height = 768}); }
  void Tell(const string& event, HintRecord record) {
    level.game.progress_names.push_back(event);
    level.ld.hint[event] = std::move(record);
    game.profile.Current().events[event] = {};
  }
  void Done(const string& event) { game.profile.Current().events[event].done = true; }

  TemporaryFolder saves;
  engine::Engine engine{PROJECT_ROOT, saves.path};
  Game game{engine};
  Level level{game, "test"};
  engine::Scene& scene = engine.scene;
  common_impl& ld = level.ld;
  string trace;
};
