#pragma once
// The short messages of a phone, about the connection and the account: one window, one message at a time.
#include <deque>

#include "game/levels/common/port/dialogs/phone_dialog.h"

class SystemMessages : public PhoneDialog {
 public:
  explicit SystemMessages(Level& level);

  static bool Knows(const string& message) { return Table().contains(message); }
  // It waits while another is up. One that is opened as a window, by its name, takes the other's place.
  void ShowInTurn(const string& message);
  void ButtonMouseDown(const string& side, const string& parameter) override;
  void Close() override;  // the next one follows

 private:
  struct Answer {
    string text;
    void (SystemMessages::*act)() = &SystemMessages::Close;
  };
  using Answers = std::map<string, Answer>;  // by the button's side
  static const std::map<string, Answers>& Table();

  void Fill(const string& message) override;
  void CloseWith(const string& choice);

  void Update();
  void RetryAsAnotherUser();
  void LoginCurrentAccount() { CloseWith("the current account stays"); }
  void LoginNewAccount() { CloseWith("the new account is used"); }
  void ResumeSaveContent() { CloseWith("the content is saved again"); }
  void AccountInfoAccept() { CloseWith("the note on the account was read"); }
  void ReConnect();
  void OnConnectionRestored() { EndReconnect("connectrestored"); }
  void OnConnectionError() { EndReconnect("serverexit"); }
  void EndReconnect(const string& message);
  void TryChangeMailAgain();
  void LoadData();
  void DeleteData();
  void TrySignErrorOk();

  string message_;
  std::deque<string> waiting_;
  bool is_one_up_ = false;  // a message that waited for its turn is up, or about to be
  engine::Messages::Subscription connection_restored_;
};
