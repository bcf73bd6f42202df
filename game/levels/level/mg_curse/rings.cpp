#include "game/levels/level/mg_curse/rings.h"

#include <algorithm>

#include "game/levels/common/puzzles/shuffle.h"
#include "game/levels/common/puzzles/together.h"

namespace curse {
namespace {

constexpr unsigned RESTORE_SEED = 7;
constexpr double SWAP_BACK_SOUND = 0.3;
constexpr double SHOT_TO_SHOT = 0.1;
constexpr double DISSOLVE_HOLD = 0.15, BLOCK_TO_BLOCK = 0.025, REFILL_HOLD = 0.15;
constexpr double TRY_AGAIN_TIME = 0.5, NO_MOVES_TIME = 1.5;

}  // namespace

void Rings::Load() {
  if (std::exchange(loaded_, true)) return;
  if (IsDone()) {
    points_ = life_counter_max;
  } else {
    for (const Cell cell : Cells()) blocks_.control_new(cell, [this, cell] { mdown(cell); });
    if (!Restore()) no_moves_drop();
  }
  life_bar_.lifebar_set_anim(points_);
}

bool Rings::Restore() {
  if (Saved().empty()) return false;
  Grid saved;
  const bool readable = ReadLayout(Saved(), saved) && !saved.empty() && saved.back().size() == 1;
  const int points = readable ? saved.back().front() : 0;
  if (readable) saved.pop_back();
  if (!readable || !IsFull(saved) || points < 0 || points >= life_counter_max) {
    Trace("The saved state of " + event + " is damaged: it starts anew");
    return false;
  }

  // No line lies ready on a restored board.
  engine.random.Seed(RESTORE_SEED);
  for (auto groups = Matches(saved); !groups.empty(); groups = Matches(saved))
    for (const Group& group : groups)
      for (const Cell cell : group) saved[cell.ring][cell.sector] = engine.random.Whole(1, BLOCK_TYPES);
  for (const Cell cell : Cells()) {
    On(cell) = blocks_.block_new(saved[cell.ring][cell.sector]);
    blocks_.block_set_pos(On(cell), cell);
  }
  points_ = points;
  life_bar_.anim_obj();
  return true;
}

Grid Rings::Kinds() const {
  Grid kinds(RINGS);
  for (const Cell cell : Cells()) kinds[cell.ring].push_back(map_[cell.ring][cell.sector].kind);
  return kinds;
}

void Rings::SaveBoard() const {
  Grid saved = Kinds();
  saved.push_back({points_});
  Save(LayoutText(saved));
}

Script Rings::Reset() {
  if (ld.LockStateNow() || IsWon()) co_return;
  points_ = 0;
  life_bar_.lifebar_set_anim(points_);
  life_bar_.text_show("ifo_curse_try_again", TRY_AGAIN_TIME);
  if (selected_) Deselect();
  no_moves_drop();
}

Script Rings::Skip() {
  life_bar_life_add(life_counter_max);
  co_return;
}

// The player's hand

void Rings::mdown(Cell cell) {
  if (ld.LockStateNow() || IsWon()) return;
  const std::optional<Cell> before = selected_;
  if (before && AreNeighbours(*before, cell)) {
    Swap(*before, cell);
    return;
  }
  if (before) Deselect();
  if (before != cell) Select(cell);
}

void Rings::Select(Cell cell) {
  ld.SoundSfx("aud_mg_curse_click");
  selected_ = cell;
  blocks_.Select(On(cell), cell, true);
}

void Rings::Deselect() {
  ld.SoundSfx("aud_mg_curse_click");
  ld.ShCur(CURSOR_HAND);
  blocks_.Select(On(*selected_), *selected_, false);
  selected_.reset();
}

Script Rings::Swap(Cell from, Cell to) {
  Locked lock(ld);
  selected_.reset();
  const bool matches = SwapMatches(Kinds(), from, to);
  ld.SoundSfx("aud_mg_curse_move");
  if (!matches) Wait(SWAP_BACK_SOUND).Then([this] { ld.SoundSfx("aud_mg_curse_move"); });
  co_await blocks_.Swap(On(from), from, On(to), to, !matches);
  if (!matches || IsWon()) co_return;
  std::swap(On(from), On(to));
  blow_up_blocks({to, from});
  Cascade();
}

// What follows

// Every block bursts, and a new board flies in.
Script Rings::no_moves_drop() {
  Locked lock(ld);
  at_rest_ = false;
  double pause = DISSOLVE_HOLD;
  for (const Cell cell : Shuffle(Cells(), engine.random)) {
    if (On(cell).kind == EMPTY) continue;
    blocks_.Dissolve(std::exchange(On(cell), {}), pause);
    pause += BLOCK_TO_BLOCK;
  }
  co_await Wait(pause + REFILL_HOLD);
  if (!IsWon()) Cascade();
}

Script Rings::Cascade() {
  Locked lock(ld);
  at_rest_ = false;
  for (;;) {
    const vector<Ending> falls = blocks_drop_down();
    for (const Ending& fall : falls) fall.Then([this] { ld.SoundSfxGame("aud_mg_curse_fall", 0.1); });
    co_await Together(falls);
    if (IsWon()) co_return;
    if (Matches(Kinds()).empty()) break;
    blow_up_blocks({});
  }
  if (PossibleSwaps(Kinds()).empty()) {
    life_bar_.text_show("ifo_curse_no_moves", NO_MOVES_TIME);
    no_moves_drop();
    co_return;
  }
  at_rest_ = true;
  SaveBoard();
}

void Rings::blow_up_blocks(const vector<Cell>& swapped) {
  ld.SoundSfxGame("aud_mg_curse_hide");
  for (const Group& group : Matches(Kinds())) {
    const bool special = On(group.front()).kind == BLOCK_SPECIAL_TYPE;
    int shots = 0;
    for (const Cell cell : group) {
      const Block block = std::exchange(On(cell), {});
      if (special)
        Score(block, SHOT_TO_SHOT * ++shots);
      else
        blocks_.Burst(block);
    }
    if (group.size() > LINE) LeaveSpecials(group, special, swapped);
    if (special) ld.SoundSfxGame("aud_mg_curse_get");
  }
}

// One for each block beyond a line: on the swapped cell, then by chance. Special blocks leave only the first.
void Rings::LeaveSpecials(Group group, bool was_special, const vector<Cell>& swapped) {
  const auto leave = [&](Cell cell) {
    On(cell) = blocks_.block_new(BLOCK_SPECIAL_TYPE);
    blocks_.block_set_pos(On(cell), cell);
    std::erase(group, cell);
  };
  if (const auto moved = std::ranges::find_first_of(swapped, group); moved != swapped.end()) leave(*moved);
  while (!was_special && group.size() > LINE) leave(group[engine.random.Whole(0, std::ssize(group) - 1)]);
  ld.SoundSfxGame("aud_mg_curse_new");
}

// Blocks fall inwards into the gaps, and new ones follow from outside.
vector<Ending> Rings::blocks_drop_down() {
  vector<Ending> falls;
  vector<std::pair<Block, Cell>> fresh;
  for (int sector = 0; sector < SECTORS; ++sector) {
    Cell gap{RINGS - 1, sector};
    for (Cell cell = gap; cell.ring >= 0; --cell.ring) {
      if (On(cell).kind == EMPTY) continue;
      if (cell != gap) {
        std::swap(On(cell), On(gap));
        falls.push_back(blocks_.Fall(On(gap), cell, gap));
      }
      --gap.ring;
    }
    for (; gap.ring >= 0; --gap.ring) {
      On(gap) = AnyBlock();
      fresh.emplace_back(On(gap), gap);
    }
  }
  std::ranges::copy(blocks_.FlyIn(fresh), std::back_inserter(falls));
  return falls;
}

// The flight holds the lock too: it may outlast the falls, and nobody is to leave while it could still win.
Script Rings::Score(Block special, double pause) {
  Locked lock(ld);
  co_await blocks_.coal_shot(special, pause);
  life_bar_life_add(1);
  if (at_rest_ && !IsWon()) SaveBoard();
}

void Rings::life_bar_life_add(int points) {
  if (IsWon()) return;
  points_ = std::min(points_ + points, life_counter_max);
  life_bar_.lifebar_set_anim(points_);
  if (!IsWon()) return;
  ld.SoundSfxGame("aud_mg_curse_win");
  won_();
}

}  // namespace curse
