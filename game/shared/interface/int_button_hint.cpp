#include "game/shared/interface/int_button_hint.h"

#include "game/levels/common/port/port.h"

namespace {

const RechargeLook::Films FILMS{
    .click_zones = {"spr_int_button_hint_button_back", "obj_int_button_hint_button"},
    .glows = {"spr_int_button_hint_button_focus"},
    .recharge = "vid_int_button_hint_loader",
    .discharge = "vid_int_button_hint_close",
    .discharge_time = 1.5,
    .discharge_sound = "aud_hint",
    .ready_sound = "aud_hinton",
};

}  // namespace

int_button_hint::int_button_hint(Level& for_level)
    : RechargeButton(for_level, NAME, SHOWN,
                     {.recharge_time = "hint_time",
                      .allowed = &CustomMode::hint,
                      .custom_time = &CustomMode::hint_value,
                      .developer_key = 'H'},
                     FILMS) {}

void int_button_hint::MouseDown() {
  if (port.inDevices()) engine.phone.Report(REPORT_HINT);
  engine.messages.Send(engine::message::RESET_HO_ZOOM);
  engine.messages.Send(Event_ButtonHint_Click, {{"hint_state", !IsCharging()}});
}
