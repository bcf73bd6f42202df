/*
 * Carries the hunt from find to find and quest to quest for all of its rooms. MorphRmInit wires
 * each room's gates and morphing things; the first MorphRmPreOpen starts the timer, hides what was
 * found earlier and picks the quest. Collect stores a find and then lets GoOnIfQuestIsDone move to
 * the next quest, or to Win when none is left. Counts are not kept here but worked out from the
 * "get_" events, while quest_ is the quest now on the panel and room_ the room the player is in.
 */
#include "game/levels/levelsgm/rm_mastersgm/rm_mastersgm.h"

#include <algorithm>

#include "game/interface/int_panelsgm.h"
#include "game/shared/level.h"

namespace {

constexpr double WAKES_WITHIN = 6, STAYS = 0.3, FADES = 0.3, SPARKS_LINGER = 1;  // seconds
constexpr double SMALLEST_TARGET = 100, SPARKS_LAYER = 50;

string ShadowOf(const string& morph) { return "spr_" + morph + "_sh"; }  // not every thing stands on something

}  // namespace

rm_mastersgm::rm_mastersgm(Level& l) : SceneModule(l, NAME) {
  Offer("GotoRoom", &rm_mastersgm::GotoRoom);
  Offer("FailedWithoutHint", [](const string&) {});
  ld.hunt_room = [this] { return GetCurrentRoom(); };
}

int_panelsgm& rm_mastersgm::Panel() const { return *interface.Added<int_panelsgm>(); }

// Rooms

void rm_mastersgm::MorphRmInit(const string& room) {
  for (const string& child : scene.Children(room)) {
    // Gates get a press that goes through this class's GotoRoom, so that the run's record follows
    // the player.
    if (const string target = GateTarget(child); !target.empty() && !child.ends_with("_focus"))
      Set(child, {.press = [this, target] { GotoRoom(target); }});
    if (!child.starts_with("anm_") || !child.ends_with("sgm")) continue;

    const string morph = GetObjectName(child);
    // Small things get a larger target: one of 60 by 140 can be clicked over 100 by 140.
    const Rect target =
        engine::Centred(std::max(Get(child).width, SMALLEST_TARGET), std::max(Get(child).height, SMALLEST_TARGET));
    // The thing itself has an empty click area. Its child "obj_" carries the input switch and the
    // hint, and the "spr_" below that takes the press.
    Set(child, {.input = false, .input_rect = Rect{}});
    Create("obj_" + morph, Kind::Group, {.input = false});
    Attach("obj_" + morph, child);
    Create("spr_" + morph, Kind::Group, {.input_rect = target, .press = [this, morph] { Collect(morph); }});
    Attach("spr_" + morph, "obj_" + morph);
    ld.hint["get_" + morph] = {.type = "get", .room = room, .get_obj = "obj_" + morph};
    cmn.AddSubscriber("get_" + morph, [this, morph] { FoundWithoutClick(morph); });
  }
}

void rm_mastersgm::MorphRmPreOpen(const string& room) {
  ProgressCommonRecord& run = profile.Current().common;
  run.cur_room = run.currentroom = room;
  // room_ is empty only before the first room opens, so the hunt is resumed once. The exchange
  // sets it first because ResumeHunt leads to DimQuestInEmptyRoom, which reads it.
  if (std::exchange(room_, room).empty()) {
    ld.SoundThemeStop();
    Panel().Enabled(true);
    ResumeHunt();
  }
  DimQuestInEmptyRoom();
}

void rm_mastersgm::GotoRoom(const string& room) {
  ProgressCommonRecord& run = profile.Current().common;
  run.cur_room = run.currentroom = room;
  cmn.GotoRoom(room, DONTSAVE);
}

string rm_mastersgm::GetCurrentRoom() const {
  // Before the first room opens, the stored room answers, and the starting room if none is stored.
  if (!room_.empty()) return room_;
  const string& stored = profile.Current().common.currentroom;
  return stored.empty() ? "rm_entrypointsgm" : stored;
}

// Quests

void rm_mastersgm::ResumeHunt() {
  Panel().StartTimer(profile.Current().common.time);
  for (const string& event : game.progress_names)
    if (event.starts_with("get_") && cmn.IsEventDone(event)) Hide(GetObjectName(event));
  JumpToQuest();
}

void rm_mastersgm::JumpToQuest() {
  const Quest* quest = FirstUnfinished();
  // The bar counts quests from 1: "portrait" gives 1, "dove" 5. With nothing left it stands at the
  // last, 6.
  Panel().SetPrgBar(quest ? quest - QUESTS + 1 : std::ssize(QUESTS));
  StartNextQuest();
}

// With the last find stored and the win not, the hunt is won on entering it.
void rm_mastersgm::StartNextQuest() {
  quest_ = FirstUnfinished();
  if (!quest_) {
    Win();
    return;
  }
  profile.Current().common.cur_quest = quest_->key;
  // Only what is still to be found starts morphing, so a quest resumed halfway goes on with the
  // rest.
  for (int number = 1; number <= quest_->finds; ++number)
    if (!cmn.IsEventDone("get_" + quest_->Morph(number))) BeginMorphing(quest_->Morph(number));
  ShowQuest();
}

