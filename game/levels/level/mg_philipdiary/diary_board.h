#pragma once
// The torn pages, one after the other. A scrap is turned by dropping it on the button, and stays in its place when it
// is upright.
#include "game/levels/common/puzzles/jigsaw.h"
#include "game/levels/level/mg_philipdiary/diary_layout.h"

namespace philipdiary {

inline constexpr const char* LEAF = "anm_philipdiary_anm_filip";  // the mended page that turns

class DiaryBoard : public Jigsaw {
 public:
  DiaryBoard(Level& level, Callback won);

  void Load() override;
  Script Reset() override;
  Script Skip() override;

 private:
  void build_all();
  void restore_all();
  string Scrap(int part) const;
  Point HomeOf(int part);  // its place in the page once it is in, else on the desk

  void event_mdown(int part);
  Script anim_button_rotation();
  Script event_dragdrop(int part);
  Script anim_parts_restore_all();
  void event_end();

  Script MendPage();
  Script MeltIntoPage(int part);
  bool PageWaits() const;
  Script win_step();

  Layout layout_ = Layout::Start();
  std::map<string, Point> desk_places_;  // by scrap
  bool loaded_ = false, spinning_ = false;
};

}  // namespace philipdiary
