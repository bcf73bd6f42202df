#include "game/levels/level/mg_branches/lianas.h"

#include <algorithm>
#include <numbers>

#include "game/levels/common/puzzles/together.h"
#include "game/levels/level/mg_branches/thicket.h"

namespace branches {

namespace {

constexpr const char* CURTAIN = "anm_branches_anm_branches_fall_liana";
constexpr double OPEN_ANGLE = 0.75 * std::numbers::pi;
constexpr double SWING = 0.4, ONE_AFTER_THE_OTHER = 0.05;  // seconds
constexpr double RUSTLE = 0.2;                             // seconds to the next one: twelve at once would be a roar

string Liana(int liana) { return "spr_branches_liana_" + std::to_string(liana); }
string Good(int liana) { return Liana(liana) + "_pair_good"; }
string Bad(int liana) { return Liana(liana) + "_pair_bad"; }

}  // namespace

void Lianas::Load() {
  if (progress.stage != Escape::WEB) Attach(ROOT, SCENE);
  Set(ROOT, {.input = progress.stage == Escape::LIANA_PAIRS});
  for (int liana = 1; liana <= LIANAS; ++liana) thicket.Piece(Liana(liana), [this, liana] { Click(liana); });
  for (const int paired : progress.paired_lianas) {
    Set(Liana(paired), {.angle = OpenAngle(), .input = false});
    Set(Good(paired), {.alpha = 1});
  }
}

double Lianas::OpenAngle() const { return engine.random.Whole(0, 1) ? OPEN_ANGLE : -OPEN_ANGLE; }

Ending Lianas::Open(int liana) const {
  Set(Liana(liana), {.input = false});
  return ld.AngNorm(Liana(liana), OpenAngle(), {.t = SWING});
}

Ending Lianas::Close(int liana) const {
  Set(Liana(liana), {.input = true});
  return ld.AngNorm(Liana(liana), 0, {.t = SWING});
}

Script Lianas::Click(int liana) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfx("aud_mg_branches_leaves_open");
  co_await Open(liana);

  const auto first = std::exchange(selected_, std::nullopt);
  if (!first)
    selected_ = liana;
  else if (ArePair(*first, liana))
    co_await Pair(*first, liana);
  else
    co_await Refuse(*first, liana);

  if (progress.paired_lianas.size() == LIANAS)
    co_await thicket.Solved();
  else
    thicket.SaveProgress();
}

Script Lianas::Pair(int first, int second) {
  ld.SoundSfx("aud_mg_branches_true");
  progress.paired_lianas.insert(progress.paired_lianas.end(), {first, second});
  ld.Light(Good(first), true);
  co_await ld.Light(Good(second), true);
}

Script Lianas::Refuse(int first, int second) {
  ld.SoundSfx("aud_mg_branches_wrong");
  for (const bool lit : {true, false}) {
    ld.Light(Bad(first), lit);
    co_await ld.Light(Bad(second), lit);
  }
  ld.SoundSfx("aud_mg_branches_leaves_close");
  co_await Together({Close(first), Close(second)});
}

Script Lianas::Reset() {
  if (const auto waiting = std::exchange(selected_, std::nullopt)) Close(*waiting);
  for (const int liana : std::exchange(progress.paired_lianas, {})) {
    ld.SoundSfxGame("aud_mg_branches_leaves_close", RUSTLE);
    ld.Light(Good(liana), false);
    Close(liana);
    co_await Wait(ONE_AFTER_THE_OTHER);
  }
  co_await Wait(SWING);
}

Script Lianas::Skip() {
  selected_.reset();
  for (int liana = 1; liana <= LIANAS; ++liana) {
    if (std::ranges::count(progress.paired_lianas, liana) > 0) continue;
    ld.SoundSfxGame("aud_mg_branches_leaves_open", RUSTLE);
    ld.Light(Good(liana), true);
    Open(liana);
    co_await Wait(ONE_AFTER_THE_OTHER);
  }
  co_await Wait(SWING);
  co_await thicket.Solved();
}

// The lianas fall with the curtain that they hang in.
Script Lianas::GiveWay() {
  ld.SoundSfx("aud_mg_branches_win3");
  ld.Light(ROOT, false);
  co_await Play(CURTAIN, "fall_liana");
}

}  // namespace branches
