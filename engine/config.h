#pragma once
// Configuration values by key: what the command line set, else what "assets/config.json" says, if there is one.
#include <map>
#include <string>

namespace engine {

class Config {
 public:
  void Load(const std::string& file);
  void Set(const std::string& key, const std::string& value) { values_[key] = value; }
  std::string Get(const std::string& key) const;  // missing: ""
  double Number(const std::string& key, double otherwise) const;
  bool On(const std::string& key) const;  // "1" or "true"

 private:
  std::map<std::string, std::string> values_;
};

}  // namespace engine
