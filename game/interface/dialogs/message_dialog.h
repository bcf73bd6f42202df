#pragma once
// The messages of the game, each of them in the one window "common". Who wants to do something with an answer says so
// before; a message that nobody spoke for has an "ok" that closes it.
#include "game/interface/dialogs/dialog_window.h"

class MessageDialog : public DialogWindow {
 public:
  struct Answer {
    string label;  // "str_common_<label>"
    Callback act;  // after the window was closed
  };
  using Answers = std::map<string, Answer>;  // by the button's side

  explicit MessageDialog(Level& level);

  // A later word on the same message replaces the earlier one.
  void Offer(const string& message, Answers answers) { answers_[message] = std::move(answers); }
  void OfferYesAndNo(const string& message, Callback yes) {
    Offer(message, {{"left", {"yes", yes}}, {"right", {"no"}}});
  }

  void Open(const string& message) override;
  void ButtonMouseDown(const string& side, const string& parameter) override;
  // Whoever only steps back has read a message and declined a question.
  void Close() override;

 private:
  const Answers& AnswersNow() const;

  std::map<string, Answers> answers_;
  string current_;
  engine::Messages::Subscription enter_key_;
};

// Withdraws the consent too, and leads back to the intro, where a phone asks for it again.
void DeletePersonalData(Level& level);
