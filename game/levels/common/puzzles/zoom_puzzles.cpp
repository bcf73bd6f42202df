#include "game/levels/common/puzzles/zoom_puzzles.h"

#include "game/shared/level.h"

namespace {

constexpr double FADE = 0.5;  // seconds
constexpr Rect WHOLE_SCREEN{-1024, -1024, 2048, 2048};

}  // namespace

void ZoomPuzzles::mmgZoomInit(const string& event, ZoomPuzzle puzzle) {
  if (ld.CheckRequirements({puzzle.prg_off_init.empty() ? event : puzzle.prg_off_init})) return;
  if (!puzzles_.contains(event))
    ld.ZRMeventAdd("CloseAfter", ld.hint.at(event).zz, [this, event] { mmgZoomReset(event); });
  puzzles_[event] = std::move(puzzle);

  const Handler toggle = [this, event] { mmgZoomShow(event); };
  Set(Overlay(event), {.alpha = 0, .visible = false, .input = false, .input_rect = WHOLE_SCREEN});
  Set(Overlay(event),
      {.press = toggle, .enter = ld.PointerBecomes(CURSOR_DOWN), .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
  Set(Zone(event),
      {.press = toggle, .enter = ld.PointerBecomes(CURSOR_LOUPE), .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
}

void ZoomPuzzles::mmgZoomShow(const string& event) { Get(Overlay(event)).input ? ZoomOut(event) : ZoomIn(event); }

bool ZoomPuzzles::LeaveZoom() {
  for (const auto& [event, puzzle] : puzzles_) {
    if (!Get(Overlay(event)).input) continue;
    ZoomOut(event);
    return true;
  }
  return false;
}

Script ZoomPuzzles::ZoomIn(string event) {
  const ZoomPuzzle puzzle = puzzles_[event];
  LockedCustom lock(ld, "mmgzoom");
  Set(Overlay(event), {.visible = true, .input = true});
  Set(Zone(event), {.input = false});
  ld.UseItemLock = true;
  if (!puzzle.sfx_zoom_in.empty()) ld.SoundSfx(puzzle.sfx_zoom_in);
  // A combination lock, won with a "clk_" event, has no buttons.
  if (event.starts_with("win_")) cmn.MiniGameShow(GetObjectName(event));
  TellRoom(event, "preopen");

  if (puzzle.anim_open_func)
    co_await puzzle.anim_open_func();
  else
    co_await Fade(Overlay(event), 1, FADE);
  TellRoom(event, "open");
}

Script ZoomPuzzles::ZoomOut(string event) {
  const ZoomPuzzle puzzle = puzzles_[event];
  LockedCustom lock(ld, "mmgzoom");
  Set(Overlay(event), {.input = false});
  Set(Zone(event), {.input = true});
  ld.UseItemLock = false;
  if (!puzzle.sfx_zoom_out.empty()) ld.SoundSfx(puzzle.sfx_zoom_out);
  cmn.MiniGameHide(GetObjectName(event));
  TellRoom(event, "preclose");

  if (puzzle.anim_close_func)
    co_await puzzle.anim_close_func();
  else
    co_await Fade(Overlay(event), 0, FADE);
  TellRoom(event, "close");
  Set(Overlay(event), {.visible = false});
}

void ZoomPuzzles::mmgZoomReset(const string& event) {
  if (!Get(Overlay(event)).input) return;
  scene.StopAnimation(Overlay(event), Track::Alpha);
  Set(Overlay(event), {.alpha = 0, .input = false});
  Set(Zone(event), {.input = true});
  ld.UseItemLock = false;
  if (const auto reset_func = puzzles_[event].reset_func) reset_func();
}

void ZoomPuzzles::TellRoom(const string& event, const string& step) const {
  Module* room = level.Find(ld.hint.at(event).room);
  if (room && room->Has(event + "_" + step)) room->Call(event + "_" + step);
}

string ZoomPuzzles::Overlay(const string& event) const {
  return "obj_" + GetObjectName(ld.hint.at(event).zz) + "_" + event + "_zoom";
}

string ZoomPuzzles::Zone(const string& event) const {
  return "gfx_" + GetObjectName(ld.hint.at(event).zz) + "_" + event + "_zone";
}
