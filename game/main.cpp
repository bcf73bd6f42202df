// The way in: reads the command line and runs the game, with a window or without.
#include <cmath>
#include <iostream>

#include "engine/window/window.h"
#include "game/command_line.h"
#include "game/game.h"

namespace {

constexpr const char* TITLE = "Seafront Mystery";
constexpr const char* SAVES = "seafront-mystery";
constexpr const char* NOBODY = "Player";
constexpr double STEP = 1 / 60.0;

std::filesystem::path SavesFolder(const CommandLine& line) {
  const auto folder = line.saves.empty() ? UsersDataFolder() / SAVES : line.saves;
  std::error_code failure;
  std::filesystem::create_directories(folder, failure);
  if (!std::filesystem::is_directory(folder)) throw BadCommandLine("no folder can be made at " + folder.string());
  return folder;
}

void PlayInWindow(engine::Engine& engine) {
  std::cout << std::unitbuf;  // who watches the trace sees it while it happens
  engine::Window window(engine, TITLE);
  Game game(engine);
  game.Start();
  window.Run([&](double seconds) { game.Update(seconds); });
  game.Close();
}

void PlayHeadless(engine::Engine& engine) {
  const double end = engine.config.Number("headless.seconds", INFINITY);
  Game game(engine);
  // Nobody can type a name here.
  if (engine.profiles.Names().empty() && !engine.profiles.Add(NOBODY))
    throw std::runtime_error("nothing can be saved in " + engine.saves.string());
  game.Start();
  while (!engine.Quitting() && engine.scene.Now() < end) game.Update(STEP);
  game.Close();
}

int Play(const CommandLine& line) {
  engine::Engine engine(GAME_ROOT, SavesFolder(line));
  for (const auto& [key, value] : line.config) engine.config.Set(key, value);
  engine.device.developer = engine.config.On("developer");
  if (line.headless || engine.device.developer)
    engine.trace.writer = [](const std::string& text) { std::cout << text << '\n'; };
  line.headless ? PlayHeadless(engine) : PlayInWindow(engine);
  if (!engine.last_words.empty()) engine.trace(engine.last_words);
  return engine.exit_code;
}

}  // namespace

int main(int count, char** arguments) {
  try {
    const CommandLine line = ReadCommandLine({arguments + 1, arguments + count});
    if (!line.help) return Play(line);
    std::cout << HELP;
    return 0;
  } catch (const BadCommandLine& e) {
    std::cerr << "play: " << e.what() << '\n';
    return 2;
  } catch (const std::exception& e) {
    std::cerr << "The game cannot go on: " << e.what() << '\n';
    return 1;
  }
}
