#include "game/levels/common/common_impl.h"

#include "game/shared/cheater/developer_overlay.h"
#include "game/shared/level.h"

void common_impl::Init() {
  Cursors::Trace("common_impl.Init()");
  LoadStandardCursors();
}

bool common_impl::IsLdCheater() const {
  const auto* overlay = Timers::level.Find<DeveloperOverlay>();
  return overlay && overlay->IsLdCheater();
}
