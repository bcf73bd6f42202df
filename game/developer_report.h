#pragma once
// What a developer run reports of a level: names that were asked for and never existed, what has no picture, and
// scripts that keep the player locked out while they wait for something that stands still.
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/missing_pictures.h"

struct Level;

// Objects, functions of clips and texts that were asked for so far and never existed.
std::vector<std::string> NeverThere(const Level& level);

class DeveloperReport {
 public:
  void AfterUpdate(const Level& level);
  void AtTheEnd(const Level& level);

 private:
  std::optional<std::map<std::string, double>> before_lock_;  // what was awaited then does not hold the lock
  std::set<std::string> told_;
  engine::MissingPictures pictures_;
  int updates_ = 0;  // of this level
  double last_update_ = 0;
};
