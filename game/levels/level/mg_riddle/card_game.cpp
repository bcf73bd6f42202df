#include "game/levels/level/mg_riddle/card_game.h"

#include <algorithm>

namespace riddle {
namespace {

constexpr int LVLS = 3, WON = LVLS + 1;
constexpr std::size_t CARD_CLICKS = 3;
constexpr double ROUND_START_TIME = 4;  // seconds that all cards lie face up

string LevelLight(int lvl) { return "spr_riddle_lvl_done_" + std::to_string(lvl); }

}  // namespace

CardGame::CardGame(Level& l, Callback won) : Puzzle(l, "riddle"), table_(l), won_(std::move(won)) {}

void CardGame::Load() {
  if (std::exchange(built_, true)) return;
  lvl_ = SavedLevel();
  table_.Build([this](int card) { Press(card); });
  for (int lvl = 1; lvl <= LVLS; ++lvl) Set(LevelLight(lvl), {.alpha = lvl < lvl_ ? 1.0 : 0.0});
}

int CardGame::SavedLevel() const {
  if (IsDone()) return WON;
  for (int lvl = 1; lvl <= LVLS; ++lvl)
    if (Saved() == std::to_string(lvl)) return lvl;
  if (!Saved().empty()) Trace("The saved state of " + event + " is damaged: it starts anew");
  return 1;
}

Script CardGame::Press(int card) {
  const auto is_clicked = [this](int each) { return std::ranges::count(clicked_, each) > 0; };
  Locked lock(ld);
  if (!lock.First() || is_clicked(card)) co_return;
  if (dealt_.empty()) {
    co_await round_start();
    co_return;
  }

  ld.SoundSfx("aud_mg_riddle_open");
  clicked_.push_back(card);
  co_await table_.anim_card_flip(card);
  if (std::ranges::all_of(dealt_, is_clicked)) {
    ld.SoundSfx("aud_mg_riddle_win");
    ld.Light(LevelLight(lvl_), true);
    co_await Play(VERDICT, "lig1");
    co_await NextLevel();
  } else if (clicked_.size() >= CARD_CLICKS) {
    ld.SoundSfx("aud_mg_riddle_wrong");
    co_await Play(VERDICT, "lig2");
    co_await round_restart();
  }
}

Script CardGame::round_start() {
  co_await table_.anim_cards_flip(true);
  co_await Wait(ROUND_START_TIME);
  co_await table_.anim_cards_flip(false);

  clicked_.clear();
  dealt_.clear();
  vector<int> pack(std::begin(CARD_AT_PLACE), std::end(CARD_AT_PLACE));
  while (std::ssize(dealt_) < lvl_) {
    const auto drawn = pack.begin() + engine.random.Whole(0, static_cast<int>(pack.size()) - 1);
    dealt_.push_back(*drawn);
    pack.erase(drawn);
  }
  co_await table_.anim_pc_cards_put(dealt_);
  state_save();
}

Script CardGame::round_restart() {
  LogTrace("gm.round_restart");
  co_await table_.anim_pc_cards_remove();
  co_await round_start();
}

Script CardGame::NextLevel() {
  if (++lvl_ < WON) {
    co_await round_restart();
    co_return;
  }
  co_await table_.anim_pc_cards_remove();
  won_();
}

Script CardGame::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  for (int lvl = 1; lvl <= LVLS; ++lvl) ld.Light(LevelLight(lvl), false);
  lvl_ = 1;
  co_await round_restart();
}

Script CardGame::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  lvl_ = LVLS;
  co_await table_.anim_cards_flip(false);
  co_await NextLevel();
}

void CardGame::Finish() {
  lvl_ = WON;
  state_save();
  table_.Close();
}

}  // namespace riddle
