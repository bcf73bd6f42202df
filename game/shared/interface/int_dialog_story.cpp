#include "game/shared/interface/int_dialog_story.h"

int_dialog_story::int_dialog_story(Level& for_level) : Presenter(for_level, NAME) {
  Hear(engine::message::SUBTITLE, [this](const engine::Parameters& line) {
    const string text_id = Read(line, "text_id").Text();
    if (Read(line, "show").On())
      look_.SubtitleShowAnim(subtitle_ = text_id);
    else if (text_id == subtitle_)  // a line that another has followed ends late
      look_.SubtitleHideAnim();
  });
}

void int_dialog_story::Show(const string& object, const string& text_id, const Callback& go_on, const Callback& skip,
                            double skip_after, const string& portrait) {
  if (OpensLater([=, this] { Show(object, text_id, go_on, skip, skip_after, portrait); })) return;
  Await({go_on, skip});
  if (!Presents(object)) {
    Present(object, skip_after);
    look_.LoadCharacter(portrait);
  }
  look_.Say(text_id);
  ReportShown(object);
}
