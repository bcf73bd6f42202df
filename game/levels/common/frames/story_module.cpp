#include "game/levels/common/frames/story_module.h"

#include <algorithm>

#include "engine/picture_rules.h"
#include "game/levels/common/frames/item_views.h"
#include "game/shared/level.h"

namespace {

string ZoneOf(const string& picture) { return "gfx_" + GetObjectName(picture); }
string Behind(const string& zone) { return zone + "_behind"; }

bool IsPlainGet(const StoryEvent& event) {
  return event.kind == EventKind::Get && event.plays.empty() && !event.script && event.sound.value_or("").empty();
}

}  // namespace

void StoryModule::Init() {
  Story();
  // A thing can be taken from the start, unless an event frees it.
  for (const StoryEvent& event : rows_)
    if (event.kind == EventKind::Get && Get(event.trigger).visible && !game.held_back.contains(event.trigger))
      Set(event.trigger, {.input = true});
  for (const StoryEvent& event : rows_) {
    CheckNames(event);
    StartLooks(event);
    Subscribe(event, event.name);
    if (event.kind == EventKind::Reaction) {
      Subscribe(event, event.name + "_end");  // all that a live action with an animation fires
      continue;
    }
    if (event.kind != EventKind::Open) ld.hint[event.name] = Record(event);
    BindTrigger(event);
    BindTooEarly(event);
    Offer(event.name, [this, name = event.name](const string& dragged) { Do(name, dragged); });
  }
  for (const StoryEvent& event : rows_) AnswerFromBehind(event);
}

// Rows

StoryEvent& StoryModule::Add(EventKind kind, const string& event, const string& trigger) {
  StoryEvent& row = rows_.emplace_back();
  row.name = event;
  row.kind = kind;
  row.place = kind == EventKind::Reaction ? "" : place_;
  return row.At(trigger);
}

StoryEvent& StoryModule::PickUp(const string& item) {
  return Add(EventKind::Get, "get_" + item, "spr_" + PlaceName() + "_" + item).With(item);
}

StoryEvent& StoryModule::Use(const string& use) {
  return Add(EventKind::Use, "use_" + use, "gfx_" + PlaceName() + "_" + use + "_zone").With(use);
}

StoryEvent& StoryModule::Click(const string& action) {
  return Add(EventKind::Click, "clk_" + action, "gfx_" + PlaceName() + "_clk_" + action + "_zone");
}

StoryEvent& StoryModule::Win(const string& puzzle) {
  return Add(EventKind::Win, "win_" + puzzle, "gfx_" + PlaceName() + "_win_" + puzzle + "_zone").Sounds("");
}

StoryEvent& StoryModule::When(const string& event) { return Add(EventKind::Reaction, event, ""); }

StoryEvent& StoryModule::Row(const string& event) {
  const auto row = std::ranges::find_if(
      rows_, [&](const StoryEvent& each) { return each.name == event && each.kind != EventKind::Reaction; });
  if (row == rows_.end()) throw std::logic_error(name + " has no story event " + event);
  return *row;
}

HintRecord StoryModule::Record(const StoryEvent& event) const {
  HintRecord record = Whereabouts(event);
  record.customhint = event.hint;
  if (event.kind == EventKind::Get) {
    record.type = "get";
    record.get_obj = event.trigger;
    return record;
  }
  record.type = event.kind == EventKind::Use ? "use" : "click";
  record.use_place = event.trigger;
  if (event.kind == EventKind::Use) record.inv_obj = "inv_" + event.item;
  return record;
}

// Asking for a name is enough: a developer run, and every play test, lists those that never existed.
void StoryModule::CheckNames(const StoryEvent& event) const {
  for (const auto* objects : {&event.removes_first, &event.removes, &event.hides})
    for (const string& object : *objects) Get(object);
  for (const auto* clips : {&event.plays, &event.leaves, &event.keeps_playing})
    for (const auto& clip : *clips) scene.AskForClip(clip.object, clip.function);
  Get(event.trigger);
  Get(event.fly_from);
  if (event.kind == EventKind::Get) {
    Text("pop_inv_" + event.item);
    if (!Exists("inv_" + event.item))
      engine.trace.Error(event.name + " gives inv_" + event.item + ", which has no icon");
  }

  vector<string> events = event.needs;
  events.push_back(event.name);
  events.insert(events.end(), event.yields.begin(), event.yields.end());
  for (const string& named : events)
    if (!std::ranges::count(game.progress_names, named))
      engine.trace.Error(name + " names " + named + ", which is no event of this chapter");
}

// What an event shows or sets free starts hidden or without input.
void StoryModule::StartLooks(const StoryEvent& event) {
  for (const string& object : event.enables) Set(object, {.visible = false, .input = false});
  for (const string& object : event.frees) Set(object, {.input = false});
  game.held_back.insert(event.frees.begin(), event.frees.end());
  for (const auto* objects : {&event.uncovers, &event.shows})
    for (const string& object : *objects) Set(object, {.visible = false});
  for (const string& gate : event.ways) Set(gate, {.visible = false, .input = false});
}

