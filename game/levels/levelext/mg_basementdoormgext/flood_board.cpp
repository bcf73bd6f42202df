/*
 * Shows the stones and turns clicks into moves on the shared state. Each stone has two pictures,
 * the raised stone and its coloured light, and their alphas follow its pushed flag and paint. A
 * move takes the lock or gives up, changes the state at once, lets the animations catch up and
 * then calls FinishMove; Skip calls Win instead. The waits have to match the animation times, or
 * the move would end while stones are still changing.
 */
#include "game/levels/levelext/mg_basementdoormgext/flood_board.h"

#include <algorithm>

namespace basementdoormgext {
namespace {

constexpr const char* ROOT = "obj_basementdoormgext_root";
const string SOUNDS = "aud_mg_basementdoormgext_";

constexpr double STEP_TIME = 0.25;  // of a stone's move, and of one step of a flood
// Indexed by Paint, so the order must stay NONE, RED, BLUE.
constexpr Colour COLOURS[] = {{1, 1, 1}, {1, 90 / 255.f, 0}, {0, 150 / 255.f, 1}};
constexpr double GLOWS_APART = 0.1;     // a source lights up in three steps
constexpr double HOVERED_ALPHA = 0.25;  // of a pressed stone's raised picture
constexpr double BURST_DEPTH = 50;
constexpr int MAGIC_SOUNDS = 3;

string Raised(int stone) { return "spr_basementdoormgext_" + std::to_string(stone); }
string LightOf(int stone) { return Raised(stone) + "_light"; }

// The recordings are named the other way round.
string SoundName(Paint paint) { return paint == RED ? "blue" : "red"; }

}  // namespace

void FloodBoard::Build() {
  for (int stone = 1; stone <= STONES; ++stone)
    Set(Raised(stone), {.input = true,
                        .press = [this, stone] { ClickStone(stone); },
                        .enter = [this, stone] { PointerEnters(stone); },
                        .leave = [this, stone] { PointerLeaves(stone); }});
  for (const Paint paint : {RED, BLUE})
    Piece(
        "obj_basementdoormgext_paint_" + std::to_string(paint), [this, paint] { ClickSource(paint); },
        Raised(SourceOf(paint)) + "_button");
}

// A pushed stone without colour has both pictures at alpha 0; what shows then is whatever lies
// behind them.
void FloodBoard::Place() {
  for (int stone = 1; stone <= STONES; ++stone) {
    const auto [pushed, paint] = state[stone];
    Set(LightOf(stone), {.alpha = paint == NONE ? 0 : 1, .colour = COLOURS[paint]});
    Set(Raised(stone), {.alpha = pushed ? 0 : 1});
  }
}

void FloodBoard::PointerEnters(int stone) const {
  ld.ShCur(CURSOR_HAND);
  const auto [pushed, paint] = state[stone];
  Set(paint == NONE ? Raised(stone) : LightOf(stone), {.blend = Blend::Add});
  // Both pictures of such a stone are invisible, so the raised one is shown faintly to give the
  // pointer something to light up.
  if (pushed && paint == NONE) Set(Raised(stone), {.alpha = HOVERED_ALPHA});
}

void FloodBoard::PointerLeaves(int stone) const {
  ld.ShCur(CURSOR_DEFAULT);
  // Done whatever the paint is now: a click may have taken the colour away since the pointer came,
  // and the light would keep its added blend.
  Set(LightOf(stone), {.blend = Blend::Normal});
  if (state[stone].paint != NONE) return;
  Set(Raised(stone), {.alpha = state[stone].pushed ? 0 : 1, .blend = Blend::Normal});
  Set(LightOf(stone), {.alpha = 0});
}

Script FloodBoard::ClickStone(int stone) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  co_await Toggle(stone);
  FinishMove();
}

Ending FloodBoard::Toggle(int stone) {
  state.Toggle(stone);
  const bool pushed = state[stone].pushed;
  ld.SoundSfxGame(SOUNDS + (pushed ? "click" : "unclick"));
  Fade(LightOf(stone), 0, STEP_TIME, pushed ? SLOWING_DOWN : SPEEDING_UP);
  // Hovering may have left the picture at 0.25, so the fade first gets its full starting value.
  Set(Raised(stone), {.alpha = pushed ? 1 : 0});
  return Fade(Raised(stone), pushed ? 0 : 1, STEP_TIME, SLOWING_DOWN);
}

