#pragma once
// The words for what is left to find in a hidden-object scene. It counts the finds, points the hint at what can be
// found now, and tells when the whole list is done.
#include "game/interface/int_taskpanel_impl.h"
#include "game/shared/interface/interface.h"

class int_taskpanel : public Widget {
 public:
  static constexpr const char* NAME = "int_taskpanel";
  // Held from the last find until the scene's box is up.
  static constexpr const char* COMPLETE_LOCK = "TaskPanelTaskComplete";
  explicit int_taskpanel(Level& level);

  void Show(vector<HoTaskEntry> tasks);
  void Hide();
  void CompleteTask(const string& task_id, const string& object);  // one object of the task was found
  void SetTaskMark(const string& task_id, bool marked);
  void SetTaskHint(const string& task_id, vector<vector<string>> hint);
  void ShowHoHint();

  int_taskpanel_impl look{*this};  // scenes change it for lists of their own

  // In the layout with a task header, which dresses it
  void Init(double layer) override;
  using Widget::Init;
  void ShowForTaskHeader(vector<HoTaskEntry> tasks, const Slide& slide);
  void HideForTaskHeader(const Slide& slide);
  std::function<Script(string object, int row)> CompleteTaskAnim = [this](string object, int row) {
    return look.CompleteTaskAnim(object, row);
  };

 private:
  int RowOf(const string& task_id) const;  // 0: not on the list
  void Draw(int row);
  Script Collect(int row, string object);
  bool IsComplete() const;

  vector<HoTaskEntry> tasks_;
  int effects_ = 0;  // finds that still sparkle
};
