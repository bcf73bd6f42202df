#include "game/interface/dormant/info_pictures.h"

#include "game/shared/level.h"

namespace {

constexpr double SMALLEST_FONT = 8;

constexpr const char* BOX = "grd_int_dialog";
constexpr const char* TEXT = "txt_int_dialog";
constexpr const char* TEXT_WITH_ROOM = "str_int_dialog_with_pictures";

}  // namespace

void InfoPictures::Show(const string& text_id, Point at) {
  const vector<string>& pictures = pictures_[text_id];
  engine::TextLook look = Get(TEXT).text;
  look.id = text_id;
  const engine::TextSize text = engine.texts.Measure(look);

  // Empty lines make room for the pictures.
  double needed = text.height;
  for (const string& picture : pictures) needed += Get(picture).height;
  string lines = Text(text_id);
  look.id = TEXT_WITH_ROOM;
  engine.texts.Add(TEXT_WITH_ROOM, lines);
  while (engine.texts.Measure(look).height < needed) engine.texts.Add(TEXT_WITH_ROOM, lines += "\n");
  interface.DialogShow(TEXT_WITH_ROOM, at);

  double top = text.height - Get(TEXT).height / 2;
  for (const string& picture : pictures) {
    const Object& o = Get(picture);
    Attach(picture, BOX);
    Set(picture, {.x = (o.width - text.width) / 2, .y = top + o.height / 2});
    top += o.height;
    Caption(picture, text.width - o.width);
  }
}

void InfoPictures::Caption(const string& picture, double width) const {
  const string caption = "txt_" + GetObjectName(picture);
  if (!Exists(caption)) return;
  double size = Get(TEXT).text.size;
  do Set(caption, {.x = (Get(picture).width + width) / 2, .font_size = size, .max_width = width, .align = Align::Left});
  while (Get(caption).height > Get(picture).height && --size >= SMALLEST_FONT);
  Attach(caption, picture);
}
