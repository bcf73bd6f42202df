#include "game/interface/dialogs/dialog_window.h"

#include <algorithm>

namespace {

constexpr const char* SIDES[] = {"left", "center", "right"};

}  // namespace

DialogWindow::DialogWindow(Level& for_level, const string& dialog_kind)
    : DialogKind(for_level), kind(dialog_kind), window("wnd_dialog_" + dialog_kind) {
  if (!Exists(window)) level.LoadSceneData("assets/interface/dialogs/" + kind);
  for (const char* side : SIDES)
    if (const string zone = "dialog_" + kind + "_button_" + side; Exists(zone)) BindButton(zone, side);
}

void DialogWindow::BindButton(const string& zone, const string& button, const string& parameter) {
  const string label = "txt_" + zone;
  BindChoice(zone, button, parameter);
  interface.LightOnHover(zone, {.glows = {"spr_" + zone + "_focus"},
                                .label = label,
                                .sound = "aud_guidance",
                                .label_fades = true,
                                .linear = true});
}

void DialogWindow::BindChoice(const string& zone, const string& button, const string& parameter) {
  if (Exists("txt_" + zone)) ld.SetButtonTextColor({"txt_" + zone});
  interface.LightOnHover(zone, {.glows = {"spr_" + zone + "_focus"}, .linear = true});
  Set(zone, {.press = [this, button, parameter] { cmn.ButtonMouseDown(kind, button, parameter); }});
}

void DialogWindow::ShowButtons(const vector<string>& sides) {
  for (const char* side : SIDES) {
    const string zone = "dialog_" + kind + "_button_" + side;
    const bool shown = std::ranges::find(sides, side) != sides.end();
    if (Exists(zone)) Set(zone, {.visible = shown, .input = shown, .active = shown});
  }
}

void DialogWindow::BindCheck(const string& name) { BindChoice("dialog_" + kind + "_" + name, "check", name); }

void DialogWindow::SetCheck(const string& name, bool checked) {
  Set("spr_dialog_" + kind + "_" + name + "_check_light", {.alpha = checked ? 1 : 0});
}
