#pragma once
// A companion at the left edge of the screen: idles, is dragged like an item onto the place where he is needed, jumps
// there and comes back. No chapter of this game adds him. One that does gives his events the item companion::DRAGGED
// and "use_elf" or "use_mouse" in their names; their handlers call SimonJump and SimonReturn of `interface`.
//
// Each thing that he does is a video, which is either put on the widget or parked out of sight.
#include "game/levels/common/dormant/companion.h"
#include "game/shared/interface/widget.h"

class int_simon : public Widget {
 public:
  static constexpr const char* NAME = companion::WIDGET;
  explicit int_simon(Level& level);

  // Comes and goes
  void SimonGet() { Settle(SHOWN); }
  void SimonFirstVid();
  Script ShowAnim() { return Appear(); }
  Script HideAnim();
  void SimonSetVisible(bool here);  // while he is away a placeholder says so
  // The videos of whoever is the companion now; with "simon", his own.
  void LoadAnotherPrg(const string& person = "");

  // At rest
  Script SimonStaticStart();
  Script SimonVidStart();  // calls attention to himself, until SimonVidEnd
  Script SimonVidEnd();
  void SimonVoc(const string& video);  // speaks, in this video
  void SimonVocStop();

  // At work
  void SimonActiveCursor();  // is picked up
  void SimonDrag();          // an arrow points to where he is needed
  void SimonCursorEnterZone();
  void SimonCursorLeaveZone();
  Script SimonDeActiveCursor();  // was dropped where he is of no use
  void SimonJump(Callback landed = {});
  Script SimonReturn();

  bool drag_simon = false;  // from the pick-up until he settles back or returns
  bool attention = false;

 private:
  class Look : public WidgetLook {
   public:
    explicit Look(int_simon& simon);
    Script ShowAnim() override;
    Script HideAnim() override;
  };

  void StopIdling();
  void LetGo();
  void BecomeMouse(bool mouse);
  string ArrowTarget() const;
  const HintRecord* NextUseIn(const string& room) const;

  Ending PutOn(const string& video) const;  // and plays it from its start
  void Park(const vector<string>& videos) const;

  Look look_{*this};
  string speaks_in_;  // the video that he speaks now
};
