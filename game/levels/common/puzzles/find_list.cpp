/*
 * Runs a search for six things whose progress lives in `found_` and is written to the record of
 * the win event. Load restores it once, lays out the things and brings up the panel; from then on
 * each press goes through Find. The last thing found leads to ShowPrize, which closes the close-up
 * and marks the event done. What Tell has hung on the event then plays out the win.
 */
#include "game/levels/common/puzzles/find_list.h"

#include <algorithm>

#include "game/interface/int_taskpanel_impl.h"
#include "game/levels/common/puzzles/saved_fields.h"
#include "game/shared/interface/int_dialog_ho.h"
#include "game/shared/level.h"

namespace {

const vector<string> THINGS{"aaa", "bbb", "ccc", "ddd", "eee", "fff"};

constexpr const char* CLOSE_UP_FRAME = "int_frame_subroom_impl";
constexpr double PANEL_Y = 250;
constexpr double PANEL_FADE = 0.35, LINE_FADE = 0.35, WIN_FADE = 0.5;  // seconds

}  // namespace

// `event_` is built from `plan_`, not from the moved-out parameter, so `plan_` must stay declared
// before it.
FindList::FindList(Level& l, Plan plan) : Stagehand(l), plan_(std::move(plan)), event_("win_" + plan_.place) {}

StoryEvent& FindList::Tell(StoryEvent& win) {
  return win.At("obj_" + plan_.place + "_ho_root")
      .From(Thing(plan_.prize))
      .Hints([this] { Hint(); })
      .Start([this] { Set(Thing(plan_.prize), {.visible = true, .active = true}); })
      .Plays([this] { return FadePanel(); })
      .Hides({Panel()});
}

void FindList::Load() {
  // The things are laid once, but the panel is brought up again at every call, since Close takes
  // it away.
  if (!std::exchange(built_, true)) {
    const ProgressRecord* record = cmn.Record(event_);
    // A finished event counts as all found, whatever its record says.
    if (cmn.IsEventDone(event_))
      found_.insert(THINGS.begin(), THINGS.end());
    else if (record && !record->state.empty() && !Read(record->state))
      Trace(saved::Damage(event_));
    // Writing back at once replaces a damaged or empty state with one that Read accepts.
    Save();
    LayThings();
  }
  if (cmn.IsEventDone(plan_.listed_after)) ShowPanel();
}

void FindList::Close() const { Detach(Panel()); }

bool FindList::IsAllFound() const { return found_.size() == THINGS.size(); }

void FindList::LayThings() {
  for (const string& id : THINGS) {
    const bool found = found_.contains(id);
    Set(Thing(id), {.alpha = found ? 0 : 1, .input = !found, .press = [this, id] { Find(id); }});
    if (found) Delete(Thing(id) + "_sh");
    ColourLine(id);
  }
}

void FindList::ColourLine(const string& id) const {
  // Lines are numbered from 1 in the order of THINGS: "ccc" stands at index 2 and has the line
  // "_task_3".
  const string line =
      "txt_" + plan_.place + "_task_" + std::to_string(std::ranges::find(THINGS, id) - THINGS.begin() + 1);
  const Colour to =
      found_.contains(id) ? int_taskpanel_impl::GetTaskCompletedColors() : int_taskpanel_impl::GetTaskColors();
  Set(line, {.text = "tsk_" + plan_.place + "_" + id});
  Recolour(line, to, LINE_FADE);
}

void FindList::Find(const string& id) {
  // The thing is entered first, because both ColourLine and IsAllFound look at `found_`.
  found_.insert(id);
  ColourLine(id);
  ld.SoundSfx("aud_get");
  ld.FxAnmObj(Thing(id));
  Delete(Thing(id) + "_sh");
  if (IsAllFound()) ShowPrize();
  // Saving comes after ShowPrize has marked the event done: a full list under an open event is
  // what Read refuses.
  Save();
}

// The event's handlers run when the player closes the box.
void FindList::ShowPrize() {
  HidePanel();
  ld.CloseSubRoomByItself();
  Delete("gfx_" + plan_.place + "_" + plan_.prize);
  if (auto* box = interface.Added<int_dialog_ho>()) box->Show(Thing(plan_.prize));
  ld.won_in_close_up = event_;
  cmn.SetEventDone(event_);
}

void FindList::Hint() const {
  // The hint goes to the first missing thing in the order of THINGS, and nothing happens once none
  // is missing.
  const auto missing = std::ranges::find_if(THINGS, [this](const string& id) { return !found_.contains(id); });
  if (missing != THINGS.end()) ld.HintShowAnm(Thing(*missing));
}

void FindList::ShowPanel() const {
  Attach(Panel(), CLOSE_UP_FRAME);
  Set(Panel(), {.y = PANEL_Y, .alpha = 0});
  Fade(Panel(), 1, PANEL_FADE);
}

Script FindList::HidePanel() {
  // The panel is detached only after the fade, or it would vanish at once.
  co_await Fade(Panel(), 0, PANEL_FADE);
  Detach(Panel());
}

Script FindList::FadePanel() { co_await Fade(Panel(), 0, WIN_FADE); }

// {"lvl": 1, "find": {"aaa": true}}. A list with nothing left to find could never be won, so it counts as damaged.
bool FindList::Read(const SavedState& text) {
  const saved::Json record = saved::Parse(text), finds = saved::Field(record, "find");
  if (!saved::Number(record, "lvl", 1, 1) || !finds.is_object()) return false;

  // The loop follows THINGS and not the record, so unknown names in a save are ignored.
  for (const string& id : THINGS)
    if (saved::Field(finds, id.c_str()) == true) found_.insert(id);
  if (!IsAllFound()) return true;
  // Emptied again, so that the caller starts the search afresh instead of with a full list.
  found_.clear();
  return false;
}

void FindList::Save() const {
  auto finds = saved::Json::object();
  for (const string& id : found_) finds[id] = true;
  if (ProgressRecord* record = cmn.Record(event_)) record->state = saved::Json{{"lvl", 1}, {"find", finds}}.dump();
}
