#pragma once
// Paints the scene, piece by piece; while nothing changes, it leaves the picture as it is.
#include "engine/window/pictures.h"
#include "engine/window/placeholders.h"

namespace engine {

class Painter {
 public:
  Painter(Canvas& canvas, Engine& engine);

  // False: nothing has changed since the last time.
  bool Paint(const View& view);
  void PaintAnew() { at_rest_ = false; }  // whatever has changed
  void ReleaseUnused() { pictures_.ReleaseUnused(); }

 private:
  struct Sight {
    View view;
    double gamma = 0;
    std::vector<Piece> pieces;
    bool operator==(const Sight&) const = default;
  };
  void Draw(const std::vector<Piece>& pieces);
  void DrawPicture(const Piece& piece);

  Canvas& canvas_;
  Engine& engine_;
  Pictures pictures_;
  Writing writing_;
  Placeholders placeholders_;
  Labels labels_;
  Sight last_;
  bool at_rest_ = false;
};

}  // namespace engine
