#include "engine/config.h"

#include <cmath>
#include <filesystem>

#include "engine/json_file.h"

namespace engine {

namespace {
constexpr double LARGEST_NUMBER = 1e9;  // fits every whole-number type that it may be turned into
}

void Config::Load(const std::string& file) {
  if (!std::filesystem::exists(file)) return;
  for (const auto& [key, value] : ReadJsonObject(file))
    if (!values_.contains(key)) values_[key] = value.is_string() ? value.get<std::string>() : value.dump();
}

std::string Config::Get(const std::string& key) const {
  auto place = values_.find(key);
  return place == values_.end() ? "" : place->second;
}

double Config::Number(const std::string& key, double otherwise) const {
  const std::string value = Get(key);
  char* end = nullptr;
  const double number = std::strtod(value.c_str(), &end);
  return end == value.c_str() || *end || !(std::abs(number) <= LARGEST_NUMBER) ? otherwise : number;
}

bool Config::On(const std::string& key) const {
  const std::string value = Get(key);
  return value == "1" || value == "true";
}

}  // namespace engine
