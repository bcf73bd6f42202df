#pragma once
// The morph hunt's display: what is hunted now, how long it has taken, how far it has come, and the way out.
#include "game/shared/interface/widget.h"

string MinutesAndSeconds(double seconds);  // "01:15"

class int_panelsgm : public Widget {
 public:
  static constexpr const char* NAME = "int_panelsgm";
  explicit int_panelsgm(Level& level);

  void Enabled(bool on);  // seen at all
  Ending ShowAnim();
  Ending HideAnim();

  // Another quest slides in when the old one is out; without one it only slides out.
  Script SetCurQuest(string quest = "", string counter = "");
  void SetCurQuestGray(bool on);  // nothing of it can be found in this room

  // The stopwatch stands still while the level is paused, and for good at 59:59.
  void StartTimer(double time = 0);
  void SetTimer();   // shows its time and keeps it in the run's record, every second from now on
  double GetTime();  // and stops it

  void SetPrgBar(int step);  // the progress bar
  Ending AnimPrgBar();       // one step on
  void MouseDownClose();

 private:
  struct Look : WidgetLook {
    explicit Look(Widget& panel);
  };
  Ending SlideIconOut();
  double Elapsed() const;

  Look look_{*this};
  string quest_, counter_;
  int bar_step_ = 1;
};
