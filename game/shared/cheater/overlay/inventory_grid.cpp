#include "game/shared/cheater/overlay/inventory_grid.h"

#include <cmath>

#include "game/levels/common/puzzles/maths.h"
#include "game/shared/level.h"

namespace {

const string ROOT = "cheater_inventory_content", MOVED = ROOT + "_moved";
constexpr const char* ITEMS = "level_inv_hub";  // in either chapter
constexpr const char* MAGNIFIER = "tmr_cheater_inventory";

constexpr int COLUMNS = 13;
constexpr Point FIRST_CELL{-118, 50};
constexpr double CELL_SIZE = 100, LABEL_FADE = 0.2;
constexpr double SCROLL_SPEED = 2000, LONGEST_SCROLL = 60;  // points a second, and seconds
constexpr double MAGNIFIES = 0.5, REACH = 200, FALLS_OFF = 1.05;

string CellOf(int number) { return "cheater_inventory_item_" + std::to_string(number); }

}  // namespace

void InventoryGrid::Toggle() {
  if (!std::exchange(built_, true)) Build();
  if (scene.IsShown(ROOT)) return Detach(ROOT);
  Attach(ROOT, engine::SCREEN);
  MagnifyNearPointer();
}

void InventoryGrid::Build() {
  if (prg.IsStory())
    for (const string& item : scene.Children(ITEMS)) AddCell(item);
  BindScrolling(ROOT + "_up", 1);
  BindScrolling(ROOT + "_down", -1);
  Set(ROOT + "_back", {.press = [this] { ToggleBacks(); }});
  Set(MAGNIFIER, {.end = [this] { MagnifyNearPointer(); }});
  ShowBacks();
}

void InventoryGrid::AddCell(const string& item) {
  const int before = std::ssize(homes_), row = before / COLUMNS, column = before % COLUMNS;
  const string cell = CellOf(before + 1), label = cell + "_text";
  homes_.push_back(FIRST_CELL + Point{CELL_SIZE * column, CELL_SIZE * row});

  const auto hover = [this, cell, label](bool over) {
    return [this, cell, label, over] {
      ld.SetCursor(over ? CURSOR_HAND : CURSOR_DEFAULT);
      Set(cell, {.z = over ? 1 : 0});
      Glow(label, over, LABEL_FADE);
    };
  };
  Create(cell, Kind::Group,
         {.input_rect = engine::Centred(CELL_SIZE, CELL_SIZE), .enter = hover(true), .leave = hover(false)});
  Attach(cell, MOVED);
  CopyInto(cell, "cheater_inventory_example", cell + "_back");
  const Align align = column == 0 ? Align::Left : column == COLUMNS - 1 ? Align::Right : Align::Centre;
  CopyInto(cell, "cheater_inventory_example_text", label,
           {.y = CELL_SIZE / 2, .raw_text = LabelOf(item, before + 1), .align = align});
  CopyLooks(item, cell);
}

string InventoryGrid::LabelOf(const string& item, int number) const {
  const string popup = engine.texts.Has("pop_" + item) ? Text("pop_" + item) : "";
  return item + " " + std::to_string(number) + "\n" + popup.substr(0, popup.rfind(" assets"));
}

void InventoryGrid::CopyLooks(const string& item, const string& cell) const {
  const vector<string> parts = scene.Children(item);
  // An item with parts may have a picture of its own below them.
  CopyInto(cell, item, cell + (parts.empty() ? "_1" : "_0"), {.x = 0, .y = 0, .visible = true, .input = false});
  int number = 0;
  for (const string& part : parts) {
    const string copy = cell + "_" + std::to_string(++number), kind = GetObjectPrefix(part);
    if (kind != "inv" && kind != "anm" && (kind != "spr" || Get(part).picture.empty())) {
      Trace("strange obj " + part);
      continue;
    }
    CopyInto(cell, part, copy, {.visible = true, .input = false});
    if (kind == "anm") Set(copy, {.frame = 1});
  }
}

void InventoryGrid::BindScrolling(const string& button, int direction) const {
  const auto scroll = [this, direction] {
    const double y = Get(MOVED).y;
    Animate(MOVED, Track::Y,
            {{0, STRAIGHT, y}, {LONGEST_SCROLL, STRAIGHT, y + direction * SCROLL_SPEED * LONGEST_SCROLL}});
  };
  Set(button, {.press = scroll, .release = [this] { scene.StopAnimation(MOVED, Track::Y); }});
}

void InventoryGrid::ToggleBacks() {
  backs_shown_ = !backs_shown_;
  ShowBacks();
}

void InventoryGrid::ShowBacks() const {
  Set(ROOT + "_back", {.colour = backs_shown_ ? Colour{1, 1, 1} : Colour{0.5, 0.5, 0.5}});
  for (int number = 1; number <= std::ssize(homes_); ++number) Set(CellOf(number) + "_back", {.visible = backs_shown_});
}

// Cells near the pointer grow, and all step back from it; once a frame, while the grid is shown.
void InventoryGrid::MagnifyNearPointer() {
  if (!scene.IsShown(ROOT)) return;
  const Point pointer = scene.FromScreen(scene.Pointer(), MOVED);
  int number = 0;
  for (const Point home : homes_) {
    const double distance = Distance(home, pointer);
    const Point at = Math::Polar(home, Math::AngGip(pointer, home), std::sqrt(distance));
    const double nearness = std::max(0.0, REACH - std::pow(distance, FALLS_OFF)) / REACH;
    Set(CellOf(++number), {.x = at.x, .y = at.y, .scale = 1 + MAGNIFIES * nearness});
  }
  scene.StartTimer(MAGNIFIER, 0);
}
