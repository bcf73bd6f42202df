// The bot proves each room; a fault in one of them must stop it, with words that say where.
#include <stdlib.h>

#include <algorithm>

#include "game/shared/cheater/botcontroller.h"
#include "tests/play/stretches.h"
#include "tests/trace_faults.h"

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

struct Outcome {
  int exit_code;
  vector<string> lines;
};

// By one command, as a newcomer would.
Outcome PlayAlone(const string& settings) {
  // A folder for each run keeps its saves and output apart from those of other runs.
  const TemporaryFolder saves;
  const string command = PLAY_GAME " --headless --set developer=1 --set bot.start=1 " + settings + " --saves " +
                         saves.path.string() + " >" + (saves.path / "output").string();
  // system() returns once the game has ended, so the output is complete when it is read.
  // WEXITSTATUS takes the exit code out of the status that system() returns.
  Outcome outcome{WEXITSTATUS(std::system(command.c_str())), {}};
  std::ifstream output(saves.path / "output");
  for (string line; std::getline(output, line);) outcome.lines.push_back(line);
  return outcome;
}

}  // namespace

TEST_P(WholeStory, TheBotPlaysItThroughTheMenuByOneCommand) {
  // For the other chapter, bot.start=4 follows the bot.start=1 that PlayAlone has already put on
  // the command line, so the later setting has to win.
  const auto [exit_code, lines] = PlayAlone(
      GetParam() == &MainChapter() ? "--set bot.all_objs_touch=0" : "--set bot.all_objs_touch=0 --set bot.start=4");
  EXPECT_EQ(exit_code, 0);
  EXPECT_THAT(lines.back(), testing::StartsWith("Played to the end"));
  EXPECT_THAT(lines, Not(Contains(testing::Truly(TellsOfAFault))));
}

TEST(Bot, LeavesForTheMenuAfterEachEventOfAStretch) {
  const auto [exit_code, lines] =
      PlayAlone("--set bot.force_quit=1 --set bot.from=get_earrings --set bot.until=get_collfigure1");
  EXPECT_EQ(lines.back(), "Played to the end of the stretch");
  EXPECT_THAT(lines, Not(Contains("Done: win_suitcase")));
  const auto count = [&all = lines](const char* beginning) {
    return std::ranges::count_if(all, [&](const string& line) { return line.starts_with(beginning); });
  };
  // With force_quit the bot begins anew after each event, so it starts at least as often as it
  // finishes events of these three kinds. Further starts do no harm, hence no exact number.
  EXPECT_GE(count("BotStart"), count("Done: get_") + count("Done: use_") + count("Done: clk_"));
}

TEST_P(Stretches, TheBotPlaysIt) {
  const std::map<string, string> on_foot{{"hint_on_step", "false"}, {"all_objs_touch", "0"}},
      touching_all{{"map_open", "1"}, {"all_objs_touch", "2"}};
  for (const auto& settings : {on_foot, touching_all}) {
    Player player;
    player.engine->device.developer = true;
    player.engine->config.Set("bot.start", "1");
    // The loop below has no limit of its own: the bot has to quit by itself, at this event or at a
    // fault.
    player.engine->config.Set("bot.until", GetParam().last);
    for (const auto& [key, value] : settings) player.engine->config.Set("bot." + key, value);
    player.EnterBefore(GetParam().first);
    while (!player.engine->Quitting()) player.Wait(1);
    EXPECT_EQ(player.engine->exit_code, 0) << player.engine->last_words;
    EXPECT_THAT(player.Faults(), testing::IsEmpty());
  }
}

TEST(Bot, EndsWithoutPraiseWhatItCouldNotPlay) {
  // Time that runs out, a start that does not exist and an unknown first event: each must end with
  // exit code 1, so that a script notices it too.
  for (const char* settings :
       {"--set headless.seconds=60", "--set bot.start=9", "--set bot.from=get_nothing --set bot.until=get_wallet"}) {
    const auto [exit_code, lines] = PlayAlone(settings);
    EXPECT_EQ(exit_code, 1) << settings;
    EXPECT_THAT(lines.back(), HasSubstr("Not played to the end")) << settings;
  }
}

