#include "game/shared/room.h"

#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

namespace {

constexpr const char* BLACK_SCREEN = "spr_room_black_screen";

}  // namespace

void room::Init() {
  Set(BLACK_SCREEN, {.alpha = 0, .visible = false, .active = false});
  scene.comes_next = [this] { return ComesNext(); };
}

void room::Switch(const string& scene_name) {
  if (switching_) {
    next_ = scene_name;
    return;
  }
  switching_ = true;
  entering_ = scene_name;
  if (via_black_screen)
    Change(scene_name);
  else
    CrossFade(scene_name);
}

Script room::Change(string next) {
  const string old = current_;
  ld.LockRm(1);
  Set(BLACK_SCREEN, {.x = 512, .y = 384, .alpha = 0, .visible = true, .active = true});
  Attach(BLACK_SCREEN, engine::LEVEL_ROOT);

  if (!old.empty()) {
    // Leave
    Execute(old, "PreClose");
    Set(old, {.input = false, .active = false});
    HideInventoryForMinigame(true);
    Fade(BLACK_SCREEN, 1, FADE_TIME / 2);
    co_await Wait(FADE_TIME / 2);

    // Behind the black
    HideEnd(old);
  }
  current_ = next;
  if (is_autosave_) cmn.ProfileSave();

  // Enter
  Attach(next, engine::LEVEL_ROOT);
  Execute(next, "PreOpen");
  Set(next, {.alpha = 1, .visible = true, .input = false, .active = false});
  Set(BLACK_SCREEN, {.alpha = 1});
  if (old.empty()) HideInventoryForMinigame(false);
  Fade(BLACK_SCREEN, 0, FADE_TIME / 2);
  co_await Wait(FADE_TIME / 2);

  // Settle
  if (const string logical = cmn.GetCurrentRoom(); !logical.empty() && !logical.starts_with("ho_")) ld.SoundBackTheme();
  Set(next, {.input = true, .active = true});
  Execute(next, "Open");
  Set(BLACK_SCREEN, {.visible = false, .active = false});
  Define(BLACK_SCREEN);
  ld.LockRm(0);
  SwitchEnd();
}

void room::HideEnd(const string& old) {
  level.subroom.CloseAtOnce();
  Execute(old, "Close");
  Define(old);
  engine.ReleaseResources();
  Set(old, {.active = true});
}

void room::SwitchEnd() {
  switching_ = false;
  entering_.clear();
  if (const string wanted = std::exchange(next_, ""); !wanted.empty()) Switch(wanted);
}

vector<string> room::ComesNext() const {
  const SceneModule* module = level.FindScene(switching_ ? entering_ : current_);
  vector<string> next = module ? module->ComesNext() : vector<string>{};
  if (switching_) next.insert(next.begin(), entering_);
  return next;
}

void room::Execute(const string& scene_name, const string& step) {
  ld.ZRMeventRun(step + "Before", scene_name);
  if (SceneModule* module = level.FindScene(scene_name)) {
    try {
      if (step == "PreOpen") module->PreOpen();
      if (step == "Open") module->Open();
      if (step == "PreClose") module->PreClose();
      if (step == "Close") module->Close();
    } catch (...) {
      engine::ReportScriptFailure(engine.trace, std::current_exception());
    }
  }
  ld.ZRMeventRun(step + "After", scene_name);
}

void room::HideInventoryForMinigame(bool fade) {
  const string minigame = cmn.GetCurrentRoom();
  if (!minigame.starts_with("mg_")) return;
  const string event = "win_" + GetObjectName(minigame);
  if (!cmn.IsEventStart(event) || cmn.IsEventDone(event)) return;
  interface.WidgetSetInput(int_inventory::NAME, false);
  interface.WidgetSetVisible(int_inventory::NAME, false, fade);
}

void room::SetCurrentRoomActive(bool active) {
  if (!current_.empty()) Set(current_, {.active = active});
}

void room::SetCurrentRoomInput(bool input) {
  if (!current_.empty()) Set(current_, {.input = input});
}
