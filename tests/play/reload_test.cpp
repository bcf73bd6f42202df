// The bot plays the chapter. After each of its steps the game is loaded anew from what was saved, and every room that
// was entered must look like the one that was played on.
#include <algorithm>
#include <set>

#include "game/shared/cheater/botcontroller.h"
#include "tests/play/player.h"

using testing::IsEmpty;

namespace {

constexpr double LONGEST_STEP = 300;  // seconds of game time until the bot has reached something
constexpr double EFFECTS_END = 8;     // seconds

using Seen = std::set<string>;

// "gzz_seafront_boat" opens "zz_boat"; close-ups where all is done have no gate any more.
std::set<string> OpenCloseUps(const engine::Scene& scene) {
  std::set<string> close_ups;
  for (const auto& [name, object] : scene.All())
    if (name.starts_with("gzz_") && object->visible && object->input)
      close_ups.insert("zz" + name.substr(name.find_last_of('_')));
  return close_ups;
}

// Scenes that are won are never entered again.
bool IsPlace(const string& object) {
  return object.starts_with("rm_") || object.starts_with("zz_") || object.starts_with("inv_");
}

// What can be seen and touched in all places, wherever the player stands; not what sparkles or blinks by itself.
Seen LookAround(const engine::Scene& scene) {
  const auto close_ups = OpenCloseUps(scene);
  Seen seen;
  for (const auto& [name, object] : scene.All()) {
    const engine::Object* at = object.get();
    bool counts = object->width > 0 && object->kind != Kind::Particles && !IsPlace(name) && !name.ends_with("_focus");
    for (; counts && at && !IsPlace(at->name); at = at->parent)
      counts = at->active && at->visible && (at->alpha > 0.01 || scene.IsAnimated(at->name, Track::Alpha));
    if (!counts || !at || (at->name.starts_with("zz_") && !close_ups.contains(at->name))) continue;
    // Idle videos take turns: "vid_seafront_vid_cat_static_far_01", "..._02".
    const string what = object->kind == Kind::Video ? name.substr(0, name.find_last_not_of("0123456789")) : name;
    seen.insert(what + (object->input ? " to touch" : " to see"));
  }
  return seen;
}

vector<string> Missing(const Seen& from, const Seen& in) {
  vector<string> missing;
  std::ranges::set_difference(in, from, std::back_inserter(missing));
  return missing;
}

void VisitAllPlaces(Player& player) {
  Level& level = *player.game->level;
  const string here = player.Room();
  vector<string> rooms = level.game.room_names;
  std::erase_if(rooms, [&](const string& room) {
    return !room.starts_with("rm_") || room == here || !player.IsDone("opn_" + GetObjectName(room));
  });
  rooms.push_back(here);
  for (const string& room : rooms) {
    level.cmn.GotoRoom(room);
    player.Wait(3);
    for (const string& close_up : OpenCloseUps(player.engine->scene)) {
      if (!player.engine->scene.Exists("gzz_" + GetObjectName(room) + "_" + GetObjectName(close_up))) continue;
      level.cmn.GotoSubRoom(close_up);
      player.Wait(2);
      level.cmn.CloseSubRoom();
      player.Wait(2);
    }
  }
}

class Watched : public Player {
 public:
  Watched() {
    engine->device.developer = true;
    engine->config.Set("bot.all_objs_touch", "0");
    NewProfile();
    OpenMenu();
    PlayFromMenu();
    bot_ = dynamic_cast<botcontroller*>(game->level->Find("botcontroller"));
  }

  // Until something more of the story is done; false when the bot cannot go on.
  bool PlayOn() {
    const auto before = Done();
    bot_->BotStart();
    for (double passed = 0; Done() == before && passed < LONGEST_STEP; passed += 0.1) Wait(0.1);
    bot_->BotStop();
    last_step_ = Missing(before, Done());
    return !last_step_.empty();
  }
  string LastStep() const { return testing::PrintToString(last_step_); }

 private:
  Seen Done() const {
    Seen done;
    for (const auto& [event, record] : game->profile.progress["std"].events)
      if (record.done && !event.starts_with("tutorial_")) done.insert(event);
    return done;
  }
  botcontroller* bot_;
  vector<string> last_step_;
};

}  // namespace

TEST(Play, AReloadedGameLooksLikeTheOnePlayedOn) {
  Watched player;
  while (player.PlayOn()) {
    player.Wait(EFFECTS_END);
    if (!player.WaitForQuiet() || !player.Room().starts_with("rm_")) continue;
    player.game->level->cmn.ProfileSave();

    Player reloaded;
    std::filesystem::copy(player.saves.path, reloaded.saves.path, std::filesystem::copy_options::recursive);
    reloaded.StartGame();
    reloaded.OpenMenu();
    reloaded.PlayFromMenu();
    reloaded.Wait(EFFECTS_END);
    for (Player* one : {static_cast<Player*>(&player), &reloaded}) VisitAllPlaces(*one);
    const Seen played = LookAround(player.engine->scene), loaded = LookAround(reloaded.engine->scene);
    ASSERT_THAT(Missing(loaded, played), IsEmpty()) << "gone after loading, after " << player.LastStep();
    ASSERT_THAT(Missing(played, loaded), IsEmpty()) << "only there after loading, after " << player.LastStep();
  }
  EXPECT_TRUE(player.IsDone("win_circus")) << "the bot did not get to the end";
  EXPECT_THAT(player.game->level->cmn.HalfDone(), IsEmpty()) << "begun, and never finished";
}
