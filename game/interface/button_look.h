#pragma once
// A button of the heads-up display: the click zone "obj_<widget>". Some slide in from their edge when they are
// wanted.
#include "game/shared/interface/interface.h"

class ButtonLook : public WidgetLook {
 public:
  ButtonLook(Widget& button, Edge edge, Handler click);

  void LightsUp(const HoverLook& look) { interface.LightOnHover(zone, look); }

  Script ShowAnim() override;
  Script HideAnim() override;

 protected:
  const string zone;
};
