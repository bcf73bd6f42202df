#include "game/levels/menu/rm_collectibles/rm_collectibles.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {
constexpr Colour SHADOW{0, 0, 0};
constexpr double SHADOW_ALPHA = 0.45;
}  // namespace

rm_collectibles::rm_collectibles(Level& l) : MenuScreen(l, "rm_collectibles", "rm_extra") {
  BindButton("button_main_menu", [this] { Exit(); });
}

void rm_collectibles::PreOpen() {
  MenuScreen::PreOpen();
  const vector<bool>& found = profile.achievements.miniature;
  for (std::size_t index = 0; index < found.size(); ++index)
    Set("spr_collectibles_miniature_" + std::to_string(index + 1),
        {.alpha = found[index] ? 1 : SHADOW_ALPHA, .colour = found[index] ? Colour{} : SHADOW});
  Set("txt_collectibles_count",
      {.param0 = std::to_string(std::ranges::count(found, true)), .param1 = std::to_string(found.size())});
  ld.SoundTheme("aud_ho_mus", true);
}
