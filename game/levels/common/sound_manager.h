#pragma once
// Every sound of the scenes, by name: "aud_get_inv" is the file "assets/levels/common/audio/aud_get_inv".
//
// Music is in one of three moods: background tracks that follow each other, the theme of a hidden-object scene, or
// the theme of a minigame. A single theme may break in; when it has ended, the mood's music comes back.
#include <map>
#include <set>

#include "game/levels/common/story_time.h"
#include "game/shared/stagehand.h"

class SoundManager : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Effects play over themselves.
  void SoundSfx(const string& name);
  void SoundSfxStop(const string& name, double fade = 0.25);
  void SoundSfxStopAll(double fade = 0.5);
  // At most once per `seconds`, for fast clicks: whether it played.
  bool SoundSfxGame(const string& name, double seconds = 0.04);
  bool SoundSfxTick(const string& name, double seconds = 0);
  void PlayGetSound();  // several pick-ups at once sound once
  bool SoundIsPlaying(const string& name) const;

  // The sound track of a cut-scene, "vid_<x>" or "aud_<x>"; music is silent until it is stopped.
  void SoundVid(const string& video);
  void SoundVidStop();

  void SoundVoice(const string& name);  // one at a time
  void SoundVoiceStop(double fade = 0.5);

  // Ambience, looped
  void SoundEnv(const string& name);  // this one alone
  void SoundEnvAdd(const string& name, const StoryTime& when = {});
  void SoundEnvRemove(const string& name);
  void SoundEnvSwitch(const string& name);  // this one alone; once more, and the others are back
  void SoundEnvStop();
  void SoundEnvHide(bool hide);  // silence, and back
  // An ambience that belongs to places: to a room, where it falls silent in its close-ups, or to the first place of
  // a list, where it falls silent in the others. Modules say so in their Init.
  void SoundEnvInit(const string& name, const vector<string>& places, const StoryTime& when = {});
  void SoundEnvInitAll();  // once the map of places is known

  // Music
  void SoundTheme(const string& name, bool loop = false);
  void SoundThemeStop();
  void SoundHoTheme(bool on = true);
  void SoundMgTheme(bool on = true);
  bool SoundBackTheme(bool on = true);  // whether anything changed

 private:
  struct PlaceAmbience {
    string name;
    vector<string> places;
    StoryTime when;
  };
  enum class Mood { Background, HiddenObjects, Minigame };

  void Start(const string& name, const string& channel, bool loop, double fade);
  void StopAmbienceExcept(const string& name);
  void BindToPlaces(const PlaceAmbience& ambience);
  void SetMood(Mood mood, bool on);
  void PlayMood();

  std::set<string> effects_, ambience_;
  string alone_;  // the ambience that others wait for
  vector<PlaceAmbience> place_ambience_;
  Mood mood_ = Mood::Background;
  string theme_;       // playing now
  string background_;  // the track that plays, or waits for a single theme to end
};
