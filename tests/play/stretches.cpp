#include "tests/play/stretches.h"

namespace {

constexpr std::ptrdiff_t LAST_LINES = 8;

vector<Stretch> AllStretches() {
  vector<Stretch> stretches;
  for (const Chapter* chapter : Stories())
    for (const string& event : chapter->events) {
      if (event.starts_with("opn_") && std::ranges::count(chapter->scenes, "rm_" + GetObjectName(event)))
        stretches.push_back({chapter, event});
      stretches.back().last = event;
    }
  return stretches;
}

}  // namespace

void PrintTo(const Stretch& stretch, std::ostream* out) { *out << stretch.first << " to " << stretch.last; }

string StuckAt(Player& player) {
  const Level& level = *player.game->level;
  const auto left = std::ranges::find_if(level.game.progress_names, [&](const string& e) { return !player.IsDone(e); });
  return "before " + (left == level.game.progress_names.end() ? "the end" : *left) + " in " +
         level.ld.GetCurrentPlace() + "; the trace ends: " +
         testing::PrintToString(
             vector<string>(player.trace.end() - std::min(LAST_LINES, std::ssize(player.trace)), player.trace.end()));
}

INSTANTIATE_TEST_SUITE_P(Story, Stretches, testing::ValuesIn(AllStretches()),
                         [](const auto& info) { return GetObjectName(info.param.first); });
INSTANTIATE_TEST_SUITE_P(Story, WholeStory, testing::ValuesIn(Stories()),
                         [](const auto& info) { return info.param->name; });
