#pragma once
// The narration bar: one short remark at a time. Somebody may say it: a portrait stands beside
// the text, a voice is heard, and a film in the scene moves the speaker's lips.
#include "game/interface/int_blackbartext_impl.h"
#include "game/shared/interface/telling_widget.h"

class int_blackbartext : public TellingWidget {
 public:
  static constexpr const char* NAME = "int_blackbartext";
  explicit int_blackbartext(Level& level) : TellingWidget(level, NAME) {}

  // A remark that stands there leaves first.
  Script Show(string text_id, Speaker speaker, engine::Parameters extended);
  void Hide() override;
  // The speaker falls silent; with a close-up named, only when it is the place of the film.
  Script HideLipSink(string close_up = "");

  // For a chapter that dresses the bar itself: called when the text stands in it, before it comes in.
  std::function<void(const string& text_id, const engine::Parameters& extended)> ShowExtended;

 private:
  bool Speak(const Speaker& speaker);  // true when a film moves the lips

  Speaker speaker_;
  string film_, place_;  // of the speaker's lips

  std::map<string, double> last_asked_;  // when each voice was
  int_blackbartext_impl look_{*this};
};
