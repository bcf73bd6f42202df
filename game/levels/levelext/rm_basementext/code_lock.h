#pragma once
// The lock of the iron door over the fireplace: ten symbols, of which six must be pressed in the right order.
#include "game/shared/stagehand.h"

namespace basementext {

class CodeLock : public Stagehand {
 public:
  static constexpr const char* BUTTONS = "obj_fireplaceext_code_root";

  CodeLock(Level& level, Callback opens);
  void Init();  // binds the symbols

  void EnterCode(std::size_t from = 0);  // by itself, a symbol at a time
  void HintAtNextSymbol();
  void HideSymbols();  // before the door swings open
  void LeaveOpen();    // as it is after the door has opened

 private:
  void Press(int symbol);
  Script LightUp(int symbol);  // the right one
  Script GoDark();             // all, after a wrong one

  const Callback opens_;
  vector<int> entered_;  // never saved
};

}  // namespace basementext
