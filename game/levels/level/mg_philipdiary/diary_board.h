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
  void Build();
  void PlaceAll();  // every scrap of the page, at once where the layout has it
  string Scrap(int part) const;
  Point HomeOf(int part);  // its place in the page once it is in, else on the desk

  void Lift(int part);
  Script SpinButton();  // while a scrap is carried
  Script Drop(int part);
  Script PutAllBack();  // as PlaceAll, but they fly and turn there
  void FinishMove();

  Script MendPage();  // once it is whole
  Script MeltIntoPage(int part);
  bool PageWaits() const;  // mended, for the click that turns it
  Script TurnPage();

  Layout layout_ = Layout::Start();
  std::map<string, Point> desk_places_;  // by scrap
  bool loaded_ = false, spinning_ = false;
};

}  // namespace philipdiary
