#pragma once
// Plays the sound files. A machine without a sound device plays into nothing, so that everything takes its time.
#include <SDL_mixer.h>

#include <map>
#include <memory>
#include <string>

#include "engine/engine.h"

namespace engine {

class Mixer : public Speaker {
 public:
  explicit Mixer(Engine& engine);
  ~Mixer() override;

  bool HasDevice() const override { return has_device_; }
  double LengthOf(const std::string& file) override;
  void Play(std::uint64_t sound, const std::string& file, bool loop) override;
  void SetVolume(std::uint64_t sound, double volume) override;
  void SetPaused(std::uint64_t sound, bool paused) override;
  void Stop(std::uint64_t sound) override;

  // Holds everything while nobody looks at the game.
  void Suspend(bool suspended);
  void ReleaseUnused();

 private:
  struct FreeChunk {
    void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
  };
  struct Playing {
    std::string file;
    int channel = 0;
    bool paused = false;
  };
  Mix_Chunk* Load(const std::string& file);
  void Hold(const Playing& playing) const;

  Engine& engine_;
  bool has_device_ = false, is_open_ = false, suspended_ = false;
  std::map<std::string, std::unique_ptr<Mix_Chunk, FreeChunk>> files_;
  std::map<std::uint64_t, Playing> playing_;
};

}  // namespace engine
