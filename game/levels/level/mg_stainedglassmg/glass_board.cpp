/*
 * Shows a Layout on the screen and turns the player's moves into changes of it. Place draws a
 * piece wherever the layout has it, so a move changes the layout first and calls Place afterwards.
 * Lift, Drop, Rotate and Mirror each take the lock, and those that change something end in
 * FinishMove, which saves or declares the win. A piece that fits empties its dish, and TakeNext
 * fills it from the chain.
 */
#include "game/levels/level/mg_stainedglassmg/glass_board.h"

#include "game/levels/common/puzzles/maths.h"

namespace stainedglassmg {
namespace {

constexpr double GRIP = 24;                                            // points
constexpr double TURN_SPEED = 10;                                      // radians a second
constexpr double FLIP_TIME = 0.3, FLIP_SWELL = 1.25, TAKE_HALF = 0.2;  // seconds, and a scale

constexpr Point SHADOW_AT{-4, 4};
constexpr double SHADOW_ALPHA = 0.25;

constexpr Point WAVE_START{412, 568};
constexpr double WAVE_SPEED = 500, WAVE_DEPTH = 15;

string Glass(int piece) { return "spr_stainedglassmg_piece" + std::to_string(piece); }
string PlaceOf(int piece) { return "obj_stainedglassmg_piece" + std::to_string(piece) + "_place"; }
string Dish(int controller) { return "spr_stainedglassmg_controller_" + std::to_string(controller); }
string Holder(int controller) { return "obj_stainedglassmg_controller_" + std::to_string(controller); }
string Shadow(int controller) { return Dish(controller) + "_shadow"; }
string Button(const string& kind, int controller) {
  return "spr_stainedglassmg_button_" + kind + "_" + std::to_string(controller);
}

}  // namespace

GlassBoard::GlassBoard(Level& l, Callback when_won) : Jigsaw(l, "stainedglassmg", GRIP, std::move(when_won)) {}

void GlassBoard::Load() {
  if (std::exchange(loaded_, true)) return;
  // A solved window returns before Build, so its pieces and buttons get no handlers here.
  if (IsDone()) {
    layout_ = Layout::Won();
    return PlaceAll();
  }
  if (const auto saved = Layout::Read(Saved()))
    layout_ = *saved;
  else
    TellDamage();
  // Layout::Start fills no dish, so a new game gets its first pieces here, without the animation
  // that Reset shows.
  for (int controller = 1; controller <= CONTROLLERS; ++controller)
    if (layout_.controllers[controller - 1] == EMPTY && !layout_.pieces_chain.empty()) layout_.Offer(controller);
  Build();
  PlaceAll();
}

void GlassBoard::Build() {
  for (int controller = 1; controller <= CONTROLLERS; ++controller) {
    Piece(Button("rotation", controller), [this, controller] { Rotate(controller); });
    Piece(Button("mirror", controller), [this, controller] { Mirror(controller); });
  }
  for (int piece = 1; piece <= PIECES; ++piece) {
    Piece(Glass(piece), [this, piece] { Lift(piece); });
    const auto enter = [this, piece] {
      ld.ShCur(CURSOR_GET);
      ld.Light(Glass(piece) + "_light", true);
    };
    Set(Glass(piece), {.enter = Handler(enter), .drop = Handler([this, piece] { Drop(piece); })});
  }
}

// How it looks

void GlassBoard::Place(int piece) {
  // Zero when the piece is on no dish, be it set in the window or still waiting in the chain.
  const int controller = layout_.ControllerOf(piece);
  if (layout_.pieces_seted[piece - 1]) {
    Attach(Glass(piece), PlaceOf(piece));
  } else if (controller) {
    Attach(Glass(piece), Holder(controller));
    CastShadow(controller, piece);
  } else {
    Detach(Glass(piece));
  }
  // Movements that still run are stopped first, lest they change the position set next.
  scene.StopAnimations(Glass(piece));
  // The position counts from the new parent. Only a piece on a dish takes input, so one that is
  // set cannot be lifted again.
  Set(Glass(piece), {.x = 0, .y = 0, .z = 0, .input = controller != 0});
  Lay(Glass(piece), piece);
}

void GlassBoard::PlaceAll() {
  for (int piece = 1; piece <= PIECES; ++piece) Place(piece);
}

void GlassBoard::CastShadow(int controller, int piece) {
  // The shadow borrows the picture and size of the glass, so it has the same outline.
  const Object& glass = Get(Glass(piece));
  Set(Shadow(controller), {.width = glass.width, .height = glass.height, .picture = glass.picture});
  Lay(Shadow(controller), piece);
}

void GlassBoard::Lay(const string& object, int piece) const {
  const Orientation& lies = layout_.pieces_state[piece - 1];
  Set(object, {.scale_x = lies.scale_x, .scale_y = lies.scale_y, .angle = AngleOf(lies.rotation)});
}

// Moves

Script GlassBoard::Lift(int piece) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfx("aud_mg_stainedglass_get");
  Set(Shadow(layout_.ControllerOf(piece)), {.alpha = 0});
  Carry(Glass(piece));
}

