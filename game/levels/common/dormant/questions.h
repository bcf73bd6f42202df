#pragma once
// In a conversation the player may pick one of up to three questions; the next phrase answers it. No conversation of
// this game does so yet.
#include "game/shared/stagehand.h"

class Questions : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // By their numbers: "str_<room>_<conversation>_question_<n>", and "_answer_<n>".
  void ShowDialogQuestions(vector<int> questions);
  void ChoiceClk(int row);
  void PutQuestionsAway();  // at once: the conversation is over

 private:
  Script Slide(bool in);
  Script Answer(int row);
  void Label(bool choosing) const;
  void HideRows() const;
  double ShownX() const;

  vector<int> open_;  // not asked yet
  bool offered_ = false;
};
