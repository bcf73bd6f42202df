#include "game/shared/interface/int_dialog_hint.h"

#include "game/interface/place_pictures.h"
#include "game/shared/level.h"

namespace {

constexpr const char* PICTURE = "spr_int_dialog_hint";
constexpr const char* ROOM_NAME = "txt_int_dialog_hint_room_name";
constexpr const char* BUTTON = "obj_int_dialog_hint_teleport";
constexpr const char* BUTTON_TEXT = "txt_int_dialog_hint_teleport";

}  // namespace

int_dialog_hint::int_dialog_hint(Level& for_level) : Widget(for_level, NAME) {
  interface.LightOnHover(BUTTON, {.label = BUTTON_TEXT});
  interface.LightOnHover(PICTURE);
  ld.SetButtonTextColor({BUTTON_TEXT});
}

void int_dialog_hint::Show(const string& room) {
  const string& chapter = profile.progress[prg.current].common.chapter;
  const string postfix = ld.GetMinibackPostfixForRoom(room, prg.current);
  const Handler jump = [this, room] { MouseDown(room); };
  Set(PICTURE, {.picture = MinibackOf(engine.root, chapter, room, postfix), .press = jump});
  Set(BUTTON, {.press = jump});
  Set(ROOM_NAME, {.text = "pop_" + GetObjectName(room)});
  Appear();
}

void int_dialog_hint::MouseDown(const string& room) {
  Module* morph_hunt = prg.current == "sgm" ? level.Find("rm_mastersgm") : nullptr;
  if (morph_hunt)
    morph_hunt->Call("GotoRoom", room);
  else
    cmn.GotoRoom(room);
  Hide();
  ld.SoundSfx("aud_teleport");
}

void int_dialog_hint::Hide() {
  if (!TakesInput()) return;
  Vanish();
  ld.DeleteHintFx();  // the offer was a part of the hint
}
