// How long each scene and close-up takes until its pictures are ready, at 1920 x 1080. A scene should be ready within
// the black of a room change, under 400 ms; a close-up under 60 ms. Build the target "pictures-benchmark".
#include <benchmark/benchmark.h>

#include "engine/window/clocks.h"
#include "engine/window/draw_list.h"
#include "engine/window/pictures.h"
#include "engine/window/stencils.h"
#include "engine/window/writing.h"
#include "tests/play/player.h"

namespace {

constexpr int WIDTH = 1920, HEIGHT = 1080;

// The whole chapter, and somewhere to draw.
struct Studio {
  Studio() {
    TTF_Init();
    player.NewProfile();
    player.Enter("level");
    canvas.NextFrame(engine::View::Fit({WIDTH, HEIGHT}, 1366, 768));
    for (const string& shown : player.engine->scene.Children(engine::SCREEN)) player.engine->scene.Detach(shown);
  }

  Player player;
  SDL_Surface* screen = SDL_CreateRGBSurfaceWithFormat(0, WIDTH, HEIGHT, 32, SDL_PIXELFORMAT_ARGB8888);
  engine::Canvas canvas{*SDL_CreateSoftwareRenderer(screen)};
};

void Ready(benchmark::State& state, Studio* studio, const string& place) {
  engine::Engine& engine = *studio->player.engine;
  engine::Clocks clocks(engine.scene);
  engine::Stencils stencils(studio->canvas);
  engine::Writing writing(studio->canvas, engine);
  engine.scene.Attach(place, engine::SCREEN);
  engine.scene.Set(place, {.scale = 1, .alpha = 1, .visible = true});
  for (auto _ : state) {
    engine::Pictures pictures(studio->canvas, engine);
    PiecesOf(engine, studio->canvas.GetView().scale, {pictures, clocks, stencils, writing});
    state.counters["pictures"] = pictures.Drawn();
  }
  engine.scene.Detach(place);
}

}  // namespace

int main(int count, char** arguments) {
  benchmark::Initialize(&count, arguments);
  Studio studio;
  std::set<string> places;
  for (const auto& [name, object] : studio.player.engine->scene.All())
    for (const char* kind : {"rm_", "ho_", "mg_", "zz_"})
      if (name.starts_with(kind)) places.insert(name);
  for (const string& place : places)
    benchmark::RegisterBenchmark(("Ready/" + place).c_str(), Ready, &studio, place)
        ->Unit(benchmark::kMillisecond)
        ->UseRealTime()
        ->Iterations(3);
  benchmark::RunSpecifiedBenchmarks();
}
