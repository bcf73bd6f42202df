#include "game/levels/level/rm_nearstation/rotating_posts.h"

#include <algorithm>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"

namespace nearstation {

namespace {

enum Direction { UP, LEFT, DOWN, RIGHT, DIRECTIONS };  // in the order of a post's clicks
constexpr int SIDE = 4, POSTS = SIDE * SIDE, LAST_POST = POSTS - 1;

constexpr double TURN_TIME = 0.2, STEP_TIME = 0.3, CHIP_FADE = 0.2, DROP_TIME = 0.5;  // seconds
constexpr double DROP_DEPTH = 300;
constexpr double QUARTER_TURN = std::numbers::pi / 2;

constexpr const char* CHIP = "spr_doorstation_chip";
string Post(int post) { return "spr_doorstation_post_" + std::to_string(post + 1); }
string Cover(int post) { return Post(post) + "_cover"; }

int Opposite(int direction) { return (direction + 2) % DIRECTIONS; }

std::optional<int> Neighbour(int post, int direction) {
  const int column = post % SIDE + (direction == RIGHT) - (direction == LEFT);
  const int row = post / SIDE + (direction == DOWN) - (direction == UP);
  if (column < 0 || column >= SIDE || row < 0 || row >= SIDE) return {};
  return row * SIDE + column;
}

// A saved board is the chip's post, counted from 1, and then the directions.
bool IsPossible(const vector<int>& saved) {
  return saved.size() == 1 + POSTS && saved[0] >= 1 && saved[0] <= POSTS &&
         std::all_of(saved.begin() + 1, saved.end(),
                     [](int direction) { return direction >= UP && direction <= RIGHT; });
}

}  // namespace

RotatingPosts::RotatingPosts(Level& l, Callback won)
    : Puzzle(l, "onpost"), directions_(POSTS, RIGHT), won_(std::move(won)) {}

void RotatingPosts::Load() {
  if (std::exchange(loaded_, true)) return;
  ReadBoard();
  SaveBoard();
  for (int post = 0; post < POSTS; ++post) {
    for (const string& part : {Post(post), Cover(post)}) Set(part, {.angle = directions_[post] * QUARTER_TURN});
    Set(Post(post), {.input = true,
                     .press = [this, post] { ClickPost(post); },
                     .enter = ld.PointerBecomes(CURSOR_GET),
                     .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
  }
  PlaceChip();
}

Script RotatingPosts::ClickPost(int post) {
  Locked lock(ld);
  ld.SoundSfx("aud_mmg_onpost_rotate");
  if (post == chip_) Turn(CHIP, Get(CHIP).angle + QUARTER_TURN, TURN_TIME, SOFT);
  co_await TurnPost(post, (directions_[post] + 1) % DIRECTIONS);
  if (ChipIsOut()) {
    co_await DropChip();
    co_return;
  }
  co_await MoveChip();
  SaveBoard();
}

// The shorter way round.
Ending RotatingPosts::TurnPost(int post, int direction) {
  directions_[post] = direction;
  const double to = direction * QUARTER_TURN, from = Math::AngCloser(Get(Post(post)).angle, to);
  const vector<Key> keys{{0, SOFT, from}, {TURN_TIME, SOFT, to}};
  Animate(Cover(post), Track::Angle, keys);
  return Animate(Post(post), Track::Angle, keys);
}

Script RotatingPosts::MoveChip() {
  const std::optional<int> next = Neighbour(chip_, directions_[chip_]);
  if (!next || directions_[*next] != Opposite(directions_[chip_])) co_return;
  ld.SoundSfx("aud_mmg_onpost_move");
  Turn(CHIP, Get(CHIP).angle + QUARTER_TURN, STEP_TIME, SOFT);
  co_await Move(CHIP, PlaceOf(*next), STEP_TIME, SOFT);
  chip_ = *next;
}

Script RotatingPosts::DropChip() {
  ld.SoundSfx("aud_mmg_onpost_win");
  Turn(CHIP, Get(CHIP).angle + 2 * QUARTER_TURN, DROP_TIME, SOFT);
  co_await Move(CHIP, {Get(CHIP).x, Get(CHIP).y + DROP_DEPTH}, DROP_TIME, SOFT);
  won_();
}

Script RotatingPosts::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  chip_ = 0;
  for (int post = 0; post < POSTS; ++post) TurnPost(post, RIGHT);
  co_await Fade(CHIP, 0, CHIP_FADE);
  PlaceChip();
  co_await Fade(CHIP, 1, CHIP_FADE);
  SaveBoard();
}

// Along the chip's row to the right, and then down.
Script RotatingPosts::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  while (chip_ != LAST_POST) {
    const int way = Neighbour(chip_, RIGHT) ? RIGHT : DOWN;
    TurnPost(*Neighbour(chip_, way), Opposite(way));
    co_await TurnPost(chip_, way);
    co_await MoveChip();
  }
  co_await TurnPost(LAST_POST, DOWN);
  co_await DropChip();
}

void RotatingPosts::PlaceChip() const { Set(CHIP, {.x = PlaceOf(chip_).x, .y = PlaceOf(chip_).y}); }

Point RotatingPosts::PlaceOf(int post) const { return {Get(Post(post)).x, Get(Post(post)).y}; }

bool RotatingPosts::ChipIsOut() const { return chip_ == LAST_POST && directions_[LAST_POST] == DOWN; }

void RotatingPosts::ReadBoard() {
  vector<int> saved;
  if (!ReadLayout(Saved(), saved) || !IsPossible(saved)) return TellDamage();
  chip_ = saved[0] - 1;
  directions_.assign(saved.begin() + 1, saved.end());
}

void RotatingPosts::SaveBoard() const {
  vector<int> board{chip_ + 1};
  board.insert(board.end(), directions_.begin(), directions_.end());
  Save(LayoutText(board));
}

}  // namespace nearstation
