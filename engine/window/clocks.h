#pragma once
// How long each picture that moves has been in sight.
#include <map>
#include <string>

#include "engine/scene.h"

namespace engine {

class Clocks {
 public:
  explicit Clocks(const Scene& scene) : scene_(scene) {}

  // Seconds since the object's picture came into sight, at its own pace; 0: time stands still for it.
  double SecondsOf(const std::string& object, const std::string& picture, double pace);
  // What moves goes on in small steps, so that a room that only breathes is seldom painted.
  static double InSteps(double seconds);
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
