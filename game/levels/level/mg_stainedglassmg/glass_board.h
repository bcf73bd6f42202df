#pragma once
// The window and its four controllers. Each offers one piece, which is turned and mirrored there and then carried to
// its place.
#include "game/levels/common/puzzles/jigsaw.h"
#include "game/levels/level/mg_stainedglassmg/glass_layout.h"

namespace stainedglassmg {

class GlassBoard : public Jigsaw {
 public:
  GlassBoard(Level& level, Callback won);

  void Load() override;
  Script Reset() override;
  Script Skip() override;

 private:
  void Build();
  void Restore(int piece);
  void RestoreAll();
  void CastShadow(int controller, int piece);
  void Lay(const string& object, int piece) const;  // turned and mirrored as the piece is

  Script Lift(int piece);
  Script Drop(int piece);
  Script Rotate(int controller);
  Script Mirror(int controller);
  Ending Flip(const string& object, const Orientation& before) const;
  Script Take(int controller);
  void FinishMove();

  Ending DropWave(bool reverse);
  Script HideShadowOnceItMoves(int controller, int piece);

  Layout layout_ = Layout::Start();
  bool loaded_ = false;
};

}  // namespace stainedglassmg
