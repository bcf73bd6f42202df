// What is played is heard: SDL's disk driver writes to a file what would go to the loudspeaker.
#include "engine/window/mixer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <thread>

#include "engine/window/window.h"
#include "tests/temporary_folder.h"

using namespace engine;

namespace {

// A second of an even tone: sox -n -r 44100 -c 2 hum.ogg synth 1 sine 200 vol 0.25
constexpr const char* HUM = "tests/window/hum";
constexpr int HUM_LENGTH = 44100, HUM_HEIGHT = 8192;
constexpr int LATE = 2000;     // samples: the last two pieces
constexpr int STEEPEST = 400;  // between two of its samples; a jump is thousands high

class MixerHeard : public testing::Test {
 protected:
  MixerHeard() {
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", file_.c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "5", 1);  // milliseconds between two pieces
    mixer.emplace(game);
  }
  ~MixerHeard() override {
    mixer.reset();
    SDL_Quit();
    setenv("SDL_AUDIODRIVER", "dummy", 1);
  }

  // So far, for one ear
  std::vector<int> Heard() {
    std::vector<std::int16_t> samples(2 * HeardSoFar());
    std::ifstream(file_).read(reinterpret_cast<char*>(samples.data()), samples.size() * 2);
    std::vector<int> one_ear;
    for (std::size_t i = 0; i < samples.size(); i += 2) one_ear.push_back(samples[i]);
    return one_ear;
  }
  int LoudestOfLate() {
    const std::vector<int> heard = Heard();
    return std::ranges::max(std::span(heard).last(std::min<std::size_t>(heard.size(), LATE)));
  }
  std::size_t HeardSoFar() const { return std::filesystem::file_size(file_) / 4; }
  // Lets the loudspeaker play on until that many more samples are written.
  void Listen(std::size_t samples) {
    const std::size_t until = HeardSoFar() + samples;
    for (int i = 0; i < 2000 && HeardSoFar() < until; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(5));
  }

  // False: it does not happen within the time of some looks.
  bool ComesToHaveDevice(bool has, const char* driver) {
    setenv("SDL_AUDIODRIVER", driver, 1);
    for (int i = 0; i < 400 && mixer->HasDevice() != has; ++i) {
      mixer->Update();
      std::this_thread::sleep_for(std::chrono::milliseconds(20));
    }
    return mixer->HasDevice() == has;
  }

  TemporaryFolder folder_;
  const std::filesystem::path file_ = folder_.path / "heard";
  Engine game{PROJECT_ROOT, folder_.path};
  std::optional<Mixer> mixer;
};

}  // namespace

TEST_F(MixerHeard, ASoundThatFadesInIsHeardAfterAnUpdateThatTakesNoTime) {
  game.sounds.Play(HUM, ENV, {.loop = true, .fade = 1});
  for (const double seconds : {0.0, 1.0}) game.sounds.Update(seconds);
  Listen(HUM_LENGTH / 4);
  EXPECT_NEAR(std::ranges::max(Heard()), HUM_HEIGHT, HUM_HEIGHT / 10);
}

TEST_F(MixerHeard, ASoundEndsWithItsLastSampleThoughTheGameIsAhead) {
  game.sounds.Play(HUM, SFX);
  for (int i = 0; i < 11; ++i) game.sounds.Update(0.1);
  EXPECT_FALSE(game.sounds.IsPlaying(HUM));
  Listen(2 * HUM_LENGTH);
  const auto sounds = [](int sample) { return std::abs(sample) > HUM_HEIGHT / 100; };
  EXPECT_NEAR(std::ranges::count_if(Heard(), sounds), HUM_LENGTH, HUM_LENGTH / 50);
}

TEST_F(MixerHeard, ManyAtOnceAreRoundedOffNotCut) {
  mixer->Suspend(true);  // so that all begin together
  for (int i = 0; i < 5; ++i) game.sounds.Play(HUM, SFX, {.loop = true});
  mixer->Suspend(false);
  Listen(HUM_LENGTH / 4);
  const std::vector<int> heard = Heard();
  EXPECT_GT(std::ranges::max(heard), 30000);
  EXPECT_LT(std::ranges::count(heard, std::ranges::max(heard)), HUM_LENGTH / 100);
}

