/*
 * Makes, saves and restores the state of the torn pages. Read hands back only a layout whose open
 * page can really occur, so the board may index with it at once.
 */
#include "game/levels/level/mg_philipdiary/diary_layout.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace philipdiary {

NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Layout, lvl, parts_seted, parts_rotate)

Layout Layout::Start(int page) {
  Layout start{.lvl = page};
  // Part 5 starts with one quarter turn, part 4 with none.
  for (auto& turns : start.parts_rotate)
    for (int part = 1; part <= PARTS; ++part) turns[part - 1] = part % 4;
  return start;
}

std::optional<Layout> Layout::Read(const std::string& text) try {
  // lvl is checked first, since PageIsWhole, IsIn and Turns all index with lvl - 1.
  Layout saved = nlohmann::json::parse(text);
  // The move that finishes a page is never saved.
  if (saved.lvl < 1 || saved.lvl > PAGES || saved.PageIsWhole()) return std::nullopt;
  for (int part = 1; part <= PARTS; ++part)
    if (saved.Turns(part) < 0 || saved.Turns(part) > (saved.IsIn(part) ? 0 : 3)) return std::nullopt;
  return saved;
} catch (const nlohmann::json::exception&) {
  return std::nullopt;
}

std::string Layout::Text() const { return nlohmann::json(*this).dump(); }

bool Layout::PageIsWhole() const { return std::ranges::count(parts_seted[lvl - 1], true) == PARTS; }

}  // namespace philipdiary
