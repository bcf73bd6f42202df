#pragma once
// The places a player looks into: what is on the screen now, which of them are finished, and how they close.
#include <map>

#include "game/shared/stagehand.h"

enum Records { ONLY, ALL_BUT };

class Places : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // The item's view on the screen, else the open close-up, else the room.
  string GetCurrentPlace() const;

  // Asked after every story step: is the close-up of this event finished, so that it may close for good?
  bool ZzCompleteCheck(const string& event);
  // The same for a place, counting only events of one type, or all but those.
  bool ZzCompleteCheck(const string& place, Records which, const string& type) const;
  bool ZzIsStarted(const string& place) const;  // one of its events is done or begun

  void StepBackFromSubRoom();                // the player does: first out of a paper or puzzle that lies over it
  void CloseSubRoomByItself();               // not by a click: late ones do not fall on what lies behind it
  void ShowComplexItem(const string& item);  // by its own name, "wallet"; closes the one that is open
  void HideComplexItem();
  // Such an item is opened, not dragged.
  void InventoryComplexItemAdd(const string& item, const string& from_object = "", Callback landed = {});
  void InvSetDropable(const string& item, bool dropable);  // one that is not stays on the pointer

 private:
  const vector<string>& EventsIn(const string& place);
  std::map<string, vector<string>> events_in_;
};
