#pragma once
// What is seen of the scene, in drawing order, with everything that it inherits worked out.
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/window/canvas.h"

namespace engine {

class Clocks;
class Pictures;
class Stencils;
class Writing;

// Which changes of a piece may be painted a moment later: none, small steps of small things, all small steps, or all.
enum class MayWait { None, SmallThings, SmallSteps, All };

// A text, a picture, or without either a plain rectangle.
struct Piece {
  Matrix frame;
  Rect rect;  // what it fills, as the object sees it
  Ink ink;
  std::optional<Rect> clip;                   // on the field
  double clip_alpha = 1;                      // of all that lies in it, seen as one picture
  std::shared_ptr<const Texture> picture;     // while it is kept, no other can lie at its address and pass for it
  std::optional<std::array<Point, 16>> grid;  // the picture's corners keep their look while the rest stretches
  Point corner;                               // their size in its pixels
  std::optional<TextLook> text;
  std::string words;   // of the text, as they read now
  bool flows = false;  // it moves by less than a pixel
  MayWait may_wait = MayWait::SmallThings;

  bool operator==(const Piece&) const = default;
};

// What pieces are made of.
struct Paints {
  Pictures& pictures;
  Clocks& clocks;
  Stencils& stencils;
  Writing& writing;
  std::set<std::string>* late_films = nullptr;  // told those whose shot is not ready; null: it is drawn at once
};

// Pictures are drawn with so many pixels to a point.
std::vector<Piece> PiecesOf(const Engine& engine, double pixels, const Paints& paints);
// Makes the pictures of objects ready that will soon be seen. To be asked for in every frame.
void PreparePieces(const std::vector<std::string>& objects, const Engine& engine, double pixels, const Paints& paints);

Rect BoundsOf(const Matrix& frame, const Rect& rect);
Rect Common(const Rect& one, const Rect& other);
Rect Around(const Rect& one, const Rect& other);  // both; an empty one does not count
inline bool IsEmpty(const Rect& r) { return r.w <= 0 || r.h <= 0; }

}  // namespace engine
