#pragma once
// What the buttons around the scene do: the rules of a puzzle, a skip, a new start, the map.
#include "game/shared/stagehand.h"

class SceneModule;

// The widgets that make room for a film.
inline const vector<string> HIDDEN_BY_FILMS{"InterfaceWidget_Inventory", "InterfaceWidget_BtnHint",
                                            "InterfaceWidget_BtnGuide", "InterfaceWidget_BtnMenu",
                                            "InterfaceWidget_BtnMap"};

class HudButtons : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void ButtonInfo_Click();
  void ButtonSkip_Click(bool charged);
  void ButtonReset_Click();
  void ButtonMap_Click();
  bool SkipsAllowed() const;

  // The buttons of dialog windows
  void DialogButtonMouseDown();
  void DialogButtonMouseEnter(const string& dialog, const string& side, bool keep_text_colour = false);

  void SetWidgetsVisible(const vector<string>& widgets, bool visible, bool fast = false);

 private:
  SceneModule* PuzzleModule() const;
};
