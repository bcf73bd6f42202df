#include "engine/window/placeholders.h"

#include <algorithm>
#include <cmath>

#include "engine/texts.h"

namespace engine {

namespace {

constexpr double SYMBOL = 34, SYMBOL_ROOM = 44;         // on ways out
constexpr double STRIP = 0.09;                          // of a film's height, above and below
constexpr double PAGE_HEIGHT = 300, PAGE_LETTERS = 26;  // a thing of this height is a page to read

bool IsWay(Look look) {
  return look == Look::Exit || look == Look::Closeup || look == Look::Puzzle || look == Look::Search;
}

// A low way out bears its name only.
bool HasSymbol(const Rect& r) { return r.h >= SYMBOL_ROOM + 24 && r.w >= SYMBOL_ROOM; }

Point Middle(const Rect& r) { return {r.x + r.w / 2, r.y + r.h / 2}; }

// An upright line of letters fits into this part of a turned rectangle.
Rect RoomIn(const Piece& piece) {
  const Matrix& f = piece.frame;
  if (f.b == 0 && f.c == 0) return piece.bounds;
  constexpr double HEIGHT = 20;
  const double width = piece.rect.w * std::hypot(f.a, f.b), height = piece.rect.h * std::hypot(f.c, f.d);
  const double cos = std::abs(std::cos(f.Angle())) + 1e-9, sin = std::abs(std::sin(f.Angle())) + 1e-9;
  const double room = std::min((width - HEIGHT * sin) / cos, (height - HEIGHT * cos) / sin);
  const Point centre = Middle(piece.bounds);
  return {centre.x - room / 2, centre.y - HEIGHT / 2, room, HEIGHT};
}

struct Figure {
  Rect head, body;
};
Figure FigureIn(const Rect& r) {
  const double head = std::min(r.w * 0.55, r.h * 0.24);
  return {{r.x + (r.w - head) / 2, r.y, head, head}, {r.x, r.y + head * 0.95, r.w, r.h - head * 0.95}};
}

}  // namespace

Placeholders::Shape Placeholders::ShapeOf(const Piece& piece) {
  const Matrix& f = piece.frame;
  const double across = std::hypot(f.a, f.b), down = std::hypot(f.c, f.d);
  const Rect& r = piece.rect;
  return {{f.a / across, f.b / across, f.c / down, f.d / down, f.x, f.y},
          {r.x * across, r.y * down, r.w * across, r.h * down},
          piece.ink};
}

LabelRoom Placeholders::RoomForLabel(const Piece& piece) {
  const Rect r = RoomIn(piece);
  const double size = DressOf(piece.look).letter_size;
  if (piece.picture || piece.object->kind == Kind::Text) return {};
  if (IsWay(piece.look)) return {HasSymbol(r) ? Rect{r.x, r.y + SYMBOL_ROOM, r.w, r.h - SYMBOL_ROOM} : r, size};
  switch (piece.look) {
    case Look::Person: return {FigureIn(r).body, size};
    case Look::Thing: return {r, r.h < PAGE_HEIGHT ? size : PAGE_LETTERS};
    case Look::Scenery:
    case Look::Item:
    case Look::Button: return {r, size};
    case Look::Panel: return piece.object->facts.label.empty() ? LabelRoom{} : LabelRoom{r, size};
    default: return {};
  }
}

void Placeholders::Box(Stencil stencil, const Shape& shape, double radius, const Colour& colour, double alpha,
                       double foot) {
  const Rect& r = shape.rect;
  radius = std::min({radius, r.w / 2, r.h / 2});
  const int pixels = std::max(1, static_cast<int>(std::lround(radius * canvas_.GetView().scale)));
  const double across[] = {r.x, r.x + radius, r.x + r.w - radius, r.x + r.w};
  const double down[] = {r.y, r.y + radius, r.y + r.h - radius * foot, r.y + r.h};
  std::array<Point, 16> points;
  for (std::size_t i = 0; i < points.size(); ++i) points[i] = {across[i % 4], down[i / 4]};
  canvas_.DrawGrid(stencils_.Get(stencil, pixels), shape.frame, points, {1.0 * pixels, 1.0 * pixels},
                   {colour * shape.ink.colour, alpha * shape.ink.alpha, shape.ink.blend});
}

void Placeholders::Symbol(Stencil stencil, const Matrix& frame, Point centre, double size, const Ink& ink) {
  const int pixels = std::max(1, static_cast<int>(std::lround(size * canvas_.GetView().scale)));
  canvas_.Draw(stencils_.Get(stencil, pixels), frame, {centre.x - size / 2, centre.y - size / 2, size, size}, ink);
}

void Placeholders::Write(const Label& label, const Colour& colour, double alpha, double outline) {
  if (label.text.empty()) return;
  TextLook look{.id = label.text, .raw = true, .size = label.size, .outline = outline};
  look.outline_colour = palette::NIGHT;
  writing_.Draw(look, Matrix{.x = Middle(label.place).x, .y = Middle(label.place).y}, {colour, alpha});
}

void Placeholders::Draw(const Piece& piece, const Label& label) {
  const Shape shape = ShapeOf(piece);
  const Dress& dress = DressOf(piece.look);
  const double alpha = piece.ink.alpha, lit = piece.hovered ? 1 : 0;
  switch (piece.look) {
    case Look::Nothing: return;
    case Look::Backdrop: return DrawBackdrop(piece, shape);
    case Look::Plain:
      return canvas_.Fill(piece.frame, piece.rect, {palette::NIGHT * piece.ink.colour, alpha, piece.ink.blend});
    case Look::Film: return DrawFilm(piece);
    case Look::Sparks: return DrawSparks(shape);
    case Look::Light: return DrawLight(shape);
    case Look::Frame: return Box(Stencil::Frame, shape, dress.radius, dress.line, dress.line_alpha);
    case Look::Shadow: return Box(Stencil::Glow, shape, 20, palette::NIGHT, 0.35);
    case Look::Person: DrawPerson(shape); break;
    default: break;
  }
  if (piece.look != Look::Person) {
    Box(Stencil::Box, shape, dress.radius, dress.fill, dress.fill_alpha + 0.15 * lit);
    Box(Stencil::Frame, shape, dress.radius, lit > 0 ? palette::WHITE : dress.line, dress.line_alpha);
  }
  if (IsWay(piece.look)) DrawWay(piece, shape);
  if (label.beside)
    Write(label, palette::PAPER, alpha, 1.5);
  else
    Write(label, dress.letters, alpha, dress.fill_alpha < 0.5 ? 1.5 : 0);
}

void Placeholders::DrawBackdrop(const Piece& piece, const Shape& shape) {
  // Flat strips, a shade darker each: as calm as a run of colour, and much cheaper.
  constexpr int STRIPS = 24;
  const Colour top = BackdropOf(piece.object->name) * shape.ink.colour;
  const Rect& r = shape.rect;
  for (int i = 0; i < STRIPS; ++i) {
    const double shade = 1 - 0.3 * i / STRIPS;
    canvas_.Fill(shape.frame, {r.x, r.y + r.h * i / STRIPS, r.w, r.h / STRIPS},
                 {top * Colour{shade, shade, shade}, shape.ink.alpha});
  }
}

void Placeholders::DrawLight(const Shape& shape) {
  // A small one is a lamp: it tells whether something is on.
  if (std::min(shape.rect.w, shape.rect.h) < 40) return Box(Stencil::Box, shape, 6, palette::PAPER, 0.85);
  Box(Stencil::Box, shape, 12, palette::PAPER, 0.08);
  Box(Stencil::Frame, shape, 12, palette::PAPER, 0.9);
}

void Placeholders::DrawPerson(const Shape& shape) {
  const Dress& dress = DressOf(Look::Person);
  const Figure figure = FigureIn(shape.rect);
  Box(Stencil::Box, {shape.frame, figure.body, shape.ink}, figure.body.w * 0.36, dress.fill, 1, 0);
  Box(Stencil::Box, {shape.frame, figure.head, shape.ink}, figure.head.w / 2, dress.fill, 1);
}

void Placeholders::DrawWay(const Piece& piece, const Shape& shape) {
  if (!HasSymbol(piece.bounds)) return;
  const Stencil symbol = piece.look == Look::Exit      ? Stencil::Arrow
                         : piece.look == Look::Closeup ? Stencil::Lens
                         : piece.look == Look::Puzzle  ? Stencil::Gear
                                                       : Stencil::Star;
  const Point centre{Middle(piece.bounds).x, piece.bounds.y + SYMBOL_ROOM / 2 + 4};
  // An exit's arrow points to where it leads: to a side, back, or ahead.
  const double turn = piece.look != Look::Exit ? 0
                      : centre.x < 200         ? 3.1416
                      : centre.x > 824         ? 0
                      : centre.y > 500         ? -1.5708
                                               : 1.5708;
  Symbol(symbol, Matrix::Placing(centre, turn, 1, 1), {}, SYMBOL, {palette::WHITE, shape.ink.alpha});
}

void Placeholders::DrawFilm(const Piece& piece) {
  const Rect r = Common(piece.bounds, canvas_.GetView().shown);
  const double strip = r.h * STRIP, hole = strip * 0.5, step = hole * 2.6;
  canvas_.Fill({}, r, {palette::NIGHT, piece.ink.alpha});
  const int holes = static_cast<int>(r.w / step);
  for (int i = 0; i < holes; ++i) {
    const double x = r.x + r.w / 2 + (i - (holes - 1) / 2.0) * step;
    for (const double y : {r.y + strip / 2, r.y + r.h - strip / 2})
      Box(Stencil::Box, {{}, {x - hole * 0.65, y - hole / 2, hole * 1.3, hole}, piece.ink}, hole / 4, palette::PAPER,
          0.12);
  }
  const double size = std::clamp(r.h * 0.042, 11.0, 30.0);
  const std::string& caption = piece.object->facts.caption;
  TextLook look{.id = caption.empty() ? LabelOf(*piece.object) : caption, .raw = true, .size = size};
  look.max_width = r.w * 0.72;
  const Point centre = Middle(r);
  writing_.Draw(look, Matrix{.x = centre.x, .y = centre.y}, {palette::PAPER, piece.ink.alpha});
}

void Placeholders::DrawSparks(const Shape& shape) {
  constexpr int DOTS = 7;
  const Rect& r = shape.rect;
  const Point centre = Middle(r);
  for (int i = 0; i < DOTS; ++i) {
    // Always a golden angle further, so that they spread evenly.
    const double angle = 2.4 * i, far = std::sqrt((i + 0.5) / DOTS) / 2;
    const Point at = centre + Point{std::cos(angle) * far * r.w * 0.8, std::sin(angle) * far * r.h * 0.8};
    Symbol(Stencil::Dot, shape.frame, at, 10 + 4 * (i % 3), {palette::PAPER, 0.5 * shape.ink.alpha, Blend::Add});
  }
}

void Placeholders::DrawNameTag(const Piece& piece) {
  constexpr double SIZE = 16, BORDER = 9;
  const std::string name = LabelOf(*piece.object);
  if (name.empty()) return;
  const double width = Texts::Width(name, SIZE) + 2 * BORDER, height = Texts::LineHeight(SIZE) + BORDER;
  const Rect& shown = canvas_.GetView().shown;
  const Point centre{std::clamp(Middle(piece.bounds).x, shown.x + width / 2, shown.x + shown.w - width / 2),
                     std::clamp(piece.bounds.y - height / 2 - 4, shown.y + height / 2, shown.y + shown.h - height / 2)};
  const Rect place{centre.x - width / 2, centre.y - height / 2, width, height};
  Box(Stencil::Box, {{}, place, {}}, 8, palette::NIGHT, 0.85);
  Write({name, SIZE, place}, palette::PAPER, 1, 0);
}

}  // namespace engine
