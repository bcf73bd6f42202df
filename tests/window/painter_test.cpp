#include "engine/window/painter.h"

#include <gtest/gtest.h>

#include "tests/temporary_folder.h"

using namespace engine;

namespace {

constexpr int WIDTH = 320, HEIGHT = 240;
const View VIEW{.shown = {0, 0, WIDTH, HEIGHT}};

struct Easel {
  explicit Easel(Engine& game) : painter(canvas, game) {}
  ~Easel() {
    SDL_DestroyRenderer(renderer);
    SDL_FreeSurface(surface);
  }

  std::vector<Uint32> Seen() const {
    const auto* pixels = static_cast<const Uint32*>(surface->pixels);
    return {pixels, pixels + WIDTH * HEIGHT};
  }

  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, WIDTH, HEIGHT, 32, SDL_PIXELFORMAT_ARGB8888);
  SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(surface);
  Canvas canvas{*renderer};
  Painter painter;
};

}  // namespace

TEST(Painter, PaintsOnlyWhatChangedAndNobodySeesIt) {
  TTF_Init();
  TemporaryFolder folder;
  Engine game(folder.path, folder.path);
  game.random.Seed(7);
  const auto any = [&](double most) { return game.random.Between(0.0, most); };
  const auto show = [&](const std::string& name) {
    game.scene.Create(name, Kind::Picture, {.x = any(WIDTH), .y = any(HEIGHT), .z = any(3), .width = 50, .height = 30});
    SceneFacts plain;
    plain.look = Look::Plain;
    game.scene.Tell(name, plain);
    game.scene.Set(name, {.alpha = 0.4 + any(0.6), .colour = Colour{any(1), any(1), any(1)}});
    game.scene.Attach(name, SCREEN);
  };
  Easel always(game);
  for (int step = 0; step < 200; ++step) {
    const std::string name = "spr_" + std::to_string(static_cast<int>(any(9)));
    if (!game.scene.Exists(name))
      show(name);
    else if (any(1) < 0.2)
      game.scene.Delete(name);
    else
      game.scene.Set(name, {.x = any(WIDTH), .angle = any(3)});
    SDL_Delay(step % 10 ? 0 : 2);
    always.painter.Paint(VIEW);
    if (step % 10) continue;
    Easel anew(game);
    anew.painter.Paint(VIEW);
    ASSERT_EQ(always.Seen(), anew.Seen()) << step;
  }
}
