#pragma once
// Words over a cut-scene, each line with its voice at its time.
#include "game/shared/stagehand.h"

struct Subtitle {
  string text_id, voice;  // "" for none
  double show = 0;        // seconds from the start
  double hide = 0;        // 0: it stays until the next one, or the end
};

class Subtitles : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void VideoSubtitleVocStart(const vector<Subtitle>& lines);
  void VideoSubtitleVocStop();

 private:
  vector<string> timers_;
};
