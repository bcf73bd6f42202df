#pragma once
// What may still lack pictures: folders, or names of objects that the logic makes. Whoever draws one strikes it out.
#include <algorithm>
#include <string>

inline constexpr const char* NOT_DRAWN[] = {
    // items and their views
    " for inv_",
    "assets/levels/level/items/",
    "_wallet_",
    "_leatherpackage_",
    "_bluntpencil_",
    "_penbox_",
    // scenes
    "assets/levels/level/rm_avenue/",
    "assets/levels/level/rm_housemari/",
};

// Of a line of a developer run's trace.
inline bool TellsOfAMissingPicture(const std::string& line) {
  const auto has = [&](const char* words) { return line.find(words) != std::string::npos; };
  return has("No picture: ") && std::ranges::none_of(NOT_DRAWN, has);
}
