#include "game/command_line.h"

#include <gmock/gmock.h>
#include <stdlib.h>
#include <sys/wait.h>

#include "tests/temporary_folder.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;

TEST(CommandLine, IsReadOrRefusedWithAReason) {
  const auto line = ReadCommandLine(
      {"--headless", "--set", "developer=1", "--set", "headless.seconds=2.5", "--set", "a=b=c", "--saves", "here"});
  EXPECT_TRUE(line.headless);
  EXPECT_EQ(line.saves, "here");
  EXPECT_THAT(line.config, ElementsAre(Pair("a", "b=c"), Pair("developer", "1"), Pair("headless.seconds", "2.5")));

  const std::pair<std::vector<std::string>, const char*> refused[] = {
      {{"--fast"}, "--fast"},
      {{"--saves"}, "--saves needs"},
      {{"--set", "developer"}, "KEY=VALUE"},
      {{"--set", "=1"}, "KEY=VALUE"},
      {{"--set", "developer=yes"}, "developer"},
      {{"--set", "headless.seconds="}, "number"},
      {{"--set", "headless.seconds=2s"}, "number"},
      {{"--set", "headless.seconds=-1"}, "number"},
  };
  for (const auto& [arguments, reason] : refused) {
    try {
      ReadCommandLine(arguments);
      ADD_FAILURE() << "taken: " << reason;
    } catch (const BadCommandLine& e) {
      EXPECT_THAT(e.what(), HasSubstr(reason));
    }
  }
}

TEST(CommandLine, FindsTheUsersDataFolder) {
  const std::string home = getenv("HOME") ? getenv("HOME") : "";
  const std::string data = getenv("XDG_DATA_HOME") ? getenv("XDG_DATA_HOME") : "";
  setenv("HOME", "/home/jane", 1);
  setenv("XDG_DATA_HOME", "/data", 1);
  EXPECT_EQ(UsersDataFolder(), "/data");
  setenv("XDG_DATA_HOME", "relative", 1);
  EXPECT_EQ(UsersDataFolder(), "/home/jane/.local/share");
  setenv("HOME", home.c_str(), 1);
  data.empty() ? unsetenv("XDG_DATA_HOME") : setenv("XDG_DATA_HOME", data.c_str(), 1);
}

TEST(CommandLine, RunsTheGameHeadless) {
  const TemporaryFolder folder;
  const auto run = [&](const std::string& options) {
    const std::string output = (folder.path / "output").string();
    return WEXITSTATUS(std::system((PLAY_GAME " " + options + " >" + output + " 2>&1").c_str()));
  };
  const std::string saves = (folder.path / "saves").string();
  EXPECT_EQ(run("--headless --set headless.seconds=1 --saves " + saves), 0);
  EXPECT_TRUE(std::filesystem::is_directory(saves));
  EXPECT_EQ(run("--headless --saves " + folder.Write("file", "")), 2);
  EXPECT_EQ(run("--help"), 0);
}
