#include "game/levels/common/sound_manager.h"

#include <algorithm>

#include "engine/documents.h"
#include "game/shared/level.h"

namespace {

constexpr const char* FOLDER = "assets/levels/common/audio/";

constexpr double AMBIENCE_FADE_IN = 0.75, AMBIENCE_FADE_OUT = 1;
constexpr double AMBIENCE_REMOVED = 0.75, AMBIENCE_BACK = 1;
constexpr double VOICE_FADE_OUT = 0.5;
constexpr double MUSIC_FADE = 1;
constexpr double MUSIC_AFTER_FILM = 2;  // unless a piece of its own follows sooner

const string HO_THEME = "aud_ho_mus", MG_THEME = "aud_mg_mus";
const vector<string> BACKGROUND_TRACKS{"aud_track1_mus_env", "aud_track2_mus_env", "aud_track3_mus_env",
                                       "aud_track4_mus_env", "aud_track5_mus_env"};
constexpr int TRACKS_BETWEEN = 2;  // before one comes back, though it may have been broken off

// The long themes are begun so often that each time it is another part's turn: the seconds where they begin.
const std::map<string, vector<double>> BEGINNINGS{{HO_THEME, {0, 86, 184.5}}, {MG_THEME, {0, 85, 183}}};

// Seconds until the next music follows a theme that is played once.
const std::map<string, double> THEME_LENGTHS{
    {"aud_track1_mus_env", 146},
    {"aud_track2_mus_env", 120},
    {"aud_track3_mus_env", 136},
    {"aud_track4_mus_env", 105},
    {"aud_track5_mus_env", 144},
    {"aud_flashback_mus", 27},
    {"aud_tention1_mus", 13.5},
    {"aud_tention2_mus", 19.5},
    {"aud_tention3_mus", 38.5},
    {"aud_maintheme_mus", 88},
    {"aud_ho_mus", 64},
    {"aud_mg_mus", 54},
    {"aud_dramatic1_mus", 59},
    {"aud_danger_moment1_mus", 24},
    {"aud_danger_moment2_mus", 13},
    {"aud_danger_moment3_mus", 13},
};
constexpr double OTHER_THEME_LENGTH = 120;

constexpr const char* THEME_TIMER = "tmr_sound_theme";

}  // namespace

void SoundManager::TellIfMissing(const string& name) const {
  if (engine.device.editor && engine::FindSound(engine.root, FOLDER + name).empty())
    Trace("ERROR: aud file not exist " + name);
}

void SoundManager::PlayFile(const string& name, const string& channel, engine::SoundOptions options) const {
  TellIfMissing(name);
  engine.sounds.Play(FOLDER + name, channel, options);
}

// Effects

void SoundManager::SoundSfx(const string& name, std::optional<double> fade) {
  if (!fade && name.ends_with("_mus")) {
    Trace("WARNING: SoundTheme run us SFX >> " + name);
    return SoundTheme(name);
  }
  if (fade) SoundSfxStop(name, 0);
  PlayFile(name, engine::SFX, {.fade = fade.value_or(0)});
}

void SoundManager::SoundSfxLoop(const string& name, double fade) {
  if (!SoundIsPlaying(name)) PlayFile(name, engine::SFX, {.loop = true, .fade = fade});
}

void SoundManager::SoundSfxStop(const string& name, double fade) { engine.sounds.Stop(FOLDER + name, fade); }
void SoundManager::SoundSfxStopAll(double fade) { engine.sounds.StopChannel(engine::SFX, fade); }

void SoundManager::SoundSfxPause(const string& name, bool paused) {
  paused ? engine.sounds.Pause(FOLDER + name) : engine.sounds.Resume(FOLDER + name);
}

bool SoundManager::SoundIsPlaying(const string& name) const { return engine.sounds.IsPlaying(FOLDER + name); }

bool SoundManager::SoundSfxGame(const string& name, double seconds) {
  if (!SoundSfxTick(name, seconds)) return false;
  SoundSfx(name);
  return true;
}

bool SoundManager::SoundSfxTick(const string& name, double seconds) {
  const auto last = silent_until_.find(name);
  if (last != silent_until_.end() && scene.Now() <= last->second) return false;
  silent_until_[name] = scene.Now() + seconds;
  return true;
}

void SoundManager::PlayGetSound() { SoundSfxGame("aud_get_inv", 0); }

// Cut-scenes and voices

void SoundManager::SoundVid(const string& video, double fade) {
  SoundThemeStop();
  film_plays_ = true;
  PlayFile(video.starts_with("vid_") ? "aud_" + GetObjectName(video) : video, engine::SFX, {.fade = fade});
}

void SoundManager::SoundVidStop(double fade) {
  SoundSfxStopAll(fade);
  film_plays_ = false;
  if (theme_.empty()) PlayMoodMusicIn(MUSIC_AFTER_FILM);
}

void SoundManager::SoundVoice(const string& name, double fade) {
  SoundVoiceStop(VOICE_FADE_OUT);
  PlayFile(name, engine::VOICE, {.fade = fade, .speaks = true});
}

void SoundManager::SoundVoiceStop(double fade) { engine.sounds.StopChannel(engine::VOICE, fade); }

// Ambience

void SoundManager::SoundEnv(const string& name) {
  ambience_ = {name};
  ambience_alone_.clear();
  SoundTheAmbience(AMBIENCE_FADE_IN, AMBIENCE_FADE_OUT);
}

void SoundManager::SoundEnvAdd(const string& name, const StoryTime& when) {
  if (!ld.IsNow(when)) return;
  ambience_.insert(name);
  SoundTheAmbience(AMBIENCE_FADE_IN, AMBIENCE_FADE_OUT);
}

