/*
 * Gives listeners the pressed developer key, or 0 to ignore; without an overlay the keys still
 * count.
 */
#include "game/shared/cheater/developer_overlay.h"

#include "game/shared/level.h"

int DeveloperKeyOf(const Level& level, const engine::Parameters& message) {
  const auto* overlay = level.Find<DeveloperOverlay>();
  if (!level.run.engine.device.developer || (overlay && overlay->TakesAllKeys())) return 0;
  return static_cast<int>(Read(message, "key").Number());
}
