/*
 * Describes a container scene with twelve sounds and three locks, and supplies the two ways its
 * board comes to stand open. OpenBoard plays the win sound and the door's clip, while
 * LeaveBoardOpen goes straight to the clip's last frame in silence. Both begin with TakeLocksOff,
 * so they end in the same picture.
 */
#include "game/levels/level/ho_gardenho/ho_gardenho.h"

#include "game/shared/level.h"

namespace {

constexpr const char* DOOR = "anm_gardenho_parts_anm";

const Containers GARDEN{
    .room = "rm_richquarter",
    .reward = "gunpowder",
    .sounds = {"aud_ho_garden_cylinder", "aud_ho_garden_box", "aud_ho_garden_tortoise", "aud_ho_garden_owl",
               "aud_ho_garden_purse", "aud_ho_garden_horn", "aud_ho_garden_cockoo", "aud_ho_garden_coins",
               "aud_ho_garden_book", "aud_ho_garden_dragon_stash", "aud_ho_garden_drawer", "aud_ho_garden_plane"},
    .locks = {{"jjj", "use_jjj", "aud_ho_garden_dragon"},
              {"hhh", "use_hhh", "aud_ho_garden_spoon"},
              {"iii", "use_iii", "aud_ho_garden_broom"}},
    .on_board = "_puzzle",
    .part_sound = "aud_ho_garden_insert",
};

}  // namespace

ho_gardenho::ho_gardenho(Level& l) : ContainerScene(l, "ho_gardenho", GARDEN) {}

Script ho_gardenho::OpenBoard() {
  TakeLocksOff();
  ld.SoundSfx("aud_ho_garden_win");
  co_await Play(DOOR, "open");
}

void ho_gardenho::LeaveBoardOpen() {
  TakeLocksOff();
  Pose(DOOR, "open", LAST_FRAME);
}

// The door gets its full alpha here, before either caller plays or poses its clip.
void ho_gardenho::TakeLocksOff() {
  for (const char* gone : {"spr_gardenho_lock1", "spr_gardenho_lock2", "spr_gardenho_close_cap"}) Delete(gone);
  Delete(Board());
  Set(DOOR, {.alpha = 1});
}
