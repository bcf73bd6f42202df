#pragma once
// A button that recharges after each use, and tells with every click whether it is ready. It recharges while it is
// hidden too; only the level pause stops it.
#include "game/interface/recharge_look.h"

class RechargeButton : public Widget {
 public:
  void Show() { Appear(); }
  void Hide() { Vanish(); }

  // Starts a charge with this share of the full time still to run: 0 ready at once, 1 a full charge. With a
  // multiplier the full time is longer than usual.
  void Reload(double share, double multiplier = 1);
  void RechangeReload() { Reload(GetTime(), multiplier_); }  // the same share, in the game mode as it is now
  double GetTime() const;                                    // the share still to run, as Reload takes it back
  bool IsCharging() const { return charging_; }
  // What goes before the recharging film when the button was just used.
  void Discharge() { look.StartAnimReloadBegin(); }

  virtual void MouseDown() = 0;

 protected:
  struct Rules {
    string recharge_time;  // the configured seconds: "<recharge_time>_casual" and "_adv"
    bool CustomMode::*allowed;
    double CustomMode::*custom_time;
    int developer_key;  // ready at once
  };
  RechargeButton(Level& level, const string& module, State at_start, Rules rules, const RechargeLook::Films& films);

  RechargeLook look;

 private:
  double FullTime() const;
  void BecomeReady();
  void GameModeChanged(int mode, int real_mode);

  const Rules rules_;
  const string timer_;
  bool charging_ = false;
  double multiplier_ = 1;
  double film_time_ = 1;  // seconds that the recharging film takes from its first to its last frame
};
