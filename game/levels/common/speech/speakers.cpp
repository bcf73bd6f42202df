#include "game/levels/common/speech/speakers.h"

#include <cmath>

#include "engine/picture_rules.h"
#include "engine/utf8.h"
#include "game/shared/level.h"

namespace {

constexpr double LETTERS_A_SECOND = 18;
constexpr double ROUND = 3;  // seconds, after which every speaking picture is at rest

}  // namespace

Script Speakers::MoveMouth(string figure, string text_id) {
  if (!Exists(figure)) co_return;
  Set(figure, {.moves = true});  // also while listening
  const string shown = Get(figure).picture;
  const bool goes_on = shown.ends_with(engine::SPEAKING);
  const string listens = shown.substr(0, shown.size() - (goes_on ? string(engine::SPEAKING).size() : 0));
  const string speaks = listens + engine::SPEAKING;
  if (!engine::FindPicture(engine.root, speaks)) co_return;

  Speech& speech = speeches_[figure];
  const int sentence = ++speech.sentences;
  if (!goes_on) speech.since = scene.Now();
  Set(figure, {.picture = speaks});
  // Without a recording the words take as long as somebody would need for them.
  double words = static_cast<double>(engine::Characters(Text(text_id)).size()) / LETTERS_A_SECOND;
  do {
    const double passed = scene.Now() - speeches_[figure].since;
    co_await Wait(std::max(1.0, std::round((passed + words) / ROUND)) * ROUND - passed).Idly();
    if (sentence != speeches_[figure].sentences) co_return;
    words = engine.sounds.TimeLeft(engine::VOICE);
  } while (words > ROUND / 2);
  Set(figure, {.picture = listens});
}
