#pragma once
// Several things at once, awaited until the last of them is over: co_await Together({Fly(one), Fly(other)});
#include <vector>

#include "engine/scene.h"

inline engine::Until Together(std::vector<engine::Ending> endings) {
  return engine::Until([endings = std::move(endings)](engine::Callback all_over) {
    if (endings.empty()) return all_over();
    const auto running = std::make_shared<std::size_t>(endings.size());
    for (const engine::Ending& ending : endings)
      ending.Then([running, all_over] {
        if (--*running == 0) all_over();
      });
  });
}
