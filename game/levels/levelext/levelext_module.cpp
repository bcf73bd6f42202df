#include "game/levels/levelext/levelext_module.h"

#include "game/shared/level.h"

namespace {
constexpr double LATE_MAP_LAYER = 11;
}

void levelext_module::MapAdd() { interface.WidgetAdd("int_button_map", LATE_MAP_LAYER); }

void levelext_module::AfterLoad() { port.VideoResizeInRoom(name); }  // the magic sphere's
