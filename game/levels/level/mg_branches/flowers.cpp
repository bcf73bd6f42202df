#include "game/levels/level/mg_branches/flowers.h"

#include "game/levels/common/puzzles/key_frames.h"
#include "game/levels/level/mg_branches/thicket.h"

namespace branches {

namespace {

constexpr const char* LEAVES = "anm_branches_anm_branches_static_leave";
constexpr const char* PARTING_LEAVES = "anm_branches_anm_branches_static_leave_switch";
constexpr int COUNT = FLOWER_ORDER.size();
constexpr double WAVE_TIME = 2, LEAVES_FADE = 0.35;  // seconds

string Flower(int flower) { return "anm_branches_flower_" + std::to_string(flower); }
string LightOf(int flower) { return "spr_branches_flower_" + std::to_string(flower) + "_light"; }
string Wrong(int flower) { return "spr_branches_flower_" + std::to_string(flower) + "_wrong"; }

}  // namespace

void Flowers::Load() {
  if (progress.stage == Escape::LIANA_PAIRS) {
    Delete(ROOT);
    Set(LEAVES, {.alpha = 0});
    Attach(PARTING_LEAVES, SCENE);
    return Pose(PARTING_LEAVES, "passed_leave", LAST_FRAME);
  }
  if (progress.stage == Escape::FLOWERS) Attach(ROOT, SCENE);
  Set(ROOT, {.input = progress.stage == Escape::FLOWERS});
  for (int flower = 1; flower <= COUNT; ++flower)
    thicket.Piece(
        Flower(flower), [this, flower] { Click(flower); }, LightOf(flower));
  for (const int open : progress.open_flowers) {
    Set(Flower(open), {.input = false});
    Pose(Flower(open), "closing_flower");
  }
}

Script Flowers::Click(int flower) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  const bool is_next = flower == FLOWER_ORDER[progress.open_flowers.size()];
  co_await Open(flower);
  if (!is_next) {
    co_await ld.Light(Wrong(flower), true);
    co_await ld.Light(Wrong(flower), false);
    co_await Reset();
  }
  if (AreAllOpen())
    co_await thicket.Solved();
  else
    thicket.SaveProgress();
}

Script Flowers::Open(int flower) {
  Set(Flower(flower), {.input = false});
  ld.SoundSfx("aud_mg_branches_flowers_open");
  co_await Play(Flower(flower), "opening_flower");
  progress.open_flowers.push_back(flower);
}

// The newest closes first.
Script Flowers::Reset() {
  while (!progress.open_flowers.empty()) {
    const string flower = Flower(progress.open_flowers.back());
    progress.open_flowers.pop_back();
    Set(flower, {.input = true});
    ld.SoundSfx("aud_mg_branches_flowers_close");
    co_await Play(flower, "closing_flower");
  }
}

Script Flowers::Skip() {
  while (!AreAllOpen()) co_await Open(FLOWER_ORDER[progress.open_flowers.size()]);
  co_await thicket.Solved();
}

// A light runs over the flowers, and the leaves part before the lianas.
Script Flowers::GiveWay() {
  ld.SoundSfx("aud_mg_branches_win2");
  Set(Lianas::ROOT, {.input = true});
  const auto wave = KeyFrames::Liquid(WAVE_TIME, COUNT, {.overlay = 1 - 1.0 / COUNT});
  for (int flower = 1; flower <= COUNT; ++flower) Animate(LightOf(flower), Track::Alpha, wave[flower - 1]);
  co_await Wait(WAVE_TIME);

  Attach(PARTING_LEAVES, SCENE);
  ld.SwitchByAlpha(LEAVES, PARTING_LEAVES, LEAVES_FADE);
  Fade(ROOT, 0, LEAVES_FADE);
  co_await Play(PARTING_LEAVES, "passed_leave");
  Delete(ROOT);
}

}  // namespace branches
