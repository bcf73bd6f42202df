#pragma once
// What all parts of the overlay share: they make their objects from the templates of its scene data.
#include "game/shared/stagehand.h"

class OverlayPart : public Stagehand {
 public:
  using Stagehand::Stagehand;

 protected:
  // One colour, 2 x 2 points: its scale is half its size.
  static constexpr const char* FLAT = "spr_cheater_editor_back";
  // From their left end
  static constexpr const char* LABEL = "txt_cheater_label";
  static constexpr const char* LIST_LABEL = "txt_cheater_list_label";

  void CopyInto(const string& parent, const string& original, const string& copy, const Changes& changes = {}) const;
  void SetShown(const string& object, bool shown) const { Set(object, {.visible = shown, .input = shown}); }
  void SetRed(const string& object, double red) const;
  // Under the pointer it loses its red.
  void BindButton(const string& button, Handler press, double resting_red = 1) const;
  Handler CursorBecomes(int cursor) const;
};
