#include "game/shared/interface/int_button_guide.h"

#include "game/levels/common/port/port.h"

int_button_guide::int_button_guide(Level& for_level)
    : Widget(for_level, NAME, SHOWN), look_(*this, WidgetLook::LEFT, [this] { MouseDown(); }) {
  look_.LightsUp({.label = "txt_int_button_guide"});
}

void int_button_guide::MouseDown() {
  if (port.inDevices()) engine.phone.Report(REPORT_GUIDE);
  engine.messages.Send(Event_ButtonGuide_Click);
}
