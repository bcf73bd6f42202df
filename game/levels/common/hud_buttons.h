#pragma once
// What the buttons around the scene do: the rules of a puzzle, a skip, a new start, the map.
#include "game/shared/stagehand.h"

class SceneModule;

// The widgets that make room for a film.
inline const vector<string> HIDDEN_BY_FILMS{"int_inventory", "int_button_hint", "int_button_guide", "int_button_menu",
                                            "int_button_map"};

class HudButtons : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void ButtonInfo_Click();
  // The small hint button beside it, which a puzzle may offer.
  void ButtonInfoHint_Click();
  Callback ButtonInfoHintFunc;
  void ButtonSkip_Click(bool charged);
  void ButtonReset_Click();
  void ButtonMap_Click();

  void SetWidgetsVisible(const vector<string>& widgets, bool visible, bool fast = false);

  SceneModule* PuzzleModule() const;  // of the puzzle on the screen, if there is one
};
