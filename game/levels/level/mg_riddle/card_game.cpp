/*
 * Runs the rounds of a memory game over a CardTable. A click enters Press, which starts a round if
 * nothing is dealt yet, else turns the card and compares all clicks with the deal. Both verdicts
 * lead to a new deal, until the last level clears the table and calls won_. Press, Reset and Skip
 * take the lock; the scripts they await rely on it and take none.
 */
#include "game/levels/level/mg_riddle/card_game.h"

#include <algorithm>

namespace riddle {
namespace {

constexpr int LEVELS = 3, WON = LEVELS + 1;
constexpr std::size_t CARD_CLICKS = 3;
constexpr double ROUND_START_TIME = 4;  // seconds that all cards lie face up
constexpr const char* HOUSE_RULE = "txt_riddle_house_rule";

string LevelLight(int lvl) { return "spr_riddle_lvl_done_" + std::to_string(lvl); }

}  // namespace

CardGame::CardGame(Level& l, Callback won) : Puzzle(l, "riddle"), table_(l), won_(std::move(won)) {}

void CardGame::Load() {
  if (std::exchange(built_, true)) return;
  lvl_ = SavedLevel();
  table_.Build([this](int card) { Press(card); });
  for (int lvl = 1; lvl <= LEVELS; ++lvl) Set(LevelLight(lvl), {.alpha = lvl < lvl_ ? 1.0 : 0.0});
}

// A saved text other than "1", "2" or "3" counts as damage, and the game begins at level 1.
int CardGame::SavedLevel() const {
  if (IsDone()) return WON;
  for (int lvl = 1; lvl <= LEVELS; ++lvl)
    if (Saved() == std::to_string(lvl)) return lvl;
  TellDamage();
  return 1;
}

Script CardGame::Press(int card) {
  const auto is_clicked = [this](int each) { return std::ranges::count(clicked_, each) > 0; };
  Locked lock(ld);
  if (!lock.First() || is_clicked(card)) co_return;
  // This click only starts the round and is not counted, also after a saved level is loaded.
  if (dealt_.empty()) {
    co_await StartRound();
    co_return;
  }

  ld.SoundSfx("aud_mg_riddle_open");
  clicked_.push_back(card);
  co_await table_.Flip(card);
  // Tested before the number of clicks, so the third click can still win. At level 1 two clicks
  // may miss, at level 3 none.
  if (std::ranges::all_of(dealt_, is_clicked)) {
    ld.SoundSfx("aud_mg_riddle_win");
    ld.Light(LevelLight(lvl_), true);
    co_await Play(VERDICT, "lig1");
    co_await NextLevel();
  } else if (clicked_.size() >= CARD_CLICKS) {
    ld.SoundSfx("aud_mg_riddle_wrong");
    co_await Play(VERDICT, "lig2");
    co_await RestartRound();
  }
}

Script CardGame::StartRound() {
  co_await table_.FlipAll(true);
  co_await Wait(ROUND_START_TIME);
  co_await table_.FlipAll(false);

  clicked_.clear();
  dealt_.clear();
  vector<int> pack(std::begin(CARD_AT_PLACE), std::end(CARD_AT_PLACE));
  while (std::ssize(dealt_) < lvl_) {
    const auto drawn = pack.begin() + engine.random.Whole(0, static_cast<int>(pack.size()) - 1);
    dealt_.push_back(*drawn);
    // A drawn card leaves the pack, so none is dealt twice.
    pack.erase(drawn);
  }
  co_await table_.LayDeal(dealt_);
  // Saved only here, so a new level counts once its cards are dealt.
  SaveLevel();
}

Script CardGame::RestartRound() {
  LogTrace("gm.round_restart");
  co_await table_.TakeBack();
  co_await StartRound();
}

Script CardGame::NextLevel() {
  if (++lvl_ < WON) {
    co_await RestartRound();
    co_return;
  }
  ld.Light(HOUSE_RULE, false);  // the bar comes there
  co_await table_.TakeBack();
  won_();
}

Script CardGame::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  for (int lvl = 1; lvl <= LEVELS; ++lvl) ld.Light(LevelLight(lvl), false);
  lvl_ = 1;
  co_await RestartRound();
}

Script CardGame::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  // NextLevel then steps from 3 to WON, as after a real win.
  lvl_ = LEVELS;
  co_await table_.FlipAll(false);
  co_await NextLevel();
}

void CardGame::Finish() {
  lvl_ = WON;
  SaveLevel();
  table_.Close();
}

}  // namespace riddle
