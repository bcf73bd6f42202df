#pragma once
// Plays the sound files. A machine without a sound device plays into nothing, so that everything takes its time.
#include <SDL.h>

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/window/stream.h"

namespace engine {

class Mixer : public Speaker {
 public:
  explicit Mixer(Engine& engine);
  ~Mixer() override;

  bool HasDevice() const override { return has_device_; }
  double Play(std::uint64_t sound, const std::string& file, bool loop) override;
  void SetVolume(std::uint64_t sound, double volume) override;
  void SetPaused(std::uint64_t sound, bool paused) override;
  void Stop(std::uint64_t sound) override;

  // Holds everything while nobody looks at the game.
  void Suspend(bool suspended);

 private:
  struct Playing {
    std::unique_ptr<Stream> stream;
    float volume = NOT_TOLD, heard = NOT_TOLD;  // what is wanted, and what the last samples had
    bool paused = false, stopped = false, over = false;
  };
  static constexpr float NOT_TOLD = -1;

  void Change(std::uint64_t sound, const std::function<void(Playing&)>& change);
  void Mix(std::span<std::int16_t> out);
  void Add(Playing& playing);

  Engine& engine_;
  bool has_device_ = false;
  SDL_AudioDeviceID device_ = 0;
  // What the sound thread reads, too: only under its lock.
  std::map<std::uint64_t, Playing> playing_;
  bool suspended_ = false;
  std::vector<float> mix_, own_;
};

}  // namespace engine
