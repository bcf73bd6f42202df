#pragma once
// The numbered tools under the overlay's main button.
#include "game/shared/cheater/overlay/overlay_part.h"

class ToolList : public OverlayPart {
 public:
  explicit ToolList(Level& level);

  struct Tool {
    string name, description;
    Callback run;
  };
  const vector<Tool>& Tools() const { return TarnwellFuncs; }
  void Run(int number) const;  // from 1; nothing for a number that is not in the list

 private:
  void TarnwellListAdd(Tool tool);
  void TarnwellListShow() const;

  // What they do (tools.cpp)
  vector<Tool> AllTools();
  void FPS_lower();
  void LoseAFrame();
  void TimeWarp();
  void ChangeFontForScreenObjs();
  void HideByPrefix(const vector<string>& prefixes) const;
  void ShowCount(const string& heading, int StreakCounters::*count) const;
  void Show_Global_Vars() const;
  void Show_SmartHint() const;
  void ShowCollecttiblesListInRoom() const;
  vector<string> ObjectsOnScreen() const;

  vector<Tool> TarnwellFuncs;
  bool FPS_lower_on = false, TimeWarp_count = false;
  std::optional<std::map<string, engine::TextLook>> ChangeFontForScreenObjs_changed;
};
