#include "game/levels/levelext/mg_backstagemgext/slider_board.h"

#include "game/levels/common/puzzles/together.h"

namespace backstagemgext {
namespace {

constexpr const char* SCENE = "mg_backstagemgext";
constexpr const char* ROOT = "obj_backstagemgext_root";
constexpr const char* SPARE = "spr_backstagemgext_temp";  // comes in at one end while its twin leaves at the other

enum Layer { SQUARE = 0, EMPTY_CELL = 2, THROWN = 10 };

constexpr double FIRST_X = 176, FIRST_Y = 138.5, CELL_SIZE = 84.5;  // the first cell, and from one to the next
constexpr double SLIDE_TIME = 0.3;
constexpr double PRESSED_SCALE = 0.9, OTHER_SCALE = 1.1, PRESS_TIME = 0.2;
constexpr double GREY = 0.4;  // of a button that does not work
constexpr Point WAVE_FROM{1024, 512};
constexpr double COLUMNS_APART = 0.025;
constexpr int CLICK_SOUNDS = 3;

string PictureOf(const Cell& cell) {
  return "assets/levels/levelext/mg_backstagemgext/square" + std::to_string(cell.type == EMPTY ? 4 : cell.type);
}
string ColumnButton(int column, bool up) {
  return "obj_backstagemgext_controller_y_" + std::to_string(column) + (up ? "_up" : "_down");
}
string RowButton(int row, int way) {
  return "obj_backstagemgext_controller_x_" + std::to_string(row) + (way > 0 ? "_right" : "_left");
}
string FaceOf(const string& button) { return "spr_" + GetObjectName(button); }

}  // namespace

void SliderBoard::Build() {
  Create(SPARE, Kind::Picture,
         {.visible = false, .width = CELL_SIZE, .height = CELL_SIZE, .picture = PictureOf(solution.At(1, 1))});
  Attach(SPARE, ROOT);
  for (int row = 1; row <= ROWS; ++row)
    for (const Cell& cell : solution.rows[row - 1]) {
      Create(cell.Object(), Kind::Picture,
             {.scale_y = row == 1 ? -1 : 1, .width = CELL_SIZE, .height = CELL_SIZE, .picture = PictureOf(cell)});
      Attach(cell.Object(), ROOT);
    }

  const auto bind = [this](const string& button, Handler press) {
    Piece(button, std::move(press), FaceOf(button) + "_light");
  };
  for (int column = 1; column <= COLUMNS; ++column)
    for (const bool up : {true, false}) bind(ColumnButton(column, up), [this, column, up] { PushColumn(column, up); });
  for (const int row : {2, 3})
    for (const int way : {1, -1}) bind(RowButton(row, way), [this, row, way] { PushRow(row, way); });
}

// A column that is up shows its last empty cell above its squares.
Point SliderBoard::PlaceOf(int column, int row) const {
  if (row == ROWS && state.IsUp(column)) row = 0;
  return {FIRST_X + CELL_SIZE * (column - 1), FIRST_Y + CELL_SIZE * (row - 1)};
}

void SliderBoard::Place() {
  for (int column = 1; column <= COLUMNS; ++column) {
    for (int row = 1; row <= ROWS; ++row) {
      const Cell& cell = state.At(column, row);
      const Point place = PlaceOf(column, row);
      Set(cell.Object(), {.x = place.x, .y = place.y, .z = cell.type == EMPTY ? EMPTY_CELL : SQUARE});
    }
    for (const bool up : {true, false}) {
      const bool works = up != state.IsUp(column);
      const float shade = works ? 1 : GREY;
      Set(ColumnButton(column, up), {.input = works});
      Set(FaceOf(ColumnButton(column, up)), {.colour = Colour{shade, shade, shade}});
    }
  }
}

Script SliderBoard::PushRow(int row, int way) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  state.MoveRow(row, way);
  Pulse(RowButton(row, way), PRESSED_SCALE);

  const int entrance = way > 0 ? 1 : COLUMNS;
  const Point pitch{way * CELL_SIZE, 0}, outside = PlaceOf(entrance, row) - pitch;
  Set(SPARE, {.x = outside.x, .y = outside.y, .visible = true, .picture = PictureOf(state.At(entrance, row))});
  vector<Ending> slides{Move(SPARE, outside + pitch, SLIDE_TIME, SOFT)};
  for (const Cell& cell : state.rows[row - 1]) {
    const Object& square = Get(cell.Object());
    slides.push_back(Move(square.name, Point{square.x, square.y} + pitch, SLIDE_TIME, SOFT));
  }
  ClickSound();
  co_await Together(std::move(slides));
  Set(SPARE, {.visible = false});
  FinishMove();
}

Script SliderBoard::PushColumn(int column, bool up) {
  Locked lock(ld);
  if (!lock.First() || up == state.IsUp(column)) co_return;
  state.MoveColumn(column);
  ClickSound();
  co_await Together(SlideColumn(column, up));
  FinishMove();
}

// With the look of its two buttons, as after a press of the one for `up`.
vector<Ending> SliderBoard::SlideColumn(int column, bool up) const {
  Pulse(ColumnButton(column, up), PRESSED_SCALE);
  Pulse(ColumnButton(column, !up), OTHER_SCALE);
  for (const bool side : {true, false}) {
    const bool works = side != state.IsUp(column);
    const string face = FaceOf(ColumnButton(column, side));
    const double shade = works ? 1 : GREY;
    Recolour(face, {shade, shade, shade}, PRESS_TIME, SLOWING_DOWN);
    Set(ColumnButton(column, side), {.input = works});
  }
  vector<Ending> slides;
  for (int row = 1; row <= ROWS; ++row)
    slides.push_back(Move(state.At(column, row).Object(), PlaceOf(column, row), SLIDE_TIME, SOFT));
  return slides;
}

void SliderBoard::Pulse(const string& button, double scale) const {
  Animate(button, Track::Scale,
          {{0, STRAIGHT, 1}, {PRESS_TIME / 2, SLOWING_DOWN, scale}, {PRESS_TIME, SPEEDING_UP, 1}});
}

void SliderBoard::ClickSound() const {
  ld.SoundSfxGame("aud_mg_backstagemgext_click_" + std::to_string(engine.random.Whole(1, CLICK_SOUNDS)));
}

Script SliderBoard::StepTowards(Squares target) {
  state = target;
  ld.SoundSfxGame("aud_mg_backstagemgext_skip");
  vector<string> squares;
  for (const auto& row : state.rows)
    for (const Cell& cell : row)
      if (cell.type != EMPTY) squares.push_back(cell.Object());

  // The squares fall out
  for (const string& square : squares) Attach(square, SCENE);
  co_await ld.ObjsDropWave(squares, WAVE_FROM);
  for (const string& square : squares) Set(square, {.z = THROWN, .scale = 1, .angle = 0, .alpha = 0});

  // The empty columns slide down
  for (int column = 1; column < COLUMNS; ++column) {
    SlideColumn(column, true);
    co_await Wait(COLUMNS_APART);
  }
  co_await Together(SlideColumn(COLUMNS, true));

  // The squares fall back in
  for (const string& square : squares) Set(square, {.alpha = 1});
  Place();
  co_await ld.ObjsDropWave(squares, WAVE_FROM, {.reverse = true});
  for (const string& square : squares) Attach(square, ROOT);
  Place();
}

Script SliderBoard::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  co_await StepTowards(start);
  FinishMove();
}

}  // namespace backstagemgext
