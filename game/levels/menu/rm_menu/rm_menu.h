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
  void BindButtons();
  void FitPlatform();
  void Bind(const string& button, Action action, const string& zone = "");
  // For what leaves the menu or changes it: the button swells, and the next clicks are kept away for a moment.
  Action Slowly(const string& zone, Action action);
  void Show(const string& object, bool shown);

  void openGearSubMenu();
  void closeGearSubMenu();
  void ShowSubMenu(bool shown);
  void StepBack();
  void MoreGames();
  void GDPRDeleteData();

  void gearOverAngle();
  void GirlIdles();
  Script ClkGirl();
  Script TellOfBonus();

  bool sub_menu_active = false;
};
