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

  // A missing or damaged file, or a value out of range, leaves the default.
  void Load(const std::filesystem::path& folder);
  void Save(const std::filesystem::path& folder) const;
};

}  // namespace engine
