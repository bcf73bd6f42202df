// What is played is heard: SDL's disk driver writes to a file what would go to the loudspeaker.
#include "engine/window/mixer.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cstring>
#include <thread>

#include "engine/files.h"
#include "tests/temporary_folder.h"

using namespace engine;

namespace {

constexpr std::int16_t TONE = 8000;  // its height above silence

// A tenth of a second of a hum, 44100 samples a second for each of two ears.
std::string Hum() {
  std::vector<std::int16_t> samples(8820);
  for (std::size_t i = 0; i < samples.size(); ++i) samples[i] = i / 200 % 2 ? TONE : -TONE;
  const auto bytes = static_cast<std::uint32_t>(samples.size() * 2);
  struct {
    char riff[4] = {'R', 'I', 'F', 'F'};
    std::uint32_t rest;
    char wave[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
    std::uint32_t format_size = 16;
    std::uint16_t pcm = 1, ears = 2;
    std::uint32_t frequency = 44100, bytes_a_second = 176400;
    std::uint16_t frame = 4, bits = 16;
    char data[4] = {'d', 'a', 't', 'a'};
    std::uint32_t size;
  } const header{.rest = 36 + bytes, .size = bytes};
  std::string file(sizeof header + bytes, 0);
  std::memcpy(file.data(), &header, sizeof header);
  std::memcpy(file.data() + sizeof header, samples.data(), bytes);
  return file;
}

int Loudest(const std::filesystem::path& recording) {
  const std::string bytes = ReadFile(recording).value_or("");
  if (bytes.size() < 2) return 0;  // nothing was played yet
  std::vector<std::int16_t> samples(bytes.size() / 2);
  std::memcpy(samples.data(), bytes.data(), samples.size() * 2);
  return *std::ranges::max_element(samples);
}

}  // namespace

TEST(Mixer, ASoundThatFadesInIsHeardAfterAnUpdateThatTakesNoTime) {
  const TemporaryFolder folder;
  const auto recording = folder.path / "heard";
  folder.Write("assets/hum.wav", Hum());
  setenv("SDL_AUDIODRIVER", "disk", 1);
  setenv("SDL_DISKAUDIOFILE", recording.c_str(), 1);
  setenv("SDL_DISKAUDIODELAY", "5", 1);  // milliseconds between two pieces
  {
    Engine game{folder.path, folder.path};
    const Mixer mixer(game);
    game.sounds.Play("assets/hum", ENV, {.loop = true, .fade = 1});
    for (const double seconds : {0.0, 1.0}) game.sounds.Update(seconds);
    for (int i = 0; i < 200 && Loudest(recording) < TONE; ++i)
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
  }
  SDL_Quit();
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  EXPECT_EQ(Loudest(recording), TONE);
}
