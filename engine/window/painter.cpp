#include "engine/window/painter.h"

namespace engine {

Painter::Painter(Canvas& canvas, Engine& engine)
    : canvas_(canvas),
      engine_(engine),
      pictures_(canvas, engine),
      writing_(canvas, engine),
      placeholders_(canvas, writing_) {}

bool Painter::Paint(const View& view) {
  Sight now{view, engine_.settings.gamma};
  pictures_.SetGamma(now.gamma);
  pictures_.NextFrame();
  canvas_.SetView(view);
  now.pieces = PiecesOf(engine_.scene, pictures_, writing_);

  // Labels settle one frame after the last thing has stopped.
  const bool same = now == last_;
  if (same && at_rest_) return false;
  at_rest_ = same;
  last_ = std::move(now);
  canvas_.Begin(last_.gamma);
  writing_.NextFrame();
  Draw(last_.pieces);
  canvas_.Paint();
  canvas_.Show();
  return true;
}

void Painter::Draw(const std::vector<Piece>& pieces) {
  std::vector<LabelRoom> rooms;
  for (const Piece& piece : pieces) rooms.push_back(Placeholders::RoomForLabel(piece));
  const auto labels = labels_.Place(pieces, rooms);

  const Piece* unnamed = nullptr;
  for (std::size_t i = 0; i < pieces.size(); ++i) {
    const Piece& piece = pieces[i];
    canvas_.SetClip(piece.clip);
    if (piece.object->kind == Kind::Text)
      writing_.Draw(piece.text, piece.frame, piece.ink);
    else if (piece.picture)
      DrawPicture(piece);
    else
      placeholders_.Draw(piece, labels[i]);
    const bool bears_name = piece.look == Look::Place || !IsEmpty(rooms[i].rect);
    if (piece.hovered && bears_name && !labels[i].whole) unnamed = &piece;
  }
  canvas_.SetClip({});
  if (unnamed) placeholders_.DrawNameTag(*unnamed);
}

void Painter::DrawPicture(const Piece& piece) {
  const auto& grid = piece.object->grid;
  if (grid.size() != 16) return canvas_.Draw(*piece.picture, piece.frame, piece.rect, piece.ink);
  std::array<Point, 16> points;
  std::copy(grid.begin(), grid.end(), points.begin());
  canvas_.DrawGrid(*piece.picture, piece.frame, points, points[5] - points[0], piece.ink);
}

}  // namespace engine
