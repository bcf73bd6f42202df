/*
 * Runs a companion who idles in his corner, calls for attention and can be dragged onto places in
 * the level. Each state is a set of videos: PutOn hangs one on the widget and plays it, and Park
 * stops it and puts it away, so a change of state parks the old videos first. A drag begins in
 * SimonActiveCursor and ends in SimonDeActiveCursor after a wrong place, or in SimonJump and later
 * SimonReturn. Most of these paths lead back to SimonStaticStart, the idle loop. drag_simon and
 * attention tell the other methods what he is doing.
 */
#include "game/interface/dormant/int_simon.h"

#include "game/levels/common/puzzles/maths.h"
#include "game/shared/level.h"

using companion::DRAGGED;

namespace {

constexpr double MOUSE_OVER_ANIM_TIME = 0.3;  // seconds
// At rest the whole figure can be gripped; in hand only a 2 by 2 spot around the pointer's tip
// counts.
constexpr Rect AT_REST{-55, -109, 107, 214}, IN_HAND{-1, -1, 2, 2};
constexpr Point MOUSE_OFFSET{-3, -51};

const string FIRST = "vid_simon_vid_first";
const string IDLE = "vid_simon_vid_static_1";
const vector<string> IDLE_VARIATIONS{"vid_simon_vid_static_3", "vid_simon_vid_static_4", "vid_simon_vid_static_5"};
const string CALL_BEGINS = "vid_simon_start", CALLS = "vid_simon_static", CALL_ENDS = "vid_simon_end";
const string READY = "vid_simon_vid_doready", SETTLES = "vid_simon_vid_dobackready";
const string JUMPS = "vid_simon_vid_dojump", RETURNS = "vid_simon_vid_doreturn";

constexpr const char* PICTURES = "assets/interface/resources/simon/";
constexpr const char* PARKED_VIDEOS = "obj_simon_vid_root";
constexpr const char* CARRIED = "anm_simon_cursor_state";  // with the arrow, under the pointer
constexpr const char* ARROW = "spr_simon_arrow";
constexpr const char* PLACEHOLDER = "obj_simon_no_simon";

// Each video, and the picture that it shows
const std::map<string, string> POSES{{FIRST, "waves"},
                                     {IDLE, "stands"},
                                     {IDLE_VARIATIONS[0], "blinks"},
                                     {IDLE_VARIATIONS[1], "stands"},
                                     {IDLE_VARIATIONS[2], "blinks"},
                                     {CALL_BEGINS, "waves"},
                                     {CALLS, "waves"},
                                     {CALL_ENDS, "stands"},
                                     {READY, "stands"},
                                     {SETTLES, "blinks"},
                                     {JUMPS, "gone"},
                                     {RETURNS, "waves"}};

vector<string> AllVideos() {
  vector<string> all;
  for (const auto& [video, pose] : POSES) all.push_back(video);
  return all;
}

}  // namespace

int_simon::int_simon(Level& for_level) : Widget(for_level, NAME) {
  StopsWhilePaused();
  ld.LoadCompanionCursors();
  BecomeMouse(false);
  Set(DRAGGED, {.input_rect = AT_REST,
                // Wherever he is gripped, it is the pointer's tip that meets a place.
                .press =
                    [this] {
                      const Point tip = scene.FromScreen(scene.Pointer(), NAME);
                      Set(DRAGGED, {.x = tip.x, .y = tip.y});
                    },
                .drag_start = [this] { SimonActiveCursor(); },
                .dragging = [this] { SimonDrag(); },
                .drop = [this] { ld.UseItem(DRAGGED); }});
}

int_simon::Look::Look(int_simon& simon) : WidgetLook(simon) { KeepToEdge(NAME, LEFT); }

Script int_simon::Look::ShowAnim() {
  Set(NAME, {.scale = 0});
  co_await Grow(NAME, 1, MOUSE_OVER_ANIM_TIME);
}

Script int_simon::Look::HideAnim() {
  co_await Grow(NAME, 0, MOUSE_OVER_ANIM_TIME);
  Set(NAME, {.scale = 1});  // he may come back without an animation
}

// Comes and goes

void int_simon::SimonFirstVid() {
  SimonGet();
  Park({READY});
  PutOn(FIRST).Then([this] {
    // READY was parked for the first video and comes back before that one is put away, so that he
    // does not vanish between them.
    Attach(READY, NAME);
    Park({FIRST});
  });
}

Script int_simon::HideAnim() {
  // Ends a call first; without one this does nothing.
  SimonVidEnd();
  return Vanish();
}

