#pragma once
// The privacy policy or the terms of use, as a text that is scrolled by dragging it or its thumb.
#include "game/levels/common/port/dialogs/phone_dialog.h"

class PolicyViewer : public PhoneDialog {
 public:
  explicit PolicyViewer(Level& level);

  // "policy" or "terms": the bridge opens the viewer.
  void AskFor(const string& text_type, const string& info);
  void ButtonMouseDown(const string&, const string&) override { Close(); }
  void Close() override;

 private:
  void Fill(const string& parameter) override;
  double LayLines(const string& text);  // gives their height
  void BeginDrag(bool by_thumb);
  void FollowDrag();
  void ScrollTo(double y);

  string text_type_ = "policy";
  double range_ = 0;  // that the text can move up
  double last_y_ = 0;
  bool by_thumb_ = false;
};
