#pragma once
// What may still lack pictures: folders, or names of objects that the logic makes. Whoever draws one strikes it out.
#include <algorithm>
#include <string>
#include <vector>

inline constexpr const char* NOT_DRAWN[] = {
    "assets/interface/",
    "dialog_addprofile_key_",
    "assets/levels/common/",
    "assets/levels/menu/",
    // items and their views
    " for inv_",
    "assets/levels/level/anm_",
    "_wallet_",
    "_leatherpackage_",
    "_bluntpencil_",
    "_penbox_",
    // scenes
    "assets/levels/level/ho_juliennotes/",
    "assets/levels/level/ho_shop/",
    "assets/levels/level/rm_avenue/",
    "assets/levels/level/rm_housemari/",
};

// The lines of a developer run's trace that tell of any other.
inline std::string PicturesMissingIn(const std::vector<std::string>& trace) {
  std::string missing;
  for (const std::string& line : trace) {
    const auto has = [&](const char* words) { return line.find(words) != std::string::npos; };
    if (has("No picture: ") && std::ranges::none_of(NOT_DRAWN, has)) missing += line + "\n";
  }
  return missing;
}
