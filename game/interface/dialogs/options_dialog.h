#pragma once
// Sound, brightness, screen and pointer. In a chapter the story waits meanwhile, and from here leads the way back to
// the menu.
#include <list>

#include "game/interface/dialogs/dialog_window.h"
#include "game/interface/dialogs/slider.h"

class OptionsDialog : public DialogWindow {
 public:
  explicit OptionsDialog(Level& level);

  void Open(const string& from) override;  // "menu" or "game"
  void ButtonMouseDown(const string& button, const string& parameter) override;
  void Close() override;
  void SettingsChanged() override { ShowChecks(); }
  string SettingInChange() const override { return in_change_; }

  // Other windows and the menu lead to these pages too. The phone layer puts its own viewer in their place.
  static OptionsDialog& Of(Level& level) { return dynamic_cast<OptionsDialog&>(*level.cmn.dialog.at("options")); }
  Callback TermsDown, SupportDown, PolicyDown;

 private:
  void AddVolume(const string& slider, const string& channel);
  void ShowChecks();
  void Change(const string& check);
  void HoldFilm(bool held);

  std::map<string, Slider> volumes_;  // by channel
  Slider gamma_;
  string held_film_, in_change_;
};
