#include "game/shared/interface/int_dialog_video.h"

#include "game/levels/common/common_impl.h"

int_dialog_video::int_dialog_video(Level& for_level) : Presenter(for_level, NAME) {
  Hear(engine::message::SUBTITLE, [this](const engine::Parameters& line) {
    if (Read(line, "show").On())
      ShowSubtitle(Read(line, "text_id").Text());
    else
      HideSubtitle();
  });
}

void int_dialog_video::Show(const string& film, bool block_input, const Callback& skip, double skip_after) {
  if (OpensLater([=, this] { Show(film, block_input, skip, skip_after); })) return;
  if (GetState() != HIDDEN) return;
  const auto stop = [this, skip] {
    ld.SoundVidStop();
    skip();
  };
  Await({.skip = skip ? Callback(stop) : Callback()});
  look_.BlockInput(block_input);
  look_.HoldHintButton(true);
  Present(film, skip_after);
  ReportShown(film);
}

void int_dialog_video::Closing() {
  Presenter::Closing();
  if (Exists(Presented())) Fade(Presented(), 0, PresenterLook::WINDOW_FADE);
  HideSubtitle();
  ld.SoundVoiceStop();
}

void int_dialog_video::Closed() {
  const string film = Presented();
  Presenter::Closed();
  if (Exists(film)) Set(film, {.alpha = 1});
  look_.HoldHintButton(false);
}
