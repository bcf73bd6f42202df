/*
 * Runs the web stage: rings turn, a path grows from drop to drop, and the spider walks it once it
 * reaches GOAL. Rotations and path live in progress, while drawn_ holds the lines on screen, so
 * path and lines must change together. Turning a ring wipes the path first, and OfferNextDrops has
 * to run again after either has changed, as it decides which drops react. Clicks take a lock and
 * give up when they are not the first to hold it; Skip replays the solved path through the same
 * steps.
 */
#include "game/levels/level/mg_branches/web.h"

#include <algorithm>
#include <numbers>

#include "game/levels/common/puzzles/maths.h"
#include "game/levels/common/puzzles/together.h"
#include "game/levels/level/mg_branches/thicket.h"

namespace branches {

namespace {

constexpr const char *SPIDER = "obj_branches_web_spider", *SPIDER_CLIP = "anm_branches_web_spider";
constexpr int LEAVES = 12;
constexpr double MARK_SIZE = 40;

constexpr Anim::Flight SPIDER_WALKS{.speed = 200, .speed_pow = 1, .interpolation = STRAIGHT};
constexpr Anim::Turning SPIDER_TURNS{.speed = 4};
constexpr double SPIDER_LEAVES_AT_X = -300;

string Drop(int drop) { return "spr_branches_web_point_" + std::to_string(drop); }
string Mark(int drop) { return Drop(drop) + "_path_choise"; }
string Ring(int ring) { return "spr_branches_web_controller_" + std::to_string(ring + 1); }
// RING_STEPS steps make a full turn, so a rotation of half that number gives pi.
double AngleOf(int rotation) { return 2 * std::numbers::pi * rotation / RING_STEPS; }

}  // namespace

void Web::Load() {
  if (progress.stage != Escape::WEB) return Remove();
  Attach(WEB_ROOT, SCENE);
  for (int leaf = 1; leaf <= LEAVES; ++leaf) ld.ObjLevitationStart("spr_branches_web_leaves_" + std::to_string(leaf));
  Set(SPIDER, {.press = [this] { ClickSpider(); }});
  for (const int drop : DROPS) BuildDrop(drop);
  for (int ring = 0; ring < RINGS; ++ring) {
    thicket.Piece(Ring(ring), [this, ring] { ClickRing(ring); });
    Set(Ring(ring), {.angle = AngleOf(progress.rotations[ring])});
  }

  const vector<int>& path = progress.path;
  for (const int drop : path) Set(Mark(drop), {.alpha = 1});
  // Starts at the second drop, since a line needs the drop before it: three drops give two lines,
  // and a path of START alone gives none.
  for (std::size_t i = 1; i < path.size(); ++i) drawn_.Add(PlaceOf(path[i - 1]), PlaceOf(path[i]));
  OfferNextDrops();
  drawn_.RunLights();
}

void Web::BuildDrop(int drop) const {
  Create(Mark(drop), Kind::Picture,
         {.alpha = 0,
          .width = MARK_SIZE,
          .height = MARK_SIZE,
          .picture = "assets/levels/level/mg_branches/stroke_selected"});
  Attach(Mark(drop), Drop(drop));
}

// The other drops only keep the click from the hoop behind them, which would wipe the path.
void Web::OfferNextDrops() {
  const vector<int> next = NextDrops(progress.path, progress.rotations);
  for (const int drop : DROPS) {
    if (std::ranges::count(next, drop) > 0)
      thicket.Piece(Drop(drop), [this, drop] { ClickDrop(drop); });
    else
      Set(Drop(drop), {.input = true, .press = Handler(), .enter = Handler()});
  }
}

// The drawn lines and the spider's walk share these coordinates, measured in the web's own frame.
Point Web::PlaceOf(int drop) const { return scene.InFrameOf(Drop(drop), WEB_ROOT); }

// The path

Script Web::ClickDrop(int drop) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  co_await DrawTo(drop);
  if (drop == GOAL)
    co_await SendSpider();
  else
    thicket.SaveProgress();
}

