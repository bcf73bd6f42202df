#include "game/levels/levelext/rm_poorquarterext/sliding_cover.h"

#include <cmath>

#include "game/levels/common/puzzles/blink_in_turn.h"

namespace poorquarterext {
namespace {

constexpr const char* COVER = "spr_workshopext_mmg_cover";

constexpr int BUTTONS = 8;
constexpr struct {
  int x, y;
} STEPS[BUTTONS]{{100, -100}, {75, 0}, {150, 150}, {0, 75}, {-100, 100}, {-150, 0}, {-75, -75}, {0, -150}};
constexpr int SQUARE = 25, REACH = 250;  // points

constexpr double PUSH_TIME = 0.2, RETURN_TIME = 0.5, HOVER_TIME = 0.2;  // seconds
constexpr double PRESSED = 0.9;                                         // a button's scale

string Button(int button) { return "spr_workshopext_mmg_btn_" + std::to_string(button); }

Point Where(const vector<int>& place) { return {1.0 * place[0], 1.0 * place[1]}; }

bool IsInReach(const vector<int>& place) { return std::hypot(place[0], place[1]) <= REACH; }

}  // namespace

SlidingCover::SlidingCover(Level& l, Callback won)
    : RoomPuzzle(l, "workshopext", {-200, -100}, {0, 0}, std::move(won)) {}

void SlidingCover::Build() {
  for (int button = 1; button <= BUTTONS; ++button) {
    const auto hover = [this, button](bool over) {
      return Handler([this, button, over] {
        ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
        Fade(Button(button) + "_focus", over ? 1 : 0, HOVER_TIME);
      });
    };
    Set(Button(button),
        {.input = true, .press = [this, button] { Push(button); }, .enter = hover(true), .leave = hover(false)});
  }
  Save(ToText(state));
}

void SlidingCover::Place() { Set(COVER, {.x = Where(state).x, .y = Where(state).y}); }

bool SlidingCover::IsPossible(const vector<int>& saved) const {
  return saved.size() == 2 && IsInReach(saved) && saved[0] % SQUARE == 0 && saved[1] % SQUARE == 0 && saved != solution;
}

Script SlidingCover::Push(int button) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfx("aud_zz_workshopext_click_" + std::to_string(engine.random.Whole(1, 3)));
  Grow(Button(button), PRESSED, PUSH_TIME / 2).Then([this, button] { Grow(Button(button), 1, PUSH_TIME / 2); });

  const vector<int> target{state[0] + STEPS[button - 1].x, state[1] + STEPS[button - 1].y};
  if (!IsInReach(target)) {
    co_await Wait(PUSH_TIME);
    co_return;
  }
  ld.SoundSfx("aud_zz_workshopext_move");
  co_await Slide(target, PUSH_TIME);
  FinishMove();
}

Ending SlidingCover::Slide(vector<int> to, double seconds) {
  state = std::move(to);
  return Move(COVER, Where(state), seconds);
}

Script SlidingCover::StepTowards(vector<int> target) { co_await Slide(target, RETURN_TIME); }

// It takes its time even from the start.
Script SlidingCover::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  co_await StepTowards(start);
  FinishMove();
}

Script SlidingCover::Celebrate() {
  vector<string> glows;
  for (int button = 1; button <= BUTTONS; ++button) glows.push_back(Button(button) + "_focus");
  co_await Wait(BlinkInTurn(scene, glows));
}

}  // namespace poorquarterext
