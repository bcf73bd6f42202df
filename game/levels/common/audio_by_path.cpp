#include "game/levels/common/audio_by_path.h"

#include <algorithm>

namespace {

constexpr const char* FOLDER = "assets/levels/";
constexpr double STOP_FADE = 0.5;  // seconds

const std::map<AudioType, const char*> CHANNELS{{AudioType::Sfx, engine::SFX},
                                                {AudioType::Env, engine::ENV},
                                                {AudioType::Mus, engine::SOUNDTRACK},
                                                {AudioType::Voc, engine::VOICE}};

}  // namespace

void AudioByPath::PlayAudio(AudioType type, const string& path, bool loop, double fade) {
  if (type != AudioType::Sfx) {
    // The sound manager may have silenced the channel meanwhile.
    if (loop && std::ranges::count(audio_[type], path) && engine.sounds.IsPlaying(FOLDER + path)) return;
    if (type == AudioType::Mus) StopAllMus();
    audio_[type].push_back(path);
  }
  engine.sounds.Play(FOLDER + path, CHANNELS.at(type), {.loop = loop, .fade = fade});
}

void AudioByPath::EnvPlay(const vector<string>& paths, double fade) {
  StopAllBut(AudioType::Env, paths);
  for (const string& path : paths) PlayAudio(AudioType::Env, path, true, fade);
}

void AudioByPath::StopAllBut(AudioType type, const vector<string>& kept) {
  for (const string& path : vector(audio_[type]))
    if (!std::ranges::count(kept, path)) StopAudio(type, path, STOP_FADE);
}

void AudioByPath::StopAudio(AudioType type, const string& path, double fade) {
  std::erase(audio_[type], path);
  engine.sounds.Stop(FOLDER + path, fade);
}

void AudioByPath::StopSound(const string& path, double fade) {
  const AudioType type = path.ends_with("env")   ? AudioType::Env
                         : path.ends_with("mus") ? AudioType::Mus
                         : path.ends_with("voc") ? AudioType::Voc
                                                 : AudioType::Sfx;
  StopAudio(type, path, fade);
}

bool AudioByPath::PlaysMusicByPath() const {
  const auto music = audio_.find(AudioType::Mus);
  return music != audio_.end() && std::ranges::any_of(music->second, [this](const string& path) {
           return engine.sounds.IsPlaying(FOLDER + path);
         });
}
