#pragma once
// How the list of what is left to find looks and moves.
#include "game/interface/sliding_look.h"

class int_taskpanel_impl : public SlidingLook {
 public:
  explicit int_taskpanel_impl(Widget& panel) : SlidingLook(panel, TASK_PANEL_SLIDE) {}

  struct Task {
    string id;
    int left = 0;  // to find
    bool marked = false;
  };
  void ClearTasks();
  void SetTask(int row, const Task& task);
  void UnmarkTaskAnim(int row);
  Script CompleteTaskAnim(string object, int row);  // ends at once for a find without an object

  // For scenes with a list of their own: "obj_<scene>_taskpanel" stands in for the rows and slides with the panel.
  void HideTextPanel(const string& scene_name);
  void ShowTextPanel(const string& scene_name);
  // The last task of some scenes stands alone.
  void ShowTask13();
  void ResetTaskVisible();

  static Colour GetTaskColors() { return {188 / 255.0, 226 / 255.0, 1}; }
  static Colour GetTaskMarkedColors() { return {1, 202 / 255.0, 74 / 255.0}; }
  static Colour GetTaskCompletedColors() { return {43 / 255.0, 83 / 255.0, 113 / 255.0}; }
  struct RowColours {
    Colour open = GetTaskColors(), marked = GetTaskMarkedColors(), completed = GetTaskCompletedColors();
  };
  RowColours colours;

 private:
  string TextOf(const string& task_id) const;
  void ShowRows(bool all_but_last);
};
