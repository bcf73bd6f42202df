#pragma once
// Touch fixes of the scenes. They are in force on every platform; only the phone services ask for a phone.
#include <set>

#include "game/levels/common/port/reports.h"
#include "game/shared/stagehand.h"

class port : public Stagehand {
 public:
  using Stagehand::Stagehand;
  void Init();

  bool isPortable() const { return true; }  // the fixes hold here, too
  bool inDevices() const { return engine.device.IsPhone(); }
  bool isTablet() const;
  bool IsNotched() const { return engine.device.platform == "ios" && engine.device.model == "iPhone X"; }
  string ios_lang() const;  // the phone's language, on either system; "en" where the game does not speak it

  // Taps are blocked for a moment: one flag, not a count.
  void TapDown(double seconds = 0.7);
  void TapDownTimer(double seconds, Callback end);
  void TapDownEnd() { TapDownLocker(false); }
  void TapDownLocker(bool blocked);
  // Taps go on. There is one such timer: only the last caller is answered.
  void TapDownTimerNoLock(double seconds, Callback end);
  void callFuncTimer(double seconds, Callback end) { Wait(seconds).Then(std::move(end)); }  // each is answered
  void DebugEndTimer() const { Trace("DebugEndTimer"); }  // an end for any timer, to see when it comes

  // The gates of the scene that is entered blink, so that a finger finds them without hovering.
  void GrmLightOn(const string& scene_name);
  vector<string> GetCurListGates() const;  // the lights of all gates between the chapter's scenes
  void GrmKeepLit(const string& gate_focus) { lit_.insert(gate_focus); }  // from the next entry on
  void GrmEventLightOn(const string& gate_focus);  // a step of the story opens a way: its light blinks from now on
  void GrmEventLightOff(const string& gate_focus);
  void GrmBlinkOn(const string& gate_focus);  // after the pointer held it lit
  void VideoResizeInRoom(const string& scene_name);
  // Pinch zoom is for hidden-object scenes only.
  void Scale(bool enable, string scene_name = "");
  void fixUI();  // covers the gap below the interface on a phone with a notch

  // A tap first does what the pointer's coming did, then what the click does.
  void InventoryPopupItem(const string& object);
  void ShowPopUp();                         // the open tooltip goes by itself after a moment
  void ShowPopUpHO(const string& text_id);  // opens one that does
  void KeepPopUp();                         // the next one is on its way
  void HidePopUp();                         // when a tap had opened it
  bool active_popup() const;                // a tap has opened it, and it is still up

  // Reports the shown scene, once for the same words. `status`: "open", or any other.
  void LogEvent(const string& event_name, const string& status, bool win = false);

  // A phone's back button (back_button.cpp)
  void AndroidBackPressed();
  void EnableAndroidBackButton(bool enabled) { back_button_enabled_ = enabled; }

  bool skip_mg = false, skip_click = false;  // for the phone's reports

 private:
  void Blink(const string& focus);
  vector<string> GateLightsIn(const string& scene_name) const;

  std::set<string> reported_;
  bool back_button_enabled_ = true;
  std::set<string> lit_;  // ways out that blink on every visit
};
