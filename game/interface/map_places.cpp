#include "game/interface/map_places.h"

const std::vector<MapPlace> MAP_PLACES{
    // The main chapter
    {"seafront", 1},
    {"housemari", 1, "seafront"},
    {"avenue", 1, "seafront"},
    {"circussquare", 1, "avenue"},
    {"circustrailer", 1, "circussquare"},
    {"poorquarter", 1, "circustrailer"},
    {"richquarter", 1, "poorquarter"},
    {"housephilip", 1, "richquarter"},
    {"forest", 2, "richquarter"},
    {"cathedral", 2, "forest"},
    {"glasshall", 2, "cathedral"},
    {"roofcathedral", 2, "glasshall"},
    {"behindcathedral", 3},
    {"nearmuseum", 3, "behindcathedral"},
    {"museumhall", 3, "nearmuseum"},
    {"bookstorage", 3, "museumhall"},
    {"nearstation", 3, "nearmuseum"},
    {"poststation", 3, "nearstation"},
    // The bonus chapter
    {"entrypointext", 4},
    {"avenueext", 4, "entrypointext"},
    {"circussquareext", 4, "avenueext"},
    {"behindsceneext", 4, "circussquareext"},
    {"poorquarterext", 4, "circussquareext"},
    {"richquarterext", 5, "poorquarterext"},
    {"forestext", 5, "richquarterext"},
    {"headquarterext", 5, "forestext"},
    {"basementext", 5, "headquarterext"},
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
