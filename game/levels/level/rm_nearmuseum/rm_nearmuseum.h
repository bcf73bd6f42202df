#pragma once
// The museum square: only a guard in uniform gets in at the back door, and the bridge to the station is raised.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_nearmuseum/padlocks.h"

class rm_nearmuseum : public RoomModule {
 public:
  explicit rm_nearmuseum(Level& level);

  void PreOpen() override;

 protected:
  void Story() override;

 private:
  void Square();
  void GuardBooth();
  void BackDoor();
  void Birdhouse();
  void GriffinStatue();
  void Mechanism();
  StoryEvent& Fit(const string& part);  // of the bridge's winch

  Script get_instructions();
  Script win_keys();
  void Reveal(const vector<string>& objects) const;

  nearmuseum::Padlocks padlocks_;
};
