#pragma once
// Shows one scene at a time and moves from one to the next through a black screen.
#include <optional>

#include "game/shared/stagehand.h"

class room : public Stagehand {
 public:
  static constexpr const char* ROOMS_HUB = "room_hub";  // holds every scene that is not shown
  static constexpr double FADE_TIME = 1;                // seconds: half of it to black, half back

  using Stagehand::Stagehand;
  void Init();

  // A request during a switch is kept, and started when that one has settled.
  void Switch(const string& scene_name);
  void Define(const string& scene_name) { Attach(scene_name, ROOMS_HUB); }  // puts it aside until it is shown
  string GetCurrent() const { return current_; }
  bool IsSwitching() const { return switching_; }

  void SetAutosave(bool on) { is_autosave_ = on; }
  void SetCurrentRoomActive(bool active);
  void SetCurrentRoomInput(bool input);

  bool via_black_screen = true;  // else one scene fades into the next

 private:
  Script Change(string next);
  Script CrossFade(string next);  // dormant/cross_fade.cpp
  void HideEnd(const string& old);
  void SwitchEnd();
  void Execute(const string& scene_name, const string& step);
  void HideInventoryForMinigame(bool fade);
  vector<string> ComesNext() const;

  string current_, next_;
  string entering_;  // during a switch
  bool switching_ = false, is_autosave_ = false;
};
