#include "tests/play/looks.h"

#include <algorithm>
#include <cmath>

#include "engine/picture_rules.h"
#include "game/shared/cheater/bot_travel.h"
#include "game/shared/interface/int_inventory.h"

namespace {

// "gzz_seafront_boat" opens "zz_boat"; close-ups where all is done have no gate any more.
vector<string> OpenCloseUps(Level& level, const string& room) {
  vector<string> close_ups = level.ld.SmartHint_GetZzListInRoom(room);
  std::erase_if(close_ups, [&](const string& close_up) {
    const Object& gate = level.run.engine.scene.Get(GateBetween(room, close_up));
    return !gate.visible || !gate.input;
  });
  return close_ups;
}

string Describe(const engine::Scene& scene, const Object& object) {
  // Idle videos take turns: "vid_seafront_vid_cat_static_far_01", "..._02".
  if (object.kind == Kind::Video) return object.name.substr(0, object.name.find_last_not_of("0123456789"));
  string what = object.name + (object.input ? " to touch" : " to see");
  if (!object.player.playing) {
    const engine::Showing pose = engine::ShowingOf(object);
    what += " as " + (pose.blend > 0.5 ? pose.next : pose.picture);
  }
  if (object.kind == Kind::Text) what += " reading " + object.text.id;
  if (!scene.IsAnimated(object.name, Track::Position))
    what += " at " + std::to_string(std::lround(object.x)) + "," + std::to_string(std::lround(object.y));
  return what;
}

// What can be seen and touched; not what sparkles or blinks by itself.
void LookAt(const engine::Scene& scene, const Object& parent, Seen& seen) {
  for (const Object* object : parent.children) {
    const bool shows = object->alpha > 0.01 || scene.IsAnimated(object->name, Track::Alpha);
    if (!object->active || !object->visible || !shows) continue;
    if (object->kind == Kind::Particles || object->name.ends_with("_focus")) continue;
    if (object->width > 0) seen.insert(Describe(scene, *object));
    LookAt(scene, *object, seen);
  }
}

void LookAtRoom(Follower& player, const string& room, Seen& seen) {
  Level& level = *player.game->level;
  const engine::Scene& scene = player.engine->scene;
  if (player.Room() != room) level.cmn.GotoRoom(room);
  player.ClickAwayTalks();
  for (const string& close_up : OpenCloseUps(level, room)) {
    level.cmn.GotoSubRoom(close_up);
    player.Wait(2);
    LookAt(scene, scene.Get(close_up), seen);
    level.cmn.CloseSubRoom();
    player.Wait(1);
  }
  LookAt(scene, scene.Get(room), seen);
}

void LookAtItems(Follower& player, Seen& seen) {
  Level& level = *player.game->level;
  const engine::Scene& scene = player.engine->scene;
  for (const auto& [name, object] : scene.All()) {
    if (!name.starts_with("inv_") || !level.interface.Added<int_inventory>()->Holds(name)) continue;
    seen.insert(name + (object->drag ? " to drag" : " in the bar"));
    LookAt(scene, *object, seen);
    if (const string view = "inv_complex_" + GetObjectName(name); scene.Exists(view))
      LookAt(scene, scene.Get(view), seen);
  }
}

}  // namespace

Seen LookAround(Follower& player, const vector<string>& rooms) {
  Level& level = *player.game->level;
  level.cmn.CloseSubRoom();
  level.interface.ComplexInvHide();
  player.Wait(1);
  Seen seen;
  for (const string& room : rooms) LookAtRoom(player, room, seen);
  LookAtItems(player, seen);
  return seen;
}

vector<string> Missing(const Seen& from, const Seen& in) {
  vector<string> missing;
  std::ranges::set_difference(in, from, std::back_inserter(missing));
  return missing;
}
