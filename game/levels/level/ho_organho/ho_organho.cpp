/*
 * Describes a hidden-object scene with a list of pictures and four locks, one of the drop kind and
 * three of the click kind. Play is left to HoModule; on completion one more object is removed.
 */
#include "game/levels/level/ho_organho/ho_organho.h"

#include "game/shared/level.h"

namespace {

HoLock Click(const string& task, HoLock lock) { return ClickLock("organho", task, std::move(lock)); }

// Each lock names its own opening clip. The other eight tasks have no lock.
const HoScene ORGAN{
    .room = "rm_cathedral",
    .reward = "piecestainedglass",
    .list = HoList::Pictures,
    .tasks = TwelveTasks(),
    .locks =
        {
            DropLock("organho", "ddd", {.opening = "use_lyre", .sound = "aud_ho_organ_lyre", .rests = "end_lyre2"}),
            Click("lll", {.opening = "click_curtain", .sound = "aud_ho_organ_cloth", .rests = "end_curtain1"}),
            Click("hhh", {.opening = "click_notes", .sound = "aud_ho_organ_note", .rests = "end_notes"}),
            Click("fff", {.opening = "click_dragon", .sound = "aud_ho_organ_dragon", .rests = "end_dragon1"}),
        },
};

}  // namespace

ho_organho::ho_organho(Level& l) : HoModule(l, "ho_organho", ORGAN) {}

void ho_organho::HoComplete() {
  HoModule::HoComplete();
  Delete("grm_organho_chamberofsecrets");
}
