#pragma once
// The list of players: choose, add, delete.
#include "game/interface/dialogs/message_dialog.h"

class ProfileDialog : public DialogWindow {
 public:
  ProfileDialog(Level& level, MessageDialog& messages);

  void Open(const string& parameter) override;  // also to fill the list in anew
  void ButtonMouseDown(const string& button, const string& slot) override;

 private:
  void Mark(std::size_t slot);
  void Choose();
  void AskToDelete();
  void DeleteMarked();

  vector<string> names_;
  std::size_t marked_ = 0;
};
