#include "engine/window/mixer.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

namespace engine {

namespace {
constexpr int FREQUENCY = 44100, STEREO = 2, BYTES = 2, BUFFER = 1024, VOICES = 64;
}

Mixer::Mixer(Engine& engine) : engine_(engine) {
  const auto open = [] { return Mix_OpenAudioDevice(FREQUENCY, AUDIO_S16SYS, STEREO, BUFFER, nullptr, 0) == 0; };
  has_device_ = is_open_ = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && open();
  if (!has_device_) {
    engine_.trace(std::string("No sound device: ") + SDL_GetError());
    is_open_ = SDL_AudioInit("dummy") == 0 && open();
  }
  if (is_open_) Mix_AllocateChannels(VOICES);
  engine_.sounds.speaker = this;
}

Mixer::~Mixer() {
  engine_.sounds.speaker = nullptr;
  if (!is_open_) return;
  Mix_HaltChannel(-1);
  files_.clear();
  Mix_CloseAudio();
}

Mix_Chunk* Mixer::Load(const std::string& file) {
  auto [place, is_new] = files_.try_emplace(file);
  if (!is_new || !is_open_) return place->second.get();
  for (const char* ending : {".ogg", ".wav"}) {
    const auto path = engine_.root / (file + ending);
    if (place->second || !std::filesystem::exists(path)) continue;
    place->second.reset(Mix_LoadWAV(path.c_str()));
    if (!place->second) engine_.trace("Cannot read the sound " + path.string() + ": " + Mix_GetError());
  }
  return place->second.get();
}

double Mixer::LengthOf(const std::string& file) {
  const Mix_Chunk* chunk = Load(file);
  return chunk ? static_cast<double>(chunk->alen) / (FREQUENCY * STEREO * BYTES) : 0;
}

void Mixer::Play(std::uint64_t sound, const std::string& file, bool loop) {
  Mix_Chunk* chunk = Load(file);
  if (!chunk) return;
  const int channel = Mix_PlayChannel(-1, chunk, loop ? -1 : 0);
  if (channel < 0) return;
  // Its channel is new again: whoever had it before has ended.
  std::erase_if(playing_, [channel](const auto& entry) { return entry.second.channel == channel; });
  playing_[sound] = {file, channel};
  Hold(playing_[sound]);
}

void Mixer::SetVolume(std::uint64_t sound, double volume) {
  if (const auto place = playing_.find(sound); place != playing_.end())
    Mix_Volume(place->second.channel, static_cast<int>(std::lround(volume * MIX_MAX_VOLUME)));
}

void Mixer::SetPaused(std::uint64_t sound, bool paused) {
  const auto place = playing_.find(sound);
  if (place == playing_.end()) return;
  place->second.paused = paused;
  Hold(place->second);
}

void Mixer::Hold(const Playing& playing) const {
  if (playing.paused || suspended_)
    Mix_Pause(playing.channel);
  else
    Mix_Resume(playing.channel);
}

void Mixer::Stop(std::uint64_t sound) {
  const auto place = playing_.find(sound);
  if (place == playing_.end()) return;
  Mix_HaltChannel(place->second.channel);
  playing_.erase(place);
}

void Mixer::Suspend(bool suspended) {
  suspended_ = suspended;
  for (const auto& [sound, playing] : playing_) Hold(playing);
}

void Mixer::ReleaseUnused() {
  std::erase_if(files_, [this](const auto& file) {
    return std::none_of(playing_.begin(), playing_.end(),
                        [&](const auto& entry) { return entry.second.file == file.first; });
  });
}

}  // namespace engine
