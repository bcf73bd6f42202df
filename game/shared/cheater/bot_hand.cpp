#include "game/shared/cheater/bot_hand.h"

#include <deque>

#include "game/shared/level.h"

namespace {
constexpr double PICK_UP_TIME = 0.65, PUT_DOWN_TIME = 0.2;  // seconds
}  // namespace

void BotHand::ClickAt(Point point) {
  scene.MovePointer(point);
  scene.PressPointer();
  scene.ReleasePointer();
}

bool BotHand::Click(const string& object) {
  const auto point = scene.PressPoint(object);
  if (point) ClickAt(*point);
  return point.has_value();
}

string BotHand::InTheWay(const string& object) const { return scene.ObjectAt(scene.OnScreen(object)); }

Script BotHand::Drag(string object, string onto) {
  const auto point = scene.PressPoint(object);
  if (!point) co_return;
  scene.MovePointer(*point);
  scene.PressPointer();
  co_await scene.Wait(engine::SCREEN, PICK_UP_TIME);
  scene.MovePointer(scene.OnScreen(onto));
  co_await scene.Wait(engine::SCREEN, PUT_DOWN_TIME);
  scene.ReleasePointer();
  co_await scene.Wait(engine::SCREEN, PUT_DOWN_TIME);
}

bool BotHand::GoTowards(const string& place) {
  if (LeaveWhatIsOpen(place)) return true;
  const string room = cmn.GetShownRoom();
  if (place.starts_with("inv_complex_")) {
    const string item = "inv_" + GetObjectName(GetObjectName(place));
    interface.InventoryShowObject(item);
    return Click(item);
  }
  const string target = place.starts_with("zz_") ? ld.RoomOf(place) : place;
  if (target == room) return Click("gzz_" + GetObjectName(room) + "_" + GetObjectName(place));
  const string gate = NextGate(room, target);
  return !gate.empty() && Click(gate);
}

bool BotHand::LeaveWhatIsOpen(const string& place) {
  const string view = interface.GetCurrentComplexInv();
  if (!view.empty() && view != place) return Click("btn_int_complex_inv_impl_close");
  if (cmn.IsInSubRoom() && cmn.GetCurrentSubRoom() != place) return Click("obj_int_frame_subroom_button");
  return false;
}

// The first gate of the shortest way through gates that are open now.
string BotHand::NextGate(const string& from, const string& to) const {
  std::map<string, string> first{{from, ""}};  // place to the gate that the way there begins with
  std::deque<string> reached{from};
  while (!reached.empty()) {
    const string here = reached.front();
    reached.pop_front();
    if (here == to) return first[here];
    for (const string& next : game.room_names) {
      const string gate = "g" + GetObjectPrefix(next) + "_" + GetObjectName(here) + "_" + GetObjectName(next);
      if (first.contains(next) || !Exists(gate) || !Get(gate).input) continue;
      first[next] = here == from ? gate : first[here];
      reached.push_back(next);
    }
  }
  return "";
}
