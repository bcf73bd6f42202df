#pragma once
// What follows when something that held the screen is over: a won hidden-object scene, an answered tutorial, a
// click on a notice.
#include "game/shared/stagehand.h"

class SceneEndings : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void DialogHo_Show();                              // the scene's last object was found: its box
  void DialogHo_Hide();                              // the box was closed: its reward, and back to the room
  string won_in_close_up;                            // the event of a search there, while the box shows its prize
  void HoHint_NoObjects();                           // the list has nothing to point at: the scene hints by itself
  void Tutorial_Click(const string& button);         // the player's answer, for the chapter
  void PanelNotification_Click(const string& type);  // to the collection that the notice is about

  bool Panel_NotificationClk = false;  // for a moment after a click on a notice
};
