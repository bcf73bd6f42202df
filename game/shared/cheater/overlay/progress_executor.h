#pragma once
// The overlay's way through the story, forwards and back. Executing an event runs its handlers as a loaded game does;
// undoing a range forgets its events and starts the chapter again.
#include "game/shared/cheater/developer_overlay.h"
#include "game/shared/cheater/executor.h"

class ProgressExecutor : public Executor {
 public:
  // In the insert mode every execution is followed by `toggle_event_list`.
  ProgressExecutor(Level& level, DeveloperOverlay& overlay, Callback toggle_event_list);

  // Up to `last`; where that lies before `first`, all after it is undone.
  void ProgressExecute(int first, int last);
  void ProgressStep();
  void ExecuteNext();                                // passes over tutorials
  void InsertFastExecuterFunc(const string& event);  // all before it
  void UndoLast();                                   // only its record: the scene keeps its look
  // Up to the first event of what is on the screen; in the insert mode, back to it.
  void GoToCurrentView();

  void UpdateRoom(const string& room);
  void StartUpdateSubroom(const string& close_up);

  vector<string> InGameDoneOrder;  // the events as they were done

 private:
  bool IsTutorial(int place) const { return Event(place).starts_with("tutorial_"); }
  bool IsInCurrentView(int place) const;
  std::optional<int> FirstInCurrentView(bool done) const;
  void UpdateSubroom(const string& close_up) const;
  void RunQueue();
  void Undo(int first, int last);
  void RewindTo(int place);
  void Restart();
  bool WasEntered(const string& scene_name) const;
  string RoomOfLastDone() const;

  DeveloperOverlay& overlay_;
  const Callback toggle_event_list_;
  string room_;  // whose queued handlers run
  engine::Messages::Subscription places_;
};
