#pragma once
// Dialog windows by kind: messages, profiles, game modes, options. Each kind is a class that adds itself here.
#include <map>
#include <memory>

#include "game/shared/stagehand.h"

class DialogKind : public Stagehand {
 public:
  using Stagehand::Stagehand;
  virtual void Open(const string& parameter) = 0;
  virtual void ButtonMouseDown(const string& button, const string& parameter) = 0;
  virtual void Close() {}            // its window too; a step back does the same
  virtual void SettingsChanged() {}  // by the machine, while the window may be open
  virtual string SettingInChange() const { return ""; }

  Point start_point;  // where the player asked for it, or the middle of the screen
};

enum DialogStart { FROM_MIDDLE, FROM_CURSOR };

class Dialogs : public Stagehand {
 public:
  using Stagehand::Stagehand;

  std::map<string, std::unique_ptr<DialogKind>> dialog;  // by the window's name after "wnd_dialog_"

  void DialogWindowShow(const string& kind, const string& parameter = "", DialogStart start = FROM_MIDDLE);
  void DialogWindowHide(const string& kind);
  // The click entry of every dialog button.
  void ButtonMouseDown(const string& kind, const string& button, const string& parameter = "");
};
