#include "game/levels/levelext/rm_basementext/code_lock.h"

#include <array>

#include "game/shared/level.h"

namespace basementext {
namespace {

constexpr std::array CODE{2, 9, 4, 8, 0, 2};
constexpr int SYMBOLS = 10;
constexpr double LIGHT_FADES = 0.5, BETWEEN_PRESSES = 0.6;  // seconds

const vector<Key> COMES_ON{{0, STRAIGHT, 0}, {LIGHT_FADES, STRAIGHT, 1}};
const vector<Key> GOES_OUT{{0, STRAIGHT, 1}, {LIGHT_FADES, STRAIGHT, 0}};

string Symbol(int symbol) { return "spr_fireplaceext_" + std::to_string(symbol); }
// The positions of the code count from 1.
string Light(std::size_t position) { return "spr_fireplaceext_light_" + std::to_string(position); }
string LightInRoom(std::size_t position) { return "spr_basementext_light_button" + std::to_string(position); }

}  // namespace

CodeLock::CodeLock(Level& l, Callback opens) : Stagehand(l), opens_(std::move(opens)) {}

void CodeLock::Init() {
  Set(BUTTONS, {.input = false});
  for (int symbol = 0; symbol < SYMBOLS; ++symbol)
    Set(Symbol(symbol), {.input = true,
                         .press = [this, symbol] { Press(symbol); },
                         .enter = ld.PointerBecomes(CURSOR_HAND),
                         .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
}

// The tap blocker covers the gaps between one press's lock and the next.
void CodeLock::EnterCode(std::size_t from) {
  if (from + 1 < CODE.size()) port.TapDownTimer(BETWEEN_PRESSES, [this, from] { EnterCode(from + 1); });
  Press(CODE[from]);
}

void CodeLock::HintAtNextSymbol() {
  if (entered_.size() < CODE.size()) ld.HintShowAnm(Symbol(CODE[entered_.size()]));
}

void CodeLock::Press(int symbol) {
  if (entered_.size() == CODE.size()) return;
  if (symbol == CODE[entered_.size()])
    LightUp(symbol);
  else
    GoDark();
}

Script CodeLock::LightUp(int symbol) {
  Locked lock(ld);
  entered_.push_back(symbol);
  ld.SoundSfx("aud_mmg_zz_fireplaceext_click");
  Animate(Light(entered_.size()), Track::Alpha, COMES_ON);
  Set(LightInRoom(entered_.size()), {.alpha = 1});
  co_await Animate(Symbol(symbol), Track::Alpha, COMES_ON);
  if (entered_.size() == CODE.size()) opens_();
}

Script CodeLock::GoDark() {
  Locked lock(ld);
  ld.SoundSfx("aud_mmg_zz_fireplaceext_wrong");
  for (; !entered_.empty(); entered_.pop_back()) {
    Animate(Symbol(entered_.back()), Track::Alpha, GOES_OUT);
    Animate(Light(entered_.size()), Track::Alpha, GOES_OUT);
    Set(LightInRoom(entered_.size()), {.alpha = 0});
  }
  co_await Wait(LIGHT_FADES);
}

void CodeLock::HideSymbols() {
  for (int symbol = 0; symbol < SYMBOLS; ++symbol) Set(Symbol(symbol), {.visible = false});
}

void CodeLock::LeaveOpen() {
  Set(BUTTONS, {.input = false});
  for (int symbol = 0; symbol < SYMBOLS; ++symbol) Delete(Symbol(symbol));
  for (std::size_t position = 1; position <= CODE.size(); ++position)
    for (const string& light : {Light(position), LightInRoom(position)}) Set(light, {.alpha = 1});
}

}  // namespace basementext
