#pragma once
// A combination lock: a click turns a wheel on by one of its five signs. It has neither a new start nor a skip, and is
// not saved.
//
// Wheel n is the window "<wheels><n>". Behind it slides the strip "<wheels><n>_numbers", which has its first sign once
// more below the last; over it lies "<wheels><n>_light".
#include "game/shared/stagehand.h"

struct Combination {
  string wheels;
  vector<int> start, code;
  double first_sign_y, sign_height;  // of a strip
  string turn_sound, win_sound;
};

class WheelLock : public Stagehand {
 public:
  WheelLock(Level& level, Combination combination, Callback won);

  void Build();                // binds the wheels
  virtual void Place() const;  // they show their signs
  virtual void Hint() const;   // at the first wrong one

 protected:
  virtual Script Celebrate();

  vector<int> signs_;  // what each wheel shows, 1 to 5

 private:
  string Wheel(int wheel) const;
  void Hover(int wheel, bool over) const;
  Script TurnWheel(int wheel);

  const Combination combination_;
  Callback won_;
};
