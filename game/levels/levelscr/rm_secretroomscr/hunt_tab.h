#pragma once
// The secret room's third tab: starts, resumes and discards the morph hunt, and keeps its best time.
#include <optional>

#include "game/shared/stagehand.h"

namespace secretroomscr {

class HuntTab : public Stagehand {
 public:
  explicit HuntTab(Level& level);

  void PlayHunt();
  void CheckBestTime();  // after a hunt that was won
  void ShowBestTime();
  Script HideTime();
  void Close();  // takes the panel with the time away

 private:
  struct Times {
    std::optional<double> old_best, new_time;  // after a hunt
    std::optional<double> best;                // at the button
  };
  Script ShowTime(Times times);  // on a panel, those that there are
  void ClearRun();               // the next hunt begins anew
  ProgressCommonRecord& Run() const { return profile.progress["sgm"].common; }

  engine::Messages::Subscription keys_;  // Return and Escape close the panel too
};

}  // namespace secretroomscr
