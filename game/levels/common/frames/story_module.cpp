#include "game/levels/common/frames/story_module.h"

#include <algorithm>

#include "game/shared/level.h"

void StoryModule::Init() {
  Story();
  for (const StoryEvent& event : rows_) {
    if (event.kind != "opn") (ld.hint[event.name] = Record(event)).customhint = event.hint;
    StartLooks(event);
    Subscribe(event);
    BindTrigger(event);
    Offer(event.name, [this, name = event.name](const string& dragged) { Do(name, dragged); });
  }
}

StoryEvent& StoryModule::Add(const string& kind, const string& event, const string& trigger) {
  StoryEvent& row = rows_.emplace_back();
  row.name = kind + "_" + event;
  row.kind = kind;
  row.place = place_;
  row.trigger = trigger;
  return row;
}

StoryEvent& StoryModule::PickUp(const string& item) {
  StoryEvent& row = Add("get", item, "spr_" + PlaceName() + "_" + item);
  row.item = item;
  return row;
}

StoryEvent& StoryModule::Use(const string& use) {
  StoryEvent& row = Add("use", use, "gfx_" + PlaceName() + "_" + use + "_zone");
  row.item = use;
  return row;
}

StoryEvent& StoryModule::Click(const string& action) {
  return Add("clk", action, "gfx_" + PlaceName() + "_clk_" + action + "_zone");
}

StoryEvent& StoryModule::Win(const string& puzzle) {
  return Add("win", puzzle, "gfx_" + PlaceName() + "_win_" + puzzle + "_zone");
}

StoryEvent& StoryModule::Row(const string& event) {
  auto row = std::ranges::find(rows_, event, &StoryEvent::name);
  if (row == rows_.end()) throw std::logic_error(name + " has no story event " + event);
  return *row;
}

// What an event shows or sets free is out of sight or reach before it.
void StoryModule::StartLooks(const StoryEvent& event) {
  for (const string& object : event.enables) Set(object, {.visible = false, .input = false});
  for (const string& object : event.frees) Set(object, {.input = false});
  for (const string& object : event.shows) Set(object, {.visible = false});
  for (const string& gate : event.ways) Set(gate, {.visible = false, .input = false});
}

void StoryModule::Subscribe(const StoryEvent& event) {
  // A puzzle that was only begun is repeated too, and has changed nothing yet.
  const auto when_done = [&](auto role, const string& room) {
    cmn.AddSubscriber(
        event.name,
        [this, &event, role] {
          if (cmn.IsEventDone(event.name)) (this->*role)(event);
        },
        room);
  };
  if (!event.item.empty()) when_done(&StoryModule::Carry, INSTANT);
  when_done(&StoryModule::TakeAway, RoleRoom());
  when_done(&StoryModule::Settle, RoleRoom());
  when_done(&StoryModule::Unlock, INSTANT);
}

void StoryModule::BindTrigger(const StoryEvent& event) {
  const auto act = [this, name = event.name] { Do(name); };
  if (event.kind == "clk") BindClick(event.trigger, CURSOR_HAND, act);
  if (event.kind == "dlg") BindClick(event.trigger, CURSOR_TALK, act);
  if (event.kind != "get") return;
  BindClick(event.trigger, CURSOR_GET, act);
  if (const string zone = "gfx_" + GetObjectName(event.trigger); Exists(zone)) BindClick(zone, CURSOR_GET, act);
}

