#pragma once
// Touch fixes of the scenes. They are in force on every platform; only the phone services ask for a phone.
#include "game/shared/stagehand.h"

class port : public Stagehand {
 public:
  using Stagehand::Stagehand;
  void Init();

  bool inDevices() const { return engine.device.platform == "ios" || engine.device.platform == "android"; }
  bool isTablet() const;
  string ios_lang() const;

  // Taps are blocked for a moment: one flag, not a count.
  void TapDown(double seconds = 0.7);
  void TapDownTimer(double seconds, Callback end);
  void TapDownEnd();

  // The gates of the scene that is entered blink, so that a finger finds them without hovering.
  void GrmLightOn(const string& scene_name);
  void GrmEventLightOn(const string& gate_focus);
  void GrmEventLightOff(const string& gate_focus);
  void GrmBlinkOn(const string& gate_focus);  // after the pointer held it lit
  void VideoResizeInRoom(const string& scene_name);
  // Pinch zoom is for hidden-object scenes only.
  void Scale(bool enable, string scene_name = "");
  void fixUI();

  void ShowPopUp();
  void ShowPopUpHO(const string& text_id);
  void KeepPopUp();  // the next one is on its way
  void HidePopUp();  // when a tap had opened it

  bool skip_mg = false, skip_click = false;  // for the phone's reports

 private:
  void Blink(const string& focus);

  std::set<string> lit_;  // ways out that blink on every visit
};
