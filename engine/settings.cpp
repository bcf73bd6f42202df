#include "engine/settings.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"

namespace engine {

using nlohmann::json;

namespace {

constexpr const char* FILE_NAME = "settings.json";
constexpr double DARKEST = 0.5, BRIGHTEST = 1.5;

void Take(const json& stored, const std::string& key, double& value, double least, double most) {
  const auto place = stored.find(key);
  if (place != stored.end() && place->is_number() && *place >= least && *place <= most) value = *place;
}

void Take(const json& stored, const std::string& key, bool& value) {
  const auto place = stored.find(key);
  if (place != stored.end() && place->is_boolean()) value = *place;
}

}  // namespace

void Settings::Load(const std::filesystem::path& folder) {
  const json stored = json::parse(ReadFile(folder / FILE_NAME).value_or(""), nullptr, false);
  for (auto& [channel, loudness] : volume) Take(stored, "volume_" + channel, loudness, 0, 1);
  Take(stored, "gamma", gamma, DARKEST, BRIGHTEST);
  Take(stored, "full_screen", full_screen);
  Take(stored, "wide_screen", wide_screen);
  Take(stored, "system_cursor", system_cursor);
  Take(stored, "performance_mode", performance_mode);
}

void Settings::Save(const std::filesystem::path& folder) const {
  json stored{{"gamma", gamma},
              {"full_screen", full_screen},
              {"wide_screen", wide_screen},
              {"system_cursor", system_cursor},
              {"performance_mode", performance_mode}};
  for (const auto& [channel, loudness] : volume) stored["volume_" + channel] = loudness;
  WriteSafely(folder / FILE_NAME, stored.dump(2));
}

}  // namespace engine