Script Web::DrawTo(int drop) {
  // The line must be added before the drop joins the path, because back() is still the drop that
  // the line starts from.
  drawn_.Add(PlaceOf(progress.path.back()), PlaceOf(drop));
  progress.path.push_back(drop);
  OfferNextDrops();
  ld.SoundSfx("aud_mg_branches_draw");
  co_await Together({ld.Light(Mark(drop), true), drawn_.GrowLast()});
}

Script Web::WipePath() {
  vector<Ending> fades = drawn_.Wipe();
  // The path is back to START before the fades are awaited, and the loop runs over the old drops
  // that exchange hands back. START gets no fade, as it stays on the path.
  for (const int drop : std::exchange(progress.path, {START}))
    if (drop != START) fades.push_back(ld.Light(Mark(drop), false));
  if (!fades.empty()) co_await Together(std::move(fades));
}

// The rings

Script Web::ClickRing(int ring) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  co_await WipePath();
  TurnRing(progress.rotations, ring);
  co_await ShowRotation(ring);
  OfferNextDrops();
  thicket.SaveProgress();
}

Ending Web::ShowRotation(int ring) const {
  const double angle = AngleOf(progress.rotations[ring]);
  // A time of zero means that the ring already stands there, so TurnAllTo passes such a ring
  // without a sound.
  if (ld.AngNormTime(Ring(ring), angle) > 0) ld.SoundSfxGame("aud_mg_branches_rotate");
  return ld.AngNorm(Ring(ring), angle);
}

Script Web::TurnAllTo(Rotations rotations) {
  co_await WipePath();
  progress.rotations = rotations;
  for (int ring = 0; ring < RINGS; ++ring) co_await ShowRotation(ring);
  OfferNextDrops();
}

Script Web::Skip() {
  co_await TurnAllTo(SOLVED_ROTATIONS);
  // WipePath has left START on the path; drawing it again would add a line from START to itself.
  for (const int drop : SOLVED_PATH)
    if (drop != START) co_await DrawTo(drop);
  co_await SendSpider();
}

// The spider

Script Web::ClickSpider() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfx("aud_mg_branches_spider_touch");
  co_await Play(SPIDER_CLIP, "idle_spider");
  Play(SPIDER_CLIP, "static_spider");
}

Script Web::SendSpider() {
  ld.SoundSfx("aud_mg_branches_win1");
  Set(SPIDER_CLIP, {.loop = true});
  Play(SPIDER_CLIP, "go_spider");
  const vector<int> path = progress.path;
  for (const int drop : path) co_await SpiderTo(PlaceOf(drop));
  // Leaves at the height of the last drop but one, which exists because a drop has just been added
  // to a path that was not empty. The flight is not awaited, so it does not hold up Solved.
  SpiderTo({SPIDER_LEAVES_AT_X, PlaceOf(path[path.size() - 2]).y});
  co_await thicket.Solved();
}

Ending Web::SpiderTo(Point to) const {
  ld.AngNorm(SPIDER, Math::AngGip({Get(SPIDER).x, Get(SPIDER).y}, to), SPIDER_TURNS);
  return ld.Fly(SPIDER, to, SPIDER_WALKS);
}

// The web falls, and bares the flowers with the lianas behind them.
Script Web::GiveWay() {
  Set(WEB_ROOT, {.input = false});
  for (const int drop : DROPS) ld.Light(Drop(drop), false);
  // Awaited, so that the rings drop after the lines and marks have faded.
  co_await WipePath();

  for (int ring = 0; ring < RINGS; ++ring) ld.ObjDrop(Ring(ring));
  for (const char* root : {Lianas::ROOT, Flowers::ROOT}) {
    Attach(root, SCENE);
    Set(root, {.alpha = 0});
    ld.Light(root, true);
  }
  Set(Flowers::ROOT, {.input = true});
  co_await Play("anm_branches_anm_branches_fall_weeb", "fall_weeb");
  Remove();
}

void Web::Remove() {
  drawn_.Destroy();
  Delete(WEB_ROOT);
}

}  // namespace branches
