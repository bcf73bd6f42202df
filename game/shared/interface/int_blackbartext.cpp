#include "game/shared/interface/int_blackbartext.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/common.h"

namespace {

constexpr double LIPS_FADE = 0.3;  // seconds
constexpr double VOICE_GUARD = 1;  // a voice that is asked for again so soon does not begin anew

}  // namespace

Script int_blackbartext::Show(string text_id, Speaker speaker, engine::Parameters extended) {
  BeginsToTell();
  HideLipSink();
  co_await Vanish();
  look_.Write(text_id, speaker.portrait);
  if (ShowExtended) ShowExtended(text_id, extended);
  if (!speaker.voice.empty() && Speak(speaker)) {
    Settle(SHOWN);  // a click ends the film from its first moment
    co_await look_.ShowAnim();
  } else {
    co_await Appear();
  }
}

void int_blackbartext::Hide() {
  StopsTelling();
  HideLipSink();
  Vanish();
}

// The voice "aud_<clip>" in "rm_seafront" or "zz_boat" has the film "vid_seafront_vid_<clip>" or "vid_boat_vid_<clip>".
bool int_blackbartext::Speak(const Speaker& speaker) {
  const auto last = last_asked_.find(speaker.voice);
  const bool too_soon = last != last_asked_.end() && scene.Now() - last->second < VOICE_GUARD;
  last_asked_[speaker.voice] = scene.Now();
  if (too_soon) return false;

  speaker_ = speaker;
  place_ = cmn.IsInSubRoom() ? cmn.GetCurrentSubRoom() : cmn.GetShownRoom();
  film_ = "vid_" + GetObjectName(place_) + "_vid_" + GetObjectName(speaker.voice);
  ld.SoundVoice(speaker.voice);
  if (!Exists(film_)) return false;
  Attach(film_, place_);
  Glow(film_, true, LIPS_FADE);
  Glow(speaker_.figure, false, LIPS_FADE);
  Play(film_).Then([this] { Hide(); });
  return true;
}

Script int_blackbartext::HideLipSink(string close_up) {
  if (speaker_.voice.empty() || (!close_up.empty() && close_up != place_)) co_return;
  const Speaker speaker = std::exchange(speaker_, {});
  const string film = film_;
  ld.SoundVoiceStop();
  if (Exists(film)) {
    scene.Pause(film);
    Glow(film, false, LIPS_FADE);
    Glow(speaker.figure, true, LIPS_FADE);
    co_await Wait(LIPS_FADE);  // the place itself may be on its way out
    // The next remark may have taken them over meanwhile.
    if (speaker_.voice.empty() || film_ != film) Detach(film);
    if (speaker_.figure != speaker.figure) Set(speaker.figure, {.alpha = 1});
  }
  if (speaker.end) speaker.end();
}
