#include "game/levels/common/speech/subtitles.h"

#include "game/shared/level.h"

void Subtitles::VideoSubtitleVocStart(const vector<Subtitle>& lines) {
  VideoSubtitleVocStop();
  const auto at = [this](const string& timer, double time, Callback action) {
    timers_.push_back("tmr_video_subtitle_voc_" + timer);
    ld.StartTimer(timers_.back(), time, std::move(action));
  };
  for (int count = 0; const Subtitle& line : lines) {
    const string number = std::to_string(++count);
    at("show_" + number, line.show, [this, line] {
      if (!line.text_id.empty()) interface.DialogVideoSubtitleShow(line.text_id);
      if (!line.voice.empty()) ld.SoundVoice(line.voice);
    });
    if (line.hide > 0) at("hide_" + number, line.hide, [this] { interface.DialogVideoSubtitleHide(); });
  }
}

void Subtitles::VideoSubtitleVocStop() {
  for (const string& timer : std::exchange(timers_, {})) Delete(timer);
}
