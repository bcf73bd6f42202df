// The real program in a real window, on a display of its own, played with the real pointer.
#include <gtest/gtest.h>

#include "game/levels/level/story.h"
#include "game/shared/profile_state.h"
#include "tests/temporary_folder.h"
#include "tests/window/process.h"

namespace {

struct Pixel {
  int x, y;
};
constexpr Pixel NO_TIPS{969, 180}, BOAT{501, 590}, SUITCASE{683, 410};
constexpr Pixel SKIP{1295, 730}, KEY_A{403, 438}, KEY_N{683, 494}, NAME_OK{683, 584}, PLAY{871, 212}, START{683, 564};
constexpr int MARGIN = 50;  // of the display, around the window

int Tell(std::vector<std::string> command) { return Process(std::move(command)).End(); }

class RealGame : public testing::Test {
 protected:
  void SetUp() override {
    const auto number = display.ReadLine(20);
    ASSERT_TRUE(number) << "Xvfb does not start";
    setenv("DISPLAY", (":" + *number).c_str(), 1);
    setenv("SDL_VIDEODRIVER", "x11", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    setenv("SDL_RENDER_DRIVER", "software", 1);
    setenv("SDL_FRAMEBUFFER_ACCELERATION", "0", 1);
    profiles.Open(saves.path, IsProfileText);
  }

  void Start(const std::string& level) {
    game.emplace(
        std::vector<std::string>{PLAY_GAME, "--set", "developer=1", "--set", "start=" + level, "--saves", saves.path});
    ASSERT_EQ(Tell({"xdotool", "search", "--sync", "--onlyvisible", "--name", "Seafront Mystery"}), 0);
  }
  // Anna has talked to Mari, and has not looked into the boat yet.
  void StartBeforeTheBoat() {
    ProfileState state = ProfileBefore(MainChapter(), "clk_breaksping");
    for (const string& tutorial : MainChapter().tutorials) state.progress["std"].events.erase(tutorial);
    ASSERT_TRUE(profiles.Add("Anna") && profiles.Save(ToText(state)));
    Start("level");
  }
  // Clicks one place after the other, over and over, until the game tells this.
  bool ClickUntil(const std::string& told, std::vector<Pixel> places) {
    for (int i = 0; i < 60; ++i) {
      const Pixel at = places[i % places.size()];
      Tell({"xdotool", "mousemove", std::to_string(MARGIN + at.x), std::to_string(MARGIN + at.y), "sleep", "0.1",
            "click", "1"});
      if (Happens(told, 0.5)) return true;
    }
    ADD_FAILURE() << "It never told \"" << told << "\":\n" << trace;
    return false;
  }
  // Closing the window, or the whole machine, loses nothing.
  ProfileState SavedAtTheEnd(int signal = SIGTERM) {
    EXPECT_EQ(game->End(signal), 0);
    return Saved();
  }
  ProfileState SavedWhenTheDisplayIsLost() {
    display.End(SIGTERM);
    EXPECT_EQ(game->End(), 1);
    return Saved();
  }
  ProfileState Saved() {
    profiles.Open(saves.path, IsProfileText);
    engine::Trace silence;
    return FromText(profiles.Load().state.value_or("{}"), silence);
  }
  bool Happens(const std::string& told, double seconds) {
    while (const auto line = game->ReadLine(seconds)) {
      trace += *line + "\n";
      if (*line == told) return true;
    }
    return false;
  }

  TemporaryFolder saves;
  engine::ProfileStore profiles;

 private:
  Process display{{"Xvfb", "-displayfd", "1", "-screen", "0", "1466x868x24"}};
  std::optional<Process> game;
  std::string trace;
};

}  // namespace

TEST_F(RealGame, IsPlayedWithTheRealPointer) {
  StartBeforeTheBoat();
  ASSERT_TRUE(ClickUntil("Done: tutorial_question", {NO_TIPS}));
  ASSERT_TRUE(ClickUntil("Done: clk_breaksping", {BOAT, SUITCASE, SUITCASE, SUITCASE}));
  EXPECT_TRUE(SavedAtTheEnd(SIGHUP).progress["std"].events["clk_breaksping"].done);
}

TEST_F(RealGame, KeepsASecondCopyOutAndSavesWhenTheDisplayIsLost) {
  StartBeforeTheBoat();
  ASSERT_TRUE(ClickUntil("Done: tutorial_question", {NO_TIPS}));
  EXPECT_EQ(Tell({PLAY_GAME, "--headless", "--set", "headless.seconds=1", "--saves", saves.path}), 1);
  EXPECT_FALSE(std::filesystem::exists(saves.path / "settings.json"));
  EXPECT_TRUE(SavedWhenTheDisplayIsLost().progress["std"].events["tutorial_question"].done);
}

TEST(NoDisplay, EndsTheGame) {
  const TemporaryFolder saves;
  EXPECT_EQ(Tell({"timeout", "20", "env", "-u", "DISPLAY", "-u", "WAYLAND_DISPLAY", "-u", "SDL_VIDEODRIVER", PLAY_GAME,
                  "--saves", saves.path}),
            1);
}

TEST_F(RealGame, ANewPlayerComesFromTheIntroToTheFirstRoom) {
  Start("menu");
  ASSERT_TRUE(ClickUntil("A name is asked for: new", {SKIP}));
  ASSERT_TRUE(ClickUntil("[ - ] Установка профиля: профиль установлен.", {SKIP, KEY_A, KEY_N, NAME_OK}));
  ASSERT_TRUE(ClickUntil("Done: opn_seafront", {PLAY, START, SKIP}));
  EXPECT_EQ(SavedAtTheEnd().progress["std"].common.currentroom, "rm_seafront");
  EXPECT_EQ(profiles.Current(), "An");
}

TEST_F(RealGame, TheOverlayAnswersToRealKeysAndAReviewIsSavedAsAPicture) {
  constexpr Pixel CONSOLE{515, 10}, STEP{359, 10};
  StartBeforeTheBoat();
  ASSERT_TRUE(ClickUntil("Done: tutorial_question", {NO_TIPS}));
  Tell({"xdotool", "mousemove", "700", "400", "sleep", "0.5", "key", "alt+F1"});
  ASSERT_TRUE(ClickUntil("Done: clk_breaksping", {STEP}));
  ASSERT_TRUE(ClickUntil("ShowConsole", {CONSOLE}));

  Tell({"xdotool", "key", "F12"});
  for (const char* y : {"300", "500"}) {
    Tell({"xdotool", "mousemove", "700", y, "sleep", "0.3", "click", "1", "type", "quite dark"});
    Tell({"xdotool", "key", "Return"});
  }
  Tell({"xdotool", "key", "F12", "sleep", "0.2", "key", "Scroll_Lock"});
  ASSERT_TRUE(Happens("CheaterKeyPress 145", 30));
  EXPECT_FALSE(std::filesystem::is_empty(saves.path / "screenshots"));
  EXPECT_FALSE(SavedAtTheEnd().progress["std"].common.gamewin) << "a letter of a note acted as a key";
}
