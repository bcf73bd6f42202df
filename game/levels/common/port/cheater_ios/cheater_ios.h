#pragma once
// The developers' panel for fingers: a page of readouts and buttons behind a small toggle. The configuration value
// "touchpanel" chooses it, "new" or "old"; the scene data binds most of its buttons.
#include "game/levels/common/port/cheater_ios/touch_lists.h"
#include "game/levels/common/port/cheater_ios/touch_log.h"
#include "game/shared/module.h"

class cheater_ios : public Module {
 public:
  static constexpr const char* NAME = "cheater_ios";
  static void AddIfWanted(Level& level);

  // All that the older panel differs in
  struct Variant {
    TouchLists::Assets assets;
    CapturedLog::Form log;
    bool has_actions;
  };
  cheater_ios(Level& level, const Variant& variant);
  void Init() override;

 private:
  void CheIOS_Cheater(const string& dir);  // a button of the page was tapped: "next", "rooms", "level1"...
  void TogglePage();
  void EnableChapterButtons() const;
  void Jump(int key);
  void ShowReadouts();
  void ShowFrameRate();
  void CheIOS_fpsChange();  // pins the frame rate to the screen, or takes it off
  void StopFps() const;
  void HangFps(const string& parent, double y) const;
  void ToggleHighlight();
  void LabelHighlight() const;
  void ListTouchActions();
  bool IsOpen() const;
  string RoomNow() const;

  const bool has_actions_;
  TouchLists lists_;
  TouchLog log_;
  bool highlight_ = false;
  bool frame_rate_pinned_ = false;  // the frame rate stays on the screen when the page closes
};
