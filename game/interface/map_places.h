#pragma once
// Where the locations of both chapters stand on the chapter map, and the arrows that turn its pages.
#include <string>
#include <vector>

struct MapPlace {
  std::string room;  // "avenue" for "rm_avenue"
  int page;
  std::string back_room = "";  // from where one first comes there
};
extern const std::vector<MapPlace> MAP_PLACES;

struct MapArrow {
  int from, to;
  std::string beyond;  // the arrow is there once this location has been visited
};
extern const std::vector<MapArrow> MAP_ARROWS;

// 0 for what is no location of the map.
int PageOf(const std::string& room);