TEST_F(MixerHeard, NothingClicksWhenItIsLoweredPutAsideOrStopped) {
  game.sounds.Play(HUM, SOUNDTRACK, {.loop = true});
  Listen(5000);
  game.sounds.SetVolume(SOUNDTRACK, 0.2);
  game.sounds.Update(1);
  Listen(5000);
  game.sounds.SetVolume(SOUNDTRACK, 1);
  game.sounds.Update(1);
  for (const bool aside : {true, false}) {
    Listen(5000);
    mixer->Suspend(aside);
  }
  Listen(5000);
  game.sounds.Stop(HUM);
  Listen(HUM_LENGTH);
  const std::vector<int> heard = Heard();
  int steepest = 0;
  for (std::size_t i = 1; i < heard.size(); ++i) steepest = std::max(steepest, std::abs(heard[i] - heard[i - 1]));
  EXPECT_LT(steepest, STEEPEST);
  ASSERT_FALSE(heard.empty());
  EXPECT_EQ(heard.back(), 0);
}

TEST_F(MixerHeard, ALoopGoesOnUntilItIsHeld) {
  game.sounds.Play(HUM, ENV, {.loop = true});
  Listen(2 * HUM_LENGTH);
  EXPECT_GT(LoudestOfLate(), HUM_HEIGHT / 2);
  game.sounds.PauseAll();
  Listen(10000);
  EXPECT_EQ(LoudestOfLate(), 0);
}

TEST_F(MixerHeard, ItFadesWhenTheGameCloses) {
  game.sounds.Play(HUM, SOUNDTRACK, {.loop = true});
  Listen(5000);
  mixer.reset();
  EXPECT_LT(LoudestOfLate(), HUM_HEIGHT / 100);
}

TEST_F(MixerHeard, ItIsHeardAgainWhenALostDeviceIsBack) {
  game.sounds.Play(HUM, ENV, {.loop = true});
  const auto lose = [&] {
    for (SDL_AudioDeviceID device = 1; device < 10; ++device) mixer->LoseDevice(device);
    return ComesToHaveDevice(false, "a server that has ended");
  };
  EXPECT_TRUE(lose());
  EXPECT_TRUE(ComesToHaveDevice(true, "disk"));
  Listen(5000);
  EXPECT_GT(LoudestOfLate(), HUM_HEIGHT / 2);
  EXPECT_TRUE(lose()) << "before the next update";
}

TEST_F(MixerHeard, ADeviceThatWasMissingAtTheStartIsFound) {
  mixer.reset();
  setenv("SDL_AUDIODRIVER", "none yet", 1);
  mixer.emplace(game);
  EXPECT_FALSE(mixer->HasDevice());
  EXPECT_TRUE(ComesToHaveDevice(true, "disk"));
}

TEST_F(MixerHeard, TheTerminalStaysQuietWhereNoDeviceIs) {
  mixer.reset();
  setenv("SDL_AUDIODRIVER", "alsa", 1);
  testing::internal::CaptureStderr();
  mixer.emplace(game);
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

TEST_F(MixerHeard, AMinimisedWindowIsSilent) {
  mixer.reset();
  setenv("SDL_VIDEODRIVER", "dummy", 1);
  setenv("SDL_RENDER_DRIVER", "software", 1);
  Window window(game, "Test");
  game.sounds.Play(HUM, ENV, {.loop = true});
  for (const auto happens : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED}) {
    SDL_Event event{.type = SDL_WINDOWEVENT};
    event.window.event = happens;
    SDL_PushEvent(&event);
    window.Step([](double) {});
    Listen(10000);
    EXPECT_EQ(LoudestOfLate() > 0, happens == SDL_WINDOWEVENT_RESTORED);
  }
}

TEST_F(MixerHeard, TakesFollowEachOther) {
  const std::filesystem::path project = std::exchange(game.root, folder_.path);
  std::filesystem::copy_file(project / (HUM + std::string(".ogg")), folder_.path / "hum.ogg");
  std::filesystem::copy_file(project / "assets/levels/common/audio/aud_click_menu.ogg", folder_.path / "hum~2.ogg");
  std::vector<bool> is_the_short_one;
  for (int sound = 1; sound <= 4; ++sound) is_the_short_one.push_back(mixer->Play(sound, "hum", {}) < 0.9);
  EXPECT_EQ(is_the_short_one, (std::vector{true, false, true, false}));
}