Script FloodBoard::ClickSource(Paint paint) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfxGame(SOUNDS + "click_" + SoundName(paint));

  // The source glows
  const string light = LightOf(SourceOf(paint));
  for (const string step : {"_1", "_2"}) {
    ld.Light(light + step, true);
    co_await Wait(GLOWS_APART);
  }
  Burst(SourceOf(paint), paint);
  co_await ld.Light(light, true);
  for (const string step : {"_1", "_2", ""}) ld.Light(light + step, false);

  // Its colour flows
  int deepest = 0;
  // Flood paints the whole state at once; the depths only spread out what the player sees.
  for (const auto [stone, depth] : state.Flood(paint)) {
    ShowPaint(stone, paint, depth);
    deepest = std::max(deepest, depth);
  }
  // A deepest stone at depth 5 takes 1.25 seconds. If the colour reaches nothing, deepest stays 0
  // and the move still finishes.
  co_await Wait(STEP_TIME * deepest);
  FinishMove();
}

// The light keeps its present look until the flood arrives, then changes within one step: at depth
// 3 it waits until 0.5 seconds and is done at 0.75.
void FloodBoard::ShowPaint(int stone, Paint paint, int depth) const {
  const Object& light = Get(LightOf(stone));
  const double from = STEP_TIME * (depth - 1), until = STEP_TIME * depth;
  const Colour before = light.colour, after = COLOURS[paint];
  Animate(light.name, Track::Alpha,
          {{0, STRAIGHT, light.alpha}, {from, STRAIGHT, light.alpha}, {until, STRAIGHT, paint == NONE ? 0. : 1.}});
  Animate(light.name, Track::Colour,
          {{0, STRAIGHT, before.r, before.g, before.b},
           {from, STRAIGHT, before.r, before.g, before.b},
           {until, STRAIGHT, after.r, after.g, after.b}});
  Wait(from).Then([this, stone, paint] { Burst(stone, paint); });
}

void FloodBoard::Burst(int stone, Paint paint) const {
  // ShowPaint calls this after a delay, when the light may be gone.
  if (!Exists(LightOf(stone))) return;
  ld.SoundSfxGame(SOUNDS + SoundName(paint) + "_magic_" + std::to_string(engine.random.Whole(1, MAGIC_SOUNDS)));
  const string sparks = "fx_basementdoormgext_" + std::to_string(stone) + "_fx";
  // The sparks are made at a stone's first burst and used again later, so their colour is set anew
  // each time below.
  if (!Exists(sparks)) {
    const Object& light = Get(LightOf(stone));
    Create(sparks, Kind::Particles,
           {.x = light.x,
            .y = light.y,
            .z = BURST_DEPTH,
            .width = light.width,
            .height = light.height,
            .picture = "assets/interface/resources/effects_ho",
            .mask = light.name});
    Attach(sparks, ROOT);
  }
  Set(sparks, {.colour = COLOURS[paint], .blend = Blend::Add});
  Play(sparks);
}

Script FloodBoard::StepTowards(Stones target) {
  for (int stone = 1; stone <= STONES; ++stone)
    if (state[stone].pushed != target[stone].pushed) Toggle(stone);
  // Must follow the loop, which finds the stones to move by comparing the old state with the
  // target. It also puts back the target's colours, which Toggle has cleared.
  state = target;
  co_await Wait(STEP_TIME);
}

Script FloodBoard::Reset() {
  Locked lock(ld);
  if (!lock.First() || state == start) co_return;
  // The start has every stone raised, and a coloured stone is a pushed one, so Toggle also fades
  // every colour here.
  co_await StepTowards(start);
  FinishMove();
}

Script FloodBoard::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  skipped_ = true;
  // Not awaited, so that the stones move while their colours change.
  StepTowards(solution);
  for (int stone = 1; stone <= STONES; ++stone) {
    ShowPaint(stone, NONE, 1);
    ShowPaint(stone, TargetOf(stone), 1);
  }
  co_await Wait(2 * STEP_TIME);
  Win();
}

Script FloodBoard::Celebrate() {
  ld.SoundSfx(SOUNDS + "win");
  if (skipped_) co_return;
  for (int stone = 1; stone <= STONES; ++stone)
    if (state[stone].pushed) Burst(stone, state[stone].paint);
}

}  // namespace basementdoormgext
