#pragma once
// Everything that the story changes in the world is done by small handlers that modules register for named story
// events. A handler waits in the queue until the player is in its room; the same queue serves the live game and
// the replay of a loaded one.
#include <functional>
#include <map>
#include <memory>
#include <set>

#include "game/shared/stagehand.h"

inline constexpr const char* INSTANT = "instant";  // runs at the next scan, wherever the player is

class StoryEvents : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void AddSubscriber(const string& event, std::function<void()> handler, const string& room = INSTANT);
  void AddSubscribersToQueue(const string& event);      // they wait there for the player
  void CallRoomEventHandlers(const string& room);       // runs those in the queue that wait in this room
  static bool IsSubscribersIncluded() { return true; }  // every story event is played by its subscribers
  void ExecuteQueue(const string& room) { CallRoomEventHandlers(room); }
  // Queues the event's handlers and runs those of the scene shown now, or of the given one.
  void CallEventHandler(const string& event, const string& room = "");

  void SetEventDone(const string& event);
  // A live action has begun: it must be marked done before its scripts end.
  void BeginEvent(const string& event) { begun_.insert(event); }
  const std::set<string>& HalfDone() const { return begun_; }
  bool IsEventDone(const string& event) const;
  bool IsEventAhead(const string& event) const { return !IsEventDone(event) && !begun_.contains(event); }
  void SetEventStart(const string& event);
  bool IsEventStart(const string& event) const;
  // The event's record in the running chapter; null, with a trace line, when it has none.
  ProgressRecord* Record(const string& event) const;

 private:
  struct Subscriber {
    string room;
    std::function<void()> handler;
  };
  std::map<string, vector<std::shared_ptr<Subscriber>>> subscribers_;
  vector<std::shared_ptr<Subscriber>> queue_;
  std::set<string> begun_;
  std::set<string> refreshes_;  // events that already refresh the plus marks
};
