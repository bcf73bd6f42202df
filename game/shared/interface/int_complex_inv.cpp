#include "game/shared/interface/int_complex_inv.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr const char* ITEM_MODULE = "level_inv";

string InSmallLetters(string text) {
  std::transform(text.begin(), text.end(), text.begin(), [](unsigned char letter) { return std::tolower(letter); });
  return text;
}

}  // namespace

// Just below the inventory bar: things are dragged out of it into the view.
void int_complex_inv::Init(double layer) { Widget::Init(layer - 0.5); }

void int_complex_inv::Show(const string& view) {
  if (GetState() != HIDDEN) return;
  view_ = view;
  close_up_ = level.subroom.close_anim ? "" : cmn.GetCurrentSubRoom();
  if (!close_up_.empty()) cmn.CloseSubRoom();
  Open(view);
}

Script int_complex_inv::Open(string view) {
  {
    const LockedCustom lock(ld, "complex");
    look_.Take(view);
    Script opening = Appear();
    RunHooks("PreOpen", view);
    co_await opening;
  }
  Set(view, {.input = true});
  RunHooks("Open", view);
}

void int_complex_inv::Hide() {
  if (GetState() != SHOWN) return;
  if (!taking_) TakeWhatIsLeft();
  if (GetState() == SHOWN) Close(view_);
}

void int_complex_inv::StepBack() {
  if (GetState() != SHOWN) return;
  steps_back_ = true;
  Hide();
}

// Where only things to take are left, the player gets them on leaving. The last one taken closes the window.
void int_complex_inv::TakeWhatIsLeft() {
  if (!ld.ZzCompleteCheck(view_, ALL_BUT, "get")) return;
  vector<string> left;
  for (const auto& [event, record] : ld.hint)
    if (record.zz == view_ && record.type == "get" && !cmn.IsEventDone(event)) left.push_back(event);

  taking_ = true;
  Module* items = level.Find(ITEM_MODULE);
  for (const string& event : left)
    if (items) items->Call(event);
  taking_ = false;
}

Script int_complex_inv::Close(string view) {
  Script closing = Vanish();
  RunHooks("PreClose", view);
  // A puzzle in the view that is left unsolved
  const string puzzle = cmn.current_mg;
  if (!puzzle.empty() && cmn.IsEventStart("win_" + puzzle) && !cmn.IsEventDone("win_" + puzzle))
    cmn.MiniGameHide(puzzle);
  co_await closing;

  Detach(view);
  view_.clear();
  RunHooks("Close", view);
  // The close-up may be finished by now, or something else happen.
  if (!std::exchange(steps_back_, false) || close_up_.empty()) co_return;
  if (const auto gate = scene.PressPoint(GateBetween(cmn.GetCurrentRoom(), close_up_)))
    cmn.GotoSubRoom(close_up_, gate);
}

void int_complex_inv::RunHooks(const string& step, const string& view) {
  ld.ZRMeventRun(step + "Before", view);
  const string own = StringDivide(view).back() + "_" + InSmallLetters(step);
  if (Module* items = level.Find(ITEM_MODULE); items && items->Has(own)) items->Call(own);
  ld.ZRMeventRun(step + "After", view);
}
