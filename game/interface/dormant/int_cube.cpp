/*
 * Leads into the casket's scene and back with one button, and lights that button by what the story
 * asks for next. InCube decides whether a click goes in or out, and leaving by another way clears
 * it through Return. The look is worked out in Load after each "LevelLoaded" and kept in state_,
 * which also decides whether the pointer lights the button.
 */
#include "game/interface/dormant/int_cube.h"

#include "game/shared/level.h"

namespace {

constexpr double BUTTON_MOUSE_OVER_ANIM_TIME = 0.3, BETWEEN_CLICKS = 0.05;  // seconds

constexpr const char* PICTURE = "anm_int_cube_button";
constexpr const char* LIGHT = "anm_int_cube_button_light";
constexpr const char* JUST_CLICKED = "int_cube_go_in_lock";

}  // namespace

int_cube::int_cube(Level& for_level) : Widget(for_level, NAME, SHOWN) {
  Set(BUTTON,
      {.press = [this] { MouseDown(); }, .enter = [this] { MouseEnterAnim(); }, .leave = [this] { MouseLeaveAnim(); }});
  cmn.AddSubscriber("LevelLoaded", [this] { Load(); });
  // The map and the hint lead out of it as well.
  ld.ZRMeventAdd("PreCloseBefore", ROOM, [this] { Return(); });
}

void int_cube::Init(double) {
  InCube = false;
  if (Exists(ITEM)) Attach(NAME, ITEM);
}

// In and out

void int_cube::MouseDown() {
  ld.SoundSfx("aud_clk_menu");
  GoIn();
  Trace("Cube mdown");
}

void int_cube::GoIn() {
  // The timer's object serves as a lock: a second click within 0.05 seconds would otherwise lead
  // straight out again.
  if (Exists(JUST_CLICKED)) return;
  ld.StartTimer(JUST_CLICKED, BETWEEN_CLICKS);
  if (InCube) return GoOut();

  if (cmn.IsInSubRoom())
    ld.CloseSubRoomByItself();
  else
    ld.HideComplexItem();
  cmn.CallRoomEventHandlers(ROOM);
  // Entered with DONTSAVE, as GoOut goes back to the room named in currentroom.
  cmn.GotoRoom(ROOM, DONTSAVE);
  InCube = true;
}

void int_cube::GoOut() {
  InCube = false;
  cmn.GotoRoom(string(profile.Current().common.currentroom));
}

// Its look

void int_cube::Load() {
  const string event = ld.SmartHint_GetNearestPrg_InMgHo(ROOM);
  if (event.empty() || event == WIN) return MakePasive();
  if (!event.starts_with("use")) return MakeOpened();
  // A next step that needs an item makes the button active only if that item can be used now.
  Become(ld.SmartHint_IsInvItemUsable(ld.hint.at(event).inv_obj) ? Look::Active : Look::Pasive);
}

void int_cube::Become(Look look) {
  // The same look again changes nothing, so a running animation is not started anew.
  if (std::exchange(state_, look) == look) return;
  interface.CheckInvPlusOnOff(GetObjectName(ITEM), IsEnabled());
  if (IsEnabled()) {
    Play(PICTURE, look == Look::Active ? "cube_active" : "cube_opened");
  } else {
    Pose(PICTURE, "cube_pasive");
    LightOff();  // the pointer may rest on it
  }
}

void int_cube::MouseEnterAnim() {
  if (!IsEnabled()) return;
  ld.SetCursor(CURSOR_HAND);
  Set(LIGHT, {.playing = true, .loop = true});
  Glow(LIGHT, true, BUTTON_MOUSE_OVER_ANIM_TIME);
}

void int_cube::MouseLeaveAnim() {
  // Not tied to IsEnabled: the button may have become passive while the pointer was on it.
  ld.SetCursor(CURSOR_DEFAULT);
  LightOff();
}

void int_cube::LightOff() {
  // Stopped only after the fade, so that the light does not freeze while still seen.
  Glow(LIGHT, false, BUTTON_MOUSE_OVER_ANIM_TIME).Then([this] { scene.Stop(LIGHT); });
}
