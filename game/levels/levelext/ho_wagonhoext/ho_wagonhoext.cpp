#include "game/levels/levelext/ho_wagonhoext/ho_wagonhoext.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

const vector<string> WAND_SHADOWS = {"spr_wagonhoext_eee_sh_1", "spr_wagonhoext_eee_sh_2"};
const vector<string> TORN_POSTER = {"spr_wagonhoext_torn_poster", "anm_wagonhoext_unmark_ddd_1",
                                    "anm_wagonhoext_unmark_ddd_2"};

vector<HoTask> Tasks() {
  vector<HoTask> tasks = TwelveTasks();
  std::ranges::find(tasks, "ddd", &HoTask::name)->goes_with = TORN_POSTER;
  std::ranges::find(tasks, "eee", &HoTask::name)->goes_with = WAND_SHADOWS;
  return tasks;
}

HoLock Drop(const string& task, HoLock lock) { return DropLock("wagonhoext", task, std::move(lock)); }

// Each fits only the corner that it was torn from.
HoLock PosterScrap(const string& number) {
  return {.frees = {"ddd"},
          .part = "spr_wagonhoext_ddd_part_" + number,
          .place = "gfx_wagonhoext_unmark_ddd_" + number + "_zone",
          .clip = "anm_wagonhoext_unmark_ddd_" + number,
          .opening = "use_ddd_" + number,
          .sound = "aud_ho_wagonhoext_insert_paper"};
}

const HoScene WAGON{
    .room = "rm_circussquareext",
    .reward = "honeyext",
    .ambience = "aud_wagonhoext_env",
    .tasks = Tasks(),
    .locks =
        {
            PosterScrap("1"),
            PosterScrap("2"),
            Drop("eee", {.sound = "aud_ho_wagonhoext_insert_star",
                         .shows = WAND_SHADOWS,
                         .removes = {"anm_wagonhoext_unmark_eee"}}),
            Drop("aaa", {.sound = "aud_ho_wagonhoext_cut", .in_sight = true}),
            Drop("ccc", {.sound = "aud_ho_wagonhoext_insert_stuff_metal", .shows_at_once = {"spr_wagonhoext_ccc"}}),
        },
};

}  // namespace

ho_wagonhoext::ho_wagonhoext(Level& l) : HoModule(l, "ho_wagonhoext", WAGON) {}

void ho_wagonhoext::Clicked(const string& task, const string& thing) {
  Set(thing, {.z = 1});
  TaskComplete(task, thing);
}