Script GlassBoard::Drop(int piece) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  // Read before the dish is emptied below, as TakeNext still needs its number.
  const int controller = layout_.ControllerOf(piece);
  // Judged while the piece is still where the player let it fall. It must both look upright and
  // lie over its place; otherwise it flies back to its dish.
  const bool fits = layout_.pieces_state[piece - 1].LooksUpright() && LiesOver(Glass(piece), PlaceOf(piece));
  LetGo(Glass(piece));
  co_await ld.Fly(Glass(piece), scene.InFrameOf(fits ? PlaceOf(piece) : Holder(controller), board));

  ld.SoundSfx(fits ? "aud_mg_stainedglass_set" : "aud_mg_stainedglass_put");
  if (fits) {
    // Both entries change before Place, which reads them to choose the parent and the input.
    layout_.pieces_seted[piece - 1] = true;
    layout_.controllers[controller - 1] = EMPTY;
    Place(piece);
    co_await TakeNext(controller);
  } else {
    ld.Light(Shadow(controller), true, SHADOW_ALPHA);
    Place(piece);
  }
  // Saved after TakeNext, so the text already has the new piece on the dish.
  FinishMove();
}

Script GlassBoard::Rotate(int controller) {
  Locked lock(ld);
  const int piece = layout_.controllers[controller - 1];
  if (!lock.First() || piece == EMPTY) co_return;
  ld.SoundSfx("aud_mg_stainedglass_rotate_2d");
  int& rotation = layout_.pieces_state[piece - 1].rotation;
  // The layout turns at once and the picture follows. The shadow turns alongside, and only the
  // glass is awaited.
  rotation = TurnedOnce(rotation);
  TurnTo(Shadow(controller), rotation, TURN_SPEED);
  co_await TurnTo(Glass(piece), rotation, TURN_SPEED);
  FinishMove();
}

Script GlassBoard::Mirror(int controller) {
  Locked lock(ld);
  const int piece = layout_.controllers[controller - 1];
  if (!lock.First() || piece == EMPTY) co_return;
  ld.SoundSfx("aud_mg_stainedglass_rotate_3d");
  // A copy, because Mirror changes the scales from which Flip has to start.
  const Orientation before = layout_.pieces_state[piece - 1];
  layout_.pieces_state[piece - 1].Mirror();
  Flip(Shadow(controller), before);
  co_await Flip(Glass(piece), before);
  FinishMove();
}

// Over its upright axis, coming a little nearer on the way.
Ending GlassBoard::Flip(const string& object, const Orientation& before) const {
  // The same test as in Orientation::Mirror, so the picture ends where the layout is. If X is
  // mirrored from -1, it passes 0 at 0.15 seconds and reaches 1 at 0.3, while Y swells to 1.25
  // times its size and returns.
  const bool x = before.MirrorsX();
  const double flipped = x ? before.scale_x : before.scale_y, kept = x ? before.scale_y : before.scale_x;
  Animate(object, x ? Track::ScaleY : Track::ScaleX,
          {{0, STRAIGHT, kept}, {FLIP_TIME / 2, SLOWING_DOWN, FLIP_SWELL * kept}, {FLIP_TIME, SPEEDING_UP, kept}});
  return Animate(object, x ? Track::ScaleX : Track::ScaleY,
                 {{0, STRAIGHT, flipped}, {FLIP_TIME / 2, SOFT, 0}, {FLIP_TIME, SOFT, -flipped}});
}

