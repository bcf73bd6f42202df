#pragma once
// Entering and leaving levels: the menu and the chapters.
#include <optional>

#include "game/shared/stagehand.h"

class LevelLoading : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Developer keys F1 to F5: a chapter as if all before an event were done.
  struct Jump {
    string chapter, until_event, start_room;
  };
  static const std::map<int, Jump>& JumpKeys();

  void LevelSwitch(const string& point, const string& param = "");
  // With their scene data, and gives their names; they are not initialised yet. "level/ho_shop" lies in another folder.
  vector<string> LoadLevelModules(const string& folder, const vector<string>& modules);
  // Builds a chapter from its loaded scenes: their Init, the profile, the replay of all that is done, and the room
  // where it goes on.
  void LevelLoad(const string& chapter, const string& progress_type, const string& start_room, const string& jump = "");
  void MenuLoad(const string& from, const vector<string>& screens);
  // One step for all ways out: running timers, the auto-hide flag, then the profile is saved.
  void LeaveLevel();

  // A story by its progress type: "std" the main one, "ext" the bonus. It goes on where the player left it.
  static bool CanPlay(const string& story);
  void PlayStory(const string& story);

  void MenuPlay();
  void MenuOptions();
  void MenuQuit();
  void MenuCredits(bool from_game = false);
  void MenuExtra();
  void MenuAchievements();
  void MenuProfile();
  void MenuSneakPeak();  // a look at the next game
  // A menu screen may be shown over a chapter; it leads back to the room that the player left. False: not there.
  bool PrepareMenuScreen(const string& screen);
  // Loads the developers' tools, which live with the level.
  void CheaterReset();
  // Once per application start, at the first opening of the main menu.
  void RunStartChecks();

  bool is_inmenunow = false;
  string is_fromgame;  // "game" when the menu was entered from a chapter

 private:
  void KeepWhatRuns();  // in the profile
  void JumpTo(const string& key_or_event);
  string RoomBefore(const string& event) const;
  void InitLevelModules(const vector<string>& modules);
  void Replay(const string& progress_type);

  bool start_checks_due_ = false;
};
