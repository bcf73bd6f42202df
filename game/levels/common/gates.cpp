#include "game/levels/common/gates.h"

#include <cmath>

#include "game/shared/level.h"

namespace {

constexpr double LIGHT_UP_TIME = 1 / 3.0, LIGHT_DOWN_TIME = 1;

// "gzz_avenue_artshop" leads to "zz_artshop".
struct Destination {
  string kind, name;
  explicit Destination(const string& gate)
      : kind(GetObjectPrefix(gate).substr(1)), name(gate.substr(gate.rfind('_') + 1)) {}
  string Scene() const { return kind + "_" + name; }
};

}  // namespace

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
  const Destination to(gate);
  if (to.kind == "zz") return cmn.GotoSubRoom(to.Scene(), close_up_from);
  if (!Exists(to.Scene())) return ld.ShowBbt("not_yet");  // that part of the town is not built
  cmn.GotoRoom(to.Scene());
}

void Gates::Gate_MEnter(const string& gate, std::optional<int> cursor) {
  const Destination to(gate);
  if (to.kind == "rm") PopupShow(profile.currentprogress == "scr" ? "secretroomscr" : to.name);
  if (const string focus = gate + "_focus"; Exists(focus))
    Fade(focus, 1, std::sqrt(1 - Get(focus).alpha) * LIGHT_UP_TIME, SLOWING_DOWN);
  ld.ShCur(cursor.value_or(to.kind == "rm" ? CURSOR_UP : CURSOR_LOUPE));
}

void Gates::Gate_MLeave(const string& gate, std::optional<int> cursor) {
  PopupHide();
  ld.SetCursor(cursor.value_or(CURSOR_DEFAULT));
  if (const string focus = gate + "_focus"; Exists(focus))
    Fade(focus, 0, Get(focus).alpha * LIGHT_DOWN_TIME, SLOWING_DOWN).Then([this, focus] { port.GrmBlinkOn(focus); });
}

void Gates::PopupShow(const string& name) { interface.PopupShow("pop_" + name); }
void Gates::PopupHide() { interface.PopupHide(); }
