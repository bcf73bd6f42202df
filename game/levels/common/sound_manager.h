#pragma once
// Every sound of the scenes, by name: "aud_get_inv" is the file "assets/levels/common/audio/aud_get_inv".
//
// Music follows a mood: background tracks one after the other, the theme of a hidden-object scene, or that of a
// minigame. A single theme may break in; when it is over, the mood's music comes back, with another track.
#include <map>
#include <optional>
#include <set>

#include "game/levels/common/story_time.h"
#include "game/shared/stagehand.h"

class SoundManager : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Effects: a second play sounds over the first; with a time to fade in, it takes the place of the first.
  void SoundSfx(const string& name, std::optional<double> fade = {});
  void SoundSfxLoop(const string& name, double fade = 0.25);
  void SoundSfxStop(const string& name, double fade = 0.25);
  void SoundSfxStopAll(double fade = 0.5);
  void SoundSfxPause(const string& name, bool paused);
  bool SoundIsPlaying(const string& name) const;
  // An effect for fast clicks: true at most once per `seconds`, and then it played.
  bool SoundSfxGame(const string& name, double seconds = 0.04);
  bool SoundSfxTick(const string& name, double seconds = 0);  // tells the same, and plays nothing
  void PlayGetSound();                                        // several pick-ups at once sound once

  // The sound track of a cut-scene, "vid_<x>" or "aud_<x>"; music is silent until it stops.
  void SoundVid(const string& video, double fade = 0);
  void SoundVidStop(double fade = 0.5);

  void SoundVoice(const string& name, double fade = 0);  // one at a time
  void SoundVoiceStop(double fade = 0.5);

  // Ambience, looped
  void SoundEnv(const string& name);  // this one and no other
  void SoundEnvAdd(const string& name, const StoryTime& when = {});
  void SoundEnvRemove(const string& name);
  void SoundEnvSwitch(const string& name);  // this one while the others wait; once more, and they are back
  void SoundEnvStop();
  void SoundEnvHide(bool hide);  // all of it silent, and back
  // An ambience that belongs to a room and falls silent in its close-ups, or in the places named. Modules say so in
  // their Init.
  void SoundEnvInit(const string& name, const string& room, const StoryTime& when = {},
                    const vector<string>& silent_in = {});
  void SoundEnvInitAll();  // once all modules have spoken

  // Music
  void SoundTheme(const string& name, bool loop = false);
  void SoundThemeStop();
  void SoundHoTheme(bool on = true);
  void SoundMgTheme(bool on = true);
  bool SoundBackTheme(bool play = true);  // music again when there is none, or off; false: nothing to do

 private:
  enum class Mood { Background, HiddenObjects, Minigame };
  struct RoomAmbience {
    string name, room;
    StoryTime when;
    vector<string> silent_in;
  };

  void BindToRoom(const RoomAmbience& ambience);
  void TellIfMissing(const string& name) const;
  void PlayFile(const string& name, const string& channel, engine::SoundOptions options = {}) const;
  void SoundTheAmbience(double fade_in, double fade_out);
  void SetMood(Mood mood, bool on);
  double NextBeginning(const string& theme);
  void PlayMoodMusic();
  string NextTrack();
  void PlayMoodMusicIn(double seconds);  // unless other music begins before

  std::set<string> ambience_;
  string ambience_alone_;  // the others wait for this one
  bool ambience_hidden_ = false;
  vector<RoomAmbience> room_ambience_;
  std::map<string, double> silent_until_;  // effects that were just played

  Mood mood_ = Mood::Background;
  string theme_;                 // "": no music
  vector<string> last_tracks_;   // of the background: others come before them
  std::map<string, int> begun_;  // how often each long theme
  bool film_plays_ = false;
};
