// A save at a story's last event should open in under 150 ms, and an update with a moving pointer take under
// 100 µs in every scene. Build the target "story-benchmark" for release.
#include <benchmark/benchmark.h>

#include "game/levels/stories.h"
#include "tests/play/player.h"

namespace {

constexpr double SCENE_SETTLES = 5;  // seconds
constexpr int UPDATES = 2000;

void OpenLateSave(benchmark::State& state, const Chapter* chapter) {
  Player player;
  player.EnterBefore(chapter->events.back());
  for (auto _ : state) player.Reload();
}

void Update(benchmark::State& state, const Chapter* chapter, const string& scene) {
  Player player;
  player.EnterBefore(chapter->events.front(), scene);
  player.Wait(SCENE_SETTLES);
  int step = 0;
  for (auto _ : state) {
    player.engine->scene.MovePointer({static_cast<double>(++step % 1024), 400});
    player.game->Update(1 / 60.0);
  }
}

}  // namespace

int main(int count, char** arguments) {
  benchmark::Initialize(&count, arguments);
  for (const Chapter* chapter : Stories()) {
    benchmark::RegisterBenchmark(("OpenLateSave/" + chapter->name).c_str(), OpenLateSave, chapter)
        ->Unit(benchmark::kMillisecond);
    for (const string& scene : chapter->scenes)
      benchmark::RegisterBenchmark(("Update/" + scene).c_str(), Update, chapter, scene)
          ->Unit(benchmark::kMicrosecond)
          ->Iterations(UPDATES);
  }
  benchmark::RunSpecifiedBenchmarks();
}
