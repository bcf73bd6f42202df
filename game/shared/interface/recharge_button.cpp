#include "game/shared/interface/recharge_button.h"

#include <algorithm>
#include <cmath>

#include "game/shared/cheater/developer_overlay.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr double USUAL_TIME = 60;     // seconds, when nothing is configured
constexpr double CASUAL_SHARE = 0.5;  // of the configured time
constexpr double SHORTEST_FILM = 0.03;

}  // namespace

RechargeButton::RechargeButton(Level& for_level, const string& module, State at_start, Rules rules,
                               const RechargeLook::Films& films)
    : Widget(for_level, module, at_start),
      look(*this, films),
      rules_(std::move(rules)),
      timer_("tmr_" + name + "_reload") {
  Hear(engine::message::GAME_MODE, [this](const engine::Parameters& p) {
    GameModeChanged(static_cast<int>(Read(p, "mode").Number()), static_cast<int>(Read(p, "realmode").Number()));
  });
  Hear(engine::message::DEVELOPER_KEY, [this](const engine::Parameters& p) {
    if (DeveloperKeyOf(level, p) == rules_.developer_key) Reload(0);
  });
  StopsWhilePaused();
}

double RechargeButton::FullTime() const {
  const int mode = profile.gamemode;
  if (mode == CUSTOM && profile.gamemode_custom.*rules_.allowed) return profile.gamemode_custom.*rules_.custom_time;
  const double time = engine.config.Number(rules_.recharge_time + "_" + interface.GetGameModeDesc(), USUAL_TIME);
  return mode == CASUAL ? time * CASUAL_SHARE : time;
}

void RechargeButton::Reload(double share, double multiplier) {
  multiplier_ = multiplier;
  const double full = FullTime() * multiplier, seconds = std::floor(share * full);
  if (seconds <= 0) return BecomeReady();

  // A full charge begins with the discharge; the film follows it.
  const bool from_the_start = seconds == full;
  film_time_ = from_the_start ? std::max(full - look.films.discharge_time, SHORTEST_FILM) : full;
  charging_ = true;
  scene.StartTimer(timer_, seconds).Then([this] { BecomeReady(); });
  look.ChangeToReload(from_the_start);
}

void RechargeButton::BecomeReady() {
  charging_ = false;
  scene.StopTimer(timer_);
  look.ChangeToStatic();
}

double RechargeButton::GetTime() const { return charging_ ? scene.TimeLeft(timer_) / film_time_ : 0; }

void RechargeButton::GameModeChanged(int mode, int real_mode) {
  const bool forbidden = real_mode == CUSTOM && !(profile.gamemode_custom.*rules_.allowed);
  look.SetHardcore(mode == HARDCORE || forbidden);
  if (charging_ && (mode != HARDCORE || forbidden)) RechangeReload();
}
