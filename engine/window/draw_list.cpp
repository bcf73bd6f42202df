#include "engine/window/draw_list.h"

#include <algorithm>

#include "engine/window/pictures.h"
#include "engine/window/writing.h"

namespace engine {

namespace {

constexpr double UNSEEN = 1 / 255.0;  // an alpha below
constexpr double SPARKS = 80;         // the room of particles that nobody gave a size

struct Inherited {
  Matrix frame;
  Colour colour;
  double alpha = 1;
  std::optional<Rect> clip;
};

class Gathering {
 public:
  Gathering(const Scene& scene, Pictures& pictures, Writing& writing)
      : hovered_(scene.UnderPointer()), pictures_(pictures), writing_(writing) {}

  void Add(const Object& o, Inherited here) {
    here.alpha *= o.alpha;
    if (!o.visible || here.alpha < UNSEEN) return;
    here.frame = here.frame * Matrix::Placing({o.x, o.y}, o.angle, o.scale_x, o.scale_y);
    here.colour = here.colour * o.colour;
    if (o.crop) {
      const Rect crop = BoundsOf(here.frame, *o.crop);
      here.clip = here.clip ? Common(*here.clip, crop) : crop;
      if (IsEmpty(*here.clip)) return;
    }
    AddOwn(o, here);
    for (const Object* child : o.children) Add(*child, here);
  }

  std::vector<Piece> pieces;

 private:
  void AddOwn(const Object& o, const Inherited& here) {
    Piece piece{.object = &o, .frame = here.frame * Matrix{.x = o.draw_x, .y = o.draw_y}};
    piece.ink = {here.colour, here.alpha, o.blend};
    piece.clip = here.clip;
    piece.hovered = o.name == hovered_;
    piece.name = o.name;
    if (o.kind == Kind::Timer) return;
    if (o.kind == Kind::Text) {
      piece.text = o.text;
      piece.rect = writing_.Area(o.text, piece.frame);
    } else {
      piece.picture = pictures_.Get(o.picture);
      if (!piece.picture) piece.look = LookOf(o);
      const bool unseen = piece.look == Look::Nothing || (piece.look == Look::Place && !piece.hovered);
      if (!piece.picture && unseen) return;
      piece.rect = RectOf(o, piece.picture);
    }
    piece.bounds = BoundsOf(piece.frame, piece.rect);
    if (!IsEmpty(piece.bounds)) pieces.push_back(piece);
  }

  static Rect RectOf(const Object& o, const Texture* picture) {
    if (o.grid.size() == 16) return {o.grid[0].x, o.grid[0].y, o.grid[15].x - o.grid[0].x, o.grid[15].y - o.grid[0].y};
    if (o.width > 0 && o.height > 0) return Centred(o.width, o.height);
    if (picture) return Centred(picture->width, picture->height);
    return o.kind == Kind::Particles ? Centred(SPARKS, SPARKS) : o.InputRect();
  }

  const std::string hovered_;
  Pictures& pictures_;
  Writing& writing_;
};

}  // namespace

Rect BoundsOf(const Matrix& frame, const Rect& rect) {
  const Corners corners = CornersOf(frame, rect);
  const auto [left, right] = std::ranges::minmax(corners, {}, &Point::x);
  const auto [top, bottom] = std::ranges::minmax(corners, {}, &Point::y);
  return {left.x, top.y, right.x - left.x, bottom.y - top.y};
}

Rect Common(const Rect& a, const Rect& b) {
  const double x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  return {x, y, std::min(a.x + a.w, b.x + b.w) - x, std::min(a.y + a.h, b.y + b.h) - y};
}

std::vector<Piece> PiecesOf(const Scene& scene, Pictures& pictures, Writing& writing) {
  Gathering gathering(scene, pictures, writing);
  gathering.Add(scene.Get(SCREEN), {});
  return std::move(gathering.pieces);
}

}  // namespace engine
