#pragma once
// A line that calls a named operation, as scene data does: "rm_seafront.get_earrings", "module.operation(argument)".
// It evaluates nothing.
#include "engine/edit_field.h"
#include "game/interface/screen_keyboard.h"
#include "game/shared/cheater/overlay/overlay_part.h"

class Console : public OverlayPart {
 public:
  explicit Console(Level& level);

  void ShowConsole();
  bool IsTyping() const { return line_.TakesKeys(); }

 private:
  void Execute() const;
  void Clear();
  void Enter();

  // The keyboard on the screen; rows and keys count from 1.
  void InitKeyboard();
  void ToggleKeyboard();
  void LabelKeys() const;
  void Type(const string& symbol);
  void ToggleShift();
  void ToggleDigits();
  string SymbolAt(int row, int key) const;

  engine::EditField line_;
  ScreenKeyboard keyboard_;
  bool digits_ = false, shift_ = false;
};
