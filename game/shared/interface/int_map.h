#pragma once
// The chapter map: shows where the player is and where something is left to do, and takes the player to every location
// that has been visited before.
#include "game/interface/int_map_impl.h"

class int_map : public Widget {
 public:
  static constexpr const char* NAME = "int_map";
  explicit int_map(Level& level) : Widget(level, NAME) {}

  void Show();
  void Close();

  // The story keeps the player away from a location for a while.
  void LockRoom(const string& room, bool locked);
  // Uncovers the locations to which a way has just opened. The story does not ask for it yet.
  void ShowNewLocations();

  // What the player does on it
  Script TurnPage(int to);
  Script TravelTo(string room);

 private:
  bool TakesInput() const override { return GetState() != HIDDEN; }
  Script Open();
  void LayPage(int page);
  void TraceTasks(int page, const std::map<string, string>& tasks) const;

  string PlayersRoom() const;
  bool IsVisited(const string& room) const;
  bool TellsTasks() const;
  bool HidesCollectible(const string& room) const;

  int_map_impl look_{*this};
  std::set<string> locked_, discovered_;
};
