#include "game/levels/level/rm_circussquare/code_wheels.h"

#include <algorithm>

#include "game/shared/level.h"

namespace circussquare {
namespace {

constexpr std::array START{4, 1, 2, 4, 1}, CODE{2, 1, 4, 5, 3};
constexpr int SYMBOLS = 5;
constexpr double FIRST_SYMBOL_Y = 236, SYMBOL_HEIGHT = 131;  // of a wheel's strip

constexpr const char* PLATE = "obj_cashbox_combination_mmg";
constexpr Point PLATE_AT{0, 25};
constexpr double PLATE_ON_BOX = 0.5;                                                    // scale
constexpr double ZOOM_TIME = 0.5, TURN_TIME = 0.2, BLINK_STEP = 0.1, BLINK_TIME = 0.8;  // seconds
constexpr double GLOW_TIME = 1.0 / 3;

string Wheel(int wheel) { return "obj_cashbox_numbercrop_" + std::to_string(wheel); }
string Strip(int wheel) { return Wheel(wheel) + "_numbers"; }
string Light(int wheel) { return Wheel(wheel) + "_light"; }

}  // namespace

CodeWheels::CodeWheels(Level& l, Callback won) : Stagehand(l), symbols_(START), won_(std::move(won)) {}

void CodeWheels::Build() {
  for (int wheel = 1; wheel <= WHEELS; ++wheel) {
    const auto hover = [this, wheel](bool over) {
      return Handler([this, wheel, over] {
        ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
        if (symbols_ != CODE) Glow(Light(wheel), over, GLOW_TIME);  // else the lights blink
      });
    };
    Set(Wheel(wheel),
        {.input = true, .press = [this, wheel] { codewheel_clk(wheel); }, .enter = hover(true), .leave = hover(false)});
  }
}

void CodeWheels::Place() const {
  for (int wheel = 1; wheel <= WHEELS; ++wheel) {
    const int symbol = symbols_[wheel - 1];
    Set(Strip(wheel), {.y = FIRST_SYMBOL_Y - SYMBOL_HEIGHT * (symbol - 1)});
    Set("spr_cashbox_number_" + std::to_string(wheel),
        {.picture = "assets/levels/level/rm_circussquare/zz_cashbox/wheel_symbol_" + std::to_string(symbol)});
  }
}

// The plate

Script CodeWheels::combination_open() {
  Locked lock(ld);
  Place();
  opened_ = true;
  co_await Zoom(true);
  Set(PLATE, {.input = true});
}

Script CodeWheels::combination_close() {
  opened_ = false;
  Set(PLATE, {.input = false});
  co_await Zoom(false);
}

Ending CodeWheels::Zoom(bool in) const {
  const Object& lock = Get(ZONE);
  if (in) Set(PLATE, {.x = lock.x, .y = lock.y, .scale = PLATE_ON_BOX, .angle = lock.angle, .alpha = 0});
  Turn(PLATE, in ? 0 : lock.angle, ZOOM_TIME, SLOWING_DOWN);
  Fade(PLATE, in ? 1 : 0, ZOOM_TIME, SLOWING_DOWN);
  Move(PLATE, in ? PLATE_AT : Point{lock.x, lock.y}, ZOOM_TIME, SLOWING_DOWN);
  return Grow(PLATE, in ? 1 : PLATE_ON_BOX, ZOOM_TIME, SLOWING_DOWN);
}

void CodeWheels::PutAway() {
  opened_ = false;
  Set(PLATE, {.alpha = 0, .input = false});
}

// The wheels

// Below its last symbol a strip has the first one once more.
Script CodeWheels::codewheel_clk(int wheel) {
  Locked lock(ld);
  ld.SoundSfx("aud_clk_combination_circussquare");
  symbols_[wheel - 1] = symbols_[wheel - 1] % SYMBOLS + 1;
  const Object& strip = Get(Strip(wheel));
  co_await Move(Strip(wheel), {strip.x, strip.y - SYMBOL_HEIGHT}, TURN_TIME, SOFT);
  Place();
  if (symbols_ != CODE) co_return;

  co_await codewheel_win_anim();
  co_await combination_close();
  won_();
}

// One light after the other flashes, and then comes on for good.
Script CodeWheels::codewheel_win_anim() {
  ld.SoundSfx("aud_cashbox_true_circussquare");
  for (int wheel = 1; wheel <= WHEELS; ++wheel) {
    const double start = BLINK_STEP * (wheel - 1);
    Animate(Light(wheel), Track::Alpha,
            {{start, STRAIGHT, 0},
             {start + 0.2, STRAIGHT, 1},
             {start + 0.3, STRAIGHT, 0},
             {start + BLINK_TIME, STRAIGHT, 1}});
  }
  co_await Wait(BLINK_TIME + WHEELS * BLINK_STEP);
}

void CodeWheels::Hint() const {
  if (!opened_) return ld.HintShowAnm(ZONE);
  const auto wrong = std::ranges::mismatch(symbols_, CODE).in1;
  if (wrong != symbols_.end()) ld.HintShowAnm(Wheel(static_cast<int>(wrong - symbols_.begin()) + 1));
}

}  // namespace circussquare
