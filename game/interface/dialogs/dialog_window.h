#pragma once
// What all dialog windows share. A window of the kind "options" has its scene data in
// "assets/interface/dialogs/options.json": the window "wnd_dialog_options", up to three buttons at its foot,
// "dialog_options_button_left", "..._center" and "..._right", and whatever else the kind binds.
#include "game/shared/level.h"

class DialogWindow : public DialogKind {
 public:
  DialogWindow(Level& level, const string& kind);

  void Close() override { cmn.DialogWindowHide(kind); }

 protected:
  // Its click comes back as ButtonMouseDown(button, parameter). "dialog_<x>" has the glow "spr_dialog_<x>_focus" and
  // the label "txt_dialog_<x>", when they are there.
  void BindButton(const string& zone, const string& button, const string& parameter = "");
  // The same without sound and with a label that keeps its colour: a check box, a line of a list.
  void BindChoice(const string& zone, const string& button, const string& parameter);
  void ShowButtons(const vector<string>& sides);  // these and no others

  // The check box "dialog_<kind>_<name>" comes back as ButtonMouseDown("check", name).
  void BindCheck(const string& name);
  void SetCheck(const string& name, bool checked);

  // Keys go where clicks go: to the window on top, once it has settled.
  bool TakesKeys() const { return scene.IsShown(window) && Get(window).input; }

  const string kind, window;
};
