/*
 * Shows a clue in a window and, once the window is closed, flies its picture from the scene to the
 * button of the diary. DiaryDcnHide takes the clue's name from the window and passes it to
 * ShowCurrentInterface, which brings the scene back and starts GetDcn. GetDcn locks the player out
 * during the flight and marks the event "get_<clue>" done after the landing. Orders to the widgets
 * go through TellWidget, which drops those that nobody can take.
 */
#include "game/levels/common/dormant/diary_clues.h"

#include <algorithm>
#include <utility>

#include "game/shared/level.h"

namespace {

// Seconds
constexpr double SCENE_FADE = 0.3;
// Counted from take-off: the clue stays opaque for 1.3 s, has shrunk to half its size at 1.5 s and
// is gone at 1.8 s.
constexpr double FADES_FROM = 1.3, SHRINKS_FOR = 1.5, FLIGHT = 1.8;
// The first counts from take-off, the second from the landing, so the panel is told to open 0.8 s
// before the clue arrives.
constexpr double PANEL_OPENS_AFTER = 1, PANEL_HIDES_AFTER = 3;
constexpr double LANDED_SCALE = 0.5;

constexpr const char* DIARY = "int_diary_dcn";
constexpr const char* BUTTON = "int_investigation_button";
constexpr const char* DIARY_BUTTON = "obj_int_button_hint_button_diary";
constexpr const char* LARGE_CLUES = "obj_diary_evidence_big";
constexpr const char* FIRST_CLUE = "get_evidence_1_2";  // brings the button onto the screen
constexpr const char* SPARKLE = "assets/interface/resources/diary/anims/p_clue";

}  // namespace

// Works as a switch: while a window is open the call closes it, and `name_obj` and `func` are
// dropped.
void DiaryClues::DiaryDcnShow(ClueView& view, const string& name_obj, Callback func) {
  if (view.show) return DiaryDcnHide(view);
  // The clue read before goes back under the large clues before another one is shown; exchange
  // empties the name in the same step.
  if (!view.show_obj.empty()) Attach(std::exchange(view.show_obj, ""), LARGE_CLUES);
  view.Show(name_obj, std::move(func));
}

// "obj_diary_evidence_1_2" shows the clue "evidence_1_2".
void DiaryClues::DiaryDcnHide(ClueView& view) {
  if (!view.show) return;
  // Read before Hide, which is free to change `show_obj`. The cut falls behind the underscore that
  // begins "_evidence_".
  const auto before_clue = view.show_obj.find("_evidence_");
  const string clue = before_clue == string::npos ? "" : view.show_obj.substr(before_clue + 1);
  view.Hide();
  ShowCurrentInterface(clue);
}

void DiaryClues::HideCurrentInterface() {
  ld.InterfaceSetVisible(false);
  if (!cmn.IsInSubRoom()) return level.room.SetCurrentRoomInput(false);
  FadeCloseUp(false);
  const string close_up = cmn.GetCurrentSubRoom();
  // Switched off after the fade, or the close-up would vanish at once. The name is copied, since
  // another close-up may be current by then.
  scene.Wait(close_up, SCENE_FADE).Then([this, close_up] { Set(close_up, {.active = false}); });
}

Script DiaryClues::ShowCurrentInterface(string dcn) {
  Locked lock(ld);
  ld.InterfaceSetVisible(true);
  const string place = cmn.IsInSubRoom() ? cmn.GetCurrentSubRoom() : cmn.GetShownRoom();
  // Comes before the fade, because HideCurrentInterface left the close-up inactive.
  Set(place, {.input = true, .active = true});
  if (cmn.IsInSubRoom()) {
    FadeCloseUp(true);
    co_await Wait(SCENE_FADE);
  }
  // In a place that begins with "ho_" the scene comes back but no clue flies, and no event is set
  // from here.
  if (!place.starts_with("ho_")) GetDcn("spr_" + GetObjectName(place) + "_" + dcn, dcn);
}

void DiaryClues::FadeCloseUp(bool in) const {
  for (const string& part : vector<string>{cmn.GetCurrentSubRoom(), "int_frame_subroom", subroom::SUBROOM}) {
    Set(part, {.input = in});
    Fade(part, in ? 1 : 0, SCENE_FADE);
  }
}

