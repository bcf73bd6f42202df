#pragma once
// Short videos that keep a room alive: a cat washes itself, waits a while, and washes itself again. Each belongs to a
// room and stands still while the player is elsewhere or looks into one of the room's close-ups.
#include <map>
#include <optional>

#include "game/levels/common/story_time.h"

// One video, or several takes of one idle scene. It is known by its first take.
struct VideoTakes : vector<string> {
  VideoTakes(const char* video) : vector{string(video)} {}
  VideoTakes(const string& video) : vector{video} {}
  VideoTakes(std::initializer_list<string> takes) : vector(takes) {}
};

struct IdleVideo {
  string place;                       // the room, close-up or item view where it plays
  vector<string> sfx;                 // one for each take, "" for a silent one
  double wait_min = 0, wait_max = 0;  // seconds between two plays
  StoryTime when;                     // a room that starts or stops it by hand need not keep to this
  vector<string> sfx_rnd;             // one of them by chance over each play, "" for none
  string root;                        // what parked takes are hung under; "": the place
  vector<string> covered_by;          // the places over its own in which it stands still; empty: the room's close-ups
};

class IdleVideos : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Modules say in their Init what lives in their rooms.
  void VidStaticInit(const VideoTakes& takes, IdleVideo video);
  void VidStaticInitAll();  // once all have spoken

  // Outside the stretch of the story that it is given, each of these does nothing.
  // From the start, and again and again, some other take each time.
  void VidStaticPlay(const VideoTakes& takes, const StoryTime& when = {}, bool not_change_vid = false);
  // A pause leaves it as it stands; a reset ends it, at its first picture.
  void VidStaticPause(const VideoTakes& takes, const StoryTime& when = {});
  void VidStaticContinue(const VideoTakes& takes, const StoryTime& when = {});  // where it was paused
  void VidStaticReset(const VideoTakes& takes, const StoryTime& when = {});

  // Fades out and stops, and plays again and fades in.
  void VidStaticHide(const VideoTakes& takes, double seconds = 0.5);
  void VidStaticShow(const VideoTakes& takes, double seconds = 0.5, std::optional<double> from_alpha = {});
  void VidStaticDetach(const VideoTakes& takes);  // off the scene
  void VidStaticAttach(const VideoTakes& takes);  // back where it was

 private:
  struct Life : IdleVideo {
    VideoTakes takes;
    int now = -1;  // the take; -1: none was shown yet
    bool alive = false;
    int turn = 0;  // a loop that another one has followed ends
    string taken_from;
    string extra_sound;

    const string& Take() const { return takes[std::max(0, now)]; }
    string Sound() const { return now >= 0 && now < static_cast<int>(sfx.size()) ? sfx[now] : ""; }
  };
  enum Choice { SAME_TAKE, ANY_TAKE };

  Life& Find(const VideoTakes& takes) { return lives_.at(takes.front()); }
  void BindToPlace(const string& name, const Life& life);
  Script Live(string name, Choice next, StoryTime when);
  void Choose(Life& life, Choice next);
  void Place(Life& life);
  void MakeSounds(Life& life);
  void StandStill(Life& life, bool still);

  std::map<string, Life> lives_;  // by the first take
};
