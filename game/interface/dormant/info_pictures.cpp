/*
 * Makes room for pictures below a text and lays them there. MakeRoom lengthens a copy of the text
 * with empty lines, and Lay then places the pictures from where the original text ends. Both find
 * them in pictures_ under the original id.
 */
#include "game/interface/dormant/info_pictures.h"

#include "game/shared/level.h"

namespace {

constexpr double SMALLEST_FONT = 8;

constexpr const char* BOX = "grd_int_dialog";
constexpr const char* TEXT = "txt_int_dialog";
constexpr const char* TEXT_WITH_ROOM = "str_int_dialog_with_pictures";

}  // namespace

void InfoPictures::PicturesClear(const string& text_id) {
  for (const string& picture : std::exchange(pictures_[text_id], {})) Detach(picture);
}

engine::TextSize InfoPictures::Measure(const string& text_id) const {
  // Measured with the look of the box's own text, so that the height fits what is shown.
  engine::TextLook look = Get(TEXT).text;
  look.id = text_id;
  return engine.texts.Measure(look);
}

string InfoPictures::MakeRoom(const string& text_id) {
  if (pictures_[text_id].empty()) return text_id;
  // A text 100 high with pictures of 60 and 40 needs 200; line breaks are added until the copy is
  // at least that high.
  double needed = Measure(text_id).height;
  for (const string& picture : pictures_[text_id]) needed += Get(picture).height;
  string lines = Text(text_id);
  engine.texts.Add(TEXT_WITH_ROOM, lines);
  while (Measure(TEXT_WITH_ROOM).height < needed) engine.texts.Add(TEXT_WITH_ROOM, lines += "\n");
  return TEXT_WITH_ROOM;
}

void InfoPictures::Lay(const string& text_id) {
  const engine::TextSize text = Measure(text_id);
  // Places count from the middle of the box: with a text of 100 in a height of 300, the first
  // picture's top is at -50.
  double top = text.height - Get(TEXT).height / 2;
  for (const string& picture : pictures_[text_id]) {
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
  // The font shrinks by 1 until the caption is no higher than its picture, or 8 has been tried.
  do Set(caption, {.x = (Get(picture).width + width) / 2, .font_size = size, .max_width = width, .align = Align::Left});
  while (Get(caption).height > Get(picture).height && --size >= SMALLEST_FONT);
  Attach(caption, picture);
}
