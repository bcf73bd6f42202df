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

  // The next thing to do, as an event's name; "" when there is none.
  string SmartHint_GetNearestPrg() const;  // seen from what is on the screen
  string SmartHint_GetNearestPrg_InRoom(const string& room) const;
  string SmartHint_GetNearestPrg_InMgHo(const string& scene_name) const;
  string SmartHint_GetNearestPrg_Full(const string& room) const;  // there, else behind the room's open gates

  bool SmartHint_IsActivePrg(const string& event) const;  // the player can do it now
  bool SmartHint_IsInvItemUsable(const string& item) const;

  // The map of the chapter. Sub-places are the close-ups, minigames and hidden-object scenes of a room.
  string RoomOf(const string& sub_place) const;  // "" for a room, and for an item's view
  const vector<string>& SubPlacesOf(const string& room) const;
  vector<string> SmartHint_GetZzListInRoom(const string& room) const;  // its close-ups
  const vector<string>& EventsOf(const string& place) const;           // in story order, done or not
  string SmartHint_GetRoomParent(const string& room) const;            // an earlier place with a gate to it, or ""
  vector<string> SmartHint_GetObjGates(const string& place) const;
  // The later rooms that a room's gates lead to, but for "rm_<except>"; those whose gate is open; the first of these
  // that the player has not seen yet, or "".
  vector<string> SmartHint_GetConnectedRooms(const string& room, const string& except = "") const;
  vector<string> SmartHint_GetConnectedActiveRooms(const string& room, const string& except = "") const;
  string SmartHint_GetConnectedActiveNotOpenedRoom(const string& room, const string& except = "") const;

 private:
  void LinkGates(const string& place);
  bool CanBeEntered(const string& sub_place) const;
  string FirstActive(const string& place) const;
  string NearestInSubPlace(const string& sub_place) const;

  std::map<string, std::size_t> order_;  // of the events in the story
  std::map<string, vector<string>> events_, sub_places_;
  std::map<string, string> room_of_;
  std::map<string, std::set<string>> gates_lead_to_;
};