void SoundManager::SoundEnvRemove(const string& name) {
  ambience_.erase(name);
  SoundTheAmbience(AMBIENCE_FADE_IN, AMBIENCE_REMOVED);
}

void SoundManager::SoundEnvSwitch(const string& name) {
  if (ambience_alone_ == name) {
    ambience_alone_.clear();
    ambience_.erase(name);
  } else {
    ambience_alone_ = name;
  }
  SoundTheAmbience(AMBIENCE_FADE_IN, AMBIENCE_FADE_OUT);
}

void SoundManager::SoundEnvStop() {
  ambience_.clear();
  ambience_alone_.clear();
  SoundTheAmbience(AMBIENCE_FADE_IN, AMBIENCE_FADE_OUT);
}

void SoundManager::SoundEnvHide(bool hide) {
  ambience_hidden_ = hide;
  SoundTheAmbience(AMBIENCE_BACK, AMBIENCE_FADE_OUT);
}

void SoundManager::SoundTheAmbience(double fade_in, double fade_out) {
  std::set<string> wanted = ambience_alone_.empty() ? ambience_ : std::set{ambience_alone_};
  if (ambience_hidden_) wanted.clear();

  for (const string& file : engine.sounds.PlayingOn(engine::ENV))
    if (!wanted.contains(file.substr(file.rfind('/') + 1))) engine.sounds.Stop(file, fade_out);
  for (const string& name : wanted)
    if (!SoundIsPlaying(name)) PlayFile(name, engine::ENV, {.loop = true, .fade = fade_in});
}

void SoundManager::SoundEnvInit(const string& name, const string& room, const StoryTime& when,
                                const vector<string>& silent_in) {
  room_ambience_.push_back({name, room, when, silent_in});
}

void SoundManager::SoundEnvInitAll() {
  for (const RoomAmbience& ambience : room_ambience_) BindToRoom(ambience);
}

void SoundManager::BindToRoom(const RoomAmbience& ambience) {
  const auto& [name, room, when, silent_in] = ambience;
  const auto sound = [this, name = name, when = when] { SoundEnvAdd(name, when); };
  const auto silence = [this, name = name] { SoundEnvRemove(name); };
  // A close-up also closes when its room is left.
  const auto uncovered = [this, sound, room = room] {
    if (!level.room.IsSwitching() && scene.IsShown(room)) sound();
  };
  ld.ZRMeventAdd("PreOpenAfter", room, sound);
  ld.ZRMeventAdd("PreCloseAfter", room, silence);
  for (const string& close_up : silent_in.empty() ? ld.SmartHint_GetZzListInRoom(room) : silent_in) {
    ld.ZRMeventAdd("PreOpenAfter", close_up, silence);
    ld.ZRMeventAdd("PreCloseAfter", close_up, uncovered);
  }
}

// Music

void SoundManager::SoundTheme(const string& name, bool loop) {
  if (name == theme_) return;
  SoundThemeStop();
  film_plays_ = false;
  theme_ = name;
  PlayFile(name, engine::SOUNDTRACK, {.loop = loop, .fade = MUSIC_FADE, .from = loop ? NextBeginning(name) : 0});
  if (loop) return;

  const auto length = THEME_LENGTHS.find(name);
  PlayMoodMusicIn(length == THEME_LENGTHS.end() ? OTHER_THEME_LENGTH : length->second);
}

double SoundManager::NextBeginning(const string& theme) {
  const auto places = BEGINNINGS.find(theme);
  return places == BEGINNINGS.end() ? 0 : places->second[begun_[theme]++ % places->second.size()];
}

void SoundManager::PlayMoodMusicIn(double seconds) {
  ld.StartTimer(THEME_TIMER, seconds, [this] { PlayMoodMusic(); });
  Attach(THEME_TIMER, "interface_root");  // the music plays on while the level rests
}

void SoundManager::SoundThemeStop() {
  Delete(THEME_TIMER);
  engine.sounds.StopChannel(engine::SOUNDTRACK, MUSIC_FADE);
  theme_.clear();
}

void SoundManager::SoundHoTheme(bool on) { SetMood(Mood::HiddenObjects, on); }
void SoundManager::SoundMgTheme(bool on) { SetMood(Mood::Minigame, on); }

bool SoundManager::SoundBackTheme(bool play) {
  if (play && theme_.empty() && !film_plays_ && !ld.PlaysMusicByPath()) {
    PlayMoodMusic();
    return true;
  }
  if (play || theme_.empty() || mood_ != Mood::Background) return false;
  SoundThemeStop();
  return true;
}

void SoundManager::SetMood(Mood mood, bool on) {
  if (on == (mood_ == mood)) return;
  mood_ = on ? mood : Mood::Background;
  PlayMoodMusic();
}

void SoundManager::PlayMoodMusic() {
  SoundThemeStop();
  switch (mood_) {
    case Mood::HiddenObjects: return SoundTheme(HO_THEME, true);
    case Mood::Minigame: return SoundTheme(MG_THEME, true);
    case Mood::Background: return SoundTheme(NextTrack());
  }
}

string SoundManager::NextTrack() {
  vector<string> tracks = BACKGROUND_TRACKS;
  for (const string& track : last_tracks_) std::erase(tracks, track);
  if (last_tracks_.size() == TRACKS_BETWEEN) last_tracks_.erase(last_tracks_.begin());
  last_tracks_.push_back(tracks[engine.random.Whole(0, static_cast<int>(tracks.size()) - 1)]);
  return last_tracks_.back();
}
