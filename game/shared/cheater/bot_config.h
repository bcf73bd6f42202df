#pragma once
// What the autoplay bot may be told: configuration values "bot.<key>".
#include "engine/config.h"

struct BotConfig {
  explicit BotConfig(const engine::Config& config);

  int start;            // above 0: plays by itself, from the menu with the key F<start>, and quits at the end
  double step_wait;     // seconds between two steps
  double after_lock;    // seconds after the game is free again
  double lock_timeout;  // seconds that a lock may last
  int repeats;          // steps on one event before the bot gives it up
  bool allow_skip;      // what it cannot do is marked done instead of ending the run
  bool hint_on_step;    // asks for a hint at each new step, and follows it
  int all_objs_touch;   // clicks on each thing that belongs to no event
  double speed;         // of the game's time
};
