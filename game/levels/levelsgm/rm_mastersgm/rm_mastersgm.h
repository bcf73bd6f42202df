#pragma once
// The rules of the morph hunt. It is loaded like a room and never entered: the four rooms hand over to it.
#include "game/levels/levelsgm/quests.h"
#include "game/shared/module.h"

class int_panelsgm;

class rm_mastersgm : public SceneModule {
 public:
  static constexpr const char* NAME = "rm_mastersgm";
  explicit rm_mastersgm(Level& level);

  void MorphRmInit(const string& room);     // binds its gates and its morphing things
  void MorphRmPreOpen(const string& room);  // it is the player's room now; the first one begins the hunt
  string GetCurrentRoom() const;            // the core's own stays the one in which the visit began

 private:
  void ResumeHunt();
  void JumpToQuest();  // the first that is unfinished, and the bar with it
  Script BeginMorphing(string morph);
  Script Collect(string morph);                 // at a click
  void FoundWithoutClick(const string& morph);  // by a developer's tool
  void Hide(const string& morph) const;
  void GoOnIfQuestIsDone();
  void StartNextQuest();
  Script Win();
  void ShowQuest();
  void DimQuestInEmptyRoom();  // where nothing of the quest is left to find
  void GotoRoom(const string& room);

  const Quest* FirstUnfinished() const;
  int FoundOf(const Quest& quest) const;
  int_panelsgm& Panel() const;

  const Quest* quest_ = nullptr;
  string room_;  // "" until the first one opens
};
