/*
 * Keeps the handlers of story events, queues them when their event is played and runs them when
 * their room is scanned, beside the done and start marks in the profile. A handler goes from
 * subscribers_ to queue_ and leaves the queue as it runs, while its subscription stays for the
 * next time. SetEventDone only marks and refreshes; the event's handlers run through
 * CallEventHandler or a later scan.
 */
#include "game/shared/story_events.h"

#include <algorithm>

#include "game/shared/cheater/developer_overlay.h"
#include "game/interface/dormant/int_cube.h"
#include "game/shared/level.h"

void StoryEvents::AddSubscriber(const string& event, std::function<void()> handler, const string& room) {
  subscribers_[event].push_back(std::make_shared<Subscriber>(Subscriber{room, std::move(handler)}));
}

void StoryEvents::AddSubscribersToQueue(const string& event) {
  // Queues those subscribed at this moment: later subscribers are not added, and a second call
  // queues the same ones again.
  if (auto place = subscribers_.find(event); place != subscribers_.end())
    queue_.insert(queue_.end(), place->second.begin(), place->second.end());
}

void StoryEvents::CallRoomEventHandlers(const string& room) {
  const auto runs_here = [&](const auto& waiting) { return waiting->room == room || waiting->room == INSTANT; };
  // From the front after each one: a handler may queue others, or run a scan of its own.
  for (auto next = std::find_if(queue_.begin(), queue_.end(), runs_here); next != queue_.end();
       next = std::find_if(queue_.begin(), queue_.end(), runs_here)) {
    // The pointer is copied before the erase, which invalidates next, and it keeps the handler
    // alive while the queue changes under it.
    const auto subscriber = *next;
    queue_.erase(next);
    try {
      subscriber->handler();
    } catch (...) {
      // A handler that throws is traced and the scan goes on; it is already out of the queue, so
      // it is not tried again.
      engine::ReportScriptFailure(engine.trace, std::current_exception());
    }
  }
}

void StoryEvents::CallEventHandler(const string& event, const string& room) {
  AddSubscribersToQueue(event);
  CallRoomEventHandlers(room.empty() ? cmn.GetShownRoom() : room);
}

ProgressRecord* StoryEvents::Record(const string& event) const {
  auto& events = profile.progress[prg.current.empty() ? profile.currentprogress : prg.current].events;
  if (auto place = events.find(event); place != events.end()) return &place->second;
  Trace("ERROR! You try to check unexist progress " + event + " in " + prg.current);
  return nullptr;
}

void StoryEvents::SetEventDone(const string& event) {
  // Comes before the record is looked up, so an event without a record does not stay half done.
  begun_.erase(event);
  ProgressRecord* record = Record(event);
  if (!record) return;
  const bool first = !record->done;
  record->done = true;
  if (first) Trace("Done: " + event);
  if (first && !scene.LevelLoading()) interface.PlayerMovesOn();

  // The insert succeeds once for each event, so marking it done again does not pile up the same
  // refresh handlers.
  if (refreshes_.insert(event).second)
    for (const string& when : {event, event + "_end"})
      AddSubscriber(when, [this] {
        interface.CheckInvPlus();
        if (auto* casket = interface.Added<int_cube>()) casket->Load();
      });
  interface.Update_FromSetEventDone(event);
  ld.SoundBackTheme();
  if (auto* overlay = level.Find<DeveloperOverlay>()) {
    if (overlay->IsLdCheater())
      overlay->AddInGameDoneOrder(event);
    else
      LogTrace("SetEventDone", event);
  }

  // Only the first time is reported to the phone: "get_lamp" goes out as an item taken, named
  // "lamp".
  if (!first || !port.inDevices()) return;
  const string prefix = GetObjectPrefix(event);
  if (prefix == "opn") engine.phone.Report(REPORT_ROOM_OPENED, GetObjectName(event));
  if (prefix == "get") engine.phone.Report(REPORT_ITEM_TAKEN, GetObjectName(event));
}

bool StoryEvents::IsEventDone(const string& event) const {
  const ProgressRecord* record = Record(event);
  return record && record->done;
}

void StoryEvents::SetEventStart(const string& event) {
  if (ProgressRecord* record = Record(event)) record->start = true;
}

bool StoryEvents::IsEventStart(const string& event) const {
  const ProgressRecord* record = Record(event);
  return record && record->start;
}
