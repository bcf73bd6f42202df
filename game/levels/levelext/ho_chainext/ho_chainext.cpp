#include "game/levels/levelext/ho_chainext/ho_chainext.h"

#include "game/shared/level.h"

namespace {

constexpr double LINKS_JOIN = 0.5;  // seconds

const Containers WORKSHOP{
    .room = "rm_poorquarterext",
    .reward = "shacklesext",
    .ambience = "aud_chainext_env",
    .sounds = {"aud_ho_chainext_click_off_showel", "aud_ho_chainext_click_off_boots", "aud_ho_chainext_click_off_hands",
               "aud_ho_chainext_click_mouse_off", "aud_ho_chainext_sun_open", "aud_ho_chainext_click_move_shield",
               "aud_ho_chainext_click_stones", "aud_ho_chainext_moon_open", "aud_ho_chainext_click_bag",
               "aud_ho_chainext_click_off_lamp", "aud_ho_chainext_click_move_flag", "aud_ho_chainext_click_hammer"},
    .locks = {{"ddd", "ddd_use", "aud_ho_chainext_take_mouse"},
              {"eee", "eee_use", "aud_ho_chainext_insert_sun"},
              {"hhh", "hhh_use", "aud_ho_chainext_insert_moon"}},
    .on_board = "_put",
    .part_sound = "aud_ho_chainext_click_goes_table",
};

}  // namespace

ho_chainext::ho_chainext(Level& l) : ContainerScene(l, "ho_chainext", WORKSHOP) {}

Script ho_chainext::OpenBoard() {
  Fade(Board(), 0, LINKS_JOIN, SPEEDING_UP);
  co_await Fade("spr_chainext_mmm", 1, LINKS_JOIN, SLOWING_DOWN);
}
