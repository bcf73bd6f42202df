#include "game/shared/cheater/bot_config.h"

namespace {

double Value(const engine::Config& config, const char* key, double otherwise) {
  return config.Number(std::string("bot.") + key, otherwise);
}

// Only "true" and "1" are yes.
bool Flag(const engine::Config& config, const char* key, bool otherwise) {
  const std::string name = std::string("bot.") + key;
  return config.Get(name).empty() ? otherwise : config.On(name);
}

}  // namespace

BotConfig::BotConfig(const engine::Config& config)
    : start(static_cast<int>(Value(config, "start", 0))),
      step_wait(Value(config, "step_wait", 1.4)),
      after_lock(Value(config, "stop_on_mg", 0.4)),
      lock_timeout(step_wait * Value(config, "game_lock_check_max", 150)),
      repeats(static_cast<int>(Value(config, "game_prg_repiats_count", 75))),
      allow_skip(Flag(config, "allow_skip", false)),
      hint_on_step(Flag(config, "hint_on_step", true)),
      all_objs_touch(static_cast<int>(Value(config, "all_objs_touch", 1))),
      speed(Value(config, "speed", 5)) {}
