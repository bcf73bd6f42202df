#pragma once
// What is seen of the scene, in drawing order, with everything that it inherits worked out.
#include <optional>
#include <vector>

#include "engine/look.h"
#include "engine/scene.h"
#include "engine/window/canvas.h"

namespace engine {

class Pictures;
class Writing;

struct Piece {
  const Object* object = nullptr;
  const Texture* picture = nullptr;
  Look look = Look::Nothing;  // of an object without a picture
  Matrix frame;
  Rect rect;    // what it fills, as the object sees it
  Rect bounds;  // the same on the field, upright
  Ink ink;
  std::optional<Rect> clip;  // on the field
  bool hovered = false;
  // Copied, to tell whether the same is seen a moment later.
  std::string name;
  TextLook text;

  bool operator==(const Piece&) const = default;
};

std::vector<Piece> PiecesOf(const Scene& scene, Pictures& pictures, Writing& writing);

Rect BoundsOf(const Matrix& frame, const Rect& rect);
Rect Common(const Rect& one, const Rect& other);
inline bool IsEmpty(const Rect& r) { return r.w <= 0 || r.h <= 0; }

}  // namespace engine
