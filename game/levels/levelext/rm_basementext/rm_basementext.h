#pragma once
// The vault under the dark keeper's hall. Three scraps of a photograph lie hidden here, and the whole one opens his
// laboratory.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/levelext/rm_basementext/code_lock.h"

class rm_basementext : public RoomModule {
 public:
  explicit rm_basementext(Level& level);

  void Init() override;

 protected:
  void Story() override;

 private:
  struct AmuletHalf {
    string item, clip;
    string in_socket, in_room;  // its pictures once it is set in
  };

  void Fireplace();
  void Candlesticks();
  void AmuletSocket(const AmuletHalf& half, const AmuletHalf& other);  // for the first of them
  void Table();
  void Skulls();

  Script OpenAmuletBox(string other_use);                                // if the other half is in
  void LeaveAmuletBox(const AmuletHalf& half, const AmuletHalf& other);  // open, or with the first half in it
  Script RattleAmuletBox();                                              // at a click without a half

  basementext::CodeLock code_lock_;
};
