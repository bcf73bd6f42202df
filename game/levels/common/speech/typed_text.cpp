/*
 * Writes a text into an object letter by letter against the scene clock, with one timer object per
 * text object. PrintText records the print and starts Write, which ends in ShowText; calling
 * ShowText earlier finishes the same print at once. An entry in prints_ marks a text as
 * unfinished, and without one ShowText does nothing.
 */
#include "game/levels/common/speech/typed_text.h"

#include "engine/utf8.h"
#include "game/shared/level.h"

namespace {

string TimerOf(const string& object) { return "tmr_" + object; }

}  // namespace

void TypedText::PrintText(const string& object, const string& text_id, double seconds, Callback end) {
  prints_[object] = {text_id, std::move(end)};
  Create(TimerOf(object), Kind::Timer);
  Attach(TimerOf(object), object);
  Write(object, Text(text_id), seconds);
}

Script TypedText::Write(string object, string text, double seconds) {
  if (text.empty()) co_await scene.StartTimer(TimerOf(object), 0);
  // Time is shared out by bytes, so a letter of two bytes takes twice as long: 60 bytes in 3
  // seconds give 0.05 each, and the tenth byte is due at 0.5.
  const double start = scene.Now(), byte_time = seconds / static_cast<double>(text.size());
  string written;
  for (const string& letter : engine::Characters(text)) {
    written += letter;
    // Several letters may fall into one update: the whole text keeps to its time.
    const double wait = start + byte_time * static_cast<double>(written.size()) - scene.Now();
    if (wait <= 0) continue;
    Set(object, {.raw_text = written});
    co_await scene.StartTimer(TimerOf(object), wait);
  }
  ShowText(object);
}

void TypedText::ShowText(const string& object) {
  // The entry is taken out before `end` runs, so `end` may print on the same object again.
  const auto print = prints_.extract(object);
  if (!print) return;
  Delete(TimerOf(object));
  Set(object, {.text = print.mapped().text_id});
  if (print.mapped().end) print.mapped().end();
}
