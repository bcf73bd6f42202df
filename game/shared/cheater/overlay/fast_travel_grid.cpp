#include "game/shared/cheater/overlay/fast_travel_grid.h"

#include <cmath>

#include "game/interface/place_pictures.h"
#include "game/shared/cheater/overlay/lists.h"
#include "game/shared/level.h"

namespace {

constexpr const char* ROOT = "cheater_fasttravel_content";
constexpr const char* BACK = "cheater_fasttravel_back_current";
constexpr const char* LOCK = "cheater_fast_travel_grid";

constexpr double FIELD_WIDTH = 1024, FIELD_HEIGHT = 768, BORDER = 30;
constexpr double CELL_WIDTH = 320, CELL_HEIGHT = 180, LABEL_ABOVE_FOOT = 10;
constexpr double HOVER_GROWS = 1.075, SLIDE = 800, BACK_ALPHA = 0.6;
constexpr double HOVER_TIME = 0.3, SLIDE_TIME = 0.3, NEXT_CELL_AFTER = 0.015;  // seconds

string CellOf(const string& scene_name) { return "cheater_fasttravel_room_" + scene_name; }
string LabelOf(const string& scene_name) { return "cheater_fasttravel_txt_" + scene_name; }

}  // namespace

GridLayout::GridLayout(int cells) {
  while (side * side < cells) ++side;
  scale = 3.0 / side;
  width = CELL_WIDTH * scale;
  height = CELL_HEIGHT * scale;
  const int columns = std::min(side, cells);
  gap_x = std::floor((FIELD_WIDTH - columns * CELL_WIDTH * 3 / side) / (columns + 1));
  gap_y = std::floor((FIELD_HEIGHT - 3 * CELL_HEIGHT - 2 * BORDER) / (side + 1));
}

Point GridLayout::CentreOf(int cell) const {
  const int row = cell / side, column = cell % side;
  return {(column + 1) * (width + gap_x) - width / 2, (row + 1) * (height + gap_y) - height / 2 + BORDER};
}

void FastTravelGrid::Toggle() {
  if (!Exists(BACK)) Build();
  ComeOrGo();
}

void FastTravelGrid::Build() {
  CopyInto(ROOT, "cheater_fasttravel_back", BACK);
  for (const char* kind : {"rm_", "mg_", "ho_"})
    for (const string& scene_name : game.room_names)
      if (scene_name.starts_with(kind)) scenes_.push_back(scene_name);
  const GridLayout layout(std::ssize(scenes_));
  int cell = 0;
  for (const string& scene_name : scenes_) AddCell(scene_name, layout.CentreOf(cell++), layout);
}

void FastTravelGrid::AddCell(const string& scene_name, Point at, const GridLayout& layout) {
  const auto go = [this, scene_name] {
    if (!shown_) return;  // it is on its way out
    executor_.EnterScene(scene_name);
    ComeOrGo();
  };
  const auto hover = [this](int cursor, double scale) {
    return [this, cursor, scale](const string& cell) {
      ld.SetCursor(cursor);
      Grow(cell, scale, HOVER_TIME);
    };
  };
  CopyInto(ROOT, "cheater_fasttravel_example", CellOf(scene_name),
           {.x = at.x,
            .scale = layout.scale,
            .picture = MinibackOf(engine.root, level.point, scene_name),
            .press = go,
            .enter = hover(CURSOR_HAND, HOVER_GROWS * layout.scale),
            .leave = hover(CURSOR_DEFAULT, layout.scale)});
  CopyInto(ROOT, "cheater_fasttravel_txt", LabelOf(scene_name),
           {.x = at.x, .colour = ColourOfScene(scene_name), .raw_text = StringDivide(scene_name)[1]});
}

void FastTravelGrid::ComeOrGo() {
  shown_ = !shown_;
  Attach(ROOT, engine::SCREEN);
  ld.LockCustom(LOCK, 1);
  SlideCells(shown_).Then([this] {
    ld.LockCustom(LOCK, 0);
    if (!shown_) Detach(ROOT);
  });
}

// One cell after the other: they come from below, and leave upwards.
Ending FastTravelGrid::SlideCells(bool comes) const {
  const int cells = std::ssize(scenes_);
  const GridLayout layout(cells);
  for (int cell = 0; cell < cells; ++cell) {
    const auto slide = [&](const string& object, double y) {
      const double from = comes ? y + SLIDE : y, to = comes ? y : y - SLIDE, start = cell * NEXT_CELL_AFTER;
      Animate(object, Track::Y, {{0, STRAIGHT, from}, {start, STRAIGHT, from}, {start + SLIDE_TIME, STRAIGHT, to}});
    };
    const double y = layout.CentreOf(cell).y;
    slide(CellOf(scenes_[cell]), y);
    slide(LabelOf(scenes_[cell]), y + layout.height / 2 - LABEL_ABOVE_FOOT);
  }
  Set(BACK, {.alpha = comes ? 0 : BACK_ALPHA});
  return Fade(BACK, comes ? BACK_ALPHA : 0, cells * NEXT_CELL_AFTER + SLIDE_TIME);
}
