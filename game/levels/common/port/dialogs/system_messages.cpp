/*
 * Serves many short messages with one window. Table holds, for each message, the buttons it shows,
 * their texts and the methods they call; Fill dresses the window from that entry, and
 * ButtonMouseDown finds the pressed side in the same one. ShowInTurn queues messages in waiting_
 * while is_one_up_ is set, and Close brings up the next.
 */
#include "game/levels/common/port/dialogs/system_messages.h"

#include "game/interface/dialogs/message_dialog.h"
#include "game/levels/common/port/dialogs/my_account.h"
#include "game/shared/web_pages.h"

namespace {

constexpr double WIDTH = 550, HEIGHT = 300;
constexpr double BETWEEN_MESSAGES = 0.35;  // seconds: the window has closed by then
constexpr double RECONNECT_TIME = 5;

constexpr const char* SIDES[] = {"left", "center", "right"};
constexpr const char* BODY = "txt_dialog_system";
constexpr const char* RECONNECT_TIMER = "tmr_internet_reconnect";

}  // namespace

const std::map<string, SystemMessages::Answers>& SystemMessages::Table() {
  using M = SystemMessages;
  // A side that is left out has its button hidden, and an answer without a method just closes the
  // window.
  static const std::map<string, Answers> buttons{
      {"serverversion", {{"left", {"back"}}, {"right", {"update", &M::Update}}}},
      {"anotheruser", {{"center", {"update", &M::RetryAsAnotherUser}}}},
      {"login_choice", {{"left", {"cancel", &M::LoginCurrentAccount}}, {"right", {"continue", &M::LoginNewAccount}}}},
      {"contentsaveerror", {{"left", {"back"}}, {"right", {"retry", &M::ResumeSaveContent}}}},
      {"netexit", {{"left", {"back"}}, {"right", {"retry", &M::ReConnect}}}},
      {"serverexit", {{"left", {"back"}}, {"right", {"retry", &M::ReConnect}}}},
      {"connectrestored", {{"center", {"ok"}}}},
      {"mail_notfound", {{"center", {"ok"}}}},
      {"mail_used", {{"left", {"cancel"}}, {"right", {"retry", &M::TryChangeMailAgain}}}},
      {"mail_wrong", {{"left", {"cancel"}}, {"right", {"retry", &M::TryChangeMailAgain}}}},
      {"mail_changed", {{"center", {"ok"}}}},
      {"name_used", {{"center", {"ok"}}}},
      {"personaldata", {{"left", {"loaddata", &M::LoadData}}, {"right", {"deletedata", &M::DeleteData}}}},
      {"loaddata", {{"center", {"ok"}}}},
      {"try_sign_error", {{"center", {"ok", &M::TrySignErrorOk}}}},
      {"account_info", {{"center", {"ok", &M::AccountInfoAccept}}}},
  };
  return buttons;
}

SystemMessages::SystemMessages(Level& for_level) : PhoneDialog(for_level, "system") {
  for (const char* side : SIDES) BindTap("but_" + Button(side), side);
}

void SystemMessages::ShowInTurn(const string& message) {
  // The exchange sets the flag and gives its old value: a first message is shown at once, a second
  // one before the closing has to wait.
  if (std::exchange(is_one_up_, true))
    waiting_.push_back(message);
  else
    cmn.DialogWindowShow(kind, message);
}

void SystemMessages::Fill(const string& message) {
  message_ = message;
  SetDialogBackSize(WIDTH, HEIGHT);
  Set(Own("txt", "title"), {.text = "str_dialog_system_" + message + "_title"});
  if (message == "loaddata")
    Set(BODY, {.raw_text = engine.phone.personal_data});
  else
    Set(BODY, {.text = "str_dialog_system_" + message});

  // A message that is not in the table throws here; Knows tells beforehand.
  const Answers& answers = Table().at(message);
  for (const string side : SIDES) {
    const bool shown = answers.contains(side);
    Set("but_" + Button(side), {.visible = shown, .input = shown});
    if (shown) {
      // The common text wins if there is one: "ok" takes "str_common_ok", and only without it
      // "str_system_ok".
      const string text = answers.at(side).text, usual = "str_common_" + text;
      Set("txt_" + Button(side), {.text = engine.texts.Has(usual) ? usual : "str_system_" + text});
    }
    const bool deletes = side == "right" && message == "personaldata";
    layout.SetButtonColor(Button(side), side == "left" ? layout.GRAY : deletes ? layout.RED : layout.GREEN);
    layout.SetButtonWidth(Button(side));
  }
}

void SystemMessages::ButtonMouseDown(const string& side, const string&) {
  const Answers& answers = Table().at(message_);
  if (answers.contains(side)) (this->*answers.at(side).act)();
}

void SystemMessages::Close() {
  PhoneDialog::Close();
  // With messages still waiting, the flag stays set through the pause between two windows, so one
  // that arrives then queues up instead of pushing in.
  is_one_up_ = !waiting_.empty();
  if (!is_one_up_) return;
  // The next message is copied into the callback, since it leaves the queue before the callback
  // runs.
  After(BETWEEN_MESSAGES).Then([this, next = waiting_.front()] { cmn.DialogWindowShow(kind, next); });
  waiting_.pop_front();
}

void SystemMessages::CloseWith(const string& choice) {
  Trace("port_dialog -> " + choice);
  Close();
}

void SystemMessages::Update() {
  Close();
  if (!port.inDevices()) return engine.Quit();
  Trace("[NewServerVersion] OpenAppStore");
  OpenWebPage(level, "store");
}

void SystemMessages::RetryAsAnotherUser() {
  engine.messages.Send(engine::message::ANOTHER_USER_RETRY);
  Close();
}

void SystemMessages::ReConnect() {
  // Two things can end the attempt: the message that the connection is back, or the timer after 5
  // seconds. Both are set up before RECONNECT is sent, so that even an immediate answer is heard.
  connection_restored_ =
      engine.messages.Subscribe(engine::message::CONNECTION_RESTORED, [this](const auto&) { OnConnectionRestored(); });
  // Not among the level's timers: over the options they stand still, and the spinner would stay for good.
  Create(RECONNECT_TIMER, Kind::Timer);
  Attach(RECONNECT_TIMER, engine::INTERFACE_ROOT);
  scene.StartTimer(RECONNECT_TIMER, RECONNECT_TIME).Then([this] { OnConnectionError(); });
  port.TapDownLocker(true);
  engine.phone.Request("loading", "show");
  engine.messages.Send(engine::message::RECONNECT);
  Close();
}

void SystemMessages::EndReconnect(const string& message) {
  // Whichever outcome comes first removes the timer and the subscription, so the other cannot
  // follow with a second message.
  Delete(RECONNECT_TIMER);
  connection_restored_ = {};
  engine.phone.Request("dialog", "show", message);
  port.TapDownEnd();
  engine.phone.Request("loading", "hide");
}

// The entry "myaccount" has to be a MyAccount, as the cast does not check it.
void SystemMessages::TryChangeMailAgain() { static_cast<MyAccount&>(*cmn.dialog.at("myaccount")).TryChangeMail(); }

void SystemMessages::LoadData() {
  // The base class's Close leaves the queue alone. This window opens again at once, and the
  // waiting messages go on when that one is closed.
  PhoneDialog::Close();
  cmn.DialogWindowShow(kind, "loaddata");
}

void SystemMessages::DeleteData() {
  PhoneDialog::Close();
  is_one_up_ = false;
  DeletePersonalData(level);
}

void SystemMessages::TrySignErrorOk() {
  Close();
  engine.phone.Request("dialog", "show", "signin");
}
