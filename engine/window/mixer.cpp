#include "engine/window/mixer.h"

#include <algorithm>
#include <cmath>

#include "engine/documents.h"

namespace engine {

namespace {

constexpr int BUFFER = 1024;  // samples that are mixed at a time: 23 ms
constexpr float LOUDEST = 32767;
constexpr float STRAIGHT = 0.7F;    // of it: what rises higher together is rounded off, not cut
constexpr float FADES_FAST = 0.5F;  // when the game closes, which waits for it
constexpr float SILENT = 0.001F;
// Milliseconds
constexpr int LONGEST_END = 400;
constexpr Uint64 FIRST_LOOK = 1000, RAREST_LOOK = 30000;  // for a device

constexpr double LONGEST_ECHO = 3;  // seconds
constexpr float WORD = 0.03F;       // an echo is softer

float RoundedOff(float sample) {
  const float above = std::abs(sample) - STRAIGHT, room = 1 - STRAIGHT;
  return above <= 0 ? sample : std::copysign(STRAIGHT + room * std::tanh(above / room), sample);
}

// Seconds after its last word.
double EchoOf(const std::filesystem::path& voice, double length) {
  constexpr int SAMPLES = Stream::FREQUENCY * Stream::EARS;  // a second
  const double looked_at = std::min(length, LONGEST_ECHO);
  std::vector<float> end(static_cast<std::size_t>(looked_at * SAMPLES));
  Stream(voice, false, length - looked_at).Read(end);
  const auto word = std::find_if(end.rbegin(), end.rend(), [](float sample) { return std::abs(sample) > WORD; });
  return static_cast<double>(word - end.rbegin()) / SAMPLES;
}

void KeepQuiet(const char*, int, const char*, int, const char*, ...) {}

// Left to itself, ALSA writes to the terminal what it did not find.
void SilenceAlsa() {
  void* alsa = SDL_LoadObject("libasound.so.2");
  void* set_handler = alsa ? SDL_LoadFunction(alsa, "snd_lib_error_set_handler") : nullptr;
  if (set_handler) reinterpret_cast<int (*)(decltype(&KeepQuiet))>(set_handler)(KeepQuiet);
}

}  // namespace

Mixer::Mixer(Engine& engine) : engine_(engine) {
  SilenceAlsa();
  if (!Open(nullptr)) {
    engine_.trace(std::string("No sound device: ") + SDL_GetError());
    Open("dummy");
    LoseDevice(0);
  }
  engine_.sounds.speaker = this;
}

// Closes what was open.
bool Mixer::Open(const char* driver) {
  SDL_AudioSpec form{.freq = Stream::FREQUENCY, .format = AUDIO_S16SYS, .channels = Stream::EARS, .samples = BUFFER};
  form.userdata = this;
  form.callback = [](void* self, Uint8* out, int bytes) {
    static_cast<Mixer*>(self)->Mix({reinterpret_cast<std::int16_t*>(out), bytes / sizeof(std::int16_t)});
  };
  const auto opened = SDL_AudioInit(driver) == 0 ? SDL_OpenAudioDevice(nullptr, 0, &form, nullptr, 0) : 0;
  device_ = driver ? 0 : opened;
  if (opened) SDL_PauseAudioDevice(opened, 0);
  return opened != 0;
}

Mixer::~Mixer() {
  engine_.sounds.speaker = nullptr;
  if (looking_.valid()) looking_.wait();
  {
    const std::scoped_lock lock(mutex_);
    fades_to_ = FADES_FAST;
    for (auto& [sound, playing] : playing_) playing.stopped = true;
  }
  for (int waited = 0; waited < LONGEST_END && !IsSilent(); ++waited) SDL_Delay(1);
  SDL_AudioQuit();
}

bool Mixer::IsSilent() {
  const std::scoped_lock lock(mutex_);
  return playing_.empty();
}

void Mixer::LoseDevice(SDL_AudioDeviceID device) {
  if (device != device_) return;
  if (looking_.valid()) looking_.get();  // it has found the one that is lost now
  LookAfter(FIRST_LOOK);
}

void Mixer::LookAfter(Uint64 milliseconds) {
  look_after_ = milliseconds;
  look_at_ = SDL_GetTicks64() + milliseconds;
}

// Until there is one, the lost one or a silent one lets the sounds take their time.
void Mixer::Update() {
  if (!look_after_ || SDL_GetTicks64() < look_at_) return;
  if (!looking_.valid()) {
    looking_ = std::async(std::launch::async, [this] {
      if (!Open(nullptr)) Open("dummy");
      SDL_TLSCleanup();  // SDL did not make this thread
    });
  } else if (looking_.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
    looking_.get();
    LookAfter(device_ ? 0 : std::min(2 * look_after_, RAREST_LOOK));
  }
}

double Mixer::Play(std::uint64_t sound, const std::string& file, const SoundOptions& options) {
  std::filesystem::path path = FindSound(engine_.root, file);
  if (path.empty()) return 0;
  if (!options.loop) path = NextTake(path);
  auto stream = std::make_unique<Stream>(path, options.loop, options.from);
  const double length = stream->Length();
  if (length == 0) {
    engine_.trace("Cannot read the sound " + path.string());
    return 0;
  }
  const double echo = options.speaks ? EchoOf(path, length) : 0;
  const std::scoped_lock lock(mutex_);
  playing_[sound].stream = std::move(stream);
  return length - echo;
}

// What is heard hundreds of times has takes, "aud_x~2.ogg" and on, which follow each other.
std::filesystem::path Mixer::NextTake(const std::filesystem::path& first) {
  int& followed = takes_[first.string()];
  auto next = first;
  next.replace_filename(first.stem().string() + "~" + std::to_string(followed + 2) + ".ogg");
  followed = std::filesystem::exists(next) ? followed + 1 : 0;
  return followed ? next : first;
}

void Mixer::SetVolume(std::uint64_t sound, double volume) {
  Change(sound, [volume](Playing& playing) { playing.volume = static_cast<float>(volume); });
}

void Mixer::SetPaused(std::uint64_t sound, bool paused) {
  Change(sound, [paused](Playing& playing) { playing.paused = paused; });
}

void Mixer::Stop(std::uint64_t sound) {
  Change(sound, [](Playing& playing) { playing.stopped = true; });
}

void Mixer::Change(std::uint64_t sound, const std::function<void(Playing&)>& change) {
  const std::scoped_lock lock(mutex_);
  if (const auto place = playing_.find(sound); place != playing_.end()) change(place->second);
}

void Mixer::Suspend(bool suspended) {
  const std::scoped_lock lock(mutex_);
  suspended_ = suspended;
}

// In the sound thread.
void Mixer::Mix(std::span<std::int16_t> out) {
  const std::scoped_lock lock(mutex_);
  mix_.assign(out.size(), 0);
  own_.resize(out.size());
  for (auto& [sound, playing] : playing_) Add(playing);
  std::erase_if(playing_, [](const auto& entry) { return entry.second.over; });
  std::ranges::transform(mix_, out.begin(),
                         [](float sample) { return static_cast<std::int16_t>(RoundedOff(sample) * LOUDEST); });
}

// Whatever changes or ends, the loudness glides there within these samples: a jump would click.
void Mixer::Add(Playing& playing) {
  const bool held = playing.paused || suspended_;
  if (playing.volume == NOT_TOLD || ((held || playing.stopped) && playing.heard < SILENT)) {
    playing.over = playing.stopped;
    return;
  }
  const float wanted = held ? 0 : playing.stopped ? playing.heard * fades_to_ : playing.volume;
  if (playing.heard == NOT_TOLD) playing.heard = wanted;  // its first moment is not to be lost
  if (!playing.stream->Read(own_)) playing.over = true;
  const float step = (wanted - playing.heard) / static_cast<float>(mix_.size());
  for (std::size_t i = 0; i < mix_.size(); ++i) mix_[i] += own_[i] * (playing.heard += step);
  playing.heard = wanted;
}

}  // namespace engine