// Each begins to change in its own time.
Script rm_mastersgm::BeginMorphing(string morph) {
  // Switched on before the wait, since DimQuestInEmptyRoom reads this flag and has to count things
  // that have not begun to move.
  Set("obj_" + morph, {.input = true});
  co_await Wait(ld.IsLdCheater() ? 0 : engine.random.Between(0, WAKES_WITHIN));
  Set("anm_" + morph, {.input = true, .loop = true});
  Play("anm_" + morph, "change");
}

Script rm_mastersgm::Collect(string morph) {
  const string thing = "anm_" + morph, sparks = "fx_item_name_collect_" + thing;
  // Lives in the coroutine's frame, so it is held across the wait below until the script ends.
  Locked lock(ld);
  // Stored before ShowQuest, which counts the done events for its "3/8".
  cmn.SetEventDone("get_" + morph);
  ld.SoundSfx("aud_get_collectibles");
  // Must also precede ShowQuest: with "obj_" still on, the room would seem to hold this find.
  for (const string& part : {thing, "obj_" + morph}) Set(part, {.input = false});
  ShowQuest();

  Create(sparks, Kind::Particles,
         {.x = Get(thing).x,
          .y = Get(thing).y,
          .z = SPARKS_LAYER,
          .width = SMALLEST_TARGET,
          .height = SMALLEST_TARGET,
          .picture = "assets/levels/common/particle_collect",
          .blend = Blend::Add});
  Attach(sparks, room_);
  Play(sparks);
  if (Exists(ShadowOf(morph))) Fade(ShadowOf(morph), 0, STAYS + FADES);
  // Full opacity for 0.3 seconds, then down to 0 at 0.6. The shadow takes the whole 0.6, so both
  // vanish together.
  co_await Animate(thing, Track::Alpha, {{0, STRAIGHT, 1}, {STAYS, STRAIGHT, 1}, {STAYS + FADES, STRAIGHT, 0}});
  Set(thing, {.alpha = 1, .visible = false});
  Wait(SPARKS_LINGER).Then([this, sparks] { Delete(sparks); });
  GoOnIfQuestIsDone();
}

void rm_mastersgm::FoundWithoutClick(const string& morph) {
  Hide(morph);
  Set("obj_" + morph, {.input = false});
  if (!quest_) return;  // the hunt is still loading, or won
  // If the quest goes on, only its count changes. If this was its last find, the bar is set
  // straight to the next quest without the animation of a normal find.
  if (quest_ == FirstUnfinished())
    ShowQuest();
  else
    JumpToQuest();
}

void rm_mastersgm::Hide(const string& morph) const {
  for (const string& part : {"anm_" + morph, ShadowOf(morph)})
    if (Exists(part)) Set(part, {.visible = false});
}

void rm_mastersgm::GoOnIfQuestIsDone() {
  const Quest* next = FirstUnfinished();
  // Both point into QUESTS, so equal pointers mean that the quest still has something to find.
  if (next == quest_) return;
  if (next) {
    level.OfferTutorial("tutorial_prgbar");
    Panel().AnimPrgBar();
  }
  StartNextQuest();
}

Script rm_mastersgm::Win() {
  Locked lock(ld);
  ProgressCommonRecord& run = profile.Current().common;
  // Time and flags are stored before the animation is awaited. gamewin without gamestart is the
  // state HuntTab::CheckBestTime looks for, and ShowTime makes it bring up the panel.
  run.time = Panel().GetTime();
  run.gamewin = true;
  run.gamestart = false;
  profile.progress["scr"].common.ShowTime = true;
  Panel().SetCurQuest();
  co_await Panel().AnimPrgBar();
  Panel().MouseDownClose();
}

void rm_mastersgm::ShowQuest() {
  Panel().SetCurQuest(quest_->key, std::to_string(FoundOf(*quest_)) + "/" + std::to_string(quest_->finds));
  DimQuestInEmptyRoom();
}

void rm_mastersgm::DimQuestInEmptyRoom() {
  // Gray when no find of this room has its "obj_" switched on. Things of later quests are still
  // off, so they do not count.
  Panel().SetCurQuestGray(std::ranges::none_of(
      ld.hint, [this](const auto& find) { return find.second.room == room_ && Get(find.second.get_obj).input; }));
}

// Takes the quests in table order, whatever was found out of turn; null means that all are
// complete.
const Quest* rm_mastersgm::FirstUnfinished() const {
  const Quest* quest = std::ranges::find_if(QUESTS, [this](const Quest& each) { return FoundOf(each) < each.finds; });
  return quest == std::end(QUESTS) ? nullptr : quest;
}

int rm_mastersgm::FoundOf(const Quest& quest) const {
  int found = 0;
  for (int number = 1; number <= quest.finds; ++number) found += cmn.IsEventDone("get_" + quest.Morph(number));
  return found;
}
