#pragma once
// A text that teaches something when it first matters, with arrows that point at it, and the player's answer. The
// running chapter decides what is taught and what an answer does.
#include "game/interface/int_tutorial_impl.h"
#include "game/shared/interface/dialog_widget.h"

class int_tutorial : public DialogWidget {
 public:
  static constexpr const char* NAME = "int_tutorial";
  explicit int_tutorial(Level& level) : DialogWidget(level, NAME) {}

  // One that is still up closes first.
  void Show(const string& text_id, bool block_input, Point at, const vector<TutorialArrow>& arrows);
  // A fade that is under way counts as over.
  void ForceShowEnd();
  void ForceHideEnd();

  // "yes", "no" or "skip"; a click on the window itself is as good as a "yes"
  void MouseDown(const string& answer);
  void WindowMouseDown();
  bool GetTutorialActive();  // the back button answers "yes": false when there was nothing to answer

 private:
  void Closing() override;

  int_tutorial_impl look_{*this};
  bool block_input_ = false;
  bool skipped_ = false;  // who skipped once is not asked again
};
