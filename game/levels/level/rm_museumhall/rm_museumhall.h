#pragma once
// The museum's hall: the door of the book storage, a painting behind a lock of two crowns, a chess table and a knight.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_museumhall/knights_tour.h"

class rm_museumhall : public RoomModule {
 public:
  explicit rm_museumhall(Level& level);

 protected:
  void Story() override;

 private:
  void StorageDoor();
  void ClosedPicture();
  void Crown(const string& metal);  // one of the two that open the picture's shutters
  void ChessTable();
  void Knight();

  Script KeeperLooksOut();
  Script OpenShutters();           // with the second crown
  void LeaveShuttersOpen() const;  // from then on, also after loading
  Script win_chessgame();
  Script OpenGameBox();

  museumhall::KnightsTour tour_;
};
