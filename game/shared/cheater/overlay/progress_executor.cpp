#include "game/shared/cheater/overlay/progress_executor.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr const char* ROOM_LABEL = "txt_cheater_current_room";
constexpr const char* CLOSE_UP_LABEL = "txt_cheater_current_subroom";
constexpr const char* CLOSE_UP_TIMER = "tmr_cheater_subroom";
constexpr double CLOSE_UP_ZOOMS = 0.625;  // seconds

}  // namespace

ProgressExecutor::ProgressExecutor(Level& for_level, DeveloperOverlay& overlay, Callback toggle_event_list)
    : Executor(for_level), overlay_(overlay), toggle_event_list_(std::move(toggle_event_list)) {
  UpdateRoom(cmn.GetShownRoom());
  places_ = engine.messages.Subscribe(PLACE_SHOWN, [this](const engine::Parameters& place) {
    if (place.contains("room")) return UpdateRoom(Read(place, "room").Text());
    StartUpdateSubroom(Read(place, "close_up").Text());
  });
}

void ProgressExecutor::UpdateRoom(const string& room) {
  room_ = room;
  Set(ROOM_LABEL, {.raw_text = room});
  UpdateSubroom("");
}

void ProgressExecutor::StartUpdateSubroom(const string& close_up) {
  Set(CLOSE_UP_TIMER, {.end = [this, close_up] { UpdateSubroom(close_up); }});
  scene.StartTimer(CLOSE_UP_TIMER, CLOSE_UP_ZOOMS);
}

void ProgressExecutor::UpdateSubroom(const string& close_up) const { Set(CLOSE_UP_LABEL, {.raw_text = close_up}); }

// Forwards

void ProgressExecutor::ProgressExecute(int first, int last) {
  const bool inserts = overlay_.InsertFastExecuter;
  if (inserts) first = last;

  overlay_.is_progress_executing_now = true;
  if (first > last + 1)
    Undo(first, last);
  else
    Mark(first, last, WITH_EFFECTS);
  RunQueue();

  if (!inserts) return;
  toggle_event_list_();
  overlay_.InsertFastExecuter = true;
}

void ProgressExecutor::ProgressStep() {
  overlay_.is_progress_executing_now = true;
  const int next = ProgressFind();
  Mark(next, next, WITH_EFFECTS);
  RunQueue();
}

void ProgressExecutor::RunQueue() {
  if (room_.empty()) room_ = cmn.GetShownRoom();
  cmn.CallRoomEventHandlers(room_);
  overlay_.is_progress_executing_now = false;
}

void ProgressExecutor::ExecuteNext() {
  for (int place = 0; place < Count(); ++place)
    if (!IsDone(place) && !IsTutorial(place)) return ProgressExecute(place, place);
}

void ProgressExecutor::InsertFastExecuterFunc(const string& event) {
  overlay_.InsertFastExecuter = false;
  const auto& events = game.progress_names;
  const auto named = std::ranges::find(events, event);
  if (named == events.end() || IsDone(ProgressFind())) return;
  ProgressExecute(ProgressFind(), static_cast<int>(named - events.begin()) - 1);
}

// Back

// Also what was done out of turn after `first`: it may rest on what goes.
void ProgressExecutor::Undo(int first, int last) {
  for (int place = Count() - 1; place > last; --place) {
    ProgressRecord& record = profile.Current().events[Event(place)];
    if (place > first && (IsTutorial(place) || record == ProgressRecord{})) continue;
    LogTrace(record.done ? 1 : 2, Event(place), record.done, record.start, record.state);
    record = {};  // with the finds of a search, or it could not be played again
  }
  Restart();
}

void ProgressExecutor::UndoLast() {
  const auto undo = [this](const string& event) {
    ProgressRecord& record = profile.Current().events[event];
    if (event.starts_with("tutorial_") || !record.done) return false;
    record.done = record.start = false;
    Trace("set progress " + event + " done = 0");
    return true;
  };
  for (; !InGameDoneOrder.empty(); InGameDoneOrder.pop_back())
    if (undo(InGameDoneOrder.back())) return;
  for (int place = Count() - 1; place >= 0; --place)
    if (undo(Event(place))) return;
}

void ProgressExecutor::RewindTo(int place) {
  for (int each = 0; each < Count(); ++each) {
    ProgressRecord& record = profile.Current().events[Event(each)];
    if (each < place && !record.done) record.done = record.start = true;
    if (each >= place) record = {};
  }
  Restart();
}

// The task and the room are saved beside the events, and go back with them.
void ProgressExecutor::Restart() {
  if (!prg.IsStory()) return;
  profile.task_current.erase(prg.current);
  profile.minibackpostfix.erase(prg.current);
  for (int place = 0; place < Count(); ++place)
    if (IsDone(place)) interface.KeepTaskAfter(Event(place));
  if (string& room = profile.Current().common.currentroom; !WasEntered(room)) room = RoomOfLastDone();
  cmn.LevelSwitch(level.point);
}

bool ProgressExecutor::WasEntered(const string& scene_name) const {
  if (!level.FindScene(scene_name)) return false;
  const bool is_room = scene_name.starts_with("rm_");
  const auto& events = profile.Current().events;
  const auto record = events.find((is_room ? "opn_" : "win_") + GetObjectName(scene_name));
  if (record == events.end()) return is_room;
  return is_room ? record->second.done : record->second.start;
}

string ProgressExecutor::RoomOfLastDone() const {
  for (int place = Count() - 1; place >= 0; --place) {
    const auto record = ld.hint.find(Event(place));
    const string room = record == ld.hint.end() ? "rm_" + GetObjectName(Event(place)) : record->second.room;
    if (IsDone(place) && room.starts_with("rm_") && WasEntered(room)) return room;
  }
  return "";  // where the chapter begins
}

// To what is on the screen

void ProgressExecutor::GoToCurrentView() {
  const bool rewinds = std::exchange(overlay_.InsertFastExecuter, false);
  const std::optional<int> target = FirstInCurrentView(rewinds);
  if (!target) return;
  if (rewinds) return RewindTo(*target);
  for (int place = 0; place < *target; ++place)
    if (!IsDone(place) && !IsTutorial(place)) ProgressExecute(place, place);
}

std::optional<int> ProgressExecutor::FirstInCurrentView(bool done) const {
  for (int place = 1; place < Count(); ++place)
    if (!IsTutorial(place - 1) && IsDone(place) == done && IsInCurrentView(place)) return place;
  return {};
}

bool ProgressExecutor::IsInCurrentView(int place) const {
  const auto known = ld.hint.find(Event(place));
  if (known == ld.hint.end()) return false;
  const HintRecord& record = known->second;
  const string close_up = cmn.GetCurrentSubRoom(), item = interface.GetCurrentComplexInv();
  if (close_up.empty() && item.empty()) return record.room == cmn.GetCurrentRoom();
  return !record.zz.empty() && (record.zz == close_up || record.zz == item);
}
