#pragma once
// The main chapter teaches its controls in short windows, each at the moment that first needs it and never again. The
// first one asks whether the player wants any of them.
#include "game/shared/stagehand.h"

class Tutorials : public Stagehand {
 public:
  using Stagehand::Stagehand;

  static vector<string> Names();
  void SubscribeMoments();

  // Its moment has come: it is shown under its own conditions.
  void First(const string& tutorial);
  void Answer(const string& button);  // "yes", "no" or "skip"
  void TutorialDisable();

 private:
  struct Lesson;
  static const vector<Lesson>& Lessons();
  static const Lesson& Find(const string& tutorial);

  bool IsDoorInSight() const;
  bool Wanted(const Lesson& lesson);  // else it is marked as done
  void Show(const Lesson& lesson);
  void ShowInventory();
  void HoldInventory(bool hold);            // open, whatever the pointer does
  void HoldNotice(const string& tutorial);  // the one that this explains
  void ReleaseNotice();
  void MarkAllDone(bool special_too = true);

  string current_;
  bool notice_held_ = false;
  engine::Messages::Subscription places_;
};
