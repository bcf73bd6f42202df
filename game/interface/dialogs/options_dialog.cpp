#include "game/interface/dialogs/options_dialog.h"

#include "game/shared/interface/int_dialog_video.h"
#include "game/shared/web_pages.h"

namespace {

constexpr double SLIDER_WIDTH = 145;
constexpr double DARKEST = 0.5;  // gamma at the left end; the right end is 1 more
constexpr const char* CHECKS[] = {"fullscreen", "widescreen", "cursor", "perfmode"};
constexpr const char* CREDITS = "dialog_options_button_credits";
const string TEST_SOUND = "ad_temp_";  // and the slider's name

}  // namespace

OptionsDialog::OptionsDialog(Level& for_level)
    : DialogWindow(for_level, "options"),
      gamma_(level, "dialog_options_gamma", SLIDER_WIDTH,
             {.moved = [this](double share) { engine.settings.gamma = DARKEST + share; }}) {
  AddVolume("sfx", engine::SFX);
  AddVolume("env", engine::ENV);
  AddVolume("mus", engine::SOUNDTRACK);
  AddVolume("voc", engine::VOICE);
  for (const char* check : CHECKS) BindCheck(check);
  for (const string page : {"terms", "support", "policy"}) BindButton("dialog_options_" + page, page);
  ShowWebButtons(
      level,
      {{"dialog_options_terms", "terms"}, {"dialog_options_support", "support"}, {"dialog_options_policy", "privacy"}});
  TermsDown = [this] { OpenWebPage(level, "terms"); };
  SupportDown = [this] { OpenWebPage(level, "support"); };
  PolicyDown = [this] { OpenWebPage(level, "privacy"); };
  if (engine.device.platform == "mac") {
    Set("dialog_options_widescreen", {.input = false});
    for (const string& part : scene.Children("dialog_options_widescreen"))
      Set(part, {.visible = part.ends_with("_tr")});
  }
  BindButton("dialog_options_gamemode", "gamemode");
}

// While the player drags it, a slider lets its own loudness be heard.
void OptionsDialog::AddVolume(const string& slider, const string& channel) {
  const string sound = "assets/levels/common/" + TEST_SOUND + slider;
  volumes_.try_emplace(channel, level, "dialog_options_" + slider, SLIDER_WIDTH,
                       Slider::Hand{.moved =
                                        [this, channel](double share) {
                                          engine.settings.volume[channel] = share;
                                          engine.sounds.SetVolume(channel, share);
                                        },
                                    .dragged =
                                        [this, sound, channel] {
                                          if (!engine.sounds.IsPlaying(sound)) engine.sounds.Play(sound, channel);
                                        },
                                    .dropped = [this, sound] { engine.sounds.Stop(sound); }});
}

void OptionsDialog::Open(const string& from) {
  Trace("The options open from: " + from);
  ShowButtons(from == "game" ? vector<string>{"left", "right"} : vector<string>{"center"});
  Set("txt_dialog_options_info", {.param0 = port.inDevices() ? engine.device.version + " " + engine.phone.build_number
                                                             : engine::ENGINE_VERSION + ("/" + engine.device.version)});
  for (auto& [channel, slider] : volumes_) slider.Show(engine.settings.volume[channel]);
  gamma_.Show(engine.settings.gamma - DARKEST);
  ShowChecks();
  port.Scale(false);
  if (from == "game") {
    engine.PauseLevel(kind);
    HoldFilm(true);
  }
  BindButton(CREDITS, "credits", from);
  Set(CREDITS, {.visible = held_film_.empty(), .input = held_film_.empty()});
}

void OptionsDialog::ButtonMouseDown(const string& button, const string& parameter) {
  Trace("In the options is clicked: " + button + " " + parameter);
  if (button == "check") return Change(parameter);
  if (button == "gamemode") return cmn.DialogWindowShow("gamemode", "options", FROM_CURSOR);
  if (button == "terms") return TermsDown();
  if (button == "support") return SupportDown();
  if (button == "policy") return PolicyDown();
  if (button == "credits") cmn.MenuCredits(parameter == "game");
  Close();
  if (button == "left") engine.messages.Send(engine::message::GOTO_MAIN_MENU);
}

void OptionsDialog::Close() {
  Trace("The options close");
  cmn.ProfileSave();
  engine.settings.Save(engine.saves);
  DialogWindow::Close();
  HoldFilm(false);
  engine.ResumeLevel(kind);
  port.Scale(true);
}

// What is lit is what the machine does, also when it refused a change.
void OptionsDialog::ShowChecks() {
  SetCheck("fullscreen", engine.settings.full_screen);
  SetCheck("widescreen", engine.settings.wide_screen);
  SetCheck("cursor", !engine.settings.system_cursor);
  SetCheck("perfmode", !engine.settings.performance_mode);
}

void OptionsDialog::Change(const string& check) {
  const auto turn = [](bool& setting) { setting = !setting; };
  if (check == "fullscreen") turn(engine.settings.full_screen);
  if (check == "widescreen") turn(engine.settings.wide_screen);
  if (check == "cursor") turn(engine.settings.system_cursor);
  if (check == "perfmode") turn(engine.settings.performance_mode);
  in_change_ = check;
  if (check == "fullscreen" || check == "widescreen") engine.ApplySettings();
  in_change_.clear();
  ShowChecks();
}

void OptionsDialog::HoldFilm(bool held) {
  if (held) {
    const auto* films = interface.Added<int_dialog_video>();
    held_film_ = films ? films->GetDialogVideoActive() : "";
    if (held_film_.empty()) return;
    scene.Pause(held_film_);
    engine.sounds.PauseAll();
  } else if (!held_film_.empty()) {
    scene.Resume(std::exchange(held_film_, ""));
    engine.sounds.ResumeAll();
  }
}
