#include "game/levels/common/common_impl.h"

#include "game/shared/level.h"

void common_impl::Init() { LoadStandardCursors(); }
