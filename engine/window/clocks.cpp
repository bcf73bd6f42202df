#include "engine/window/clocks.h"

#include <cmath>

namespace engine {

namespace {
constexpr double STEPS_A_SECOND = 20;
}

double Clocks::SecondsOf(const std::string& object, const std::string& picture, double pace) {
  const double now = scene_.Now();
  const auto [place, is_new] = clocks_.try_emplace({object, picture});
  Clock& clock = place->second;
  if (!is_new) clock.seconds += pace * (now - clock.looked_at);
  clock.looked_at = now;
  clock.used = true;
  return InSteps(clock.seconds);
}

double Clocks::InSteps(double seconds) { return std::floor(seconds * STEPS_A_SECOND) / STEPS_A_SECOND; }

void Clocks::NextFrame() {
  std::erase_if(clocks_, [](const auto& each) { return !each.second.used; });
  for (auto& [place, clock] : clocks_) clock.used = false;
}

}  // namespace engine
