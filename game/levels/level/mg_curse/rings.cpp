/*
 * Runs the fight from a click to the next board at rest. Press selects a block or starts Swap; a
 * swap that makes a line goes on to BlowUp and Cascade, which refills and blows up until no line
 * is left, and then saves. Refill changes board_ ahead of the moving blocks, so locks keep clicks
 * away meanwhile. Flames in flight can win during a wait, which is why IsWon is asked again after
 * it.
 */
#include "game/levels/level/mg_curse/rings.h"

#include <algorithm>

#include "game/levels/common/puzzles/shuffle.h"
#include "game/levels/common/puzzles/together.h"

namespace curse {
namespace {

constexpr double SWAP_BACK_SOUND = 0.3;
constexpr double SHOT_TO_SHOT = 0.1;
constexpr double DISSOLVE_HOLD = 0.15, BLOCK_TO_BLOCK = 0.025, REFILL_HOLD = 0.15;
constexpr double TRY_AGAIN_TIME = 0.5, NO_MOVES_TIME = 1.5;

}  // namespace

void Rings::Load() {
  if (std::exchange(loaded_, true)) return;
  if (IsDone()) {
    // A finished fight gets neither zones nor blocks, just the full bar.
    points_ = POINTS_TO_WIN;
  } else {
    for (const Cell cell : Cells()) blocks_.MakeZone(cell, [this, cell] { Press(cell); });
    if (!Restore()) Renew();
  }
  life_bar_.Show(points_);
}

bool Rings::Restore() {
  Grid saved;
  // The last row holds the points as a single number, after the rings, as SaveBoard writes it.
  const bool readable = ReadLayout(Saved(), saved) && !saved.empty() && saved.back().size() == 1;
  const int points = readable ? saved.back().front() : 0;
  if (readable) saved.pop_back();
  // 20 points are refused too, since such a board would count as won. Nothing of the fight has
  // been changed yet, so Load can go on to Renew.
  if (!readable || !IsFull(saved) || points < 0 || points >= POINTS_TO_WIN) {
    TellDamage();
    return false;
  }

  // No line lies ready on a restored board.
  engine::Random random;  // so that the same board comes back every time
  // New kinds may form new lines, so the search repeats until it finds none. It works on kinds
  // alone, before a block is taken for them.
  for (auto groups = Matches(saved); !groups.empty(); groups = Matches(saved))
    for (const Group& group : groups)
      for (const Cell cell : group) saved[cell.ring][cell.sector] = random.Whole(1, PLAIN_KINDS);
  for (const Cell cell : Cells()) {
    On(cell) = blocks_.Take(saved[cell.ring][cell.sector]);
    blocks_.Place(On(cell), cell);
  }
  points_ = points;
  life_bar_.StartSwaying();
  return true;
}

Grid Rings::Kinds() const {
  Grid kinds(RINGS);
  for (const Cell cell : Cells()) kinds[cell.ring].push_back(board_[cell.ring][cell.sector].kind);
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
  life_bar_.Show(points_);
  life_bar_.Announce("ifo_curse_try_again", TRY_AGAIN_TIME);
  if (selected_) Deselect();
  Renew();
}

Script Rings::Skip() {
  AddPoints(POINTS_TO_WIN);
  co_return;
}

// The player's hand

void Rings::Press(Cell cell) {
  if (ld.LockStateNow() || IsWon()) return;
  // A copy, because Swap and Deselect clear selected_. With it a second click on the same cell
  // deselects and does not select again.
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
  // After 0.3 seconds the blocks set out on their way back.
  if (!matches) Wait(SWAP_BACK_SOUND).Then([this] { ld.SoundSfx("aud_mg_curse_move"); });
  co_await blocks_.Swap(On(from), from, On(to), to, !matches);
  if (!matches || IsWon()) co_return;
  std::swap(On(from), On(to));
  // The cell that the selected block reached comes first, so a flame is left there if both cells
  // lie in one group.
  BlowUp({to, from});
  Cascade();
}

// What follows

// Every block bursts, and a new board flies in.
Script Rings::Renew() {
  Locked lock(ld);
  // Keeps Score from saving a board with holes in it.
  at_rest_ = false;
  double pause = DISSOLVE_HOLD;
  // The cells are emptied at once, though the blocks go one by one. On a full board the last of 72
  // starts at 0.15 + 71 * 0.025 = 1.925 seconds and bursts at 2.075, just before the wait ends at
  // 2.1.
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
    const vector<Ending> falls = Refill();
    for (const Ending& fall : falls) fall.Then([this] { ld.SoundSfxGame("aud_mg_curse_fall", 0.1); });
    co_await Together(falls);
    if (IsWon()) co_return;
    if (Matches(Kinds()).empty()) break;
    BlowUp({});
  }
  // at_rest_ stays false on this way out: Renew leads to another Cascade, and the saving is left
  // to that.
  if (PossibleSwaps(Kinds()).empty()) {
    life_bar_.Announce("ifo_curse_no_moves", NO_MOVES_TIME);
    Renew();
    co_return;
  }
  at_rest_ = true;
  SaveBoard();
}

