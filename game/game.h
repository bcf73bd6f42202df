#pragma once
// What lives for the whole run, and the level that is played now.
#include <memory>
#include <string>

#include "engine/engine.h"
#include "game/developer_report.h"
#include "game/shared/profile_state.h"
#include "game/shared/save_watch.h"

struct Level;

class Game {
 public:
  explicit Game(engine::Engine& engine);
  ~Game();

  // The application start: the menu, with its start checks.
  void Start();
  // One step of the clock; a level switch that was asked for takes effect after it.
  void Update(double seconds);
  void SwitchLevel(const std::string& point, const std::string& param = "");
  // Closing the window, for whatever reason: nothing since the last save is lost.
  void Close();

  engine::Engine& engine;
  ProfileState profile = FreshProfile();
  // The state came from the store, or begins there: only then may it be written back.
  bool profile_is_good = false;
  std::unique_ptr<Level> level;

 private:
  struct Switch {
    std::string point, param;
    bool first_start = false;
  };
  void Enter(const Switch& next);
  void Leave();

  std::unique_ptr<Switch> next_;
  DeveloperReport developer_report_;
  SaveWatch save_watch_;
  engine::Messages::Subscription closing_;
};
