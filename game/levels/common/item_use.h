#pragma once
// What happens when the player drops an item, and what the story asks: is this done, is that item still needed?
#include "game/shared/stagehand.h"

class ItemUse : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void UseItem(const string& item);
  void UseItemWrong(const string& item);  // nothing needs it there: some remark says so
  // Every name is a done event, a found "puzzle<n>" or a found "card<n>".
  bool CheckRequirements(const vector<string>& names) const;
  int CountRequirements(const vector<string>& names) const;
  // Takes the item away once its last use happens; `except` is the use that is playing now, without "use_".
  bool ProcessMultiUseAll(const string& item, const string& except = "");

  // A drop that no use answers may still earn a remark or an action.
  struct ExtraReaction {
    string zone;
    string narration;  // or
    std::function<void()> action;
    string zz;  // the item's view in which it applies
  };
  std::map<string, vector<ExtraReaction>> use_add;

  bool UseItemLock = false;        // while a note or an in-room puzzle is open
  bool UseItemGotoZzLock = false;  // a drop on a gate opens nothing
  string UseItemLastPrg;           // the event of the last use

 private:
  bool ByRecord(const string& item);
  bool ByExtraReaction(const string& item);
  bool ByPlace(const string& item);
  void Quiet(const string& item);
};
