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
  void build_controllers();
  void restore_piece(int piece);
  void restore_all();
  void restore_piece_shadow(int controller, int piece);
  void Lay(const string& object, int piece) const;  // turned and mirrored as the piece is

  Script Lift(int piece);
  Script Drop(int piece);
  Script Rotate(int controller);
  Script Mirror(int controller);
  Ending Flip(const string& object, const Orientation& before) const;
  Script game_controller_take(int controller);
  void event_end();

  Ending anim_pieces_drop_all(bool reverse);
  Script anim_pieces_shadow_hide_on_move(int controller, int piece);

  Layout layout_ = Layout::Start();
  bool loaded_ = false;
};

}  // namespace stainedglassmg
