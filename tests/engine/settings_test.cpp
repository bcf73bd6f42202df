/*
 * Takes settings through a save and a load in a temporary folder, then feeds the loader content it
 * cannot use. The last test covers a config whose values come both from the command line and from
 * a file.
 */
#include "engine/settings.h"

#include <gtest/gtest.h>

#include "engine/config.h"
#include "engine/files.h"
#include "tests/temporary_folder.h"

using namespace engine;

TEST(Settings, ComeBackAsTheyWereSaved) {
  TemporaryFolder folder;
  Settings saved;
  saved.volume["voice"] = 0.25;
  saved.gamma = 1.25;
  saved.full_screen = saved.system_cursor = saved.performance_mode = true;
  // Like the gamma above, this differs from the default the next test expects, so a load that read
  // nothing would show.
  saved.wide_screen = false;
  saved.Save(folder.path);
  Settings loaded;
  loaded.Load(folder.path);
  EXPECT_FALSE(loaded.damaged);
  EXPECT_EQ(loaded.volume, saved.volume);
  EXPECT_EQ(loaded.gamma, 1.25);
  EXPECT_TRUE(loaded.full_screen && loaded.system_cursor && loaded.performance_mode && !loaded.wide_screen);
}

TEST(Settings, KeepTheDefaultForWhatMakesNoSense) {
  TemporaryFolder folder;
  for (const char* content : {"", "{", "[1]", R"({"gamma": 9, "volume_sfx": -1, "wide_screen": "no"})"}) {
    folder.Write("settings.json", content);
    Settings loaded;
    loaded.Load(folder.path);
    EXPECT_TRUE(loaded.damaged) << content;
    EXPECT_EQ(ReadFile(folder.path / "settings.json.damaged1"), content);
    // The next content is expected under the number 1 again.
    std::filesystem::remove(folder.path / "settings.json.damaged1");
    EXPECT_EQ(loaded.gamma, 1) << content;
    EXPECT_EQ(loaded.volume.at("sfx"), 1) << content;
    EXPECT_TRUE(loaded.wide_screen) << content;
  }
}

TEST(Config, KeepsWhatTheCommandLineSet) {
  TemporaryFolder folder;
  Config config;
  config.Set("speed", "2");
  // Loaded after Set, so the file's 1 must not replace the 2.
  config.Load(folder.Write("config.json", R"({"speed": 1, "version": "1.2", "developer": true})"));
  EXPECT_EQ(config.Number("speed", 0), 2);
  EXPECT_EQ(config.Get("version"), "1.2");
  EXPECT_TRUE(config.On("developer"));
  // The text "1.2" reads as a number and the absent key gives its fallback: 1.2 + 7 = 8.2.
  EXPECT_EQ(config.Number("version", 0) + config.Number("missing", 7), 8.2);
}
