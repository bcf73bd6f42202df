/*
 * Brings the bot one click nearer to a place: out of an open item or close-up first, then through
 * a single gate. BotTryGoTo reads the current place anew on each call and stores no route, so a
 * gate that opens or shuts between steps is taken into account. NextOnTheWay chooses the next room
 * by a breadth-first search.
 */
#include "game/shared/cheater/bot_travel.h"

#include <deque>

#include "game/interface/dormant/int_cube.h"
#include "game/shared/level.h"

bool BotTravel::BotTryGoTo(const string& target) {
  const string place = ld.GetCurrentPlace();
  if (place == target) return false;

  // No gate leads into the casket, and its button leads out again.
  if (auto* casket = interface.Added<int_cube>(); casket && (target == int_cube::ROOM) != casket->InCube) {
    casket->MouseDown();
    return true;
  }

  // Out of whatever is open
  if (place.starts_with("inv_")) return hand_.BotTryObjClick("btn_int_complex_inv_impl_close"), true;
  if (place.starts_with("zz_")) return hand_.BotTryObjClick("obj_int_frame_subroom_button"), true;

  if (target.starts_with("inv_complex_")) {
    const string item = "inv_" + GetObjectName(GetObjectName(target));  // "inv_wallet" opens "inv_complex_wallet"
    if (hand_.BotInvObjShow(item)) hand_.BotTryObjClick(item);
    return true;
  }
  const string room = target.starts_with("zz_") ? ld.RoomOf(target) : target;
  // In the right room already, the next step is the target itself, such as a close-up.
  const string next = room == place ? target : NextOnTheWay(level, place, room);
  if (next.empty())
    hand_.tried = "to go to " + target;
  else
    hand_.BotTryObjClick(GateBetween(place, next));
  return true;
}

string NextOnTheWay(const Level& level, const string& from, const string& to) {
  const engine::Scene& scene = level.run.engine.scene;
  // Doubles as the set of visited rooms. If a leads to b and b to c, c inherits b's entry, so
  // begins_with[c] is b.
  std::map<string, string> begins_with{{from, ""}};  // the way to each place that can be reached
  std::deque<string> reached{from};
  while (!reached.empty()) {
    const string here = reached.front();
    reached.pop_front();
    if (here == to) break;
    for (const string& next : level.game.room_names) {
      if (begins_with.contains(next)) continue;
      const string gate = GateBetween(here, next);
      if (!scene.Exists(gate) || !scene.Get(gate).input) continue;
      begins_with[next] = here == from ? next : begins_with[here];
      reached.push_back(next);
    }
  }
  // A room that was never reached gets a fresh empty entry here, which callers read as no way.
  return begins_with[to];
}
