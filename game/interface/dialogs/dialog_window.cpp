#include "game/interface/dialogs/dialog_window.h"

#include <algorithm>

namespace {

constexpr const char* SIDES[] = {"left", "center", "right"};

}  // namespace

DialogWindow::DialogWindow(Level& for_level, const string& dialog_kind)
    : DialogKind(for_level), kind(dialog_kind), window("wnd_dialog_" + dialog_kind) {
  level.LoadSceneData("assets/interface/dialogs/" + kind);
  for (const char* side : SIDES)
    if (const string zone = "dialog_" + kind + "_button_" + side; Exists(zone)) BindButton(zone, side);
}

void DialogWindow::BindButton(const string& zone, const string& button, const string& parameter) {
  const string label = "txt_" + zone;
  if (Exists(label)) ld.SetButtonTextColor({label});
  interface.LightOnHover(zone, {.glows = {"spr_" + zone + "_focus"}, .label = label, .sound = "aud_guidance"});
  Set(zone, {.press = [this, button, parameter] { cmn.ButtonMouseDown(kind, button, parameter); }});
}

void DialogWindow::ShowButtons(const vector<string>& sides) {
  for (const char* side : SIDES) {
    const string zone = "dialog_" + kind + "_button_" + side;
    const bool shown = std::ranges::find(sides, side) != sides.end();
    if (Exists(zone)) Set(zone, {.visible = shown, .input = shown, .active = shown});
  }
}

void DialogWindow::BindCheck(const string& name) { BindButton("dialog_" + kind + "_" + name, "check", name); }

void DialogWindow::SetCheck(const string& name, bool checked) {
  Set("spr_dialog_" + kind + "_" + name + "_check_light", {.alpha = checked ? 1 : 0});
}
