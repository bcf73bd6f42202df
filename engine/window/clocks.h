#pragma once
// How long each picture that moves has been in sight.
#include <map>
#include <string>

#include "engine/scene.h"

namespace engine {

class Clocks {
 public:
  explicit Clocks(const Scene& scene) : scene_(scene) {}

  // Seconds since the object's picture came into sight, without those in which time stood still for it. They go on in
  // small steps, so that a room that only breathes is seldom painted.
  double SecondsOf(const std::string& object, const std::string& picture, bool stands_still);
  void NextFrame();

 private:
  struct Clock {
    double seconds = 0, looked_at = 0;
    bool used = true;  // in this frame
  };
  const Scene& scene_;
  std::map<std::pair<std::string, std::string>, Clock> clocks_;  // by object and picture
};

}  // namespace engine
