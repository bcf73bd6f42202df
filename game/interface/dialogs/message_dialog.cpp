#include "game/interface/dialogs/message_dialog.h"

namespace {

constexpr const char* TEXT = "txt_dialog_common";
constexpr const char* KIND = "common";

}  // namespace

MessageDialog::MessageDialog(Level& for_level) : DialogWindow(for_level, KIND) {
  enter_key_ = engine.messages.Subscribe(engine::message::KEY, [this](const engine::Parameters& p) {
    if (TakesKeys() && Read(p, "key").Text() == "enter") ButtonMouseDown("center", "");
  });
  const auto go_on_with_profile = [this] { cmn.ProfileSet(engine.profiles.Current()); };
  Offer("noaudio", {{"center", {"ok", [this, go_on_with_profile] {
                                  cmn.is_enabled_show_window = true;
                                  go_on_with_profile();
                                }}}});
  for (const char* damage : {"corrupt", "corrupt_all", "corrupt_list"})
    Offer(damage, {{"center", {"ok", [this, go_on_with_profile] {
                                 if (cmn.is_inmenunow) go_on_with_profile();  // a chapter plays on with what it has
                               }}}});
  OfferYesAndNo("quit",
                [this] { engine.device.platform == "android" ? engine.phone.EndApplication() : engine.Quit(); });
  Offer("personaldata", {{"left", {"loaddata", [this] { cmn.DialogWindowShow(KIND, "loaddata"); }}},
                         {"center", {"back"}},
                         {"right", {"deletedata", [this] { DeletePersonalData(level); }}}});
}

void MessageDialog::Open(const string& message) {
  current_ = message;
  Set(TEXT, {.text = "str_dialog_common_" + message});
  if (message == "loaddata") Set(TEXT, {.raw_text = engine.phone.personal_data});
  vector<string> sides;
  for (const auto& [side, answer] : AnswersNow()) {
    sides.push_back(side);
    Set("txt_dialog_common_button_" + side, {.text = "str_common_" + answer.label});
  }
  ShowButtons(sides);
}

const MessageDialog::Answers& MessageDialog::AnswersNow() const {
  static const Answers READ{{"center", {"ok"}}};
  const auto answers = answers_.find(current_);
  return answers == answers_.end() ? READ : answers->second;
}

void MessageDialog::ButtonMouseDown(const string& side, const string&) {
  const auto answer = AnswersNow().find(side);
  if (answer == AnswersNow().end()) return;
  const Callback act = answer->second.act;
  DialogWindow::Close();
  if (act) act();  // it may open the next message
}

void MessageDialog::Close() {
  if (AnswersNow().contains("center"))
    ButtonMouseDown("center", "");
  else
    DialogWindow::Close();
}

void DeletePersonalData(Level& level) {
  level.run.engine.phone.DeletePersonalData();
  level.run.engine.phone.StoreConsent(false);
  if (!level.cmn.is_inmenunow) return level.cmn.LevelSwitch("menu");
  level.Find("rm_menu")->Call("GDPRDeleteData");
  level.cmn.GotoRoom("rm_intro");
}
