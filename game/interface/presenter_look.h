#pragma once
// What the windows of a conversation, a flashback and a film look like alike: the skip button at the right edge, which
// may come up later, and the subtitles.
#include "game/shared/interface/widget.h"

class Presenter;

class PresenterLook : public WidgetLook {
 public:
  static constexpr double WINDOW_FADE = 0.6;  // seconds
  // Where a film's alpha begins. What is not seen at all is not kept ready: its first shot would be drawn anew.
  static constexpr double FAINT = 0.01;

  explicit PresenterLook(Presenter& window);

  void Begin(bool skip_in_sight);  // dark, with the skip button out of reach
  Script SkipShow(double after);
  void WithholdSkip();

  void SubtitleShowAnim(const string& text_id);
  void SubtitleHideAnim();

 protected:
  // A label "txt_<x>" is clicked in the zone "obj_<x>": it reaches around the text, whatever that is.
  void FitZone(const string& label);

 private:
  const string skip_, subtitle_;
};
