#include "game/levels/common/place_hooks.h"

void PlaceHooks::ZRMeventAdd(const string& step, const string& place, Callback action) {
  hooks_[step + " " + place].push_back(std::move(action));
}

void PlaceHooks::ZRMeventRun(const string& step, const string& place) {
  const auto found = hooks_.find(step + " " + place);
  if (found == hooks_.end()) return;
  // One that is added meanwhile runs in the same pass.
  for (std::size_t i = 0; i < found->second.size(); ++i) {
    const Callback action = found->second[i];
    action();
  }
}
