#pragma once
// The trace in a window of the touch panel: a phone has no terminal.
#include "game/shared/stagehand.h"

// A writer of the trace that keeps its newest lines. The trace owns it, so it outlives every level.
struct CapturedLog {
  struct Form {
    string marker;        // before each line
    std::size_t longest;  // characters; a single line may be longer
    bool numbered = false;
  } form;
  string log_text;
  int lines = 0;

  void operator()(const string& line);
};

class TouchLog : public Stagehand {
 public:
  TouchLog(Level& level, CapturedLog::Form form);

  void Show();  // as it stands now. From the first time on, the trace goes nowhere else
  void Hide();

 private:
  const CapturedLog& CaptureTrace() const;
  void Scroll() const;
  void PutHandleOnThumb() const;

  const CapturedLog::Form form_;
};
