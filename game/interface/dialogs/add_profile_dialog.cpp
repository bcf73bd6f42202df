#include "game/interface/dialogs/add_profile_dialog.h"

#include <algorithm>

#include "engine/utf8.h"
#include "game/shared/player_name.h"

namespace {

constexpr std::size_t LONGEST_NAME = 10;  // characters
constexpr double NAME_FONT = 30;

}  // namespace

AddProfileDialog::AddProfileDialog(Level& for_level)
    : DialogWindow(for_level, "addprofile"),
      name_(scene, engine.messages, "ted_dialog_addprofile",
            {.longest = LONGEST_NAME, .font_size = NAME_FONT, .capital = true, .enter = [this] { AddPlayer(); }}),
      keyboard_(level, "wnd_dialog_addprofile_keyboard", window,
                {.type = [this](const string& character) { name_.Type(character); },
                 .backspace = [this] { name_.Backspace(); }}) {}

void AddProfileDialog::Open(const string& mode) {
  Trace("A name is asked for: " + mode);
  is_first_player_ = mode == "new";
  name_.Suggest(SuggestedName(port.ios_lang()));
  name_.Focus();
  ShowButtons(is_first_player_ ? vector<string>{"center"} : vector<string>{"left", "right"});
  if (port.inDevices()) engine.phone.Report(REPORT_NAME_ASKED);
}

void AddProfileDialog::ButtonMouseDown(const string& side, const string&) { side == "right" ? Close() : AddPlayer(); }

void AddProfileDialog::Close() {
  if (!is_first_player_) DialogWindow::Close();
}

void AddProfileDialog::AddPlayer() {
  const string name = Profiles::ProfileNameTrim(name_.Text());
  if (name.empty()) return cmn.DialogWindowShow("common", "emptyfield", FROM_CURSOR);
  const auto is_same = [&](const string& other) { return engine::SameIgnoringCase(name, other); };
  if (std::ranges::any_of(engine.profiles.Names(), is_same))
    return cmn.DialogWindowShow("common", "existprofile", FROM_CURSOR);

  cmn.ProfileSave();  // of whoever played before
  if (!engine.profiles.Add(name)) return cmn.DialogWindowShow("common", "nosaves");
  cmn.ProfileSet(name, true);
  cmn.dialog.at("profile")->Open("");  // the list lies below
  if (port.inDevices()) engine.phone.Report(REPORT_PROFILE_CREATED, name);
  DialogWindow::Close();
}
