#include "game/levels/common/gates.h"

#include <cmath>

#include "game/interface/dormant/int_cube.h"
#include "game/shared/level.h"

namespace {

constexpr double LIGHT_UP_TIME = 1 / 3.0, LIGHT_DOWN_TIME = 1;

// A room of the morph hunt goes by the name that it has in the story.
string PlaceName(const string& room) {
  string place = GetObjectName(room);
  if (place.ends_with("sgm")) place.resize(place.size() - 3);
  return place;
}

}  // namespace

string GateBetween(const string& from, const string& to) {
  return "g" + GetObjectPrefix(to) + "_" + GetObjectName(from) + "_" + GetObjectName(to);
}

string GateTarget(const string& gate) {
  const string prefix = GetObjectPrefix(gate);
  if (prefix != "grm" && prefix != "gho" && prefix != "gmg" && prefix != "gzz") return "";
  const auto parts = StringDivide(gate);
  return parts.size() < 3 ? "" : prefix.substr(1) + "_" + parts[2];
}

void Gates::BindGate(const string& gate) {
  Set(gate, {.press = [this](const string& clicked) { Gate_MDown(clicked); },
             .enter = [this](const string& entered) { Gate_MEnter(entered); },
             .leave = [this](const string& left) { Gate_MLeave(left); }});
}

void Gates::Gate_MDown(const string& gate, std::optional<Point> close_up_from) {
  if (profile.currentprogress == "scr") {
    if (Module* secret_room = level.Find("rm_secretroomscr")) secret_room->Call("GotoRoom", "rm_secretroomscr");
    return;
  }
  if (auto* casket = interface.Added<int_cube>(); casket && cmn.GetShownRoom() == int_cube::ROOM)
    return casket->GoOut();
  const string target = GateTarget(gate);
  if (target.starts_with("zz_")) return cmn.GotoSubRoom(target, close_up_from);
  cmn.GotoRoom(target);
}

void Gates::Gate_MEnter(const string& gate, std::optional<int> cursor) {
  const string target = GateTarget(gate);
  const bool to_room = target.starts_with("rm_");
  const string beyond = cmn.GetShownRoom() == int_cube::ROOM ? profile.Current().common.currentroom : target;
  if (to_room) PopupShow(profile.currentprogress == "scr" ? "secretroomscr" : PlaceName(beyond));
  if (const string focus = gate + "_focus"; Exists(focus))
    Fade(focus, 1, std::sqrt(1 - Get(focus).alpha) * LIGHT_UP_TIME, SLOWING_DOWN);
  ld.ShCur(cursor.value_or(to_room ? CURSOR_UP : CURSOR_LOUPE));
}

void Gates::Gate_MLeave(const string& gate, std::optional<int> cursor) {
  PopupHide();
  ld.SetCursor(cursor.value_or(CURSOR_DEFAULT));
  if (const string focus = gate + "_focus"; Exists(focus))
    Fade(focus, 0, Get(focus).alpha * LIGHT_DOWN_TIME, SLOWING_DOWN).Then([this, focus] { port.GrmBlinkOn(focus); });
}

void Gates::PopupShow(const string& name) { interface.PopupShow("pop_" + name); }
void Gates::PopupHide() { interface.PopupHide(); }
