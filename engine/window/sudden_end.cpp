#include "engine/window/sudden_end.h"

#include <csignal>
#include <cstdlib>
#include <iostream>

namespace engine {

namespace {

Engine* running = nullptr;  // the system's handlers take no argument

// When the display is gone, its library calls exit() from wherever it is: all of the game still stands.
void SaveAtExit() {
  if (!running) return;
  running->messages.Send(message::CLOSING);
  std::cerr << "The game cannot go on: the display was lost\n";
  std::_Exit(1);
}

}  // namespace

SuddenEnd::SuddenEnd(Engine& engine) {
  running = &engine;
  std::atexit(SaveAtExit);
  // SDL turns the other signal into the closing of the window. Who started the game with nohup wants it to stay.
  if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

SuddenEnd::~SuddenEnd() {
  running = nullptr;
  std::signal(SIGHUP, SIG_IGN);  // the game is on its way out, and saves
}

}  // namespace engine
