/*
 * Describes a hidden-object scene with a list of pictures, where seven of the twelve tasks have a
 * lock: two of the drop kind and five of the click kind. Beyond the frame's own work it sets up a
 * note when the scene is made and removes one more object when the scene is complete.
 */
#include "game/levels/level/ho_makeuproom/ho_makeuproom.h"

#include "game/shared/level.h"

namespace {

// Click and Drop fill in the scene's name, so that the table below gives just the task and what is
// particular to its lock.
HoLock Click(const string& task, HoLock lock) { return ClickLock("makeuproom", task, std::move(lock)); }
HoLock Drop(const string& task, HoLock lock) { return DropLock("makeuproom", task, std::move(lock)); }

// Tasks aaa, ccc, ddd, hhh and iii have no entry among the locks.
const HoScene DRESSING_TABLE{
    .room = "rm_circustrailer",
    .reward = "necklace",
    .reward_drags = false,
    .list = HoList::Pictures,
    .tasks = TwelveTasks(),
    .locks =
        {
            Drop("ggg", {.sound = "aud_ho_makeuproom_patch", .rests = "end_ggg"}),
            Drop("kkk", {.sound = "aud_ho_makeuproom_insert", .rests = "end_kkk3"}),
            Click("fff",
                  {.sound = "aud_ho_makeuproom_purse", .rests = "end_fff", .shows = {"spr_makeuproom_bag_ffftr2"}}),
            Click("jjj", {.sound = "aud_ho_makeuproom_paper", .rests = "end_jjj1"}),
            Click("eee", {.sound = "aud_ho_makeuproom_open", .rests = "end_eee1"}),
            Click("lll", {.sound = "aud_ho_makeuproom_fan", .rests = "end_lll1"}),
            Click("bbb", {.sound = "aud_ho_makeuproom_shoes", .rests = "end_bbb1"}),
        },
};

}  // namespace

ho_makeuproom::ho_makeuproom(Level& l) : HoModule(l, "ho_makeuproom", DRESSING_TABLE) {}

void ho_makeuproom::Init() {
  HoModule::Init();
  ld.NoteInit("spr_makeuproom_note_tr", "obj_makeuproom_note", "txt_makeuproom_note");
}

void ho_makeuproom::HoComplete() {
  HoModule::HoComplete();
  Delete("grm_makeuproom_chamberofsecrets");
}
