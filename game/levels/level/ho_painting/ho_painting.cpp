/*
 * Describes a safe scene that has three ordinary locks besides its safes, and leaves the play to
 * SafeScene. It adds one step to a click, turning the thing of task eee.
 */
#include "game/levels/level/ho_painting/ho_painting.h"

#include "game/shared/level.h"

namespace {

constexpr double TORN_FREE = 0.4521;  // the angle of what is pulled out of the cut canvas

const HoScene WALL_OF_ARMS{
    .room = "rm_museumhall",
    .reward = "pass",
    .locks =
        {
            ClickLock("painting", "jjj", {.sound = "aud_ho_museumhall_touch_left_shield", .rests = "end_jjj1"}),
            DropLock("painting", "eee", {.sound = "aud_ho_museumhall_razor"}),
            DropLock("painting", "kkk", {.sound = "aud_ho_museumhall_use_pattern"}),
        },
};

// The task jjj appears here with a second zone and also among the locks above, so a change to it
// concerns both tables.
const Safes PAINTING{
    .item_goes_in = "aud_ho_museumhall_insert",
    .lock_opens = "aud_ho_museumhall_move",
    .part_goes_in = "aud_ho_museumhall_use_arms",
    .door_opens = "aud_ho_museumhall_win",
    .door_rattles = "aud_ho_museumhall_touch_arms",
    .safe_clip = "use_item",
    .door_clip = "open_door",
    .rattle_clip = "idle_open_door",
    .second_zones = {"aaa", "ggg", "jjj"},
};

}  // namespace

ho_painting::ho_painting(Level& l) : SafeScene(l, "ho_painting", WALL_OF_ARMS, PAINTING) {}

void ho_painting::Clicked(const string& task, const string& thing) {
  SafeScene::Clicked(task, thing);
  // The angle is set after the frame has handled the click, and for this task alone.
  if (task == "eee") Set(thing, {.angle = TORN_FREE});
}
