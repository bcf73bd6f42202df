#pragma once
// Plays the sound files. A machine without a sound device plays into nothing, so that everything takes its time.
#include <SDL.h>

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <future>
#include <map>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/window/stream.h"

namespace engine {

class Mixer : public Speaker {
 public:
  explicit Mixer(Engine& engine);
  ~Mixer() override;

  bool HasDevice() const override { return device_ != 0; }
  double Play(std::uint64_t sound, const std::string& file, const SoundOptions& options) override;
  void SetVolume(std::uint64_t sound, double volume) override;
  void SetPaused(std::uint64_t sound, bool paused) override;
  void Stop(std::uint64_t sound) override;

  // Holds everything while nobody looks at the game.
  void Suspend(bool suspended);
  // The device was unplugged, or its server has ended. Updates look whether there is one again, in the background.
  void LoseDevice(SDL_AudioDeviceID device);
  void Update();

 private:
  struct Playing {
    std::unique_ptr<Stream> stream;
    float volume = NOT_TOLD, heard = NOT_TOLD;  // what is wanted, and what the last samples had
    bool paused = false, stopped = false, over = false;
  };
  static constexpr float NOT_TOLD = -1;

  bool Open(const char* driver);  // null: any that is heard
  void LookAfter(Uint64 milliseconds);
  std::filesystem::path NextTake(const std::filesystem::path& first);
  bool IsSilent();
  void Change(std::uint64_t sound, const std::function<void(Playing&)>& change);
  void Mix(std::span<std::int16_t> out);
  void Add(Playing& playing);

  Engine& engine_;
  std::atomic<SDL_AudioDeviceID> device_ = 0;  // 0: it plays into nothing
  Uint64 look_at_ = 0, look_after_ = 0;  // milliseconds, by SDL's clock and from the last look; 0: nothing is lost
  std::future<void> looking_;
  std::map<std::string, int> takes_;  // how many have followed a file's first
  // What the sound thread reads, too
  std::mutex mutex_;
  std::map<std::uint64_t, Playing> playing_;
  bool suspended_ = false;
  float fades_to_ = 0.8F;  // of its loudness, with each buffer, when a sound is stopped
  std::vector<float> mix_, own_;
};

}  // namespace engine
