#include "game/shared/interface/int_button_reset.h"

int_button_reset::int_button_reset(Level& for_level)
    : Widget(for_level, NAME),
      look_(*this, WidgetLook::RIGHT, [this] { engine.messages.Send(Event_ButtonReset_Click); }) {}
