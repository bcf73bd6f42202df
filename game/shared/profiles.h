#pragma once
// Choosing, checking and saving the players' profiles.
#include "game/shared/stagehand.h"

class Profiles : public Stagehand {
 public:
  using Stagehand::Stagehand;

  enum class Loading { Fine, Damaged, Withheld, None };

  // Loads the current profile's state; damaged: the last good copy is in its place, when there is one.
  Loading ProfileLoad();
  void ProfileSave();
  // Selects a profile and loads it, or begins it with defaults.
  void ProfileSet(const string& name, bool fresh = false);
  void ProfileSetIos(const string& name, bool fresh = false) { ProfileSet(name, fresh); }  // of the touch panels
  void ProfileCheck();  // at the start: asks a new player for a name, tells of damage, and takes up the current one
  bool TellOfDamage();  // the next one that the store has met; false: there is none
  // Forgets the type's story; `gamewin` survives when asked.
  void ProgressReset(const string& type, bool keep_gamewin = false);
  static string ProfileNameTrim(const string& name);

 private:
  void ProfileInit();
};
