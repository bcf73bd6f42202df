#pragma once
// What the autoplay bot may be told: each setting is the configuration value "bot.<its name>".
#include "engine/config.h"

struct BotConfig {
  explicit BotConfig(const engine::Config& config);

  int start = 0;             // above 0: plays by itself, from the menu with the key F<start>, and quits at the end
  std::string from;          // the event to begin with, in the chapter of that key; all before it counts as done
  std::string until;         // the last event to play
  double speed = 5;          // of the game's time
  double step_wait = 1.4;    // seconds between two steps
  double stop_on_mg = 0.4;   // seconds until the next look, while the game is busy
  bool allow_skip = false;   // what the bot cannot do is marked done, instead of ending the run
  bool no_hint_skip = true;  // a story event that tells no way to do it is passed over once

  int game_lock_check_max = 150;     // steps that a lock may last
  int game_prg_repiats_count = 75;   // steps on one story event before it is given up
  int clicks_before_fake = 4;        // on one thing, before the bot looks for a better place to click
  int clicks_before_stop = 6;        // on one thing, before the bot gives it up
  int use_place_clicks = 1;          // on the place where an item goes, before the item is dragged there
  int all_objs_touch = 1;            // on each thing that belongs to no story event
  int map_open = 0;                  // looks at the map, for each story event in each place
  int force_quit = 0;                // returns to the menu after each story event
  bool hint_on_step = true;          // asks for a hint at each new step
  int screenshot_steps_wait = 0;     // steps from one screenshot to the next; 0: none
  double hint_screenshot_time = -1;  // seconds from a hint to its screenshot; below 0: none
};
