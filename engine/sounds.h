#pragma once
// Sounds on four channels. The window lends a speaker; without one they only take their time.
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/script.h"

namespace engine {

struct SoundOptions {
  bool loop = false;
  double fade = 0;      // seconds to full volume
  double from = 0;      // where a loop begins, in seconds; it goes round as a whole
  bool speaks = false;  // it is over with its last word, though the room's answer rings on
};

// Plays what the logic asks for. A missing file or device is silence.
class Speaker {
 public:
  virtual ~Speaker() = default;
  virtual bool HasDevice() const = 0;
  // How long it lasts, in seconds; 0: there is no such file.
  virtual double Play(std::uint64_t sound, const std::string& file, const SoundOptions& options) = 0;
  virtual void SetVolume(std::uint64_t sound, double volume) = 0;
  virtual void SetPaused(std::uint64_t sound, bool paused) = 0;
  virtual void Stop(std::uint64_t sound) = 0;
};

inline constexpr const char* SFX = "sfx";
inline constexpr const char* ENV = "env";
inline constexpr const char* SOUNDTRACK = "soundtrack";
inline constexpr const char* VOICE = "voice";

class Sounds {
 public:
  explicit Sounds(Trace& trace) : trace_(trace) {}

  // A second copy of a running sound plays beside the first. Without a file a sound lasts a second.
  void Play(const std::string& file, const std::string& channel, SoundOptions options = {}, Callback end = {});
  void Stop(const std::string& file, double fade = 0);
  void StopChannel(const std::string& channel, double fade = 0);
  void StopAll();
  bool IsPlaying(const std::string& file) const;
  std::vector<std::string> PlayingOn(const std::string& channel) const;
  double TimeLeft(const std::string& channel) const;  // seconds until all that plays once there is over

  void Pause(const std::string& file);
  void Resume(const std::string& file);
  // Holds what plays at this moment: what begins later is heard.
  void PauseAll();
  void ResumeAll();

  double Volume(const std::string& channel) const;  // 0 to 1; what plays glides there
  void SetVolume(const std::string& channel, double volume);

  bool HasDevice() const { return !no_device && (!speaker || speaker->HasDevice()); }
  void Update(double seconds);

  Speaker* speaker = nullptr;
  bool no_device = false;  // a machine without sound, for tests

 private:
  struct Sound {
    std::uint64_t id = 0;
    std::string file, channel;
    bool loop = false, paused = false;
    int held = 0;  // how many times with all others
    double time = 0, length = 1;
    double loudness = 1, fade_speed = 0;  // per second; below 0 it is on its way out
    Callback end;
    bool over = false;
  };
  struct Channel {
    double volume = 1, heard = 1;
  };
  void Glide(const std::string& name, Channel& channel, double seconds);
  void Tell(const Sound& sound);
  void FadeOut(Sound& sound, double seconds);

  Trace& trace_;
  std::vector<Sound> sounds_;
  std::map<std::string, Channel> channels_{{SFX, {}}, {ENV, {}}, {SOUNDTRACK, {}}, {VOICE, {}}};
  std::uint64_t next_ = 1;
};

}  // namespace engine
