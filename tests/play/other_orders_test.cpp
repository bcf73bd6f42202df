// People do not play in the list's order. This player takes any event that can be done, walks everywhere, gets no
// hints, and now and then closes the game. STORY_SEED=7 in the environment plays another order; STORY_PUT_OFF=get_cat
// leaves that event until nothing else can be done.
#include <random>

#include "game/shared/cheater/botcontroller.h"
#include "game/shared/interface/int_inventory.h"
#include "tests/play/stretches.h"

namespace {

constexpr double LONGEST_EVENT = 600;  // seconds
constexpr int EVENTS_BETWEEN_RELOADS = 25;

class Wanderer : public Player {
 public:
  explicit Wanderer(const Chapter& chapter) : chapter_(chapter) {
    engine->device.developer = true;
    engine->config.Set("bot.hint_on_step", "false");
    engine->config.Set("bot.all_objs_touch", "0");
    NewProfile();
    ProfileState state = FreshProfile();
    state.gamemode = HARDCORE;
    engine->profiles.Save(ToText(state));
    Enter(chapter.name);
    StartBot();
  }

  // False when nothing more gets done.
  bool PlayOn() {
    const auto before = Done();
    for (double passed = 0; Done() == before && passed < LONGEST_EVENT; ++passed) Wait(1);
    if (Done() == before) return false;
    if (dice_() % EVENTS_BETWEEN_RELOADS == 0 && Room() != "rm_credits") {
      Reload();
      StartBot();
    }
    return true;
  }

  string goal;

 private:
  void StartBot() {
    auto& bot = *game->level->Find<botcontroller>();
    bot.choose_event = [this] { return Choose(); };
    bot.BotStart();
  }

  string Choose() {
    if (!goal.empty() && CanBeDone(goal)) return goal;
    vector<string> open;
    std::ranges::copy_if(chapter_.events, std::back_inserter(open), [this](const string& e) { return CanBeDone(e); });
    if (const char* put_off = std::getenv("STORY_PUT_OFF"); put_off && open.size() > 1) std::erase(open, put_off);
    return goal = open.empty() ? "" : open[dice_() % open.size()];
  }

  bool CanBeDone(const string& event) {
    Level& level = *game->level;
    if (IsDone(event)) return false;
    const auto known = level.ld.hint.find(event);
    if (known == level.ld.hint.end()) return CanWalkTo("rm_" + GetObjectName(event));
    const HintRecord& record = known->second;
    if (!level.ld.SmartHint_IsActivePrg(event)) return false;
    if (record.zz.starts_with("inv_complex_"))
      return Room().starts_with("rm_") && level.interface.Added<int_inventory>()->Holds(record.zz_gate);
    if (record.zz.starts_with("zz_")) return Look(record.zz_gate).input && CanWalkTo(record.room);
    return CanWalkTo(record.Place());
  }

  bool CanWalkTo(const string& scene) {
    return scene == Room() || (engine->scene.Exists(scene) && !NextOnTheWay(*game->level, Room(), scene).empty());
  }

  long Done() {
    return std::ranges::count_if(game->profile.Current().events, [](const auto& each) { return each.second.done; });
  }

  const Chapter& chapter_;
  std::mt19937 dice_{std::getenv("STORY_SEED") ? static_cast<unsigned>(std::atoi(std::getenv("STORY_SEED"))) : 1};
};

}  // namespace

TEST_P(WholeStory, CanBeFinishedInAnyOrder) {
  Wanderer player(*GetParam());
  while (!player.IsDone(GetParam()->events.back()))
    ASSERT_TRUE(player.PlayOn()) << "on the way to " << player.goal << ", " << StuckAt(player);
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}
