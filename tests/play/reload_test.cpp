// The bot plays a stretch. After each of its events the game is loaded anew from what was saved, and must look like the
// one that was played on: the room with its close-ups and the items every time, all rooms at the stretch's end.
#include <algorithm>
#include <cmath>
#include <set>

#include "engine/picture_rules.h"
#include "game/shared/cheater/botcontroller.h"
#include "game/shared/cheater/stand_in.h"
#include "game/shared/interface/int_inventory.h"
#include "tests/play/stretches.h"

using testing::IsEmpty;

namespace {

constexpr double LONGEST_STEP = 300;  // seconds of game time until the bot has reached something
constexpr double EFFECTS_END = 6;     // seconds

using Seen = std::set<string>;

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
  // What a stand-in hands out, a loaded game does not have.
  const bool all_real = std::ranges::none_of(
      level.game.progress_names, [&](const string& event) { return player.IsDone(event) && !IsBuilt(level, event); });
  if (!all_real) return;
  for (const auto& [name, object] : scene.All()) {
    if (!name.starts_with("inv_") || !level.interface.Added<int_inventory>()->Holds(name)) continue;
    seen.insert(name + (object->drag ? " to drag" : " in the bar"));
    LookAt(scene, *object, seen);
    if (const string view = "inv_complex_" + GetObjectName(name); scene.Exists(view))
      LookAt(scene, scene.Get(view), seen);
  }
}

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

class Watched : public Follower {
 public:
  Watched() {
    engine->device.developer = true;
    engine->config.Set("bot.all_objs_touch", "0");
  }

  // Until something more of the story is done; false when the bot cannot go on.
  bool PlayOn() {
    auto& bot = *game->level->Find<botcontroller>();
    const Seen before = Done();
    bot.BotStart();
    for (double passed = 0; Done().size() == before.size() && passed < LONGEST_STEP; passed += 0.2) Wait(0.2);
    bot.BotStop();
    last_step_ = Missing(before, Done());
    return !last_step_.empty();
  }

  void ExpectSameAfterLoading(const vector<string>& rooms) {
    const Seen done = Done();
    game->level->cmn.ProfileSave();
    Follower reloaded;
    std::filesystem::copy(saves.path, reloaded.saves.path, std::filesystem::copy_options::recursive);
    reloaded.StartGame();
    reloaded.Enter(game->level->point);
    reloaded.Wait(2);

    const Seen played = LookAround(*this, rooms), loaded = LookAround(reloaded, rooms);
    // Something may start by itself on entering a room, and so in one of the two games only.
    if (Done() != done || DoneIn(reloaded) != done) return;
    EXPECT_THAT(Missing(loaded, played), IsEmpty())
        << "gone after loading, after " << testing::PrintToString(last_step_);
    EXPECT_THAT(Missing(played, loaded), IsEmpty())
        << "only there after loading, after " << testing::PrintToString(last_step_);
  }

 private:
  static Seen DoneIn(Player& player) {
    Seen done;
    for (const auto& [event, record] : player.game->profile.Current().events)
      if (record.done && !event.starts_with("tutorial_")) done.insert(event);
    return done;
  }
  Seen Done() { return DoneIn(*this); }

  vector<string> last_step_;
};

}  // namespace

TEST_P(Stretches, AReloadedGameLooksLikeTheOnePlayedOn) {
  Watched player;
  if (!GetParam().Enter(player)) return;
  const auto stands_in_room = [&] { return player.Room().starts_with("rm_") && player.Room() != "rm_credits"; };
  while (!player.IsDone(GetParam().last) && !HasFailure()) {
    ASSERT_TRUE(player.PlayOn()) << StuckAt(player);
    player.Wait(EFFECTS_END);
    player.ClickAwayTalks();
    if (stands_in_room()) player.ExpectSameAfterLoading({player.Room()});
  }
  EXPECT_THAT(player.game->level->cmn.HalfDone(), IsEmpty()) << "begun, and never finished";

  vector<string> visited = GetParam().chapter->scenes;
  std::erase_if(visited, [&](const string& room) {
    return !room.starts_with("rm_") || !player.game->level->Find(room) || !player.IsDone("opn_" + GetObjectName(room));
  });
  if (stands_in_room() && !HasFailure()) player.ExpectSameAfterLoading(visited);
}
