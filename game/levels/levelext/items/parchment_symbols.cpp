#include "game/levels/levelext/items/parchment_symbols.h"

#include <algorithm>

namespace {

constexpr int SYMBOLS = 16, SLOTS = 6;
constexpr int CODE[SLOTS] = {3, 15, 14, 16, 12, 9};

constexpr double ANSWERS_AFTER = 0.1, ANSWER = 0.3, STEP = 0.2, WAVE = 1.5;  // seconds
constexpr double GLOW_SIZE = 90, GLOW_DEPTH = 5;
constexpr const char* GLOWS = "assets/levels/levelext/inv_deploy/inv_complex_parchmentext/";

string Symbol(int symbol) { return "obj_parchmentext_a_" + std::to_string(symbol); }
string WinGlow(int symbol) { return "spr_parchmentext_light_green_" + std::to_string(symbol); }
string WrongGlow(int symbol) { return "spr_parchmentext_light_red_" + std::to_string(symbol); }
string Slot(std::ptrdiff_t slot) { return "spr_parchmentext_num_" + std::to_string(slot + 1); }

}  // namespace

ParchmentSymbols::ParchmentSymbols(Level& l, Callback when_won)
    : RoomPuzzle(l, "parchmentext", vector(SLOTS, 0), vector(SLOTS, 1), std::move(when_won)) {}

void ParchmentSymbols::Build() {
  for (int symbol = 1; symbol <= SYMBOLS; ++symbol) {
    Set(Symbol(symbol), {.input = true, .press = [this, symbol] { Press(symbol); }});
    for (const auto& [glow, picture] : {std::pair{WinGlow(symbol), "glowblue"}, {WrongGlow(symbol), "glowred"}}) {
      Create(glow, Kind::Picture,
             {.x = Get(Symbol(symbol)).x,
              .y = Get(Symbol(symbol)).y,
              .z = GLOW_DEPTH,
              .alpha = 0,
              .width = GLOW_SIZE,
              .height = GLOW_SIZE,
              .picture = string(GLOWS) + picture});
      Attach(glow, "obj_parchmentext_mmg_root");
    }
  }
}

void ParchmentSymbols::Place() {
  for (int slot = 0; slot < SLOTS; ++slot) Set(Slot(slot), {.alpha = state[slot]});
}

Script ParchmentSymbols::Press(int symbol) {
  Locked lock(ld);
  const auto slot = std::ranges::count(state, 1);
  if (slot == SLOTS) co_return;
  const bool right = symbol == CODE[slot];
  ld.SoundSfx(right ? "aud_inv_parchmentext_click_numbers" : "aud_inv_parchmentext_click_numbers_wrong");
  co_await Wait(ANSWERS_AFTER);
  if (!right) {
    co_await Animate(WrongGlow(symbol), Track::Alpha,
                     {{0, STRAIGHT, 0}, {ANSWER / 2, STRAIGHT, 1}, {ANSWER, SPEEDING_UP, 0}});
    co_return;
  }
  state[slot] = 1;
  co_await Fade(Slot(slot), 1, ANSWER, SPEEDING_UP);
  FinishMove();
}

Script ParchmentSymbols::StepTowards(vector<int> target) {
  const auto slot = std::ranges::mismatch(state, target).in1 - state.begin();
  co_await Fade(Slot(slot), target[slot], STEP);
  state[slot] = target[slot];
}

// Some lit slots, then dark ones; a solved one is never saved.
bool ParchmentSymbols::IsPossible(const vector<int>& saved) const {
  if (std::ssize(saved) != SLOTS) return false;
  vector<int> begun = start;
  std::fill_n(begun.begin(), std::ranges::count(saved, 1), 1);
  return saved == begun && saved != solution;
}

Script ParchmentSymbols::Celebrate() {
  ld.SoundSfx("aud_inv_parchmentext_win_mmg");
  vector<string> glows;
  for (int symbol = 1; symbol <= SYMBOLS; ++symbol) glows.push_back(WinGlow(symbol));
  co_await Wave(glows, WAVE);
}
