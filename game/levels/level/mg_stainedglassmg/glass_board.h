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
  void Place(int piece);  // at once where the layout has it
  void PlaceAll();
  void CastShadow(int controller, int piece);       // on the dish, as the piece lies there
  void Lay(const string& object, int piece) const;  // turned and mirrored as the piece is

  Script Lift(int piece);
  Script Drop(int piece);
  Script Rotate(int controller);
  Script Mirror(int controller);
  Ending Flip(const string& object, const Orientation& before) const;
  Script TakeNext(int controller);  // piece of the chain
  void FinishMove();

  Ending DropWave(bool reverse);  // every piece that is seen falls off; reversed, they come back
  Script HideShadowOnceItMoves(int controller, int piece);

  Layout layout_ = Layout::Start();
  bool loaded_ = false;
};

}  // namespace stainedglassmg
