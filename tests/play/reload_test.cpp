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

// Scenes that are won are never entered again.
bool IsPlace(const string& object) {
  return object.starts_with("rm_") || object.starts_with("zz_") || object.starts_with("inv_");
}

// What can be seen and touched in all places, wherever the player stands; not what sparkles or blinks by itself.
Seen LookAround(const engine::Scene& scene) {
  Seen seen;
  for (const auto& [name, object] : scene.All()) {
    const engine::Object* at = object.get();
    bool counts = object->width > 0 && object->kind != Kind::Particles && !IsPlace(name) && !name.ends_with("_focus");
    for (; counts && at && !IsPlace(at->name); at = at->parent)
      counts = at->active && at->visible && (at->alpha > 0.01 || scene.IsAnimated(at->name, Track::Alpha));
    // Idle videos take turns: "vid_seafront_vid_cat_static_far_01", "..._02".
    const string what = object->kind == Kind::Video ? name.substr(0, name.find_last_not_of("0123456789")) : name;
    if (counts && at) seen.insert(what + (object->input ? " to touch" : " to see"));
  }
  return seen;
}

vector<string> Missing(const Seen& from, const Seen& in) {
  vector<string> missing;
  std::ranges::set_difference(in, from, std::back_inserter(missing));
  return missing;
}

void VisitAllRooms(Player& player) {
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
  }
}

class Watched : public Player {
 public:
  Watched() {
    engine->device.developer = true;
    engine->config.Set("bot.all_objs_touch", "0");
    NewProfile();
    Enter("level");
    bot_ = dynamic_cast<botcontroller*>(game->level->Find("botcontroller"));
  }

  // Until something more of the story is done; false when the bot cannot go on.
  bool PlayOn() {
    const auto before = Done().size();
    bot_->BotStart();
    for (double passed = 0; Done().size() == before && passed < LONGEST_STEP; passed += 0.1) Wait(0.1);
    bot_->BotStop("to look around");
    return Done().size() > before;
  }
  string Progress() const { return "done: " + testing::PrintToString(Done()); }

 private:
  vector<string> Done() const {
    vector<string> done;
    for (const auto& [event, record] : game->profile.progress["std"].events)
      if (record.done && !event.starts_with("tutorial_")) done.push_back(event);
    return done;
  }
  botcontroller* bot_;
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
    reloaded.Enter("level");
    reloaded.Wait(EFFECTS_END);
    for (Player* one : {static_cast<Player*>(&player), &reloaded}) VisitAllRooms(*one);
    const Seen played = LookAround(player.engine->scene), loaded = LookAround(reloaded.engine->scene);
    EXPECT_THAT(Missing(loaded, played), IsEmpty()) << "gone after loading; " << player.Progress();
    EXPECT_THAT(Missing(played, loaded), IsEmpty()) << "only there after loading; " << player.Progress();
  }
  EXPECT_TRUE(player.IsDone("win_circus")) << "the bot did not get to the end";
}