// The dish turns over, and the next piece lies on its other side.
Script GlassBoard::TakeNext(int controller) {
  // With the chain used up, the dish stays empty.
  if (layout_.pieces_chain.empty()) co_return;
  ld.SoundSfx("aud_mg_stainedglass_new");
  const int piece = layout_.Offer(controller);
  const string dish = Dish(controller), shadow = Shadow(controller);
  // At a width of zero the dish cannot be seen, which hides the exchange that follows.
  co_await Animate(dish, Track::ScaleX, {{0, STRAIGHT, 1}, {TAKE_HALF, SLOWING_DOWN, 0}});

  LogTrace("anim_controller_take", controller, piece, shadow);
  // Glass and shadow hang on the dish while it opens and would take on its angle. So the tilt is
  // taken off theirs, and the shadow's offset is turned back by as much. On a dish at 30 degrees,
  // a glass meant to lie at 90 is set to 60.
  const double tilt = Get(dish).angle;
  const Point aside = Math::Polar({}, Math::AngGip({}, SHADOW_AT) - tilt, Distance({}, SHADOW_AT));
  // Comes before the changes below, since it gives the shadow its picture and both objects the
  // full angles from which the tilt is taken.
  Place(piece);
  Set(shadow, {.x = aside.x, .y = aside.y, .alpha = SHADOW_ALPHA});
  for (const string& object : {shadow, Glass(piece)}) {
    Set(object, {.angle = Get(object).angle - tilt});
    Attach(object, dish);
  }
  co_await Animate(dish, Track::ScaleX, {{0, STRAIGHT, 0}, {TAKE_HALF, SPEEDING_UP, 1}});

  // Back on the holder the plain offset is right again, and Place restores the full angles of
  // both.
  Set(shadow, {.x = SHADOW_AT.x, .y = SHADOW_AT.y});
  Attach(shadow, Holder(controller));
  Place(piece);
}

void GlassBoard::FinishMove() {
  if (layout_.IsSolved())
    won();
  else
    Save(layout_.Text());
}

// A new start, and the skip

Script GlassBoard::Reset() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfx("aud_mg_stainedglass_reset");
  // The wave picks its pieces by the layout, so it must end before the layout is replaced.
  co_await DropWave(false);
  layout_ = Layout::Start();
  PlaceAll();
  for (int controller = 1; controller <= CONTROLLERS; ++controller) co_await TakeNext(controller);
  FinishMove();
}

Script GlassBoard::Skip() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.SoundSfx("aud_mg_stainedglass_skip");
  co_await DropWave(false);
  layout_ = Layout::Won();
  // The pieces have to be in the window before the reversed wave, which brings them back to where
  // they belong. The second PlaceAll then sets them exactly at rest.
  PlaceAll();
  co_await DropWave(true);
  PlaceAll();
  won();
}

Ending GlassBoard::DropWave(bool reverse) {
  vector<string> falling;
  for (int piece = 1; piece <= PIECES; ++piece) {
    const int controller = layout_.ControllerOf(piece);
    // Pieces still in the chain are not on view and stay out of the wave.
    if (!controller && !layout_.pieces_seted[piece - 1]) continue;
    Raise(Glass(piece), WAVE_DEPTH);
    if (controller) HideShadowOnceItMoves(controller, piece);
    falling.push_back(Glass(piece));
  }
  return ld.ObjsDropWave(falling, WAVE_START, {.reverse = reverse}, WAVE_SPEED);
}

// The wave reaches the pieces one after another, so each shadow stays until its own glass has left
// its resting point. The position is compared again after every Wait(0).
Script GlassBoard::HideShadowOnceItMoves(int controller, int piece) {
  const Point rests = scene.OnScreen(Glass(piece));
  while (scene.OnScreen(Glass(piece)) == rests) co_await Wait(0);
  ld.Light(Shadow(controller), false);
}

}  // namespace stainedglassmg
