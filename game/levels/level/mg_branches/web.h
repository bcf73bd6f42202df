#pragma once
// The first stage: the player turns four rings of a web and draws a path over its dew, which the spider then walks.
#include "game/levels/level/mg_branches/drawn_path.h"
#include "game/levels/level/mg_branches/stage.h"

namespace branches {

class Web : public Stage {
 public:
  using Stage::Stage;

  void Load() override;
  Script Reset() override { co_await TurnAllTo(FIRST_ROTATIONS); }
  Script Skip() override;
  Script GiveWay() override;

 private:
  void BuildDrop(int drop) const;
  void OfferNextDrops();
  Point PlaceOf(int drop) const;

  Script event_mdown_web(int drop);
  Script event_mdown_web_controller(int ring);
  Script event_mdown_web_spider();

  Script DrawTo(int drop);
  Script anim_web_path_clear();
  Ending anim_web_restore_controller(int ring) const;
  Script TurnAllTo(Rotations rotations);
  Script anim_web_spider_go();
  Ending SpiderTo(Point to) const;
  void Remove();

  DrawnPath drawn_{level};
};

}  // namespace branches
