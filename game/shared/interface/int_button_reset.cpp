#include "game/shared/interface/int_button_reset.h"

#include "game/levels/common/common_impl.h"

int_button_reset::int_button_reset(Level& for_level)
    : Widget(for_level, NAME), look(*this, WidgetLook::RIGHT, [this] { ld.ButtonReset_Click(); }) {}
