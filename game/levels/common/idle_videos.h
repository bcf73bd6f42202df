#pragma once
// Short videos that keep a room alive: a cat washes itself, waits a while, washes itself again. Each belongs to a room
// and stands still while the player is elsewhere or in one of the room's close-ups.
#include <map>
#include <optional>

#include "game/levels/common/story_time.h"
#include "game/shared/stagehand.h"

// One video, or several takes of one idle scene; its name is that of the first take.
struct Takes : vector<string> {
  Takes(const char* video) : vector{string(video)} {}
  Takes(const string& video) : vector{video} {}
  Takes(std::initializer_list<string> takes) : vector(takes) {}
};

struct IdleVideo {
  string place;                       // the room, close-up or item view where it plays
  vector<string> sounds;              // one for each take, "" for a silent one
  double wait_min = 0, wait_max = 0;  // seconds between two plays
  StoryTime when;
  vector<string> extra_sounds;  // one of them by chance at each play, "" for none
  string root;                  // what the takes hang under; "": the place
};

class IdleVideos : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void VidStaticInit(const Takes& takes, IdleVideo video);
  void VidStaticInitAll();  // once the map of places is known

  void VidStaticPlay(const Takes& takes);
  void VidStaticPause(const Takes& takes);
  void VidStaticContinue(const Takes& takes);
  void VidStaticReset(const Takes& takes);
  void VidStaticAttach(const Takes& takes);
  void VidStaticDetach(const Takes& takes);
  void VidStaticHide(const Takes& takes, double seconds = 0.5);
  void VidStaticShow(const Takes& takes, double seconds = 0.5, std::optional<double> from_alpha = {});
};
