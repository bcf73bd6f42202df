#include "engine/settings.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"

namespace engine {

using nlohmann::json;

namespace {

constexpr const char* FILE_NAME = "settings.json";
constexpr double DARKEST = 0.5, BRIGHTEST = 1.5;

// False: the value is there and makes no sense.
bool Take(const json& stored, const std::string& key, double& value, double least, double most) {
  const auto place = stored.find(key);
  if (place == stored.end()) return true;
  if (!place->is_number() || *place < least || *place > most) return false;
  value = *place;
  return true;
}

bool Take(const json& stored, const std::string& key, bool& value) {
  const auto place = stored.find(key);
  if (place == stored.end()) return true;
  if (!place->is_boolean()) return false;
  value = *place;
  return true;
}

}  // namespace

void Settings::Load(const std::filesystem::path& folder) {
  if (!FileExists(folder / FILE_NAME)) return;
  const json stored = json::parse(ReadFile(folder / FILE_NAME).value_or(""), nullptr, false);
  bool sound = stored.is_object();
  for (auto& [channel, loudness] : volume) sound &= Take(stored, "volume_" + channel, loudness, 0, 1);
  sound &= Take(stored, "gamma", gamma, DARKEST, BRIGHTEST);
  sound &= Take(stored, "full_screen", full_screen);
  sound &= Take(stored, "wide_screen", wide_screen);
  sound &= Take(stored, "system_cursor", system_cursor);
  sound &= Take(stored, "performance_mode", performance_mode);
  damaged = !sound;
  if (damaged && SetAside(folder / FILE_NAME)) Save(folder);
}

void Settings::Save(const std::filesystem::path& folder) {
  json stored{{"gamma", gamma},
              {"full_screen", full_screen},
              {"wide_screen", wide_screen},
              {"system_cursor", system_cursor},
              {"performance_mode", performance_mode}};
  for (const auto& [channel, loudness] : volume) stored["volume_" + channel] = loudness;
  unsaved = !WriteSafely(folder / FILE_NAME, stored.dump(2));
}

}  // namespace engine
