#include "engine/window/painter.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// A light that pulses or an arrow that bobs must not keep a machine without a graphics card busy.
constexpr Uint64 FAINT_CHANGE_WAITS = 80;                                   // milliseconds
constexpr double FAINT_ALPHA = 0.12, FAINT_WAY = 2.5, FAINT_AREA = 80'000;  // the last two in points

bool IsFaint(const Piece& before, Piece now) {
  const Rect bounds = BoundsOf(now.frame, now.rect);
  if (bounds.w * bounds.h > FAINT_AREA || std::abs(now.ink.alpha - before.ink.alpha) > FAINT_ALPHA) return false;
  const Corners from = CornersOf(before.frame, before.rect), to = CornersOf(now.frame, now.rect);
  for (std::size_t i = 0; i < from.size(); ++i)
    if (Distance(from[i], to[i]) > FAINT_WAY) return false;
  now.ink.alpha = before.ink.alpha;
  now.frame = before.frame;
  return now == before;
}

}  // namespace

Painter::Painter(Canvas& canvas, Engine& engine)
    : canvas_(canvas), engine_(engine), pictures_(canvas, engine), stencils_(canvas), writing_(canvas, engine) {}

bool Painter::Paint(const View& view) {
  Sight now{view, engine_.settings.gamma};
  pictures_.SetGamma(now.gamma);
  pictures_.NextFrame();
  canvas_.SetView(view);
  now.pieces = PiecesOf(engine_, view, {pictures_, stencils_, writing_});
  if (now == last_) return false;
  if (SDL_GetTicks64() - painted_at_ < FAINT_CHANGE_WAITS && IsFaintChange(now)) return false;

  painted_at_ = SDL_GetTicks64();
  last_ = std::move(now);
  canvas_.Begin(last_.gamma);
  writing_.NextFrame();
  for (const Piece& piece : last_.pieces) Draw(piece);
  canvas_.Paint();
  canvas_.Show();
  return true;
}

void Painter::ReleaseUnused() {
  pictures_.ReleaseUnused();
  PaintAnew();  // a new picture may come to lie where one of the last frame lay
}

bool Painter::IsFaintChange(const Sight& now) const {
  const auto faint = [](const Piece& before, const Piece& piece) { return before == piece || IsFaint(before, piece); };
  return now.view == last_.view && now.gamma == last_.gamma && std::ranges::equal(last_.pieces, now.pieces, faint);
}

void Painter::Draw(const Piece& piece) {
  canvas_.SetClip(piece.clip);
  if (piece.text)
    writing_.Draw(*piece.text, piece.frame, piece.ink);
  else if (piece.grid)
    canvas_.DrawGrid(*piece.picture, piece.frame, *piece.grid, piece.corner, piece.ink);
  else if (piece.picture)
    canvas_.Draw(*piece.picture, piece.frame, piece.rect, piece.ink);
  else
    canvas_.Fill(piece.frame, piece.rect, piece.ink);
}

}  // namespace engine
