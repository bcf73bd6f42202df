#pragma once
// The overlay's two lists. A click on a record does what it stands for, and then `toggle` closes the list.
#include "game/shared/cheater/overlay/column_list.h"
#include "game/shared/cheater/overlay/progress_executor.h"

// The chapter's events: the story goes on, or back, to the one that is clicked.
class EventList : public OverlayPart {
 public:
  EventList(Level& level, DeveloperOverlay& overlay, ProgressExecutor& executor, Callback toggle);

  void ShowEvents();
  void ToggleDone();  // shows or hides those that are done

 private:
  ColumnList::Record RecordOf(int place, int number);
  string MarksOf(const string& event) const;
  bool IsGatheredInPieces(const string& event) const;
  void DarkenUpTo(int number, bool over) const;

  DeveloperOverlay& overlay_;
  ProgressExecutor& executor_;
  const Callback toggle_;
  ColumnList list_{level, "progress"};
  bool shows_done_ = false;
};

class RoomList : public OverlayPart {
 public:
  RoomList(Level& for_level, const Executor& executor, Callback toggle)
      : OverlayPart(for_level), executor_(executor), toggle_(std::move(toggle)) {}

  void ShowRooms();

 private:
  const Executor& executor_;
  const Callback toggle_;
  ColumnList list_{level, "room", 1};
};

Colour ColourOfScene(const string& scene_name);  // by its kind
