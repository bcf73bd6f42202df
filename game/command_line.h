#pragma once
// What the player says at the start: ./play --headless --set developer=1
#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <vector>

struct CommandLine {
  bool help = false;
  bool headless = false;
  std::map<std::string, std::string> config;
  std::filesystem::path saves;  // empty: where this system keeps the user's data
};

struct BadCommandLine : std::runtime_error {
  using std::runtime_error::runtime_error;
};

extern const char* const HELP;

CommandLine ReadCommandLine(const std::vector<std::string>& arguments);

// By the XDG rules: $XDG_DATA_HOME, or ~/.local/share.
std::filesystem::path UsersDataFolder();
