// The bot plays a stretch. After each of its events the game is loaded anew from what was saved, and must look like the
// one that was played on: the room with its close-ups and the items every time, all rooms at the stretch's end.
#include <algorithm>

#include "game/shared/cheater/botcontroller.h"
#include "tests/play/looks.h"
#include "tests/play/stretches.h"

using testing::IsEmpty;

namespace {

constexpr double LONGEST_STEP = 300;  // seconds of game time until the bot has reached something
constexpr double EFFECTS_END = 6;     // seconds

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
  player.EnterBefore(GetParam().first);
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