void StoryModule::Subscribe(const StoryEvent& event, const string& fired) {
  // A puzzle that was only begun is repeated too, and has changed nothing yet.
  const auto when_done = [&](auto handler, const string& room) {
    cmn.AddSubscriber(
        fired,
        [this, &event, handler] {
          if (cmn.IsEventDone(event.name)) (this->*handler)(event);
        },
        room);
  };
  if (!event.item.empty()) when_done(&StoryModule::OnInventory, INSTANT);
  when_done(&StoryModule::OnBegin, HandlerRoom());
  when_done(&StoryModule::OnEnd, HandlerRoom());
  when_done(&StoryModule::OnLogic, INSTANT);
}

void StoryModule::BindTrigger(const StoryEvent& event) {
  const auto act = [this, name = event.name] { Do(name); };
  if (event.kind == EventKind::Click) BindClick(event.trigger, CURSOR_HAND, act);
  if (event.kind == EventKind::Dialog) BindClick(event.trigger, CURSOR_TALK, act);
  if (event.kind == EventKind::Use && !Get(event.trigger).press)
    Idle({.use = GetObjectName(event.name), .zone = event.trigger});
  if (event.kind != EventKind::Get) return;
  BindClick(event.trigger, CURSOR_GET, act);
  if (Exists(ZoneOf(event.trigger))) BindClick(ZoneOf(event.trigger), CURSOR_GET, act);
}

void StoryModule::BindTooEarly(const StoryEvent& event) {
  for (const auto& [zone, remark, item] : event.too_early) {
    if (item.empty())
      BindClick(zone, CURSOR_USE, [this, remark] { ld.ShowBbt(remark); });
    else
      ld.use_add["inv_" + item].push_back(
          {.zone = zone.empty() ? event.trigger : zone, .narration = remark, .zz = event.place});
  }
}

