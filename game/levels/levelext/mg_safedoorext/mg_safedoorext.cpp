#include "game/levels/levelext/mg_safedoorext/mg_safedoorext.h"

#include <numbers>

#include "game/levels/levelext/mg_safedoorext/chip_route.h"

namespace {

constexpr const char* DOOR = "obj_safedoorext_root";
constexpr const char* OPEN_DOOR = "spr_safedoorext_opendoor";
constexpr const char* CHIP = "spr_safedoorext_chip";
constexpr const char* RATTLE = "aud_mg_safedoorext_loop";

enum Layer { UNDER_HANDLE = -1, HANDLE_SHADOW_UP = 2, HANDLE_UP = 3, OVER_DISCS = 10 };

constexpr double CHIP_SPEED = 350, RATTLE_FADE = 1;
constexpr Point CHIP_RESTS{867, 517};
constexpr double CHIP_ANGLE_FROM = 1.57, CHIP_ANGLE_TO = 1.9, CHIP_FALL_TIME = 0.15;
constexpr double HANDLE_TURN = 2 * std::numbers::pi / safedoorext::HANDLE_STEPS, HANDLE_TIME = 0.5;
constexpr double SWUNG_WIDTH = 0.8, SWING_TIME = 0.5;

}  // namespace

void mg_safedoorext::Init() {
  PrizeMinigame::Init();
  cmn.AddSubscriber(
      get_event, [this] { Delete("spr_safedoorext_goldensealext_sh"); }, name);
}

Script mg_safedoorext::Finale() {
  using safedoorext::HANDLE, safedoorext::HANDLE_SHADOW;

  // The chip runs
  Set(CHIP, {.z = OVER_DISCS});
  ld.SoundSfx(RATTLE, RATTLE_FADE);
  ld.SoundSfxLoop(RATTLE);
  co_await ld.ObjPath(CHIP, safedoorext::ChipRoute(), CHIP_SPEED);
  ld.SoundSfxStop(RATTLE);
  ld.SoundSfx("aud_mg_safedoorext_win");
  Move(CHIP, CHIP_RESTS, CHIP_FALL_TIME);
  Set(CHIP, {.angle = CHIP_ANGLE_FROM});
  co_await Turn(CHIP, CHIP_ANGLE_TO, CHIP_FALL_TIME);

  // The handle turns
  Set(CHIP, {.z = UNDER_HANDLE});
  Set(HANDLE_SHADOW, {.z = HANDLE_SHADOW_UP});
  Set(HANDLE, {.z = HANDLE_UP});
  const double turned = Get(HANDLE).angle + HANDLE_TURN;
  Turn(HANDLE, turned, HANDLE_TIME, SOFT);
  co_await Turn(HANDLE_SHADOW, turned, HANDLE_TIME, SOFT);

  // The door swings open
  Fade(OPEN_DOOR, 1, SWING_TIME);
  Animate(DOOR, Track::ScaleX, {{0, STRAIGHT, 1}, {SWING_TIME, STRAIGHT, SWUNG_WIDTH}});
  co_await Fade(DOOR, 0, SWING_TIME);
}

void mg_safedoorext::LookWon() {
  Delete(DOOR);
  Set(OPEN_DOOR, {.alpha = 1});
}
