#include "engine/window/painter.h"

namespace engine {

Painter::Painter(Canvas& canvas, Engine& engine)
    : canvas_(canvas), engine_(engine), pictures_(canvas, engine), stencils_(canvas), writing_(canvas, engine) {}

bool Painter::Paint(const View& view) {
  Sight now{view, engine_.settings.gamma};
  pictures_.SetGamma(now.gamma);
  pictures_.NextFrame();
  canvas_.SetView(view);
  now.pieces = PiecesOf(engine_, view, {pictures_, stencils_, writing_});
  if (now == last_) return false;

  last_ = std::move(now);
  canvas_.Begin(last_.gamma);
  writing_.NextFrame();
  for (const Piece& piece : last_.pieces) Draw(piece);
  canvas_.Paint();
  canvas_.Show();
  return true;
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
