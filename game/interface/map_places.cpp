#include "game/interface/map_places.h"

const std::vector<MapPlace> MAP_PLACES{
    // The main chapter
    {"seafront", 1},
    {"housemari", 1},
    {"avenue", 1},
    {"circussquare", 1},
    {"circustrailer", 1},
    {"poorquarter", 1},
    {"richquarter", 1},
    {"housephilip", 1},
    {"forest", 2},
    {"cathedral", 2},
    {"glasshall", 2},
    {"roofcathedral", 2},
    {"behindcathedral", 3},
    {"nearmuseum", 3},
    {"museumhall", 3},
    {"bookstorage", 3},
    {"nearstation", 3},
    {"poststation", 3},
    // The bonus chapter
    {"entrypointext", 4},
    {"avenueext", 4},
    {"circussquareext", 4},
    {"behindsceneext", 4},
    {"poorquarterext", 4},
    {"richquarterext", 5},
    {"forestext", 5},
    {"headquarterext", 5},
    {"basementext", 5},
};

// Page 3 has none: it is seen only while the player is there.
const std::vector<MapArrow> MAP_ARROWS{
    {1, 2, "forest"},
    {2, 1, "forest"},
    {4, 5, "richquarterext"},
    {5, 4, "richquarterext"},
};

int PageOf(const std::string& room) {
  for (const MapPlace& place : MAP_PLACES)
    if (place.room == room) return place.page;
  return 0;
}
