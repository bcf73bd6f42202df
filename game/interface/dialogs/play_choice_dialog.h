#pragma once
// Who has begun a story goes on with it here, or begins it anew; the bonus story joins once the main one is won.
#include "game/interface/dialogs/message_dialog.h"

class PlayChoiceDialog : public DialogWindow {
 public:
  PlayChoiceDialog(Level& level, MessageDialog& messages);

  void Open(const string& parameter) override;
  void ButtonMouseDown(const string& button, const string& story) override;

 private:
  void ShowStory(const string& story);
  void Play(const string& story);
  void AskToBeginAnew(const string& story);
  void BeginAnew();

  string to_begin_anew_;
};