void int_simon::SimonSetVisible(bool here) {
  Set(READY, {.visible = here});
  Set(DRAGGED, {.visible = here, .input = here});
  Set(PLACEHOLDER, {.visible = !here, .input = !here});
  // Whatever he was doing is over, but for a jump that somebody waits for.
  for (const string& video : AllVideos())
    if (video != JUMPS || !scene.IsPlaying(JUMPS)) Park({video});
  // The call's videos are parked above, so a later SimonVidEnd must not play the end of it.
  attention = false;
  if (here) SimonStaticStart();
}

void int_simon::LoadAnotherPrg(const string& person) {
  // In other progress types his shape stays as it is.
  if (profile.currentprogress == "std") BecomeMouse(person != "simon" && ld.IsNow(companion::MOUSE_TIME));
}

void int_simon::BecomeMouse(bool mouse) {
  const Point offset = mouse ? MOUSE_OFFSET : Point{};
  // Only pictures and offsets change, so the rest of the code uses the same video names for both
  // shapes. CALLS, for example, shows "waves" or "mouse/waves".
  for (const auto& [video, pose] : POSES)
    Set(video, {.picture = PICTURES + string(mouse ? "mouse/" : "") + pose, .draw_x = offset.x, .draw_y = offset.y});
  Set(PLACEHOLDER, {.press = [this, mouse] { ld.ShowBbt(mouse ? "no_mousebbt" : "no_simonbbt"); }});
}

// At rest

// An older loop waits for one of these videos, and ends when that is parked.
Script int_simon::SimonStaticStart() {
  // Parks what an older loop waits for, so that two loops do not run side by side.
  StopIdling();
  while (true) {
    // Drawn anew each round, from index 0 to 2; the plain idle video plays before each variation.
    const string variation = IDLE_VARIATIONS[engine.random.Whole(0, static_cast<int>(IDLE_VARIATIONS.size()) - 1)];
    for (const string& video : {IDLE, variation}) {
      co_await PutOn(video).Idly();
      Park({video});
    }
  }
}

void int_simon::StopIdling() {
  Park({IDLE});
  Park(IDLE_VARIATIONS);
}

Script int_simon::SimonVidStart() {
  // LetGo sets this alpha to 0 and SimonActiveCursor to 1, so he does not call while he is
  // carried.
  if (Get(CARRIED).alpha == 1) co_return;
  attention = true;
  Park({FIRST, READY, SETTLES, CALLS, CALL_ENDS});
  co_await PutOn(CALL_BEGINS);
  Park({CALL_BEGINS});
  Set(CALLS, {.loop = true});
  PutOn(CALLS);
}

Script int_simon::SimonVidEnd() {
  // Clears the flag as it reads it: a second call, or one without a call for attention before it,
  // ends here.
  if (!std::exchange(attention, false)) co_return;
  Park({CALL_BEGINS, CALLS});
  co_await PutOn(CALL_ENDS);
  Park({CALL_ENDS});
  SimonStaticStart();
}

void int_simon::SimonVoc(const string& video) {
  // If he is speaking already, the idle loop is stopped and only the earlier video has to go.
  if (speaks_in_.empty()) {
    StopIdling();
  } else {
    scene.Stop(speaks_in_);
    Detach(speaks_in_);
  }
  SetInput(false);
  speaks_in_ = video;
  PutOn(video).Then([this] { SimonVocStop(); });
}

void int_simon::SimonVocStop() {
  // Can be called at any time: once the name is cleared below, another call does nothing and
  // starts no second idle loop.
  if (speaks_in_.empty()) return;
  SetInput(true);
  scene.Stop(speaks_in_);
  Detach(std::exchange(speaks_in_, ""));
  SimonStaticStart();
}

// At work

void int_simon::SimonActiveCursor() {
  Park(AllVideos());
  drag_simon = true;
  PutOn(READY);
  ld.SoundSfx("aud_doready");

  // Taken before the Attach, while he still hangs in his corner; this keeps him in the same spot
  // on the screen.
  const Point at = scene.InFrameOf(DRAGGED, InterfaceWidget_Top_Name);
  Attach(DRAGGED, InterfaceWidget_Top_Name);
  Set(DRAGGED, {.x = at.x, .y = at.y, .input_rect = IN_HAND});
  Attach(CARRIED, DRAGGED);
  Set(CARRIED, {.alpha = 1});
  // Two switches work on the arrow: SimonDrag sets alpha by whether there is a target, and the
  // zones set visible. It shows only when both allow it.
  Set(ARROW, {.alpha = 0, .visible = true});
}

