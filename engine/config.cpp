#include "engine/config.h"

#include <fstream>
#include <nlohmann/json.hpp>

namespace engine {

void Config::Load(const std::string& file) {
  std::ifstream stream(file);
  if (!stream) return;
  const auto values = nlohmann::json::parse(stream);
  for (const auto& [key, value] : values.items())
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
  return end == value.c_str() || *end ? otherwise : number;
}

bool Config::On(const std::string& key) const {
  const std::string value = Get(key);
  return value == "1" || value == "true";
}

}  // namespace engine
