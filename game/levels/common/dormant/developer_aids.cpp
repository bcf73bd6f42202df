#include "game/levels/common/dormant/developer_aids.h"

#include "game/levels/common/puzzles/maths.h"
#include "game/shared/level.h"

namespace {

constexpr double LAYER = 99, FADE = 0.25;
constexpr double SQUARE = 2, THICK = 2;  // a small square, stretched

}  // namespace

void Clock::Start(const string& name) {
  name_ = name;
  started_ = std::clock();
}

void Clock::Show() const {
  Trace("Clock " + name_ + " " + std::to_string(static_cast<double>(std::clock() - started_) / CLOCKS_PER_SEC));
}

void Clock::Stop() {
  Show();
  started_ = 0;
}

void Clock::Restart() {
  Stop();
  Start();
}

void Debag::Line(const string& name, Point from, Point to, double t, Colour colour) const {
  Set(Mark("spr_common_impl_debag_line_", Kind::Picture, name, from, t, colour),
      {.scale_x = Distance(from, to) / SQUARE,
       .scale_y = THICK,
       .angle = Math::AngGip(from, to),
       .draw_x = SQUARE / 2});
}

void Debag::Dot(const string& name, Point at, double t, Colour colour) const {
  Set(Mark("spr_common_impl_debag_dot_", Kind::Picture, name, at, t, colour), {.scale = THICK});
}

void Debag::Text(const string& name, Point at, const string& text, double t, Colour colour) const {
  Set(Mark("txt_common_impl_debag_text_", Kind::Text, name, at, t, colour),
      {.raw_text = text, .font = "assets/fonts/arial"});
}

string Debag::Mark(const string& prefix, Kind kind, const string& name, Point at, double t, Colour colour) const {
  const string place = ld.GetCurrentPlace(), mark = prefix + place + "_" + name;
  Create(mark, kind, {.x = at.x, .y = at.y, .z = LAYER, .colour = colour, .input = false});
  if (kind == Kind::Picture) {
    Set(mark, {.width = SQUARE, .height = SQUARE});
    scene.Tell(mark, {.look = engine::Look::Plain});
  }
  Attach(mark, place);
  Animate(mark, Track::Alpha, {{0, STRAIGHT, 1}, {t, SPEEDING_UP, 1}, {t + FADE, SPEEDING_UP, 0}})
      .Then([&all = scene, mark] { all.Delete(mark); });
  return mark;
}
