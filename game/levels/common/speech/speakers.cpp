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

  // Unheard words take as long as somebody would need for them.
  const double read_at = scene.Now() + static_cast<double>(engine::Characters(Text(text_id)).size()) / LETTERS_A_SECOND;
  double left = 0;
  bool heard = false;
  do {
    const double passed = scene.Now() - speeches_[figure].since;
    co_await Wait(ROUND - std::fmod(passed, ROUND)).Idly();
    if (sentence != speeches_[figure].sentences) co_return;
    left = engine.sounds.TimeLeft(engine::VOICE);
    heard = heard || left > 0;
    if (!heard) left = read_at - scene.Now();
  } while (left > ROUND / 2);
  Set(figure, {.picture = listens});
}
