#include "game/levels/level/rm_bookstorage/shelf_figures.h"

namespace bookstorage {
namespace {

constexpr int FIGURES = 10;
constexpr Point PLACES[FIGURES] = {{60, -180}, {-60, -60}, {60, -60}, {185, -60}, {-182, 63},
                                   {-60, 63},  {60, 63},   {185, 63}, {-60, 185}, {60, 185}};

// On the shelf's cover, in the close-up and in the room
constexpr const char* SMALL_BOARDS[] = {"obj_bookshelf_figures", "obj_bookstorage_figures"};

constexpr double LIGHT_TIME = 0.25, SWAP_TIME = 0.5, WAVE_TIME = 1.25;  // seconds
constexpr double GLOW = 0.5, HOVER_SPEED = 3;
// The figure that was selected first, and the other one
constexpr double FIRST_LAYER = 11, SECOND_LAYER = 12;
constexpr double FIRST_PEAK = 1.3, SECOND_PEAK = 1.1;  // scale

string Figure(int figure) { return "obj_bookshelf_figure_" + std::to_string(figure); }
string GlowOf(int figure) { return "spr_bookshelf_figure_" + std::to_string(figure) + "_lig"; }
string LightOf(int figure) { return "spr_bookshelf_figure_" + std::to_string(figure) + "_light"; }

}  // namespace

ShelfFigures::ShelfFigures(Level& l, Callback won)
    : SwapPuzzle(l, "books", {1, 8, 2, 6, 10, 3, 4, 7, 9, 5}, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10}, std::move(won)) {}

void ShelfFigures::Build() {
  for (int figure = 1; figure <= FIGURES; ++figure)
    Set(Figure(figure), {.input = true,
                         .press = [this, figure] { Press(figure); },
                         .enter = [this, figure] { Hover(figure, true); },
                         .leave = [this, figure] { Hover(figure, false); }});
}

void ShelfFigures::Hover(int figure, bool over) const {
  const double alpha = Get(GlowOf(figure)).alpha;
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  Fade(GlowOf(figure), over ? GLOW : 0, (over ? 1 - alpha : alpha) / HOVER_SPEED);
}

void ShelfFigures::Place() {
  for (int place = 0; place < FIGURES; ++place) {
    const string figure = Figure(state[place]);
    Set(figure, {.x = PLACES[place].x, .y = PLACES[place].y});
    for (const char* cover : SMALL_BOARDS) ShowSmall(figure, cover);
  }
}

Ending ShelfFigures::Light(int figure, bool on) { return Fade(LightOf(figure), on ? 1 : 0, LIGHT_TIME, SOFT); }

Ending ShelfFigures::Select(int figure, bool on) {
  ld.SoundSfx("aud_mmg_books_click");
  return Light(figure, on);
}

double ShelfFigures::Travel(int figure, int other) {
  ld.SoundSfx("aud_mmg_books_move");
  Glide(figure, PlaceOf(other), FIRST_LAYER, FIRST_PEAK);
  Glide(other, PlaceOf(figure), SECOND_LAYER, SECOND_PEAK);
  return SWAP_TIME;
}

Script ShelfFigures::Glide(int figure, int old_place, double layer, double peak) {
  const string object = Figure(figure);
  Set(object, {.z = layer});
  Animate(object, Track::Scale,
          {{0, STRAIGHT, Get(object).scale_x}, {SWAP_TIME / 2, SLOWING_DOWN, peak}, {SWAP_TIME, SPEEDING_UP, 1}});
  co_await Move(object, PLACES[PlaceOf(figure)], SWAP_TIME, SOFT);
  Set(object, {.z = old_place + 1.0});
}

Script ShelfFigures::Celebrate() {
  ld.SoundSfx("aud_mmg_books_win");
  vector<string> glows;
  for (int figure : state) glows.push_back(GlowOf(figure));
  Wave(glows, WAVE_TIME);
  co_await Wait(WAVE_TIME);  // not the wave's end: the pointer may put a glow out before
}

}  // namespace bookstorage
