/*
 * Describes a safe scene through two tables, one for the scene and one for its safes, and leaves
 * the play to SafeScene. Its own part is a short fade when everything is done.
 */
#include "game/levels/level/ho_onscene/ho_onscene.h"

#include "game/shared/level.h"

namespace {

constexpr double SHINE_FADES = 0.35;  // seconds

const HoScene STAGE{.room = "rm_circussquare", .reward = "arrow", .ambience = "aud_ho_onscene_env"};

const Safes CABINET{
    .item_goes_in = "aud_ho_onscene_insert_mask",
    .lock_opens = "aud_ho_onscene_open",
    .part_goes_in = "aud_ho_onscene_insert_dragon",
    .door_opens = "aud_ho_onscene_win",
    .door_rattles = "aud_touch_small_wood",
    .safe_clip = "door_use_",
    .door_clip = "door_open",
    .rattle_clip = "door_click",
    .rattle_hides_overlay = true,
    .second_zones = {"jjj"},
};

}  // namespace

ho_onscene::ho_onscene(Level& l) : SafeScene(l, "ho_onscene", STAGE, CABINET) {}

void ho_onscene::HoComplete() {
  // The alpha goes from 1 to 0 in 0.35 seconds; nothing here waits for it.
  Animate("anm_onscene_anm_item_full", Track::Alpha, {{0, STRAIGHT, 1}, {SHINE_FADES, STRAIGHT, 0}});
}