// The angle is that from the place to the pointer: unturned, the arrow points left.
void int_simon::SimonDrag() {
  // Looked up at each move, since the open subroom or the next use may change during a drag.
  const string target = ArrowTarget();
  Set(ARROW, {.alpha = target.empty() ? 0 : 1});
  if (!target.empty()) Set(ARROW, {.angle = Math::AngGip(scene.OnScreen(target), scene.Pointer())});
}

string int_simon::ArrowTarget() const {
  if (ld.UseItemLock) return "";
  const string item_view = interface.GetCurrentComplexInv();
  // A carried item seen close up counts as a room of its own, "inv_complex_inv".
  const HintRecord* use = NextUseIn(item_view.empty() ? cmn.GetShownRoom() : "inv_complex_inv");
  if (!use) return "";
  const string open = item_view.empty() ? cmn.GetCurrentSubRoom() : item_view;
  // With a subroom or item open, only a use inside it gets an arrow.
  if (!open.empty()) return use->zz == open ? use->use_place : "";
  // From outside, a use in a closed subroom is shown by its gate, if it has one; otherwise the
  // arrow points at the place itself.
  return use->zz.empty() || use->zz_gate.empty() ? use->use_place : use->zz_gate;
}

const HintRecord* int_simon::NextUseIn(const string& room) const {
  // The order of progress_names decides: the first open use that fits is taken, even if others are
  // open too.
  for (const string& event : game.progress_names) {
    if (event.find("use_elf") == string::npos && event.find("use_mouse") == string::npos) continue;
    const auto known = ld.hint.find(event);
    if (known == ld.hint.end() || ld.CheckRequirements({event})) continue;
    const HintRecord& use = known->second;
    if (use.inv_obj != DRAGGED || use.room != room) continue;
    // Both the place and its gate, if there is one, must take input. The pointer returned leads
    // into ld.hint, so it must not outlive that entry.
    if (Get(use.use_place).input && (use.zz_gate.empty() || Get(use.zz_gate).input)) return &use;
  }
  return nullptr;
}

void int_simon::SimonCursorEnterZone() {
  ld.ShCur(CURSOR_SIMON_HOWER);
  Set(ARROW, {.visible = false});
}

void int_simon::SimonCursorLeaveZone() {
  ld.ShCur(CURSOR_SIMON_DRAG);
  Set(ARROW, {.visible = true});
}

Script int_simon::SimonDeActiveCursor() {
  // With attention cleared as well, a late SimonVidEnd does not disturb the settling.
  drag_simon = attention = false;
  ld.ShCur(CURSOR_DEFAULT);
  LetGo();
  co_await PutOn(SETTLES);
  Park({SETTLES});
  SimonStaticStart();
}

void int_simon::SimonJump(Callback landed) {
  LetGo();
  ld.SoundSfx("aud_dojump");
  // The jump's video is not parked on landing while he is visible; SimonReturn puts it away with
  // the rest.
  PutOn(JUMPS).Then([this, landed] {
    if (!Get(DRAGGED).visible) Park({JUMPS});  // he went away meanwhile
    if (landed) landed();
  });
}

Script int_simon::SimonReturn() {
  drag_simon = false;
  ld.ShCur(CURSOR_DEFAULT);
  LetGo();
  Park(AllVideos());
  // Undoes what SimonSetVisible(false) may have hidden, so he can come back from either state.
  Set(READY, {.visible = true});
  Set(DRAGGED, {.visible = true, .input = true});
  Set(PLACEHOLDER, {.visible = false, .input = false});
  ld.SoundSfx("aud_doreturn");
  co_await PutOn(RETURNS);
  Park({RETURNS});
  SimonStaticStart();
}

void int_simon::LetGo() {
  Park({READY});
  // Back in the widget's frame, 0, 0 is his resting place, so the position is set after the
  // Attach.
  Attach(DRAGGED, NAME);
  Set(DRAGGED, {.x = 0, .y = 0, .input_rect = AT_REST});
  Attach(CARRIED, PARKED_VIDEOS);
  Set(CARRIED, {.alpha = 0});
}

// Videos

Ending int_simon::PutOn(const string& video) const {
  Attach(video, NAME);
  return Play(video);
}

void int_simon::Park(const vector<string>& videos) const {
  for (const string& video : videos) {
    // Parking a video that is not playing is common here: callers name all that might be on, not
    // the one that is.
    scene.Stop(video);
    Attach(video, PARKED_VIDEOS);
  }
}
