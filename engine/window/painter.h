#pragma once
// Paints the scene, piece by piece; while nothing changes, it leaves the picture as it is.
#include "engine/window/clocks.h"
#include "engine/window/draw_list.h"
#include "engine/window/pictures.h"
#include "engine/window/stencils.h"
#include "engine/window/writing.h"

namespace engine {

class Painter {
 public:
  Painter(Canvas& canvas, Engine& engine);

  // False: nothing has changed since the last time, or so little that it can wait a moment.
  // `to_keep`: for who looks at this one picture. All is in it, as sharp as it can be.
  bool Paint(const View& view, bool to_keep = false);
  void PaintAnew() { all_is_new_ = true; }  // whatever has changed
  void ReleaseUnused() { pictures_.ReleaseUnused(); }
  int PiecesDrawn() const { return static_cast<int>(last_.pieces.size()); }  // in the picture as it stands
  int PicturesDrawn() const { return pictures_.Drawn(); }

 private:
  struct Sight {
    View view;
    double gamma = 0;
    std::vector<Piece> pieces;
    bool operator==(const Sight&) const = default;
  };
  void FollowHand(const Sight& now);
  bool IsFaintChange(const Sight& now) const;
  std::vector<Rect> ChangedParts(const Sight& now) const;
  void DrawPart(const Rect& part);
  void Draw(const Piece& piece);

  Canvas& canvas_;
  Engine& engine_;
  Pictures pictures_;
  Clocks clocks_;
  Stencils stencils_;
  Writing writing_;
  Sight last_;
  double pixels_ = 0;                    // to a point, of the pictures that are drawn
  Uint64 resized_ = 0, brightened_ = 0;  // by SDL's clock
  Uint64 next_faint_change_ = 0;
  bool all_is_new_ = true;
};

}  // namespace engine
