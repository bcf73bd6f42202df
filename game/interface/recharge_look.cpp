#include "game/interface/recharge_look.h"

#include <algorithm>
#include <cmath>

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/interface.h"
#include "game/shared/interface/recharge_button.h"

namespace {

constexpr int FRAMES_OF_A_CHARGE = 1440;
constexpr double FRAME_TIME = 0.03;           // seconds between two looks at the charge
constexpr double NEARLY_READY = 0.95;         // of a charge: its sound
constexpr double IDLE_FROM = 3, IDLE_TO = 5;  // seconds before an idle film

}  // namespace

RechargeLook::RechargeLook(RechargeButton& button, Films its_films)
    : WidgetLook(button, LEFT),
      films(std::move(its_films)),
      button_(button),
      ready_("obj_" + button.name + "_static"),
      charging_("obj_" + button.name + "_reload"),
      gauge_("spr_" + button.name + "_charge_light"),
      normal_("obj_" + button.name + "_active"),
      hardcore_("obj_" + button.name + "_hardcore") {
  for (const string& zone : films.click_zones) {
    Set(zone, {.press = [this] { button_.MouseDown(); }});
    interface.LightOnHover(zone, {.glows = films.glows, .label = "txt_" + button.name});
  }
  SetHardcore(false);
  ChangeToStatic();
  PlayIdleFilms();
}

void RechargeLook::ChangeToStatic() {
  nearly_ready_ = false;
  SetShown(charging_, false);
  SetShown(ready_, true);
  Set(gauge_, {.scale_x = 1});
}

void RechargeLook::ChangeToReload(bool from_the_start) {
  SetShown(ready_, false);
  SetShown(charging_, true);
  SetShown(films.discharge, false);
  SetShown(films.recharge, true);
  if (from_the_start && films.discharges_by_itself) StartAnimReloadBegin();
  FollowCharge();
}

Script RechargeLook::FollowCharge() {
  while (button_.IsCharging()) {
    const double charged = std::max(0.0, 1 - button_.GetTime());
    Set(films.recharge, {.frame = static_cast<int>(charged * FRAMES_OF_A_CHARGE)});
    Set(gauge_, {.scale_x = charged});
    const bool told = std::exchange(nearly_ready_, charged >= NEARLY_READY);
    if (nearly_ready_ && !told && !films.ready_sound.empty()) ld.SoundSfx(films.ready_sound);
    co_await scene.StartTimer("tmr_" + button_.name + "_reload_anim", FRAME_TIME).Idly();
  }
}

Script RechargeLook::StartAnimReloadBegin() {
  SetShown(films.recharge, false);
  SetShown(films.discharge, true);
  if (!films.discharge_sound.empty()) ld.SoundSfx(films.discharge_sound);
  co_await Play(films.discharge).Idly();
  SetShown(films.discharge, false);
  SetShown(films.recharge, true);
}

// They hang under the ready look: while it is away, they stand still.
Script RechargeLook::PlayIdleFilms() {
  const vector<string> idle = scene.Children(ready_);
  const auto steps = [this](double seconds) { return static_cast<int>(std::lround(seconds / films.idle_step)); };
  while (!idle.empty()) {
    const string film = idle[engine.random.Whole(0, static_cast<int>(idle.size()) - 1)];
    for (const string& each : idle) SetShown(each, each == film);
    co_await scene.Wait(ready_, engine.random.Whole(steps(IDLE_FROM), steps(IDLE_TO)) * films.idle_step).Idly();
    co_await Play(film).Idly();
  }
}

void RechargeLook::SetHardcore(bool hardcore) {
  SetShown(normal_, !hardcore);
  SetShown(hardcore_, hardcore);
}