void StoryModule::BindClick(const string& zone, int cursor, Handler act) {
  Set(zone, {.press = std::move(act), .enter = ld.PointerBecomes(cursor), .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
}

// Idle clicks

void StoryModule::Idle(const string& use, const string& sound, const string& object, const string& function,
                       const vector<StoryEvent::Clip>& besides) {
  Idle({.use = use, .sound = sound, .plays = {object, function}, .besides = besides});
}

void StoryModule::Idle(const IdleClick& idle) {
  const auto touch = [this, idle] { PlayIdle(idle); };
  Offer("clk_idle_" + idle.use + "_zone", [touch](const string&) { touch(); });
  BindClick(idle.zone.empty() ? "gfx_" + PlaceName() + "_" + idle.use + "_zone" : idle.zone, CURSOR_USE, touch);
}

// A lock that waits until something beside it is taken answers all the same, from below all that can be clicked there.
void StoryModule::AnswerFromBehind(const StoryEvent& use) {
  const auto lies_on_it = [&](const StoryEvent& thing) {
    return thing.kind == EventKind::Get && thing.place == use.place && std::ranges::count(thing.enables, use.trigger);
  };
  if (use.kind != EventKind::Use || std::ranges::none_of(rows_, lies_on_it)) return;
  scene.Copy(use.trigger, Behind(use.trigger));
  Attach(Behind(use.trigger), scene.ParentOf(use.trigger));
  Set(Behind(use.trigger), {.z = -1, .visible = true, .input = true});
}

Script StoryModule::PlayIdle(IdleClick idle) {
  ld.ShowBbt(idle.remark.empty() ? "need_" + idle.use : idle.remark);
  if (!idle.sound.empty()) ld.SoundSfx(idle.sound);
  if (idle.plays.object.empty()) co_return;  // nothing stirs
  Locked lock(ld);
  for (const auto& clip : idle.besides) Play(clip.object, clip.function);
  co_await Play(idle.plays.object, idle.plays.function);
  if (!idle.rests.empty()) Play(idle.plays.object, idle.rests);
}

// Live actions

void StoryModule::Do(const string& event, string dragged) {
  if (const auto live = Row(event).live)
    live(std::move(dragged));
  else
    Perform(event, std::move(dragged));
}

Script StoryModule::Perform(string event, string dragged) {
  const StoryEvent& row = Row(event);
  if (IsPlainGet(row) || row.kind == EventKind::Open) {
    if (cmn.IsEventDone(event)) co_return;
    cmn.SetEventDone(event);
    cmn.CallEventHandler(event);
  } else {
    Locked lock(ld);
    if (row.kind != EventKind::Use) dragged.clear();
    Set(dragged, {.visible = false});
    Begin(event);
    if (row.kind == EventKind::Win) {
      cmn.MiniGameHide(GetObjectName(event), true);
      co_await Wait(0);  // the puzzle's last move ends first
    }
    // A clip stands still until its room is in sight, and so the sound waits.
    if (!row.plays.empty() && level.room.IsSwitching()) co_await scene.Wait(row.plays.front().object, 0);
    if (const string sound = row.sound.value_or("aud_" + event + "_" + SoundPlace(row)); !sound.empty())
      ld.SoundSfx(sound);
    for (const auto& clip : row.plays) {
      const bool is_last = &clip == &row.plays.back() && !row.script;
      co_await (is_last ? PlayLast(event, clip.object, clip.function) : Play(clip.object, clip.function));
    }
    if (row.script) co_await row.script();
    Set(dragged, {.visible = true});
    Finish(event);
  }
  FollowUp(event);
}

// What the clip's pictures have held until then would be gone for a moment if it came only with the clip's end.
Ending StoryModule::PlayLast(const string& event, const string& object, const string& function) {
  Wait(engine::LastPictureComes(Get(object), function)).Then([this, &row = Row(event)] {
    if (cmn.IsEventDone(row.name) || !ld.CheckRequirements(row.needs)) return;
    for (const string& thing : row.enables)
      if (!Get(thing).picture.empty()) Set(thing, {.visible = true});
  });
  return Play(object, function);
}

void StoryModule::Begin(const string& event) {
  const StoryEvent& row = Row(event);
  cmn.BeginEvent(event);
  if (!row.item.empty()) OnInventory(row);
  OnBegin(row);
}

void StoryModule::Finish(const string& event) {
  const StoryEvent& row = Row(event);
  cmn.SetEventDone(event);
  if (row.kind == EventKind::Win) OnBegin(row);
  OnEnd(row);
  OnLogic(row);
  cmn.CallEventHandler(event + "_end");
}

void StoryModule::FollowUp(const string& event) {
  const StoryEvent& row = Row(event);
  LeaveFinishedPlace(row);
  for (const string& get_event : row.yields) {
    if (cmn.IsEventDone(get_event)) continue;
    Set(Row(get_event).trigger, {.visible = true, .active = true});
    Do(get_event);
  }
  if (row.remarks) ld.ShowBbt("after_" + event);
  for (const auto& next : row.then) next();
}

void StoryModule::HandOver(const string& get_event) {
  const StoryEvent& row = Row(get_event);
  Set(row.trigger, {.visible = true, .active = true});
  OnInventory(row);
  OnBegin(row);
}

void StoryModule::FinishHandOver(const string& get_event) {
  Finish(get_event);
  FollowUp(get_event);
}

// Handlers

void StoryModule::OnInventory(const StoryEvent& event) {
  if (event.kind == EventKind::Use) {
    ld.ProcessMultiUseAll(event.item, GetObjectName(event.name));
    return;
  }
  const string from = event.fly_from.empty() ? event.trigger : event.fly_from;
  if (event.opens) return ld.InventoryComplexItemAdd("inv_" + event.item, from);
  Callback landed;
  if (event.is_part)
    landed = [this, part = event.name] {
      if (Module* items = level.Find(ItemViews::NAME)) items->Call("PartArrived", part);
    };
  interface.InventoryItemAdd("inv_" + event.item, from, landed);
}

void StoryModule::OnBegin(const StoryEvent& event) {
  Delete(event.kind == EventKind::Get ? ZoneOf(event.trigger) : event.trigger);
  Delete(Behind(event.trigger));
  if (event.kind == EventKind::Dialog) Delete("obj_" + GetObjectName(event.trigger));  // the zone's twin
  for (const string& object : event.removes_first) Delete(object);
  for (const string& object : event.uncovers) Set(object, {.visible = true});
  for (const auto& action : event.start) action();
}

void StoryModule::OnEnd(const StoryEvent& event) {
  if (event.kind == EventKind::Get) {
    Delete(event.trigger + "_sh");
    Delete(event.trigger + "_sh_top");
    // What lies in a close-up may be seen small in the room.
    if (!event.place.empty()) Delete("spr_" + GetObjectName(name) + "_" + GetObjectName(event.name));
  }
  for (const auto& clip : event.plays) Pose(clip.object, clip.function, clip.frame);
  for (const auto& clip : event.leaves) Pose(clip.object, clip.function, clip.frame);
  for (const auto& clip : event.keeps_playing) Play(clip.object, clip.function);
  for (const string& object : event.removes) Delete(object);
  for (const string& object : event.shows) Set(object, {.alpha = 1, .visible = true});
  for (const string& object : event.hides) Set(object, {.visible = false, .input = false});
  for (const auto& action : event.end) action();
  if (!event.place.empty() && ld.ZzCompleteCheck(event.name)) PlaceIsFinished(event);
}

void StoryModule::OnLogic(const StoryEvent& event) {
  if (!ld.CheckRequirements(event.needs)) return;
  for (const string& object : event.enables) Set(object, {.visible = true, .input = true, .active = true});
  for (const string& object : event.frees) Set(object, {.input = true, .active = true});
  for (const string& gate : event.ways) {
    Set(gate, {.visible = true, .input = true, .active = true});
    port.GrmEventLightOn(gate + "_focus");
  }
  for (const auto& action : event.unlocks) action();
}
