// A scene is built when it is drawn. What the logic makes while the story is played is looked at by the bot's
// stretches.
#include "engine/window/picture_file.h"
#include "tests/play/stretches.h"

namespace fs = std::filesystem;

TEST_P(WholeStory, HasPicturesOfAllThatShouldBeSeen) {
  Player player;
  player.engine->device.developer = true;
  player.EnterBefore(GetParam()->events.front());
  player.Wait(1);
  player.Enter("menu");
  player.Wait(1);
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}

TEST(Pictures, EveryFileCanBeRead) {
  const fs::path assets = PROJECT_ROOT "/assets";
  for (const auto& file : fs::recursive_directory_iterator(assets)) {
    if (file.path().extension() != ".svg") continue;
    EXPECT_NO_THROW(SDL_FreeSurface(engine::DrawPictureFile(file, assets, {4, 4}))) << file;
  }
}
