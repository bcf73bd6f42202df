// Every sound file can be played to its end, and none is too loud for the loudspeaker.
#include <gmock/gmock.h>

#include <algorithm>

#include "engine/window/stream.h"

namespace fs = std::filesystem;

namespace {

constexpr int SHARES = 8;  // for as many cores

class SoundFiles : public testing::TestWithParam<int> {
 protected:
  static std::vector<fs::path> Share() {
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(fs::path(PROJECT_ROOT) / "assets"))
      if (entry.path().extension() == ".ogg" && !entry.is_symlink()) files.push_back(entry.path());
    std::ranges::sort(files);
    std::vector<fs::path> share;
    for (std::size_t i = GetParam(); i < files.size(); i += SHARES) share.push_back(files[i]);
    return share;
  }
};

}  // namespace

TEST_P(SoundFiles, AreWholeAndDoNotClip) {
  ASSERT_THAT(Share(), testing::Not(testing::IsEmpty()));
  std::vector<float> samples(engine::Stream::FREQUENCY * engine::Stream::EARS);  // a second
  for (const fs::path& file : Share()) {
    engine::Stream sound(file, false);
    ASSERT_GT(sound.Length(), 0) << file;
    double seconds = 0;
    float loudest = 0;
    for (bool goes_on = true; goes_on; ++seconds) {
      goes_on = sound.Read(samples);
      const auto [lowest, highest] = std::ranges::minmax(samples);
      loudest = std::max({loudest, -lowest, highest});
    }
    EXPECT_NEAR(seconds, sound.Length() + 0.5, 0.51) << file;
    EXPECT_GT(loudest, 0) << file;
    EXPECT_LT(loudest, 0.99) << file;
  }
}

TEST(Stream, BeginsWhereItIsTold) {
  engine::Stream hum(fs::path(PROJECT_ROOT) / "tests/window/hum.ogg", false, 0.75);  // of a second
  std::vector<float> samples(engine::Stream::FREQUENCY * engine::Stream::EARS / 5);
  EXPECT_TRUE(hum.Read(samples));
  EXPECT_FALSE(hum.Read(samples));
}

INSTANTIATE_TEST_SUITE_P(Share, SoundFiles, testing::Range(0, SHARES));
