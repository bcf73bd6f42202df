#include "game/levels/level/mg_branches/thicket.h"

namespace branches {

void Thicket::Load() {
  if (std::exchange(loaded_, true)) return;
  ReadProgress();
  for (Stage* stage : stages_) stage->Load();
}

void Thicket::ReadProgress() {
  vector<vector<int>> numbers;
  if (const auto saved = ReadLayout(Saved(), numbers) ? Escape::From(numbers) : std::nullopt)
    progress_ = *saved;
  else
    TellDamage();
}

Script Thicket::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  co_await Played().Reset();
  SaveProgress();
}

Script Thicket::Skip() {
  Locked lock(ld);
  if (lock.First()) co_await Played().Skip();
}

Script Thicket::Solved() {
  interface.DialogHide();  // the rules of this stage
  co_await Played().GiveWay();
  if (progress_.stage == Escape::LIANA_PAIRS) co_return won_();
  progress_.stage = progress_.stage == Escape::WEB ? Escape::FLOWERS : Escape::LIANA_PAIRS;
  SaveProgress();
}

}  // namespace branches
