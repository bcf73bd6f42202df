#include "engine/edit_field.h"

#include <algorithm>
#include <cctype>

#include "engine/utf8.h"

namespace engine {

namespace {

constexpr const char* FOCUS = "engine_focus";  // box
constexpr double MARGIN = 12, CARET_WIDTH = 2;
constexpr double CARET_BLINK = 0.5;  // seconds on, seconds off

std::string Capital(const std::string& character) {
  if (character.size() != 1) return character;
  return {static_cast<char>(std::toupper(static_cast<unsigned char>(character[0])))};
}

}  // namespace

EditField::EditField(Scene& scene, Messages& messages, const std::string& box, Rules rules)
    : scene_(scene),
      messages_(messages),
      box_(box),
      written_("txt" + box.substr(box.find('_')) + "_written"),
      caret_("spr" + box.substr(box.find('_')) + "_caret"),
      rules_(std::move(rules)) {
  const Object& frame = scene.Get(box);
  const std::string inside = box + "_inside";
  scene.Create(inside, Kind::Group, {.crop = Centred(frame.width - MARGIN, frame.height)});
  scene.Create(written_, Kind::Text, {.font_size = rules_.font_size, .align = Align::Right});
  scene.Create(caret_, Kind::Picture, {.width = CARET_WIDTH, .height = rules_.font_size});
  scene.Tell(caret_, {.look = Look::Plain});
  scene.Animate(caret_, Track::Alpha,
                {{0, STRAIGHT, 1}, {CARET_BLINK, STRAIGHT, 1}, {CARET_BLINK, STRAIGHT, 0}, {2 * CARET_BLINK}}, true);
  scene.Attach(inside, box);
  for (const std::string& part : {written_, caret_}) scene.Attach(part, inside);
  scene.Set(box, {.input = true, .press = [this] { Focus(); }});
  Show();

  heard_.push_back(messages.Subscribe(FOCUS, [this](const Parameters& p) {
    focused_ = Read(p, "box").Text() == box_;
    Show();
  }));
  heard_.push_back(messages.Subscribe(message::TYPED, [this](const Parameters& p) {
    if (TakesKeys()) Type(Read(p, "text").Text());
  }));
  heard_.push_back(messages.Subscribe(message::KEY, [this](const Parameters& p) {
    if (!TakesKeys()) return;
    if (Read(p, "key").Text() == "backspace") Backspace();
    if (Read(p, "key").Text() == "enter" && rules_.enter) rules_.enter();
  }));
}

void EditField::SetText(const std::string& text) {
  text_ = text;
  suggested_ = false;
  Show();
}

void EditField::Suggest(const std::string& text) {
  SetText(text);
  suggested_ = true;
}

void EditField::Focus() { messages_.Send(FOCUS, {{"box", box_}}); }

void EditField::Blur() {
  focused_ = false;
  Show();
}

void EditField::Type(const std::string& text) {
  std::string written = suggested_ ? "" : text_;
  for (const std::string& character : Characters(text))
    if (Characters(written).size() < rules_.longest)
      written += rules_.capital && written.empty() ? Capital(character) : character;
  SetText(written);
}

void EditField::Backspace() {
  if (suggested_ || text_.empty()) return SetText("");
  SetText(text_.substr(0, text_.size() - Characters(text_).back().size()));
}

void EditField::ShowWrapped() {
  const double width = scene_.Get(box_).width - MARGIN;
  scene_.Set(written_, {.raw_text = focused_ ? text_ + "|" : text_, .max_width = width, .align = Align::Left});
  scene_.Set(caret_, {.visible = false});
  const double height = scene_.Get(written_).height + MARGIN;
  scene_.Set(box_, {.height = height});
  scene_.Set(box_ + "_inside", {.crop = Centred(width + MARGIN, height)});
}

void EditField::Show() {
  if (rules_.wraps) return ShowWrapped();
  scene_.Set(written_, {.raw_text = rules_.masked ? std::string(Characters(text_).size(), '*') : text_});
  const double edge = scene_.Get(box_).width / 2 - MARGIN;
  const double end = std::min(scene_.Get(written_).width - edge, edge);
  scene_.Set(written_, {.x = end});
  scene_.Set(caret_, {.x = end + CARET_WIDTH, .visible = focused_});
}

}  // namespace engine
