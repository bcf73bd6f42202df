// A full scene: 6,000 objects, as many as a whole chapter has. Build with the preset "play", target "benchmarks".
#include <benchmark/benchmark.h>

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/scene.h"
#include "engine/scene_file.h"
#include "engine/texts.h"
#include "engine/trace.h"

namespace engine {
namespace {

constexpr int ROOMS = 60, IN_A_ROOM = 99, ANIMATED = 200;

struct FullScene {
  Trace trace;
  Texts texts;
  Scene scene{texts, trace};

  // Every room hangs on the screen at once: worse than any moment of the game.
  FullScene() {
    for (int room = 0; room < ROOMS; ++room) {
      const std::string name = "rm_" + std::to_string(room);
      scene.Create(name, Kind::Group);
      scene.Attach(name, LEVEL_ROOT);
      for (int i = 0; i < IN_A_ROOM; ++i) {
        const std::string object = "gfx_" + std::to_string(room) + "_" + std::to_string(i);
        scene.Create(object, Kind::Picture,
                     {.x = 10.0 * i, .y = 12.0 * room, .input = i % 2 == 0, .width = 40, .height = 40});
        scene.Attach(object, name);
      }
    }
  }
};

void Update(benchmark::State& state) {
  FullScene full;
  for (int i = 0; i < ANIMATED; ++i)
    full.scene.Animate("gfx_" + std::to_string(i % ROOMS) + "_" + std::to_string(i / ROOMS), Track::Position,
                       {{0}, {1, SOFT, 500, 500}, {2, SOFT}}, true);
  full.scene.MovePointer({1000, 760});  // where nothing takes it: the whole scene is looked through
  for (auto _ : state) full.scene.Update(1 / 60.0);
}
BENCHMARK(Update)->Unit(benchmark::kMicrosecond);

void Press(benchmark::State& state) {
  FullScene full;
  full.scene.MovePointer({15, 15});  // the lowest room of all
  for (auto _ : state) {
    full.scene.PressPointer();
    full.scene.ReleasePointer();
  }
}
BENCHMARK(Press)->Unit(benchmark::kMicrosecond);

void Load(benchmark::State& state) {
  const auto folder = std::filesystem::temp_directory_path() / "scene-benchmark";
  std::filesystem::create_directories(folder);
  std::vector<std::filesystem::path> files;
  for (int room = 0; room < ROOMS; ++room) {
    const std::string name = "rm_" + std::to_string(room);
    nlohmann::json scene{{PARKED, {{{"name", name}}}}};
    for (int i = 0; i < IN_A_ROOM; ++i)
      scene[name].push_back({{"name", "spr_" + std::to_string(room) + "_" + std::to_string(i)},
                             {"at", {10 * i, 12 * room}},
                             {"size", {40, 40}},
                             {"alpha", 0.5}});
    files.push_back(folder / (name + ".json"));
    std::ofstream(files.back()) << scene.dump(2);
  }
  Trace trace;
  Texts texts;
  Scene scene(texts, trace);
  for (auto _ : state) {
    LoadSceneFiles(scene, files);
    state.PauseTiming();
    scene.Clear();
    state.ResumeTiming();
  }
  std::filesystem::remove_all(folder);
}
BENCHMARK(Load)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
