#pragma once
// How the chapter map looks and moves.
#include "game/interface/map_magnifier.h"
#include "game/shared/interface/widget.h"

class int_map;

// What the map tells of a location.
struct MapMarks {
  bool visited = false;
  bool locked = false;  // by the story, for now
  bool task = false;    // something can be done there
  bool hidden = false;  // something is still to be found there
};

class int_map_impl : public WidgetLook {
 public:
  explicit int_map_impl(int_map& map);

  Script ShowAnim() override;
  Script HideAnim() override;

  // A page lies open, with its arrows and the player's own mark.
  void OpenPage(int page, const string& players_room, bool tells_tasks);
  void ShowArrow(int from, int to, bool shown);
  void MarkPlace(const string& room, const MapMarks& marks);
  void Discover(const string& room);  // a place that one can now go to

  // The places of the page go, and come, one after the other in any order.
  Ending ScatterPlaces() { return Flip(false); }
  Ending GatherPlaces() { return Flip(true); }

  MapMagnifier magnifier;

 private:
  void BindPlace(int_map& map, const string& room);
  void BindHover(const string& zone, const string& glow, int cursor);
  Ending Flip(bool in);

  int page_ = 1;
};
