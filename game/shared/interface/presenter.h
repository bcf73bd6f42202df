#pragma once
// A window that tells something around one object of the scene: a conversation, a flashback, a film. It takes the
// object in behind its own controls and gives it back when it has closed, or when another one comes.
//
// The player answers a request once, by reading on or by skipping, and nobody is answered after a Hide. A script that
// waits for the film and for the player alike goes on exactly once:
//
//   co_await Until([this, film](Callback end) {
//     interface.DialogVideoShow(film, true, end, 3);
//     Play(film).Then(end);
//   });
//   interface.DialogVideoHide();
#include "game/interface/presenter_look.h"
#include "game/shared/interface/dialog_widget.h"

class Presenter : public DialogWidget {
 public:
  using DialogWidget::DialogWidget;

  void ContinueClick() { Answer(&Answers::go_on); }
  void SkipClick();

 protected:
  struct Answers {
    Callback go_on, skip;
  };
  void Await(Answers answers);
  // Opens the window around this object, which may be missing. The skip button comes up so many seconds later.
  Script Present(string object, double skip_after = 0);
  void ReportShown(const string& object) const;  // to a phone, with every request
  bool Presents(const string& object) const { return object == object_; }
  string Presented() const { return object_.value_or(""); }

  void Closing() override;
  void Closed() override { GiveBack(); }

 private:
  virtual PresenterLook& Look() = 0;
  void Answer(Callback Answers::*answer);
  void TakeIn(const string& object);
  void GiveBack();

  std::optional<string> object_;  // absent while the window is closed
  Answers answers_;
};
