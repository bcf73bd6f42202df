// The other way from scene to scene: both on the screen at once, without the black screen and without a lock.
#include "game/shared/level.h"

Script room::CrossFade(string next) {
  const string old = std::exchange(current_, next);
  if (!old.empty()) {
    Execute(old, "PreClose");
    Set(old, {.input = false, .active = true});
    Fade(old, 0, FADE_TIME);
  }
  const bool same = old == next;
  if (same) HideEnd(old);  // it cannot fade into itself

  Attach(next, engine::LEVEL_ROOT);
  Execute(next, "PreOpen");
  Set(next, {.alpha = 0, .visible = true, .input = false, .active = true});
  HideInventoryForMinigame(true);
  Fade(next, 1, FADE_TIME);
  co_await Wait(FADE_TIME);

  if (!old.empty() && !same) HideEnd(old);
  if (is_autosave_) cmn.ProfileSave();
  if (!next.starts_with("ho_")) ld.SoundBackTheme();
  Set(next, {.input = true});
  Execute(next, "Open");
  SwitchEnd();
}
