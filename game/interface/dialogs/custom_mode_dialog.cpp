#include "game/interface/dialogs/custom_mode_dialog.h"

#include <cmath>

namespace {

constexpr double SHORTEST = 15, LONGEST = 90;  // seconds to recharge
constexpr double SLIDER_WIDTH = 185;

const std::map<string, bool CustomMode::*> HELPS{
    {"skip", &CustomMode::skip},
    {"hint", &CustomMode::hint},
    {"cursor", &CustomMode::cursor},
    {"plusinv", &CustomMode::plus_inv},
    {"sparklearea", &CustomMode::sparkle_area},
    {"tutorial", &CustomMode::tutorial},
    {"tasks", &CustomMode::tasks},
    {"text", &CustomMode::text},
};

}  // namespace

CustomModeDialog::CustomModeDialog(Level& for_level)
    : DialogWindow(for_level, "gamemode_custom"),
      hint_(MakeSlider("hint", &CustomMode::hint_value)),
      skip_(MakeSlider("skip", &CustomMode::skip_value)) {
  for (const auto& [help, flag] : HELPS) BindCheck(help);
}

Slider CustomModeDialog::MakeSlider(const string& button, double CustomMode::*seconds) {
  return Slider(level, "dialog_gamemode_custom_" + button, SLIDER_WIDTH,
                {.moved = [this, button, seconds](double share) {
                  profile.gamemode_custom.*seconds = SHORTEST + share * (LONGEST - SHORTEST);
                  ShowSeconds(button, profile.gamemode_custom.*seconds);
                }});
}

void CustomModeDialog::ShowSeconds(const string& button, double seconds) {
  Set("txt_dialog_gamemode_custom_" + button + "_seconds", {.param0 = std::to_string(std::lround(seconds))});
}

void CustomModeDialog::Open(const string&) {
  const CustomMode& mode = profile.gamemode_custom;
  for (const auto& [help, flag] : HELPS) SetCheck(help, mode.*flag);
  const auto share = [](double seconds) { return (seconds - SHORTEST) / (LONGEST - SHORTEST); };
  hint_.Show(share(mode.hint_value));
  skip_.Show(share(mode.skip_value));
  ShowSeconds("hint", mode.hint_value);
  ShowSeconds("skip", mode.skip_value);
}

void CustomModeDialog::ButtonMouseDown(const string& button, const string& help) {
  if (button != "check") return Close();
  bool& flag = profile.gamemode_custom.*HELPS.at(help);
  flag = !flag;
  SetCheck(help, flag);
}

void CustomModeDialog::Close() {
  DialogWindow::Close();
  cmn.UpdateGameMode(profile.gamemode);
}