TEST(Bot, TellsWhereTheChapterIsBroken) {
  // put_in breaks one thing in a level that is already loaded. The other three are pieces of text
  // that the bot's last words must contain.
  struct Fault {
    std::function<void(Level&)> put_in;
    string event, place, tried;
  };
  const Fault faults[] = {
      {[](Level& level) { level.run.engine.scene.Delete("gfx_boat_spring_zone"); }, "use_spring", "zz_boat",
       "to drag inv_spring onto gfx_boat_spring_zone"},
      {[](Level& level) { level.run.engine.scene.Delete("inv_wenzelj"); }, "use_wenzelj", "", "inv_wenzelj"},
      {[](Level& level) { level.ld.LockCustom("fault", 1); }, "locks held: fault", "rm_seafront", ""},
      {[](Level& level) {  // a lid that hides the whole zone and never opens
         // The copy lies above the zone and has a handler of its own, so the press ends there. The
         // bot must name it as what covers the zone.
         level.run.engine.scene.Copy("gfx_boat_clk_breaksping_zone", "lid");
         level.run.engine.scene.Set("lid", {.z = 99, .press = engine::Handler()});
         level.run.engine.scene.Attach("lid", "zz_boat");
       },
       "clk_breaksping", "zz_boat", "gfx_boat_clk_breaksping_zone under lid"},
  };
  for (const Fault& fault : faults) {
    Player player;
    player.engine->device.developer = true;
    for (const auto& [key, value] :
         std::map<string, string>{{"start", "1"}, {"all_objs_touch", "0"}, {"game_prg_repiats_count", "15"}})
      player.engine->config.Set("bot." + key, value);
    player.NewProfile();
    player.Enter("level");
    fault.put_in(*player.game->level);
    // A bot that never gives up is cut off after 20000 tenths, 2000 seconds.
    for (int tenths = 0; !player.engine->Quitting() && tenths < 20000; ++tenths) player.Wait(0.1);
    EXPECT_EQ(player.engine->exit_code, 1);
    EXPECT_THAT(player.engine->last_words,
                AllOf(HasSubstr(fault.event), HasSubstr(fault.place), HasSubstr(fault.tried)));
  }
}

TEST(Bot, AsksForHelpBeforeItGivesUp) {
  Player player;
  player.engine->device.developer = true;
  player.engine->config.Set("bot.game_lock_check_max", "5");
  player.EnterBefore("clk_breaksping", "rm_seafront");
  Level& level = *player.game->level;
  auto& bot = *level.Find<botcontroller>();

  vector<string> asked;
  // Builds a handler that notes its kind once, however often it is asked, then helps, and then
  // says whether it acted. Only the list is captured by reference. The rest is copied, as the
  // handler outlives this call.
  const auto notes = [&](
                         const string& kind, bool acts, const std::function<void()>& help = [] {}) {
    return [&asked, kind, acts, help] {
      if (!std::ranges::count(asked, kind)) asked.push_back(kind);
      help();
      return acts;
    };
  };
  // Without its zone the click cannot be made. The first two handlers answer false, so the bot
  // goes on to the stack handler, which calls the event itself but also sets a lock. That lock
  // brings in the last handler, which opens it.
  player.engine->scene.Delete("gfx_boat_clk_breaksping_zone");
  bot.AddForceHandler("clk_breaksping", notes("force", false));
  bot.AddActionHandler("clk_breaksping", notes("action", false));
  bot.AddStackHandler("clk_breaksping", notes("stack", true, [&] {
                        level.Find("rm_seafront")->Call("clk_breaksping");
                        level.ld.LockCustom("fault", 1);
                      }));
  bot.AddLockHandler("clk_breaksping", notes("lock", true, [&] { level.ld.LockCustom("fault", 0); }));
  bot.BotStart();
  for (int tenths = 0; !player.IsDone("use_spring") && tenths < 3000; ++tenths) player.Wait(0.1);
  EXPECT_TRUE(player.IsDone("use_spring"));
  EXPECT_THAT(asked, ElementsAre("force", "action", "stack", "lock"));
}

TEST(Bot, StartsAndStopsByItsKeyAndReadsItsSettings) {
  Player player;
  player.engine->device.developer = true;
  // Neither "fast" nor "yes" can be read as its setting needs, so step_wait is 1.4 and
  // no_hint_skip is false, while "true" is understood.
  for (const auto& [key, value] :
       std::map<string, string>{{"speed", "3"}, {"step_wait", "fast"}, {"no_hint_skip", "yes"}, {"allow_skip", "true"}})
    player.engine->config.Set("bot." + key, value);
  const BotConfig settings(player.engine->config);
  EXPECT_EQ(settings.step_wait, 1.4);
  EXPECT_FALSE(settings.no_hint_skip);
  EXPECT_TRUE(settings.allow_skip);

  player.EnterBefore("clk_breaksping", "rm_seafront");
  // Each press of the key switches the bot: time runs at its speed of 3 while it plays, and at 1
  // once it has stopped.
  for (const double speed : {3, 1, 3, 1}) {
    player.engine->messages.Send(engine::message::DEVELOPER_KEY, {{"key", 'B'}});
    EXPECT_EQ(player.engine->time_scale, speed);
    player.Wait(1);
  }
  // Stopping by the key is no ending, so the game stays open.
  EXPECT_FALSE(player.engine->Quitting());
}

// Each of the spider's many small steps takes a whole update, and in a hurried window that is seconds of game time.
TEST(Bot, SitsOutALongLockOnASlowMachine) {
  Player player;
  player.engine->device.developer = true;
  player.engine->config.Set("bot.speed", "100");
  player.EnterBefore("win_branches", "rm_roofcathedral");
  player.game->level->Find<botcontroller>()->BotStart();
  // Updates are counted here and not seconds: 1000 of them must be enough, however much game time
  // the lock takes.
  for (int update = 0; update < 1000 && !player.IsDone("win_branches"); ++update) player.game->Update(0.1);
  EXPECT_TRUE(player.IsDone("win_branches")) << StuckAt(player);
}
