/*
 * Puts the prefix before a scene's name and goes there, and changes cursor and hint as the pointer
 * enters or leaves a zone. NoteScale swaps a small picture for a big one; opening stores the place
 * that closing returns to, so it has to come first.
 */
#include "game/levels/common/dormant/gate_shortcuts.h"

#include "game/shared/level.h"

namespace {

constexpr double NOTE_TIME = 0.3;  // seconds
constexpr Rect EVERYWHERE{-1000, -1000, 2000, 2000};

}  // namespace

void GateShortcuts::GotoRm(const string& name) { cmn.GotoRoom("rm_" + name); }
void GateShortcuts::GotoHo(const string& name) { cmn.GotoRoom("ho_" + name); }
void GateShortcuts::GotoMg(const string& name) { cmn.GotoRoom("mg_" + name); }
void GateShortcuts::GotoZz(const string& name, std::optional<Point> from) { cmn.GotoSubRoom("zz_" + name, from); }

void GateShortcuts::GateMouseEnter(std::optional<int> cursor, const string& tooltip) {
  ld.SetCursor(cursor.value_or(CURSOR_DEFAULT));
  ld.PopupShow(tooltip);
}

void GateShortcuts::GateMouseLeave() {
  ld.SetCursor(CURSOR_DEFAULT);
  ld.PopupHide();
}

Script GateShortcuts::NoteScale(string event, string small) {
  // A room that takes input has no close-up over it, and then nothing happens.
  if (Get(cmn.GetShownRoom()).input) co_return;
  const string big = "spr_" + GetObjectName(small) + "_big";
  const bool open = event == "open";
  const Locked lock(ld);

  if (open) {
    note_scale_ = {Get(small).x, Get(small).y};
    // Starts at size 0 on top of the small picture. The huge input area lets the big one catch
    // clicks beside it as well.
    Set(big, {.x = note_scale_.x, .y = note_scale_.y, .scale = 0, .alpha = 1, .input = true, .input_rect = EVERYWHERE});
  }
  for (const string& picture : {small, small + "_shadow"})
    if (Exists(picture)) Fade(picture, open ? 0 : 1, NOTE_TIME);
  Move(big, open ? Point{} : note_scale_, NOTE_TIME, SOFT);
  Grow(big, open ? 1 : 0, NOTE_TIME, SOFT);
  co_await Wait(NOTE_TIME);
  // Waits for the shrinking to end; the input area would otherwise go on covering the scene.
  if (!open) Set(big, {.alpha = 0, .input = false});
}
