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
  const vector<Tool>& Tools() const { return tools_; }
  void Run(int number) const;  // from 1; nothing for a number that is not in the list

 private:
  void AddRow(Tool tool);
  void ToggleRows() const;

  // What they do (tools.cpp)
  vector<Tool> AllTools();
  void ToggleBrake();
  void LoseAFrame();
  void ToggleWarp();
  void ToggleFontNames();
  void HideByPrefix(const vector<string>& prefixes) const;
  void ShowCount(const string& heading, int StreakCounters::*count) const;
  void TraceModuleNames() const;
  void TraceEventsByPlace() const;
  void TraceCollectiblesHere() const;
  vector<string> ObjectsOnScreen() const;

  vector<Tool> tools_;
  bool braked_ = false, warped_ = false;
  std::optional<std::map<string, engine::TextLook>> texts_before_;
};
