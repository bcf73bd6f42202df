#pragma once
// The main menu. Its first opening after the start of the game begins with the start checks.
#include "game/shared/module.h"

class rm_menu : public SceneModule {
 public:
  explicit rm_menu(Level& level);

  void PreOpen() override;
  void Open() override;
  void PreClose() override;
  void Close() override;

 private:
  using Action = std::function<void()>;
  void Bind(const string& button, Action action);
  // For what leaves the menu or changes it: the button swells, and the next clicks are kept away for a moment.
  void BindSlowly(const string& button, Action action);
  void TurnGear();
  Script TouchGirl();
  Script TellOfBonus();
};
