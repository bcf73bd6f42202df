#pragma once
// Knows what the player can do next, here: every place has its story events, every room its close-ups, scenes and
// gates. The hint button, the map and the item marks ask.
#include <map>
#include <set>

#include "game/shared/stagehand.h"

class SmartHint : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Once the chapter's modules have said how each event is done.
  void SmartHint_Init();

  // Events by name; "" when there is nothing to do.
  string SmartHint_GetNearestPrg() const;  // seen from what is on the screen
  string SmartHint_GetNearestPrg_InRoom(const string& room) const;
  string SmartHint_GetNearestPrg_InMgHo(const string& scene) const;
  // The room's own, else that of the nearest room that open gates lead to.
  string SmartHint_GetNearestPrg_Full(const string& room) const;

  bool SmartHint_IsActivePrg(const string& event) const;  // the player can do it now
  bool SmartHint_IsInvItemUsable(const string& item) const;

  // The map of the chapter. A sub-place is a close-up, a minigame or a hidden-object scene of a room.
  string RoomOf(const string& sub_place) const;  // "" for a room, and for an item's view
  const vector<string>& SubPlacesOf(const string& room) const;
  vector<string> SmartHint_GetZzListInRoom(const string& room) const;
  const vector<string>& EventsOf(const string& place) const;  // in story order
  string SmartHint_GetRoomParent(const string& room) const;   // an earlier place with a gate to it, or ""

 private:
  string NearestInView(const string& place) const;
  string NearestInCloseUp(const string& close_up) const;
  bool CanBeEntered(const string& place) const;
  void LinkGates(const string& place);
  vector<string> OpenNeighbours(const string& room) const;

  std::map<string, int> order_;  // event to its place in the story
  std::map<string, vector<string>> events_, sub_places_;
  std::map<string, string> room_of_;
  std::map<string, std::set<string>> gates_lead_to_;
};
