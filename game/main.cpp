// The way in: reads the command line and runs the game, with a window or without.
#include <cmath>
#include <csignal>
#include <iostream>
#include <random>

#include "engine/files.h"
#include "engine/window/sudden_end.h"
#include "engine/window/window.h"
#include "game/command_line.h"
#include "game/game.h"

namespace {

constexpr const char* TITLE = "Seafront Mystery";
constexpr const char* SAVES = "seafront-mystery";
constexpr const char* NOBODY = "Player";
constexpr double STEP = 1 / 60.0;

volatile std::sig_atomic_t asked_to_end = 0;

// The folder may have been moved since the game was built in it.
std::filesystem::path GameFolder() {
  std::error_code failure;
  const auto program = std::filesystem::read_symlink("/proc/self/exe", failure);
  const auto above_build = program.parent_path().parent_path().parent_path();
  const auto root = engine::FileExists(above_build / "assets") ? above_build : GAME_ROOT;
  for (const char* needed : {"assets/strings", "assets/interface", "assets/levels"})
    if (!engine::FileExists(root / needed)) throw std::runtime_error((root / needed).string() + " is missing");
  return root;
}

std::filesystem::path SavesFolder(const CommandLine& line) {
  const auto folder = line.saves.empty() ? UsersDataFolder() / SAVES : line.saves;
  std::error_code failure;
  std::filesystem::create_directories(folder, failure);
  if (!std::filesystem::is_directory(folder)) throw BadCommandLine("no folder can be made at " + folder.string());
  return folder;
}

void PlayInWindow(engine::Engine& engine) {
  std::cout << std::unitbuf;                   // who watches the trace sees it while it happens
  engine.random.Seed(std::random_device{}());  // or each evening would begin with the same music
  engine::Window window(engine, TITLE);
  Game game(engine);
  const engine::SuddenEnd sudden_end(engine);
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
  for (const int signal : {SIGHUP, SIGINT, SIGTERM})
    if (std::signal(signal, [](int) { asked_to_end = 1; }) == SIG_IGN) std::signal(signal, SIG_IGN);
  game.Start();
  while (!asked_to_end && !engine.Quitting() && engine.scene.Now() < end) game.Update(STEP);
  game.Close();
}

int Play(const CommandLine& line) {
  // A write that fails is no reason to end unsaved.
  for (const int signal : {SIGPIPE, SIGXFSZ}) std::signal(signal, SIG_IGN);
  const auto root = GameFolder();
  const auto saves = SavesFolder(line);
  const engine::FolderLock lock(saves);
  if (lock.HeldByAnother()) throw std::runtime_error("it is running already, with the saves in " + saves.string());
  engine::Engine engine(root, saves);
  for (const auto& [key, value] : line.config) engine.config.Set(key, value);
  try {
    engine.BecomeDevice();
  } catch (const std::invalid_argument& e) {
    throw BadCommandLine(e.what());
  }
  engine.device.developer = engine.config.On("developer");
  engine.device.editor = engine.device.developer && !engine.config.Get("editor").empty();
  if (line.headless || engine.device.developer)
    engine.trace.writer = [](const std::string& text) { std::cout << text << '\n'; };
  line.headless ? PlayHeadless(engine) : PlayInWindow(engine);
  if (!engine.last_words.empty()) engine.trace(engine.last_words);
  if (!SaveWatch::HasUnsaved(engine)) return engine.exit_code;
  std::cerr << "The game could not be saved in " << saves.string() << '\n';
  return 1;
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
