#include "game/levels/common/speech/speakers.h"

#include <algorithm>
#include <cmath>

#include "engine/picture_rules.h"
#include "game/shared/level.h"

namespace {

// Seconds
constexpr double GESTURE = 3;        // after each, every speaking picture is at rest
constexpr double VOICE_COMES = 1.5;  // at the latest, after its words can be read
constexpr double LAST_WORD = 0.25;   // not worth another gesture

constexpr double HASTY = 1.35;

// At which the last gesture ends with the voice.
double PaceFor(double seconds) {
  const double gestures = std::max(1.0, std::round(seconds / GESTURE));
  return std::min(gestures * GESTURE / seconds, HASTY);
}

}  // namespace

Script Speakers::MoveMouth(string figure) {
  if (!Exists(figure)) co_return;
  Set(figure, {.moves = true});  // also while listening
  const string shown = Get(figure).picture;
  const bool goes_on = shown.ends_with(engine::SPEAKING);
  const string listens = shown.substr(0, shown.size() - (goes_on ? string(engine::SPEAKING).size() : 0));
  const string speaks = listens + engine::SPEAKING;
  if (!engine::FindPicture(engine.root, speaks)) co_return;

  Speech& speech = speeches_[figure];
  const int sentence = ++speech.sentences;
  if (!goes_on) speech.rests_at = scene.Now();
  Set(figure, {.picture = speaks});

  const double is_heard_by = scene.Now() + VOICE_COMES;
  for (;;) {
    co_await Wait(speech.rests_at - scene.Now()).Idly();
    if (sentence != speech.sentences) co_return;
    const double left = engine.sounds.TimeLeft(engine::VOICE);
    if (left < LAST_WORD && scene.Now() > is_heard_by) break;
    const double pace = left > 0 ? PaceFor(left) : 1;
    Set(figure, {.pace = pace});
    speech.rests_at = scene.Now() + GESTURE / pace;
  }
  Set(figure, {.picture = listens, .pace = 1});
}
