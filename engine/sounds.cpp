#include "engine/sounds.h"

#include <algorithm>

#include "engine/trace.h"

namespace engine {

namespace {
// Seconds
constexpr double GLIDE = 0.3;  // from silence to a channel's full volume
constexpr double ALL_FADE = 1;
constexpr double MOMENT = 0.04;  // equal sounds that begin within it would add up to a bang: one is heard
}  // namespace

void Sounds::Play(const std::string& file, const std::string& channel, SoundOptions options, Callback end) {
  Sound sound{.id = next_++, .file = file, .channel = channel, .loop = options.loop, .end = std::move(end)};
  const auto twin = std::ranges::find_if(sounds_, [&](const Sound& other) {
    const bool is_equal = other.file == file && other.channel == channel && !other.loop && !sound.loop;
    const bool is_heard = !other.over && !other.paused && !other.held && other.fade_speed >= 0;
    return is_equal && is_heard && other.time < MOMENT;
  });
  const double length = twin != sounds_.end() ? twin->length : speaker ? speaker->Play(sound.id, file, options) : 0;
  if (length > 0) sound.length = length;
  if (options.fade > 0) {
    sound.loudness = 0;
    sound.fade_speed = 1 / options.fade;
  }
  Tell(sound);
  sounds_.push_back(std::move(sound));
}

void Sounds::Tell(const Sound& sound) {
  if (!speaker) return;
  speaker->SetVolume(sound.id, sound.loudness * channels_[sound.channel].heard);
  speaker->SetPaused(sound.id, sound.paused || sound.held);
}

void Sounds::FadeOut(Sound& sound, double seconds) {
  if (sound.over) return;
  if (seconds > 0 && !sound.paused && !sound.held) {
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
  std::vector<Callback> gone;
  for (Sound& sound : sounds_) {
    gone.push_back(std::exchange(sound.end, {}));
    FadeOut(sound, ALL_FADE);
  }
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

double Sounds::TimeLeft(const std::string& channel) const {
  double left = 0;
  for (const Sound& sound : sounds_)
    if (sound.channel == channel && !sound.loop && !sound.over && sound.fade_speed >= 0)
      left = std::max(left, sound.length - sound.time);
  return left;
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
  for (Sound& sound : sounds_) ++sound.held, Tell(sound);
}

void Sounds::ResumeAll() {
  for (Sound& sound : sounds_)
    if (sound.held) --sound.held, Tell(sound);
}

double Sounds::Volume(const std::string& channel) const {
  auto place = channels_.find(channel);
  return place == channels_.end() ? 1 : place->second.volume;
}

void Sounds::SetVolume(const std::string& channel, double volume) {
  Channel& changed = channels_[channel];
  changed.volume = std::clamp(volume, 0.0, 1.0);
  const auto is_heard = [&](const Sound& sound) { return sound.channel == channel; };
  if (std::ranges::none_of(sounds_, is_heard)) changed.heard = changed.volume;
}

void Sounds::Glide(const std::string& name, Channel& channel, double seconds) {
  if (channel.heard == channel.volume) return;
  const double step = seconds / GLIDE;
  channel.heard = std::clamp(channel.volume, channel.heard - step, channel.heard + step);
  for (const Sound& sound : sounds_)
    if (sound.channel == name) Tell(sound);
}

void Sounds::Update(double seconds) {
  for (auto& [name, channel] : channels_) Glide(name, channel, seconds);
  std::vector<Callback> ended;
  for (Sound& sound : sounds_) {
    if (sound.over || sound.paused || sound.held) continue;
    if (sound.fade_speed != 0) {
      sound.loudness = std::clamp(sound.loudness + sound.fade_speed * seconds, 0.0, 1.0);
      if (sound.loudness == 1) sound.fade_speed = 0;
      Tell(sound);
      if (sound.loudness == 0 && sound.fade_speed < 0) FadeOut(sound, 0);
    }
    sound.time += seconds;
    if (sound.over || sound.loop || sound.time < sound.length) continue;
    if (sound.fade_speed >= 0) ended.push_back(std::move(sound.end));  // one on its way out was stopped
    sound.over = true;  // the loudspeaker, a moment behind, plays its last samples by itself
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
