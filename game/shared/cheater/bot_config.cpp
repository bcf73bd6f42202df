#include "game/shared/cheater/bot_config.h"

namespace {

struct Reader {
  const engine::Config& config;

  template <class Number>
  void operator()(const std::string& setting, Number& value) const {
    value = static_cast<Number>(config.Number("bot." + setting, static_cast<double>(value)));
  }
  void operator()(const std::string& setting, std::string& value) const { value = config.Get("bot." + setting); }
  void operator()(const std::string& setting, bool& value) const {
    const std::string text = config.Get("bot." + setting);
    if (!text.empty()) value = text == "true";
  }
};

}  // namespace

BotConfig::BotConfig(const engine::Config& config) {
  const Reader read{config};
  read("start", start);
  read("from", from);
  read("until", until);
  read("speed", speed);
  read("step_wait", step_wait);
  read("stop_on_mg", stop_on_mg);
  read("allow_skip", allow_skip);
  read("no_hint_skip", no_hint_skip);
  read("game_lock_check_max", game_lock_check_max);
  read("game_prg_repiats_count", game_prg_repiats_count);
  read("clicks_before_fake", clicks_before_fake);
  read("clicks_before_stop", clicks_before_stop);
  read("use_place_clicks", use_place_clicks);
  read("all_objs_touch", all_objs_touch);
  read("map_open", map_open);
  read("force_quit", force_quit);
  read("hint_on_step", hint_on_step);
  read("screenshot_steps_wait", screenshot_steps_wait);
  read("hint_screenshot_time", hint_screenshot_time);
}
