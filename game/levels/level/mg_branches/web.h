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
  void OfferNextDrops();  // only those can be clicked to which the path can go on
  Point PlaceOf(int drop) const;

  Script ClickDrop(int drop);
  Script ClickRing(int ring);
  Script ClickSpider();

  Script DrawTo(int drop);  // the path's next step
  Script WipePath();
  Ending ShowRotation(int ring) const;  // the ring turns to where the progress has it
  Script TurnAllTo(Rotations rotations);
  Script SendSpider();  // over the whole path and away, which solves the stage
  Ending SpiderTo(Point to) const;
  void Remove();  // the whole web

  DrawnPath drawn_{level};
};

}  // namespace branches