Script DiaryClues::GetDcn(string spr_dcn, string dcn_name) {
  const string event = "get_" + dcn_name;
  const vector<string> list = clues[profile.investigation];
  // The place in the list, from 1: in a list of three the second clue is found one step from the
  // back, and 3 - 1 = 2.
  const auto number = list.rend() - std::find(list.rbegin(), list.rend(), dcn_name);  // 0: not listed
  const string target = "obj_int_investigation_button_dcn_" + std::to_string(number) + "_in";
  // Measured while the clue still hangs in the scene. In the target's frame the flight can end at
  // 0, 0, and setting this point after Attach keeps the clue where the player saw it.
  const Point from = Exists(target) ? scene.InFrameOf(spr_dcn, target) : Point{};

  // Flies
  {
    Locked lock(ld);
    TellWidget(DIARY, "ShowPage", std::to_string(number));
    Attach(spr_dcn, target);
    Set(spr_dcn, {.x = from.x, .y = from.y, .input = false});
    if (Exists(spr_dcn + "_shadow")) Set(spr_dcn + "_shadow", {.alpha = 0});
    Animate(spr_dcn, Track::Alpha, {{0, STRAIGHT, 1}, {FADES_FROM, STRAIGHT, 1}, {FLIGHT, STRAIGHT, 0}});
    Animate(spr_dcn, Track::X, {{0, STRAIGHT, from.x}, {FLIGHT, STRAIGHT, 0}});
    Animate(spr_dcn, Track::Y, {{0, STRAIGHT, from.y}, {FLIGHT, SOFT, 0}});
    Animate(spr_dcn, Track::Scale, {{0, STRAIGHT, 1}, {SHRINKS_FOR, SOFT, LANDED_SCALE}});
    // The event is set after the landing, so the very first clue still finds it open here and
    // brings in the button instead of its panel.
    if (event == FIRST_CLUE && !ld.CheckRequirements({event}))
      TellWidget(BUTTON, "Show");
    else
      Wait(PANEL_OPENS_AFTER).Then([this] { TellWidget(BUTTON, "ShowPanel"); });
    Sparkle(dcn_name, from);
    ld.ShowBbt(dcn_name);
    co_await Wait(FLIGHT);
  }

  // Has landed
  cmn.SetEventDone(event);
  // The lock is gone and the event is done by now, so the handler and the check for completeness
  // below both count this clue.
  cmn.CallEventHandler(event);
  if (cmn.GetShownRoom().starts_with("mg_")) cmn.GotoRoom(cmn.GetPrevRoom());
  // An empty list counts as complete too; the panel is told to hide only while clues are missing.
  const bool complete =
      std::ranges::all_of(list, [this](const string& clue) { return ld.CheckRequirements({"get_" + clue}); });
  if (!complete) Wait(PANEL_HIDES_AFTER).Then([this] { TellWidget(BUTTON, "HidePanel"); });
  TellWidget(BUTTON, "AddClue", dcn_name);
  Detach(spr_dcn);
}

Script DiaryClues::Sparkle(string dcn_name, Point from) {
  const string sparkle = "fx_diary_" + dcn_name;
  Create(sparkle, Kind::Particles, {.x = from.x, .y = from.y, .picture = SPARKLE, .playing = true});
  if (Exists(DIARY_BUTTON)) Attach(sparkle, DIARY_BUTTON);
  // Arrives at 1.3 s and then fades on the spot until 1.8 s, when the diary's button is told to
  // move.
  Move(sparkle, {0, 0}, FADES_FROM);
  Animate(sparkle, Track::Alpha, {{0, STRAIGHT, 1}, {FADES_FROM, STRAIGHT, 1}, {FLIGHT, SOFT, 0}});
  co_await Wait(FLIGHT);
  Delete(sparkle);
  TellWidget(DIARY, "AnimateButton");
}

void DiaryClues::TellWidget(const string& widget, const string& operation, const string& argument) const {
  if (Module* module = level.Find(widget); module && module->Has(operation)) module->Call(operation, argument);
}
