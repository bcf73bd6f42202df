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
  // The companion's, the same three for each of its characters: free, carried, and over a place that needs it ("HOWER")
  CURSOR_SIMON_USE,
  CURSOR_SIMON_DRAG,
  CURSOR_SIMON_HOWER,
  CURSOR_HELPER2,
  CURSOR_HELPER2_DRAG,
  CURSOR_HELPER2_HOWER,
  CURSOR_HELPER3,
  CURSOR_HELPER3_DRAG,
  CURSOR_HELPER3_HOWER,
};

class Cursors : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void SetCursor(int cursor);
  void LoadCompanionCursors();  // by the chapter that has one
  // While something is carried in its place. It comes back as it has become meanwhile.
  void HideCursor(bool hidden);
  // Shows a cursor that tells what can be done with a thing: a plain one in game modes that do not tell.
  void ShCur(int cursor);
  // The same, for when the pointer enters or leaves a zone.
  Handler PointerBecomes(int cursor) {
    return [this, cursor] { ShCur(cursor); };
  }

  static Colour ButtonTextColorEnter() { return {1, 1, 1}; }
  static Colour ButtonTextColorLeave() { return {1, 202 / 255.0, 74 / 255.0}; }
  static Colour ButtonTextOutlineColor() { return {0, 0, 0}; }
  struct ButtonText {
    std::optional<double> size = 20, outline = 2;  // absent: it stays as it is
    Colour outline_colour = ButtonTextOutlineColor();
    std::optional<Colour> colour;
    std::map<string, std::optional<double>> own_sizes;  // of some of the texts
  };
  // Dresses the labels of buttons: colour, font, size and outline.
  void SetButtonTextColor(const vector<string>& texts, const ButtonText& look);
  void SetButtonTextColor(const vector<string>& texts) { SetButtonTextColor(texts, {}); }

 protected:
  void LoadStandardCursors();

 private:
  int OfTheCompanionNow(int cursor) const;

  int cursor_ = CURSOR_DEFAULT;
  bool hidden_ = false;
};
