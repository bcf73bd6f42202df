#pragma once
// Draws what has no picture yet as plain shapes with a name, told apart by kind at a glance.
#include "engine/window/draw_list.h"
#include "engine/window/labels.h"
#include "engine/window/palette.h"
#include "engine/window/stencils.h"
#include "engine/window/writing.h"

namespace engine {

class Placeholders {
 public:
  Placeholders(Canvas& canvas, Writing& writing) : canvas_(canvas), writing_(writing), stencils_(canvas) {}

  // Where its name may stand on the field; empty: it bears none.
  static LabelRoom RoomForLabel(const Piece& piece);
  void Draw(const Piece& piece, const Label& label);
  // The whole name of what lies under the pointer, when it could not be written on it.
  void DrawNameTag(const Piece& piece);

 private:
  // The piece on its way to the screen, in field points whatever its scale.
  struct Shape {
    Matrix frame;
    Rect rect;
    Ink ink;
  };
  static Shape ShapeOf(const Piece& piece);

  void Box(Stencil stencil, const Shape& shape, double radius, const Colour& colour, double alpha, double foot = 1);
  void Symbol(Stencil stencil, const Matrix& frame, Point centre, double size, const Ink& ink);
  void Write(const Label& label, const Colour& colour, double alpha, double outline);

  void DrawBackdrop(const Piece& piece, const Shape& shape);
  void DrawLight(const Shape& shape);
  void DrawPerson(const Shape& shape);
  void DrawWay(const Piece& piece, const Shape& shape);
  void DrawFilm(const Piece& piece);
  void DrawSparks(const Shape& shape);

  Canvas& canvas_;
  Writing& writing_;
  Stencils stencils_;
};

}  // namespace engine
