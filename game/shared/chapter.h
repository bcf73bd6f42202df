#pragma once
// A chapter is one record; its module starts it.
#include <map>

#include "game/interface/collectibles.h"
#include "game/shared/module.h"

struct Chapter {
  string name;      // its folder under "levels/", and the start point that leads to it
  string progress;  // the part of the profile that keeps it: "std", "ext", "scr" or "sgm"
  string start_room;
  vector<string> widgets;
  std::map<string, double> layers;  // of the widgets that do not lie at their usual one
  vector<string> scenes;            // "rm_seafront" of its own folder, or "level/ho_shop" of another chapter's
  vector<string> events;
  vector<string> tutorials;  // have a progress record like an event
  vector<HidingPlace> hiding_places;
  vector<Milestone> milestones;
};

const vector<string>& StoryWidgets();

// A saved game in which all before `event` is done, and every tutorial too.
ProfileState ProfileBefore(const Chapter& chapter, const string& event);

class ChapterModule : public LevelModule {
 public:
  ChapterModule(Level& level, const Chapter& record) : LevelModule(level, record.name), chapter(record) {}

  // `jump`: "" to go on where the player left; for developers the number of a jump key, or the event to begin with.
  void Start(const string& jump) override;
  void Test();  // a developer's aid: goes on as the player "CHEATER"

  const Chapter& chapter;

 protected:
  virtual void BeforeLoad() {}  // widgets and scenes stand, the profile is not read yet
  virtual void AfterLoad() {}
};
