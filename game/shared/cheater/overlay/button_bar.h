#pragma once
// The bar at the top of the overlay, and the three panels that drop from it: "progress", "room" and "execute".
#include "game/shared/cheater/overlay/console.h"
#include "game/shared/cheater/overlay/lists.h"

class ButtonBar : public OverlayPart {
 public:
  ButtonBar(Level& level, DeveloperOverlay& overlay, ProgressExecutor& executor);

  void ButtonDown(const string& panel);  // opens or closes it; at most one is open
  bool IsOpen(const string& panel) const { return Get("cheater_" + panel + "_list").visible; }
  bool IsTyping() const { return console_.IsTyping(); }
  void SkipVideo() const;

 private:
  void InitButtons(ProgressExecutor& executor);
  void ShowVersionAndFps();
  void ShowFPS(bool playing) const;
  void Close();
  void ApplyHeight() const;
  void ToggleHeight();
  void ToggleSound();
  void SetEnabled(const std::map<string, bool>& enabled) const;

  EventList events_;
  RoomList rooms_;
  Console console_{level};
  bool tall_ = false;  // tall buttons, for fingers
  bool sound_on_ = true;
};
