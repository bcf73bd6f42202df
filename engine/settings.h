#pragma once
// What the player set for this machine, whatever the profile. Kept in one file beside the profiles.
#include <filesystem>
#include <map>
#include <string>

namespace engine {

struct Settings {
  std::map<std::string, double> volume{{"sfx", 1}, {"env", 1}, {"soundtrack", 1}, {"voice", 1}};
  double gamma = 1;  // 0.5 to 1.5
  bool full_screen = false, wide_screen = true, system_cursor = false, performance_mode = false;

  bool damaged = false;  // the file was set aside, and the player is yet to be told
  bool unsaved = false;  // the last Save failed

  // What is missing, or makes no sense, leaves the default.
  void Load(const std::filesystem::path& folder);
  void Save(const std::filesystem::path& folder);
};

}  // namespace engine
