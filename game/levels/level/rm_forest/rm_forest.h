#pragma once
// The forest between the town and the cathedral: a rock fall shuts the old mine cutting, and a bomb must open it.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_forest/shutter_lock.h"

class rm_forest : public RoomModule {
 public:
  explicit rm_forest(Level& level);

  void Init() override;
  void PreOpen() override;
  void Open() override;

 protected:
  void Story() override;

 private:
  void Goaf();
  void Barrels();
  void Lodge();
  void Baggage();

  Script use_matches_goaf();
  Script clk_onshutters();

  forest::ShutterLock lock_;
};
