#include "game/levels/level/rm_seafront/suitcase_lock.h"

#include <algorithm>

#include "game/levels/common/even_glow.h"
#include "game/levels/common/puzzles/blink_in_turn.h"

namespace seafront {

namespace {

constexpr int PARTS = 6, SLOTS = 5, COLOURS = 3;
enum Slot { EMPTY = 0, UNCOVERED = -1 };  // a row covers four of the five slots
enum Push { TO_LEFT = -1, TO_RIGHT = 1 };

constexpr double SLOT_WIDTH = 72;
constexpr double MOVE_TIME = 0.2, CHANGE_TIME = 0.4;  // seconds
constexpr double VICTORY = 1.4;

const SuitcaseRows START{{TO_LEFT, TO_RIGHT}, {UNCOVERED, 0, 1, 3, 2}, {4, 5, 6, 0, UNCOVERED}};
const SuitcaseRows SOLVED{{TO_LEFT, TO_LEFT}, {UNCOVERED, 1, 2, 3, 0}, {UNCOVERED, 4, 5, 6, 0}};

string Part(int part) { return "spr_boat_mmg_part_" + std::to_string(part); }
string KeyOf(int row) { return "obj_boat_mmg_key_" + std::to_string(row); }
string RootOf(int row) { return KeyOf(row) + "_root"; }
// A key stands to the right while it will push to the left.
double KeyPlace(int row, int way) { return SLOT_WIDTH * ((way == TO_LEFT ? 1 : 0) - (row - 1)); }
int ColourOf(int part) { return (part - 1) % COLOURS + 1; }

}  // namespace

SuitcaseLock::SuitcaseLock(Level& l, Callback won) : RoomPuzzle(l, "suitcase", START, SOLVED, std::move(won)) {}

void SuitcaseLock::Build() {
  for (int part = 1; part <= PARTS; ++part) {
    const string outline = Part(part) + "_focus";
    Create(outline, Kind::Picture,
           {.alpha = 0,
            .width = Get(Part(part)).width,
            .height = Get(Part(part)).height,
            .picture = "assets/levels/level/rm_seafront/zz_boat/contur_" + std::to_string(ColourOf(part))});
    Attach(outline, Part(part));
    Piece(Part(part), [this, part] { Hop(part); });
  }
  for (int row : {1, 2}) Piece(KeyOf(row), [this, row] { PushRow(row); });
}

void SuitcaseLock::LightPiece(const string& glow, bool lit, double) const { GlowEvenly(scene, glow, lit); }

void SuitcaseLock::Place() {
  for (int row : {1, 2}) {
    for (int slot = 0; slot < SLOTS; ++slot) {
      if (state[row][slot] <= EMPTY) continue;
      Attach(Part(state[row][slot]), RootOf(row));
      Set(Part(state[row][slot]), {.x = SLOT_WIDTH * slot, .y = 0});
    }
    const bool to_left = state[0][row - 1] == TO_LEFT;
    Set(KeyOf(row), {.x = KeyPlace(row, state[0][row - 1])});
    for (const string arrow : {"", "_focus"}) {
      Set("spr_boat_mmg_key_" + std::to_string(row) + "_left" + arrow, {.alpha = to_left ? 1 : 0});
      Set("spr_boat_mmg_key_" + std::to_string(row) + "_right" + arrow, {.alpha = to_left ? 0 : 1});
    }
  }
}

Script SuitcaseLock::PushRow(int row) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfx("aud_mmg_suitcase_move_seafront");
  int& way = state[0][row - 1];
  vector<int>& slots = state[row];
  for (int part : slots)
    if (part > EMPTY) Move(Part(part), {Get(Part(part)).x + SLOT_WIDTH * way, 0}, MOVE_TIME);
  if (way == TO_LEFT)
    std::rotate(slots.begin(), slots.begin() + 1, slots.end());
  else
    std::rotate(slots.rbegin(), slots.rbegin() + 1, slots.rend());
  co_await Move(KeyOf(row), {Get(KeyOf(row)).x + SLOT_WIDTH * way, Get(KeyOf(row)).y}, MOVE_TIME);
  way = -way;
  FinishMove();
}

Script SuitcaseLock::Hop(int part) {
  const int row = std::ranges::count(state[1], part) ? 1 : 2, other = 3 - row;
  const auto slot = std::ranges::find(state[row], part) - state[row].begin();
  if (state[other][slot] != EMPTY) co_return;
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfx("aud_mmg_suitcase_click_seafront");
  std::swap(state[row][slot], state[other][slot]);
  const Point to{Get(Part(part)).x, Get(RootOf(other)).y - Get(RootOf(row)).y};
  co_await Move(Part(part), to, MOVE_TIME);
  FinishMove();
}

// Also from the start layout the rows fade, so that the button is seen to work.
Script SuitcaseLock::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  LetGo();
  co_await StepTowards(start);
  FinishMove();
}

// The rows fade into their new order, and the keys slide to their places.
Script SuitcaseLock::StepTowards(SuitcaseRows target) {
  ld.SoundSfx("aud_mmg_suitcase_move_seafront");
  for (int row : {1, 2}) Move(KeyOf(row), {KeyPlace(row, target[0][row - 1]), Get(KeyOf(row)).y}, CHANGE_TIME);
  Fade(RootOf(1), 0, CHANGE_TIME);
  co_await Fade(RootOf(2), 0, CHANGE_TIME);
  state = target;
  Place();
  Fade(RootOf(1), 1, CHANGE_TIME);
  co_await Fade(RootOf(2), 1, CHANGE_TIME);
}

bool SuitcaseLock::IsPossible(const SuitcaseRows& saved) const {
  if (saved.size() != 3 || saved[0].size() != 2) return false;
  if (!SamePieces({saved[1], saved[2]}, {start[1], start[2]})) return false;
  for (int row : {1, 2}) {
    const int way = saved[0][row - 1];
    if (way != TO_LEFT && way != TO_RIGHT) return false;
    if (saved[row][way == TO_LEFT ? 0 : SLOTS - 1] != UNCOVERED) return false;
  }
  return true;
}

bool SuitcaseLock::IsSolved() const {
  for (int row : {1, 2})
    for (int slot = 1; slot <= COLOURS; ++slot)
      if (state[row][slot] <= EMPTY || ColourOf(state[row][slot]) != slot) return false;
  return true;
}

void SuitcaseLock::LetGo() { ld.NoteHide(); }

Script SuitcaseLock::Celebrate() {
  ld.SoundSfx("aud_mmg_suitcase_win_seafront");
  vector<string> glows;
  for (int part = 1; part <= PARTS; ++part) glows.push_back(Part(part) + "_focus");
  BlinkInTurn(scene, glows, BRIGHT_BLINKS);
  co_await Wait(VICTORY);
}

}  // namespace seafront
