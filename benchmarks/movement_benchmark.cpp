// How smoothly films, talks, rooms and minigames move, in a real window and as fast as time goes. Build the target
// "movement-benchmark", and let the machine rest meanwhile:
//
//   xvfb-run -s "-screen 0 1440x900x24" build/dev/movement-benchmark [films] [talks] [rooms] [WORD]
//
// Wanted: no frame over 33 ms where something begins, a median under 16.7 ms, 100 MB for all that moves, and a third of
// a core for a room at rest. A row tells the median and the longest frame, in milliseconds, when that was, and how many
// were over 33; the memory that was added; for rooms the share of a core.
#include <sys/resource.h>

#include <cstdio>
#include <fstream>
#include <iostream>

#include "engine/window/window.h"
#include "game/levels/stories.h"
#include "tests/play/player.h"

namespace {

using Clock = std::chrono::steady_clock;
constexpr double SLOW = 33;                                  // milliseconds
constexpr double SETTLES = 2.5, TALK_BEGINS = 2, RESTS = 4;  // seconds
constexpr double LONGEST_FILM = 40;

double SecondsSince(Clock::time_point time) { return std::chrono::duration<double>(Clock::now() - time).count(); }

double ProcessorSeconds() {
  rusage used{};
  getrusage(RUSAGE_SELF, &used);
  const auto seconds = [](const timeval& time) { return time.tv_sec + time.tv_usec / 1e6; };
  return seconds(used.ru_utime) + seconds(used.ru_stime);
}

double Megabytes() {
  long pages = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> pages >> resident;
  return resident * 4096 / 1e6;
}

struct Stage {
  // The game as it starts.
  Stage() {
    window.emplace(*player.engine, "movement");
    player.game->Start();
  }
  // In another room than the event's, so that this one is entered as players enter it.
  explicit Stage(const string& event) {
    const auto& scenes = StoryOf(event).scenes;
    player.EnterBefore(event, scenes[0]);
    const auto where = player.game->level->ld.hint.find(event);
    if (where != player.game->level->ld.hint.end()) room = where->second.room;
    if (room == scenes[0]) player.EnterBefore(event, scenes[1]);
    window.emplace(*player.engine, "movement");
    Watch(SETTLES);
  }

  void Watch(double seconds, const std::function<bool()>& over = nullptr) {
    const auto begin = Clock::now();
    while (SecondsSince(begin) < seconds && !(over && over())) {
      const auto frame = Clock::now();
      window->Step([this](double passed) { player.game->Update(passed); });
      frames.emplace_back(1000 * SecondsSince(frame), SecondsSince(begin));
      most_memory = std::max(most_memory, Megabytes());
    }
  }

  void Begin() {
    frames.clear();
    most_memory = before = Megabytes();
  }

  void Tell(const string& name) {
    const auto longest = std::ranges::max(frames);
    const auto slow = std::ranges::count_if(frames, [](const auto& frame) { return frame.first > SLOW; });
    std::ranges::sort(frames);
    std::printf("%-44s %6.1f %7.1f at %5.2f s %3ld slow %6.0f MB", name.c_str(), frames[frames.size() / 2].first,
                longest.first, longest.second, static_cast<long>(slow), most_memory - before);
  }

  Player player;
  string room;  // where the event happens
  std::optional<engine::Window> window;
  vector<std::pair<double, double>> frames;  // milliseconds, and when
  double before = 0, most_memory = 0;
};

string FilmIn(const engine::Scene& scene, const vector<string>& objects) {
  const auto film = std::ranges::find_if(objects, [&](const string& o) { return !scene.Get(o).facts.caption.empty(); });
  return film == objects.end() ? "" : *film;
}

void Press(Stage& stage, const string& event) {
  const string zone = stage.player.game->level->ld.hint.at(event).use_place;
  if (const auto press = stage.player.Look(zone).press) press(zone);
}

// It starts by itself when the room is entered, or at a click.
void WatchFilm(const string& event) {
  Stage stage(event);
  engine::Scene& scene = stage.player.engine->scene;
  string film;
  const auto plays = [&] { return !(film = FilmIn(scene, scene.MovingNow())).empty(); };
  stage.Begin();
  stage.player.game->level->cmn.GotoRoom(stage.room);
  stage.Watch(SETTLES, plays);
  if (film.empty()) {
    if (!scene.comes_next || FilmIn(scene, scene.comes_next()).empty()) return;
    stage.Begin();
    Press(stage, event);
    stage.Watch(SETTLES, plays);
  }
  stage.Watch(LONGEST_FILM, [&] { return !scene.IsPlaying(film); });
  stage.Tell(event);
  std::cout << std::endl;
}

// The film before the menu: two cards come first.
void WatchOpening() {
  Stage stage;
  const engine::Scene& scene = stage.player.engine->scene;
  stage.Watch(LONGEST_FILM, [&] { return !FilmIn(scene, scene.MovingNow()).empty(); });
  stage.Begin();
  const string film = FilmIn(scene, scene.MovingNow());
  stage.Watch(LONGEST_FILM, [&] { return !scene.IsPlaying(film); });
  stage.Tell("opening");
  std::cout << std::endl;
}

void WatchTalk(const string& event) {
  Stage stage(event);
  stage.player.game->level->cmn.GotoRoom(stage.room);
  stage.Watch(SETTLES);
  stage.Begin();
  Press(stage, event);
  stage.Watch(TALK_BEGINS);
  stage.Tell(event);
  std::cout << std::endl;
}

// Entered as late in the story as there is still something to do.
void WatchRoom(const Chapter& story, const string& room) {
  Stage stage(story.events.front());
  const auto& hints = stage.player.game->level->ld.hint;
  const auto happens_here = [&](const string& event) {
    const auto hint = hints.find(event);
    if (!room.starts_with("rm_")) return event == "win_" + GetObjectName(room);
    return hint != hints.end() && hint->second.room == room && event.starts_with("use_");
  };
  const auto last = std::find_if(story.events.rbegin(), story.events.rend(), happens_here);
  if (last == story.events.rend()) return;
  Stage late(*last);
  late.Begin();
  late.player.game->level->cmn.GotoRoom(room);
  late.Watch(SETTLES);
  late.Tell(room);
  const double used = ProcessorSeconds();
  late.Watch(RESTS);
  std::printf("  %4.2f of a core\n", (ProcessorSeconds() - used) / RESTS);
}

}  // namespace

int main(int count, char** arguments) {
  const vector<string> words(arguments + 1, arguments + count);
  const auto asks_for = [&](const char* word) { return words.empty() || std::ranges::count(words, word); };
  const string only =
      words.empty() || string("films talks rooms").find(words.back()) != string::npos ? "" : words.back();
  if (asks_for("films") && string("opening").find(only) != string::npos) WatchOpening();
  for (const Chapter* story : Stories()) {
    for (const string& event : story->events) {
      if (event.find(only) == string::npos) continue;
      if (event.starts_with("clk_") && asks_for("films")) WatchFilm(event);
      if (event.starts_with("dlg_") && asks_for("talks")) WatchTalk(event);
    }
    for (const string& scene : story->scenes)
      if (asks_for("rooms") && !scene.starts_with("ho_") && scene.find(only) != string::npos) WatchRoom(*story, scene);
  }
}
