#include "engine/sounds.h"

#include <algorithm>

#include "engine/trace.h"

namespace engine {

void Sounds::Play(const std::string& file, const std::string& channel, SoundOptions options, Callback end) {
  Sound sound{.id = next_++, .file = file, .channel = channel, .loop = options.loop, .end = std::move(end)};
  if (const double length = speaker ? speaker->LengthOf(file) : 0; length > 0) sound.length = length;
  if (options.fade > 0) {
    sound.loudness = 0;
    sound.fade_speed = 1 / options.fade;
  }
  if (speaker) speaker->Play(sound.id, file, options.loop);
  Tell(sound);
  sounds_.push_back(std::move(sound));
}

void Sounds::Tell(const Sound& sound) {
  if (!speaker) return;
  speaker->SetVolume(sound.id, sound.loudness * Volume(sound.channel));
  speaker->SetPaused(sound.id, sound.paused || all_paused_);
}

void Sounds::FadeOut(Sound& sound, double seconds) {
  if (sound.over) return;
  if (seconds > 0) {
    sound.fade_speed = -1 / seconds;
    return;
  }
  sound.over = true;
  if (speaker) speaker->Stop(sound.id);
}

void Sounds::Stop(const std::string& file, double fade) {
  for (Sound& sound : sounds_)
    if (sound.file == file) FadeOut(sound, fade);
}

void Sounds::StopChannel(const std::string& channel, double fade) {
  for (Sound& sound : sounds_)
    if (sound.channel == channel) FadeOut(sound, fade);
}

void Sounds::StopAll() {
  for (Sound& sound : sounds_) FadeOut(sound, 0);
  const auto gone = std::exchange(sounds_, {});
  all_paused_ = false;
}

bool Sounds::IsPlaying(const std::string& file) const {
  return std::any_of(sounds_.begin(), sounds_.end(),
                     [&](const Sound& s) { return s.file == file && !s.over && s.fade_speed >= 0; });
}

std::vector<std::string> Sounds::PlayingOn(const std::string& channel) const {
  std::vector<std::string> files;
  for (const Sound& sound : sounds_)
    if (sound.channel == channel && !sound.over && sound.fade_speed >= 0) files.push_back(sound.file);
  return files;
}

void Sounds::Pause(const std::string& file) {
  for (Sound& sound : sounds_)
    if (sound.file == file) sound.paused = true, Tell(sound);
}

void Sounds::Resume(const std::string& file) {
  for (Sound& sound : sounds_)
    if (sound.file == file) sound.paused = false, Tell(sound);
}

void Sounds::PauseAll() {
  all_paused_ = true;
  for (const Sound& sound : sounds_) Tell(sound);
}

void Sounds::ResumeAll() {
  all_paused_ = false;
  for (const Sound& sound : sounds_) Tell(sound);
}

double Sounds::Volume(const std::string& channel) const {
  auto place = volumes_.find(channel);
  return place == volumes_.end() ? 1 : place->second;
}

void Sounds::SetVolume(const std::string& channel, double volume) {
  volumes_[channel] = std::clamp(volume, 0.0, 1.0);
  for (const Sound& sound : sounds_)
    if (sound.channel == channel) Tell(sound);
}

void Sounds::Update(double seconds) {
  std::vector<Callback> ended;
  for (Sound& sound : sounds_) {
    if (sound.over || sound.paused || all_paused_) continue;
    if (sound.fade_speed != 0) {
      sound.loudness = std::clamp(sound.loudness + sound.fade_speed * seconds, 0.0, 1.0);
      if (sound.loudness == 1) sound.fade_speed = 0;
      Tell(sound);
      if (sound.loudness == 0 && sound.fade_speed < 0) FadeOut(sound, 0);
    }
    sound.time += seconds;
    if (sound.over || sound.loop || sound.time < sound.length) continue;
    if (sound.fade_speed >= 0) ended.push_back(std::move(sound.end));  // one on its way out was stopped
    FadeOut(sound, 0);
  }
  // What waited for a stopped sound goes when no list is open.
  std::vector<Sound> gone;
  for (Sound& sound : sounds_)
    if (sound.over) gone.push_back(std::move(sound));
  std::erase_if(sounds_, [](const Sound& sound) { return sound.over; });
  for (auto& next : ended)
    if (next) trace_.Guard(next);
}

}  // namespace engine
