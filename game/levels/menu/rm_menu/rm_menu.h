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
  void FitPlatform();  // some buttons are only for phones, or never there; others need a web page
  // `zone`: what is clicked, where that is not the button itself
  void Bind(const string& button, Action action, const string& zone = "");
  // For what leaves the menu or changes it: the button swells, and the next clicks are kept away for a moment.
  Action Slowly(const string& zone, Action action);
  void Show(const string& object, bool shown);

  void OpenSubMenu();  // at the gear: support, terms, personal data
  void CloseSubMenu();
  void ShowSubMenu(bool shown);       // at once
  void StepBack();                    // Escape: the sub-menu goes first, then the game asks whether to quit
  vector<string> StorePages() const;  // with more games
  void MoreGames();                   // one of these
  void GDPRDeleteData();              // the player's data is being deleted: silence

  void TurnGear();
  bool HasHappyEnd() const;  // of the main story
  void GirlIdles();
  Script GirlAnswers();  // a click
  Script TellOfBonus();  // that its chapter is open

  bool sub_menu_is_open_ = false;
};
