/*
 * Shows one close-up at a time over the darkened room and takes it away again, running the steps
 * PreOpen, Open, PreClose and Close from its table on the way. Open and Close start the zoom
 * scripts, which wait for their animation before the last step; CloseAtOnce does without the wait.
 * The name in current_ tells that a close-up is open, and visit_ changes at each opening and
 * leaving, so a script that wakes up late can see that its visit is over.
 */
#include "game/shared/subroom.h"

#include "game/shared/level.h"

namespace {

constexpr const char* BLACK = "spr_subroom_black_screen";
constexpr double LAYER = 10;  // over the room, under the black screen
constexpr double DARKNESS = 0.8;
constexpr double SHOW_TIME = 0.5;

}  // namespace

void subroom::Init() {
  Set(SUBROOM, {.z = LAYER, .visible = false, .input = false, .active = false});
  Attach(SUBROOM, engine::LEVEL_ROOT);
}

bool subroom::Open(const string& close_up, Point from, Point to) {
  if (!current_.empty()) return false;
  ++visit_;
  open_anim = true;
  close_wanted_ = false;
  current_ = close_up;
  from_ = from;
  to_ = to;
  // The room under the close-up is put to rest here, and Leave wakes it.
  level.room.SetCurrentRoomActive(false);
  level.room.SetCurrentRoomInput(false);
  Set(SUBROOM, {.visible = true, .input = true, .active = true});
  Attach(BLACK, SUBROOM);
  const double width = Get(close_up).width, height = Get(close_up).height;
  Set(close_up, {.z = 1, .visible = true, .input = false, .crop = engine::Centred(width, height)});
  Attach(close_up, SUBROOM);
  ZoomIn();
  return true;
}

Script subroom::ZoomIn() {
  // Both are copied because the members may belong to another visit after the wait.
  const string close_up = current_;
  const int visit = visit_;
  const LockedCustom lock(ld, "subroom_impl");
  // Fully opaque after 0.25 seconds, halfway through the zoom, then held. The frame gets the same
  // keys, so it moves with the close-up.
  const vector<Key> alpha{{0, STRAIGHT, 0}, {SHOW_TIME / 2, SLOWING_DOWN, 1}, {SHOW_TIME, STRAIGHT, 1}};
  const vector<Key> position{{0, STRAIGHT, from_.x, from_.y}, {SHOW_TIME, SPEEDING_UP, to_.x, to_.y}};
  const vector<Key> scale{{0, SPEEDING_UP, 0}, {SHOW_TIME, SPEEDING_UP, 1}};
  Animate(close_up, Track::Alpha, alpha);
  Animate(close_up, Track::Position, position);
  Animate(close_up, Track::Scale, scale);
  Animate(BLACK, Track::Alpha, {{0, STRAIGHT, 0}, {SHOW_TIME, STRAIGHT, DARKNESS}});
  interface.ShowFrameSubroom(alpha, position, scale);
  interface.ConstructFrameSubroom(Get(close_up).width, Get(close_up).height);
  Execute(close_up, "PreOpen");
  co_await Wait(SHOW_TIME);
  // CloseAtOnce may have ended this visit during the wait; going on would open a close-up that is
  // already detached.
  if (visit != visit_) co_return;

  Set(close_up, {.input = true});
  Execute(close_up, "Open");
  open_anim = false;
  // open_anim must be false by now, or Close would only note the wish again and the close-up would
  // stay.
  if (close_wanted_) Close();
}

void subroom::Close() {
  if (current_.empty() || close_anim) return;
  // A close during the zoom in is put off, so that Open runs before PreClose.
  if (open_anim) {
    close_wanted_ = true;
    return;
  }
  close_anim = true;
  Set(current_, {.input = false});
  Execute(current_, "PreClose");
  ZoomOut();
}

Script subroom::ZoomOut() {
  const string close_up = current_;
  const int visit = visit_;
  const vector<Key> alpha{{0, STRAIGHT, 1}, {HIDE_TIME / 2, STRAIGHT, 1}, {HIDE_TIME, SPEEDING_UP, 0}};
  const vector<Key> position{{0, STRAIGHT, to_.x, to_.y}, {HIDE_TIME, STRAIGHT, from_.x, from_.y}};
  const vector<Key> scale{{0, STRAIGHT, 1}, {HIDE_TIME, STRAIGHT, 0}};
  Animate(close_up, Track::Alpha, alpha);
  Animate(close_up, Track::Position, position);
  Animate(close_up, Track::Scale, scale);
  Fade(BLACK, 0, HIDE_TIME);
  interface.HideFrameSubroom(alpha, position, scale);
  LeaveMinigame();
  interface.BBTHideLipSink(close_up);
  co_await Wait(HIDE_TIME);
  // If CloseAtOnce got there first, Leave has already run and must not run again.
  if (visit == visit_) Leave();
}

// A puzzle that is played in the close-up is left with it; one with a scene of its own goes on.
void subroom::LeaveMinigame() {
  // Without a running minigame the close-up's own name is tried: "zz_clock" leads to "win_clock".
  const string minigame = cmn.current_mg.empty() ? GetObjectName(current_) : cmn.current_mg;
  const string event = "win_" + minigame;
  if (!profile.Current().events.contains(event)) return;
  auto hint = ld.hint.find(event);
  if (!cmn.current_mg.empty() && hint != ld.hint.end() && hint->second.zz.starts_with("mg_")) return;
  if (cmn.IsEventStart(event) && !cmn.IsEventDone(event)) cmn.MiniGameHide(minigame);
}

void subroom::CloseAtOnce() {
  if (current_.empty()) return;
  // When the zoom out is already running, PreClose and the minigame were dealt with at its start
  // and are not repeated. Called during the zoom in, this runs PreClose and Close for a close-up
  // whose Open never ran.
  if (!close_anim) {
    close_anim = true;
    Execute(current_, "PreClose");
    LeaveMinigame();
    interface.HideFrameSubroom({}, {}, {});
    interface.BBTHideLipSink(current_);
  }
  cmn.CloseSubRoom();
  Leave();
}

void subroom::Leave() {
  const string close_up = std::exchange(current_, "");
  // Makes any zoom script still waiting from this visit return without touching the scene.
  ++visit_;
  open_anim = close_anim = close_wanted_ = false;
  Execute(close_up, "Close");
  Detach(close_up);
  if (port.inDevices()) engine.ReleaseResources();
  Detach(BLACK);
  Set(SUBROOM, {.visible = false, .input = false, .active = false});
  // During a switch of rooms the current room is not woken from here.
  if (level.room.IsSwitching()) return;
  level.room.SetCurrentRoomActive(true);
  level.room.SetCurrentRoomInput(true);
}

void subroom::Execute(const string& close_up, const string& step) {
  if (step == "PreOpen") ld.DeleteZzHintFx(close_up);
  ld.ZRMeventRun(step + "Before", close_up);
  if (auto place = tables_.find(close_up); place != tables_.end()) {
    const SubRoomTable& table = place->second;
    const auto& action = step == "PreOpen"    ? table.PreOpen
                         : step == "Open"     ? table.Open
                         : step == "PreClose" ? table.PreClose
                                              : table.Close;
    // An action that throws is traced and goes no further, so the "After" event still runs and the
    // opening or closing is carried through.
    try {
      if (action) action();
    } catch (...) {
      engine::ReportScriptFailure(engine.trace, std::current_exception());
    }
  }
  ld.ZRMeventRun(step + "After", close_up);
}
