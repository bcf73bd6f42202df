// A scene is built when it is drawn. What the logic makes while the story is played is looked at by the bot's
// stretches.
#include "engine/files.h"
#include "engine/movement_check.h"
#include "engine/picture_rules.h"
#include "engine/window/picture_file.h"
#include "engine/window/svg_layers.h"
#include "engine/window/svg_text.h"
#include "game/interface/place_pictures.h"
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

TEST_P(WholeStory, ShowsWhereThePlayerGoesOn) {
  const fs::path root = PROJECT_ROOT;
  for (const string& scene : GetParam()->scenes) {
    const string picture = MinibackOf(root, GetParam()->name, scene) + ".svg";
    SDL_Surface* drawn = engine::DrawPictureFile(root / picture, root / "assets", {32, 18});
    const auto* pixels = static_cast<const Uint32*>(drawn->pixels);
    EXPECT_GT(std::set<Uint32>(pixels, pixels + drawn->w * drawn->h).size(), 20) << picture << " is bare";
    SDL_FreeSurface(drawn);
  }
}

TEST(Pictures, EveryFileCanBeRead) {
  const fs::path assets = PROJECT_ROOT "/assets";
  for (const auto& file : fs::recursive_directory_iterator(assets)) {
    if (file.path().extension() != ".svg") continue;
    EXPECT_NO_THROW(SDL_FreeSurface(engine::DrawPictureFile(file, assets, {4, 4}))) << file;
  }
}

TEST(Pictures, EveryMovementIsUnderstood) {
  for (const auto& file : fs::recursive_directory_iterator(PROJECT_ROOT "/assets")) {
    if (file.path().extension() != ".svg") continue;
    EXPECT_THAT(engine::UnknownMovements(engine::ReadFile(file).value_or("")), testing::IsEmpty()) << file;
  }
}

TEST(Pictures, WhoeverSpeaksShutsTheMouthWithTheVoice) {
  const fs::path assets = PROJECT_ROOT "/assets";
  for (const auto& file : fs::recursive_directory_iterator(assets)) {
    if (!file.path().stem().string().ends_with(engine::SPEAKING)) continue;
    const auto layers = engine::LayersOf(engine::WholeSvgText(file, assets));
    bool shuts = false;
    for (const engine::SvgLayer& layer : layers)
      for (double second = 0; second < 1; second += 0.1) shuts |= layer.At(second).frame != layer.At(second, 0).frame;
    EXPECT_TRUE(shuts) << file;
  }
}

// A link to an element that another file has lost draws nothing, and says nothing.
TEST(Pictures, EveryBorrowedElementExists) {
  const fs::path assets = PROJECT_ROOT "/assets";
  const auto read = [](const fs::path& file) { return engine::ReadFile(file).value_or(""); };
  for (const auto& file : fs::recursive_directory_iterator(assets)) {
    if (file.path().extension() != ".svg") continue;
    const string text = read(file);
    for (auto at = text.find(".svg#"); at != string::npos; at = text.find(".svg#", at + 1)) {
      const auto from = text.find_last_of("\"(", at) + 1, mark = text.find('#', at);
      const string other = text.substr(from, mark - from);
      const string id = text.substr(mark + 1, text.find_first_of("\")", mark) - mark - 1);
      const fs::path beside = file.path().parent_path() / other;
      EXPECT_NE(read(fs::exists(beside) ? beside : assets / other).find("id=\"" + id + "\""), string::npos)
          << file << " borrows " << other << "#" << id;
    }
  }
}
