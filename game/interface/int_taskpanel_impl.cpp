#include "game/interface/int_taskpanel_impl.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/level.h"

namespace {

constexpr int ROWS = 13;
constexpr double COLLECT_TIME = 0.6;  // a find sparkles and is gone

constexpr const char* ALL_ROWS = "obj_int_taskpanel";

string Row(int row) { return "obj_int_taskpanel_task_" + std::to_string(row); }
string RowText(int row) { return "txt_int_taskpanel_task_" + std::to_string(row); }
string RowFlash(int row) { return "spr_int_taskpanel_task_" + std::to_string(row); }
// A scene with a panel of its own may have more tasks than there are rows.
bool IsDrawn(int row) { return row >= 1 && row <= ROWS; }
string OwnPanel(const string& scene_name) { return "obj_" + scene_name + "_taskpanel"; }

}  // namespace

void int_taskpanel_impl::ClearTasks() {
  for (int row = 1; row <= ROWS; ++row) Set(RowText(row), {.raw_text = ""});
}

void int_taskpanel_impl::SetTask(int row, const Task& task) {
  if (!IsDrawn(row)) return;
  const Colour colour = task.marked ? colours.marked : task.left < 1 ? colours.completed : colours.open;
  Set(RowText(row), {.colour = colour,
                     .text = task.left > 1 ? "str_int_taskpanel_pattern_multiple" : "str_int_taskpanel_pattern",
                     .param0 = Text(TextOf(task.id)),
                     .param1 = std::to_string(task.left)});
}

// A scene that is played again in the secret room, "tsk_shopscr_aaa", has the words of the first time.
string int_taskpanel_impl::TextOf(const string& task_id) const {
  const auto scene_end = task_id.find("scr_");
  if (prg.current != "scr" || scene_end == string::npos) return task_id;
  return task_id.substr(0, scene_end) + task_id.substr(scene_end + 3);
}

void int_taskpanel_impl::UnmarkTaskAnim(int row) {
  if (IsDrawn(row)) Set(RowText(row), {.colour = colours.open});
}

// Ends in its time, whatever the scene does to the object meanwhile.
Script int_taskpanel_impl::CompleteTaskAnim(string object, int row) {
  if (IsDrawn(row))
    Animate(RowFlash(row), Track::Alpha,
            {{0, STRAIGHT, 0}, {COLLECT_TIME / 2, SLOWING_DOWN, 1}, {COLLECT_TIME, SLOWING_DOWN, 0}});
  if (!Exists(object)) co_return;
  ld.SoundSfxGame("aud_ho_clk", 0);  // once for finds of the same moment
  ld.FxAnmObj(object);
  co_await Wait(COLLECT_TIME);
}

void int_taskpanel_impl::HideTextPanel(const string& scene_name) {
  const string own = OwnPanel(scene_name);
  Set(ALL_ROWS, {.visible = false});
  if (scene.ParentOf(own) == root) return;
  Set(own, {.x = Get(own).x - Get(root).x, .y = Get(own).y - TASK_PANEL_SLIDE.shown_y, .visible = true, .input = true});
  Attach(own, root);
}

void int_taskpanel_impl::ShowTextPanel(const string& scene_name) {
  const string own = OwnPanel(scene_name);
  Set(ALL_ROWS, {.visible = true});
  if (scene.ParentOf(own) != root) return;
  Set(own,
      {.x = Get(own).x + Get(root).x, .y = Get(own).y + TASK_PANEL_SLIDE.shown_y, .visible = false, .input = false});
  Detach(own);
}

void int_taskpanel_impl::ShowTask13() { ShowRows(false); }
void int_taskpanel_impl::ResetTaskVisible() { ShowRows(true); }

void int_taskpanel_impl::ShowRows(bool all_but_last) {
  for (int row = 1; row <= ROWS; ++row) Set(Row(row), {.visible = (row < ROWS) == all_but_last});
}
