// A scene is built when it is drawn. What the logic makes while the story is played is looked at by the bot's test.
#include "engine/window/picture_file.h"
#include "tests/play/not_drawn.h"
#include "tests/play/player.h"

namespace fs = std::filesystem;

TEST(Pictures, AllThatShouldBeSeenHasOne) {
  for (const auto& chapter : fs::directory_iterator(PROJECT_ROOT "/assets/levels")) {
    if (!chapter.is_directory() || chapter.path().filename() == "common") continue;
    Player player;
    player.engine->device.developer = true;
    player.NewProfile();
    player.Enter(chapter.path().filename());
    player.Wait(1);
    EXPECT_EQ(PicturesMissingIn(player.trace), "");
  }
}

TEST(Pictures, EveryFileCanBeRead) {
  const fs::path assets = PROJECT_ROOT "/assets";
  for (const auto& file : fs::recursive_directory_iterator(assets)) {
    if (file.path().extension() != ".svg") continue;
    EXPECT_NO_THROW(SDL_FreeSurface(engine::DrawPictureFile(file, assets, {4, 4}))) << file;
  }
}
