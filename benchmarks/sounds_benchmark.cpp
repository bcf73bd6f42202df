// What beginning a sound costs the frame that it begins in, and what memory all takes that plays together: two pieces
// of music, three ambiences and eight effects, the longest of each kind. No frame may take over 33 ms because of it,
// and all together 20 MB. Build the target "sounds-benchmark".
#include <benchmark/benchmark.h>

#include <algorithm>
#include <fstream>

#include "engine/documents.h"
#include "engine/window/mixer.h"

namespace fs = std::filesystem;

namespace {

constexpr const char* FOLDER = "assets/levels/common/audio";

enum Kind { MUSIC, AMBIENCE, EFFECT };
constexpr struct {
  const char *name, *channel;
  std::size_t together;
} KINDS[] = {{"music", engine::SOUNDTRACK, 2}, {"ambience", engine::ENV, 3}, {"effects", engine::SFX, 8}};

Kind KindOf(const std::string& name) {
  if (name.ends_with("_mus") || name.starts_with("aud_track")) return MUSIC;
  return name.ends_with("_env") ? AMBIENCE : EFFECT;
}

// The largest files of a kind, as many as may play together.
std::vector<std::string> Longest(Kind kind) {
  std::vector<std::pair<std::uintmax_t, std::string>> files;
  for (const auto& file : fs::directory_iterator(fs::path(PROJECT_ROOT) / FOLDER))
    if (const std::string name = file.path().stem(); KindOf(name) == kind)
      files.emplace_back(file.file_size(), FOLDER + ("/" + name));
  std::ranges::sort(files, std::greater());
  std::vector<std::string> longest;
  for (std::size_t i = 0; i < std::min(files.size(), KINDS[kind].together); ++i) longest.push_back(files[i].second);
  return longest;
}

double MegabytesInUse() {
  std::ifstream status("/proc/self/status");
  for (std::string line; std::getline(status, line);)
    if (line.starts_with("VmRSS:")) return std::stod(line.substr(6)) / 1024;
  return 0;
}

// First, while no memory lies free from others.
void PlayTogether(benchmark::State& state) {
  engine::Engine game{PROJECT_ROOT, fs::temp_directory_path()};
  engine::Mixer mixer(game);
  const double before = MegabytesInUse();
  for (auto _ : state) {
    for (const Kind kind : {MUSIC, AMBIENCE, EFFECT})
      for (const std::string& file : Longest(kind)) game.sounds.Play(file, KINDS[kind].channel);
    SDL_Delay(1000);
  }
  state.counters["MB"] = MegabytesInUse() - before;
}
BENCHMARK(PlayTogether)->UseRealTime()->Iterations(1);

void Begin(benchmark::State& state) {
  const Kind kind = static_cast<Kind>(state.range(0));
  engine::Engine game{PROJECT_ROOT, fs::temp_directory_path()};
  engine::Mixer mixer(game);
  for (auto _ : state)
    for (const std::string& file : Longest(kind)) game.sounds.Play(file, KINDS[kind].channel);
  state.SetLabel(KINDS[kind].name);
}
BENCHMARK(Begin)->DenseRange(MUSIC, EFFECT)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(10);

}  // namespace
