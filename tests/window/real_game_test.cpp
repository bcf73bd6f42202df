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
constexpr Pixel NO_TIPS{836, 299}, BOAT{501, 590}, SUITCASE{683, 410};

int Tell(std::vector<std::string> command) { return Process(std::move(command)).End(); }

void Click(Pixel at) {
  Tell({"xdotool", "mousemove", std::to_string(at.x), std::to_string(at.y), "sleep", "0.1", "click", "1"});
}

// Anna has talked to Mari, and has not looked into the boat yet.
void WriteProfile(engine::ProfileStore& profiles) {
  ProfileState state = FreshProfile();
  for (const string& event : EVENTS) {
    if (event == "clk_breaksping") break;
    state.progress["std"].events[event] = {.done = true, .start = true};
  }
  ASSERT_TRUE(profiles.Add("Anna") && profiles.Select("Anna") && profiles.Save(ToText(state)));
}

}  // namespace

TEST(RealGame, IsPlayedWithTheRealPointer) {
  TemporaryFolder saves;
  engine::ProfileStore profiles;
  profiles.Open(saves.path, IsProfileText);
  WriteProfile(profiles);

  Process display({"Xvfb", "-displayfd", "1", "-screen", "0", "1366x768x24"});
  const auto number = display.ReadLine(20);
  ASSERT_TRUE(number) << "Xvfb does not start";
  setenv("DISPLAY", (":" + *number).c_str(), 1);
  setenv("SDL_VIDEODRIVER", "x11", 1);
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  setenv("SDL_RENDER_DRIVER", "software", 1);
  setenv("SDL_FRAMEBUFFER_ACCELERATION", "0", 1);

  Process game({PLAY_GAME, "--set", "developer=1", "--set", "start=level", "--saves", saves.path});
  string trace;
  const auto happens = [&](const string& event, double seconds) {
    while (const auto line = game.ReadLine(seconds)) {
      trace += *line + "\n";
      if (*line == event) return true;
    }
    return false;
  };
  ASSERT_EQ(Tell({"xdotool", "search", "--sync", "--onlyvisible", "--name", "Seafront Mystery"}), 0);

  bool found = false;
  for (int i = 0; i < 40 && !found; ++i) {
    Click(NO_TIPS);
    found = happens("Done: tutorial_question", 0.5);
  }
  ASSERT_TRUE(found) << trace;
  found = false;
  for (int i = 0; i < 40 && !found; ++i) {
    if (i % 10 == 0) Click(BOAT);
    Click(SUITCASE);
    found = happens("Done: clk_breaksping", 0.5);
  }
  ASSERT_TRUE(found) << trace;

  // Closing the window, or the whole machine, loses nothing.
  EXPECT_EQ(game.End(SIGTERM), 0);
  const auto saved = profiles.Load().state;
  ASSERT_TRUE(saved);
  engine::Trace silence;
  EXPECT_TRUE(FromText(*saved, silence).progress["std"].events["clk_breaksping"].done);
}
