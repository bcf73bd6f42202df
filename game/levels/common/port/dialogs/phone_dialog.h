#pragma once
// What a phone's dialogs share. Their scene data is in "assets/levels/common/port/". Each "ted_" in a window is a
// field to write in, masked when its name ends in "_password". Nobody reads them, and closing empties them.
#include "engine/edit_field.h"
#include "game/interface/dialogs/dialog_window.h"
#include "game/levels/common/port/port_common.h"

class PhoneDialog : public DialogWindow {
 public:
  PhoneDialog(Level& level, const string& kind);

  void Open(const string& parameter) final;
  void Close() override;

  engine::Parameters data;  // from the native side

 protected:
  virtual void Fill(const string& parameter) = 0;

  string Own(const string& prefix, const string& part) const { return prefix + "_dialog_" + kind + "_" + part; }
  string Button(const string& button) const { return "dialog_" + kind + "_button_" + button; }
  // A tap comes back as ButtonMouseDown(id).
  void BindTap(const string& zone, const string& id);
  // A text is tapped on its whole width, which begins so many widths from its place.
  void FitLink(const string& text, double begins);
  void SetDialogBackSize(double width, double height);
  // Windows run on while the level is paused, and so does what they wait for.
  Ending After(double seconds) const { return scene.Wait(engine::INTERFACE_ROOT, seconds); }

  port_common& layout;
  std::map<string, engine::EditField> fields;
};
