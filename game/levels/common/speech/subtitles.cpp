#include "game/levels/common/speech/subtitles.h"

#include "game/shared/level.h"

void Subtitles::VideoSubtitleVocStart(const vector<Subtitle>& lines) {
  VideoSubtitleVocStop();
  const auto at = [this](double time, Callback action) {
    timers_.push_back("tmr_video_subtitle_voc_" + std::to_string(timers_.size() + 1));
    ld.StartTimer(timers_.back(), time, std::move(action));
  };
  for (const Subtitle& line : lines) {
    at(line.show, [this, line] {
      if (!line.text_id.empty()) interface.DialogVideoSubtitleShow(line.text_id);
      if (!line.voice.empty()) ld.SoundVoice(line.voice);
    });
    if (line.hide > 0) at(line.hide, [this] { interface.DialogVideoSubtitleHide(); });
  }
}

void Subtitles::VideoSubtitleVocStop() {
  for (const string& timer : std::exchange(timers_, {})) Delete(timer);
}
