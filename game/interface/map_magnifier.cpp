#include "game/interface/map_magnifier.h"

#include <cmath>
#include <numbers>

#include "game/interface/map_places.h"
#include "game/interface/place_pictures.h"
#include "game/levels/common/common_impl.h"

namespace {

constexpr double SHOWN_TIME = 2, BETWEEN_TWO = 1;  // seconds
constexpr double VIEW_FADE = 0.3, LEGEND_FADE = 0.35;

// The name runs clockwise over the top of the magnifier.
constexpr double RADIUS = 176;
constexpr double TOP = std::numbers::pi / 2;  // the middle of the name
constexpr double LETTER_GAP = 0.01;           // radians
constexpr double LETTER_SIZE = 24, OUTLINE = 1.5;
constexpr Colour LETTER_COLOUR{195 / 255.0, 202 / 255.0, 1};

// Its letters pop in and out one after the other, wider than high.
constexpr double LETTER_TIME = 0.25, LETTER_STEP = 0.025;
constexpr double WIDEST_IN_AT = 0.1875, WIDEST_OUT_AT = 0.0625;
constexpr double WIDE_IN = 1.5, WIDE_OUT = 1.75, HIGH = 1.15;

constexpr const char* TIMER = "tmr_map_magnifier";
constexpr const char* FRAME = "spr_map_magnifier";
constexpr const char* VIEW = "spr_map_magnifier_view";
constexpr const char* LEGEND = "spr_map_legend";

// Radians, from the middle of a letter to its edge
double HalfOf(const string& character) { return engine::Texts::Width(character, LETTER_SIZE) / 2 / RADIUS; }

string Letter(int number) { return "txt_map_magnifier_letter_" + std::to_string(number); }

}  // namespace

void MapMagnifier::Show(const string& room) {
  if (!IsShowing()) return ComeIn(room);
  Hide();
  ld.StartTimer(TIMER, BETWEEN_TWO, [this, room] { ComeIn(room); });
}

void MapMagnifier::Hide() {
  if (!IsShowing()) return;
  Delete(TIMER);
  GoOut();
}

bool MapMagnifier::IsShowing() const { return Exists(TIMER); }

void MapMagnifier::ComeIn(const string& room) {
  ld.SetCursor(CURSOR_HAND);
  Set(VIEW, {.picture = MinibackOf(engine.root, level.point, "rm_" + room)});
  Glow(VIEW, true, VIEW_FADE);
  Glow(LEGEND, false, LEGEND_FADE);
  WriteName(Text("pop_" + room));
  ld.StartTimer(TIMER, SHOWN_TIME, [this] { GoOut(); });
}

void MapMagnifier::GoOut() {
  ld.SetCursor(CURSOR_DEFAULT);
  Glow(VIEW, false, VIEW_FADE);
  Glow(LEGEND, true, LEGEND_FADE);
  WipeName();
}

void MapMagnifier::WriteName(const string& name) {
  WipeName();
  const vector<string> characters = engine::Characters(name);
  double angle = TOP - LETTER_GAP / 2;  // where the letter begins
  for (const string& character : characters) angle += HalfOf(character) + LETTER_GAP / 2;
  for (const string& character : characters) {
    const double half = HalfOf(character);
    angle -= half;

    const string letter = Letter(letters_);
    if (!Exists(letter)) {
      Create(letter, Kind::Text,
             {.scale = 0,
              .alpha = 0,
              .colour = LETTER_COLOUR,
              .font = "assets/fonts/georgia",
              .font_size = LETTER_SIZE,
              .outline = OUTLINE});
      Attach(letter, FRAME);
    }
    Set(letter, {.x = RADIUS * std::cos(angle),
                 .y = -RADIUS * std::sin(angle),
                 .angle = angle - std::numbers::pi / 2,
                 .raw_text = character});
    Pop(letters_++, true);
    angle -= half + LETTER_GAP;
  }
}

void MapMagnifier::WipeName() {
  while (letters_ > 0) Pop(--letters_, false);
}

void MapMagnifier::Pop(int number, bool in) const {
  const string letter = Letter(number);
  const double start = number * LETTER_STEP, end = start + LETTER_TIME;
  const double peak = start + (in ? WIDEST_IN_AT : WIDEST_OUT_AT), shown = in ? 1 : 0;
  const int way_up = in ? SLOWING_DOWN : SPEEDING_UP, way_on = in ? SPEEDING_UP : SLOWING_DOWN;
  const auto stretch = [&](Track side, double now, double most) {
    Animate(letter, side, {{0, STRAIGHT, now}, {start, STRAIGHT, now}, {peak, way_up, most}, {end, way_on, shown}});
  };
  const Object& now = Get(letter);
  stretch(Track::ScaleX, now.scale_x, in ? WIDE_IN : WIDE_OUT);
  stretch(Track::ScaleY, now.scale_y, HIGH);
  Animate(letter, Track::Alpha, {{0, STRAIGHT, now.alpha}, {start, STRAIGHT, now.alpha}, {end, way_on, shown}});
}
