#pragma once
// The pointer's shapes, and the look that all buttons share.
#include "game/shared/stagehand.h"

enum CursorId {
  CURSOR_NULL,
  CURSOR_DEFAULT,
  CURSOR_LOUPE,
  CURSOR_GET,
  CURSOR_HAND,
  CURSOR_USE,
  CURSOR_DOWN,
  CURSOR_UP,
  CURSOR_LEFT,
  CURSOR_RIGHT,
  CURSOR_LOCK,
  CURSOR_TALK,
};

class Cursors : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void SetCursor(int cursor);
  // While something is carried in its place. It comes back as it has become meanwhile.
  void HideCursor(bool hidden);
  // Only where the game mode allows the cursor to tell what a thing is.
  void ShCur(int cursor);
  // The same, for when the pointer enters or leaves a zone.
  Handler PointerBecomes(int cursor) {
    return [this, cursor] { ShCur(cursor); };
  }

  static Colour ButtonTextColorEnter() { return {1, 1, 1}; }
  static Colour ButtonTextColorLeave() { return {1, 202 / 255.0, 74 / 255.0}; }
  static Colour ButtonTextOutlineColor() { return {0, 0, 0}; }
  struct ButtonText {
    double size = 20, outline = 2;
    Colour outline_colour = ButtonTextOutlineColor();
    std::optional<Colour> colour;
  };
  void SetButtonTextColor(const vector<string>& texts, const ButtonText& look);
  void SetButtonTextColor(const vector<string>& texts) { SetButtonTextColor(texts, {}); }

 protected:
  void LoadStandardCursors();

 private:
  int cursor_ = CURSOR_DEFAULT;
  bool hidden_ = false;
};