void Rings::BlowUp(const vector<Cell>& swapped) {
  ld.SoundSfxGame("aud_mg_curse_hide");
  // The groups are found before a block goes, so flames left by one group do not alter the others.
  // A group holds one kind, so its first block tells which.
  for (const Group& group : Matches(Kinds())) {
    const bool are_flames = On(group.front()).kind == FLAME;
    int shots = 0;
    for (const Cell cell : group) {
      const Block block = std::exchange(On(cell), {});
      if (are_flames)
        Score(block, SHOT_TO_SHOT * ++shots);
      else
        blocks_.Burst(block);
    }
    if (group.size() > LINE) LeaveFlames(group, are_flames, swapped);
    if (are_flames) ld.SoundSfxGame("aud_mg_curse_get");
  }
}

// One for each block beyond a line: on the swapped cell, then by chance. A line of flames leaves only the first.
void Rings::LeaveFlames(Group group, bool were_flames, const vector<Cell>& swapped) {
  // The cell comes by value, since erasing shifts the group. Five plain blocks leave two flames,
  // and the count stops at three.
  const auto leave = [&](Cell cell) {
    On(cell) = blocks_.Take(FLAME);
    blocks_.Place(On(cell), cell);
    std::erase(group, cell);
  };
  if (const auto moved = std::ranges::find_first_of(swapped, group); moved != swapped.end()) leave(*moved);
  while (!were_flames && group.size() > LINE) leave(group[engine.random.Whole(0, std::ssize(group) - 1)]);
  ld.SoundSfxGame("aud_mg_curse_new");
}

// Blocks fall inwards into the gaps, and new ones follow from outside.
vector<Ending> Rings::Refill() {
  vector<Ending> falls;
  vector<std::pair<Block, Cell>> fresh;
  for (int sector = 0; sector < SECTORS; ++sector) {
    // The gap is the innermost cell not yet filled. With blocks in rings 0 and 2, the one in 2
    // goes to 3, the one in 0 goes to 2, and rings 1 and 0 get new ones.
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
  // FlyIn gets the new blocks of all sectors together, because it measures their heights from the
  // lowest.
  std::ranges::copy(blocks_.FlyIn(fresh), std::back_inserter(falls));
  return falls;
}

// The flight holds the lock too: it may outlast the falls, and nobody is to leave while it could still win.
Script Rings::Score(Block flame, double pause) {
  Locked lock(ld);
  co_await blocks_.FlyToMiddle(flame, pause);
  AddPoints(1);
  // A flame may land after Cascade has saved, and its point would be missing from that save. On a
  // board in motion the save at its end takes the point in.
  if (at_rest_ && !IsWon()) SaveBoard();
}

void Rings::AddPoints(int points) {
  // So won_ is not called again by flames that land after the win. The points stop at exactly 20,
  // for IsWon tests for equality.
  if (IsWon()) return;
  points_ = std::min(points_ + points, POINTS_TO_WIN);
  life_bar_.Show(points_);
  if (!IsWon()) return;
  ld.SoundSfxGame("aud_mg_curse_win");
  won_();
}

}  // namespace curse
