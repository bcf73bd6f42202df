#pragma once
// The keyboard on the screen, for all who need one. It lays its keys around the middle of `panel`: "<prefix>_a" for
// each character, and "<prefix>_backspace".
#include "game/shared/stagehand.h"

class ScreenKeyboard : public Stagehand {
 public:
  struct Keys {
    std::function<void(const string& character)> type;
    Callback backspace;
    vector<string> rows = {"1234567890", "qwertyuiop", "asdfghjkl'", "zxcvbnm-. "};
  };
  ScreenKeyboard(Level& level, const string& panel, const string& prefix, Keys keys);

 private:
  void AddKey(const string& key, const string& label, Rect place, Callback act);

  const string panel_;
};
