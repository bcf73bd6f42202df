#pragma once
// The start of the morph hunt, and its five tutorials.
#include "game/shared/chapter.h"

const Chapter& MorphHuntChapter();

class levelsgm_module : public ChapterModule {
 public:
  explicit levelsgm_module(Level& level) : ChapterModule(level, MorphHuntChapter()) {}
  // The run's record tells the room.
  void Start(const string&) override { ChapterModule::Start(""); }

  void SimonAdd();  // the map's button, and a companion who is dragged to where he is needed

 private:
  void BeforeLoad() override;
  void AfterLoad() override;

  void ShowIfDue(const string& tutorial);
  void Answer(const string& button);
  void TutorialDisable();

  string shown_tutorial_;
};
