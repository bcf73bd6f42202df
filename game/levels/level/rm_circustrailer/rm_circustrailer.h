#pragma once
// Zoduriro's trailer: she bars the door from outside, and the only way out is through the shutters.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_circustrailer/figurines.h"
#include "game/levels/level/rm_circustrailer/wardrobe_rings.h"

class rm_circustrailer : public RoomModule {
 public:
  explicit rm_circustrailer(Level& level);

  void PreOpen() override;

 protected:
  void Story() override;

 private:
  void PierGlass();
  void Souvenirs();
  void TrashCan();
  void Wardrobe();
  void Shutters();

  // One of the three below the mirror
  StoryEvent& Locker(int number, const string& key, const string& clip, const vector<string>& inside);
  StoryEvent& Releases(StoryEvent& use, const vector<string>& things);  // and not before its clip ends
  StoryEvent& StartsPuzzle(StoryEvent& use, const string& zone, const string& win);
  void BarDoor();

  Script win_figurines();
  Script win_wardrobedoor();

  circustrailer::Figurines figurines_;
  circustrailer::WardrobeRings rings_;
};
