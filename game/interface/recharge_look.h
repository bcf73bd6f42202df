#pragma once
// How a recharging button looks: a film that fills it up, and small idle films while it is ready.
#include "game/shared/interface/widget.h"

class RechargeButton;

class RechargeLook : public WidgetLook {
 public:
  struct Films {
    vector<string> click_zones, glows;
    string recharge;   // shown frame by frame as the charge grows
    string discharge;  // played once after a use
    double discharge_time = 0;
    bool discharges_by_itself = false;    // with every full charge
    string discharge_sound, ready_sound;  // the second a moment before it is ready
    double idle_step = 0.1;               // seconds: the wait before an idle film is drawn in these
  };
  RechargeLook(RechargeButton& button, Films films);

  void ChangeToStatic();                     // ready
  void ChangeToReload(bool from_the_start);  // charging
  Script StartAnimReloadBegin();             // just used
  void SetHardcore(bool hardcore);

  const Films films;

 private:
  Script FollowCharge();
  Script PlayIdleFilms();
  void SetShown(const string& object, bool shown) const { Set(object, {.visible = shown, .active = shown}); }

  RechargeButton& button_;
  const string ready_, charging_, gauge_, normal_, hardcore_;
  bool nearly_ready_ = false;  // its sound has played, once a charge
};
