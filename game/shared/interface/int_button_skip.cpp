#include "game/shared/interface/int_button_skip.h"

#include "game/levels/common/port/port.h"

namespace {

const RechargeLook::Films FILMS{
    .click_zones = {"obj_int_button_skip_button"},
    .glows = {"spr_int_button_skip_button_focus", "spr_int_button_skip_button_txt"},
    .recharge = "vid_int_button_skip_reload",
    .discharge = "vid_int_button_skip_reload_begin",
    .discharge_time = 1,
    .discharges_by_itself = true,
    .idle_step = 1,
};

}  // namespace

int_button_skip::int_button_skip(Level& for_level)
    : RechargeButton(for_level, NAME, HIDDEN,
                     {.recharge_time = "skip_time",
                      .allowed = &CustomMode::skip,
                      .custom_time = &CustomMode::skip_value,
                      .developer_key = 'S'},
                     FILMS) {}

void int_button_skip::MouseDown() {
  port.skip_mg = true;  // for the phone's report on the minigame
  engine.messages.Send(Event_ButtonSkip_Click, {{"skip_ready", !IsCharging()}});
}
