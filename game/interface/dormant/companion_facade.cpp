// The way to the casket button and the companion, for everybody who does not know whether they are there.
#include <algorithm>

#include "game/interface/dormant/int_cube.h"
#include "game/interface/dormant/int_simon.h"
#include "game/shared/level.h"

void interface::CubeAdd(std::optional<double> layer) { WidgetAdd(int_cube::NAME, layer); }

void interface::SimonAdd(std::optional<double> layer) {
  WidgetAdd(int_simon::NAME, layer);
  // The idle loop is a method of the widget, so it can start only after WidgetAdd.
  Added<int_simon>()->SimonStaticStart();
}

// An empty zz lets him in without a look at the hints. Otherwise some use of him must still be
// open there: "shed" is compared with records whose zz is "zz_shed". Nothing happens unless he is
// being dragged.
void interface::SimonEnterZone(const string& zz) {
  auto* simon = Added<int_simon>();
  if (!simon || !simon->drag_simon) return;
  const auto is_left_there = [&](const auto& known) {
    const auto& [event, record] = known;
    return record.type == "use" && record.inv_obj == companion::DRAGGED && record.zz == "zz_" + zz &&
           !ld.CheckRequirements({event});
  };
  if (zz.empty() || std::ranges::any_of(ld.hint, is_left_there)) simon->SimonCursorEnterZone();
}

void interface::SimonLeaveZone() {
  // Leaving counts only during a drag, as entering does; otherwise the cursor would turn into the
  // dragging one.
  if (auto* simon = Added<int_simon>(); simon && simon->drag_simon) simon->SimonCursorLeaveZone();
}

void interface::SimonGet() {
  if (auto* simon = Added<int_simon>()) simon->SimonGet();
}

void interface::SimonFirstVid() {
  if (auto* simon = Added<int_simon>()) simon->SimonFirstVid();
}

void interface::SimonSetVisible(bool here) {
  if (auto* simon = Added<int_simon>()) simon->SimonSetVisible(here);
}

void interface::SimonWrongApply() {
  // A wrong place ends the drag: he goes back to his corner, settles and idles again.
  if (auto* simon = Added<int_simon>()) simon->SimonDeActiveCursor();
}

void interface::SimonJump(Callback landed) {
  // Without the companion landed is not called, so nothing that must happen in any case may hang
  // on it.
  if (auto* simon = Added<int_simon>()) simon->SimonJump(std::move(landed));
}

void interface::SimonReturn() {
  if (auto* simon = Added<int_simon>()) simon->SimonReturn();
}

void interface::SimonVidStart() {
  if (auto* simon = Added<int_simon>()) simon->SimonVidStart();
}

void interface::SimonVidEnd() {
  if (auto* simon = Added<int_simon>()) simon->SimonVidEnd();
}
