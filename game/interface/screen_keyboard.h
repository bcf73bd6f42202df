#pragma once
// The keyboard on the screen, for all who need one. It lays its keys around the middle of `panel`: "<prefix>_a" for
// each character, and "<prefix>_backspace".
#include "game/shared/stagehand.h"

class ScreenKeyboard : public Stagehand {
 public:
  enum Style { ORNATE, PLAIN };  // plain: flat and silent, for the developers' tools

  struct Keys {
    std::function<void(const string& character)> type;
    Callback backspace;
    vector<string> rows = {"1234567890", "qwertyuiop", "asdfghjkl'", "zxcvbnm-. "};
  };
  ScreenKeyboard(Level& level, const string& panel, const string& prefix, Keys keys, Style style = ORNATE);

  // For a layout of one's own. `place`: a key's middle and its size.
  ScreenKeyboard(Level& for_level, const string& panel, Style style)
      : Stagehand(for_level), panel_(panel), style_(style) {}
  void AddKey(const string& key, const string& label, Rect place, Callback act);
  void SetLabel(const string& key, const string& label) const;

  void Flash(const string& key) const;

 private:
  void Adorn(const string& key) const;

  const string panel_;
  const Style style_;
};