void StoryModule::BindClick(const string& zone, int cursor, Handler act) {
  Set(zone, {.press = std::move(act), .enter = ld.PointerBecomes(cursor), .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
}

void StoryModule::Idle(const string& use, const string& sound, const string& object, const string& function,
                       const vector<StoryEvent::Clip>& besides) {
  const auto touch = [=, this]() -> void { Touch(use, sound, object, function, besides); };
  Offer("clk_idle_" + use + "_zone", [touch](const string&) { touch(); });
  BindClick("gfx_" + PlaceName() + "_" + use + "_zone", CURSOR_USE, touch);
}

Script StoryModule::Touch(string use, string sound, string object, string function, vector<StoryEvent::Clip> besides) {
  ld.ShowBbt("need_" + use);
  Locked lock(ld);
  ld.SoundSfx(sound);
  for (const auto& clip : besides) Play(clip.object, clip.function);
  co_await Play(object, function);
}

void StoryModule::Begin(const string& event) {
  const StoryEvent& row = Row(event);
  cmn.BeginEvent(event);
  if (row.kind == "use") Carry(row);
  TakeAway(row);
}

void StoryModule::Finish(const string& event) {
  const StoryEvent& row = Row(event);
  cmn.SetEventDone(event);
  if (row.kind == "win") TakeAway(row);
  Settle(row);
  Unlock(row);
  cmn.CallEventHandler(event + "_end");
}

void StoryModule::HandOver(const string& get_event) {
  const StoryEvent& row = Row(get_event);
  Set(row.trigger, {.visible = true, .active = true});
  Carry(row);
  TakeAway(row);
  Settle(row);
  Unlock(row);
}

void StoryModule::Do(const string& event, string dragged) {
  if (const auto live = Row(event).live)
    live(std::move(dragged));
  else
    Perform(event, std::move(dragged));
}

Script StoryModule::Perform(string event, string dragged) {
  const StoryEvent& row = Row(event);
  if (row.kind == "get") {
    if (cmn.IsEventDone(event)) co_return;
    cmn.SetEventDone(event);
    cmn.CallEventHandler(event);
  } else {
    Locked lock(ld);
    Set(dragged, {.visible = false});
    Begin(event);
    if (row.kind == "win") {
      cmn.MiniGameHide(GetObjectName(event), true);
      co_await Wait(0);  // the puzzle's last move ends first
    } else {
      ld.SoundSfx(SoundOf(row));
    }
    for (const auto& clip : row.plays) co_await Play(clip.object, clip.function);
    if (row.script) co_await row.script();
    Set(dragged, {.visible = true});
    Finish(event);
  }
  LeaveFinishedPlace(row);
  for (const auto& next : row.then) next();
}

string StoryModule::SoundOf(const StoryEvent& event) const {
  if (!event.sound.empty()) return event.sound;
  return "aud_" + event.name + "_" + GetObjectName(name);
}

void StoryModule::Carry(const StoryEvent& event) {
  if (event.kind == "use") {
    ld.ProcessMultiUseAll(event.item, GetObjectName(event.name));
    return;
  }
  const string from = event.fly_from.empty() ? event.trigger : event.fly_from;
  if (event.opens) return ld.InventoryComplexItemAdd("inv_" + event.item, from);
  Callback landed;
  if (event.is_part)
    landed = [this, part = event.name] {
      if (Module* items = level.Find("level_inv")) items->Call("PartArrived", part);
    };
  interface.InventoryItemAdd("inv_" + event.item, from, landed);
}

void StoryModule::TakeAway(const StoryEvent& event) {
  Delete(event.kind == "get" ? "gfx_" + GetObjectName(event.trigger) : event.trigger);
  for (const string& object : event.removes_first) Delete(object);
  for (const auto& action : event.start) action();
}

void StoryModule::Settle(const StoryEvent& event) {
  if (event.kind == "get") Delete(event.trigger + "_sh");
  for (const auto& clip : event.plays) Pose(clip.object, clip.function, clip.frame);
  for (const auto& clip : event.leaves) Pose(clip.object, clip.function, clip.frame);
  for (const string& object : event.removes) Delete(object);
  for (const string& object : event.shows) Set(object, {.alpha = 1, .visible = true});
  for (const auto& action : event.end) action();
  if (!event.place.empty() && ld.ZzCompleteCheck(event.name)) PlaceIsFinished(event);
}

void StoryModule::Unlock(const StoryEvent& event) {
  if (!ld.CheckRequirements(event.needs)) return;
  for (const string& object : event.enables) Set(object, {.visible = true, .input = true, .active = true});
  for (const string& object : event.frees) Set(object, {.input = true, .active = true});
  for (const string& gate : event.ways) {
    Set(gate, {.visible = true, .input = true, .active = true});
    port.GrmEventLightOn(gate + "_focus");
  }
  for (const auto& action : event.unlocks) action();
}
