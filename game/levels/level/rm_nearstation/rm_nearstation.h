#pragma once
// The street before the post station: a stranded chaise, a cobbler's stall, a thorn bush, and the station's locked
// door.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_nearstation/rotating_posts.h"
#include "game/levels/level/rm_nearstation/tangle.h"

class rm_nearstation : public RoomModule {
 public:
  explicit rm_nearstation(Level& level);

 protected:
  void Story() override;

 private:
  void Street();
  void StationDoor();
  void PostChaise();
  void ShoeShop();
  void Bush();

  bool IsUnderWay(const string& win) const;
  void PlayPosts();
  Script win_onpost();
  Script BringTangle();
  void PlayTangle();
  Script win_unraveling();

  nearstation::RotatingPosts posts_{level, [this] { Do("win_onpost"); }};
  nearstation::Tangle tangle_{level, [this] { Do("win_unraveling"); }};
};
