// The bot proves each room; a fault in one of them must stop it, with words that say where.
#include <stdlib.h>

#include <array>

#include "tests/play/player.h"

using testing::AllOf;
using testing::HasSubstr;

TEST(Bot, PlaysTheChapterThroughTheMenuByOneCommand) {
  const TemporaryFolder saves;
  const string command = PLAY_GAME
                         " --headless --set developer=1 --set bot.start=1 --set bot.all_objs_touch=0 --saves " +
                         saves.path.string() + " >" + (saves.path / "output").string();
  EXPECT_EQ(std::system(command.c_str()), 0);
  std::ifstream output(saves.path / "output");
  string line, last;
  while (std::getline(output, line)) {
    EXPECT_THAT(line, testing::Not(HasSubstr("never there")));
    last = line;
  }
  EXPECT_THAT(last, HasSubstr("Played to the end"));
}

TEST(Bot, TellsWhereTheChapterIsBroken) {
  struct Fault {
    std::function<void(Level&)> put_in;
    string event, place;
  };
  const Fault faults[] = {
      {[](Level& level) { level.run.engine.scene.Delete("gfx_boat_spring_zone"); }, "use_spring", "zz_boat"},
      {[](Level& level) { level.run.engine.scene.Delete("inv_wenzelj"); }, "use_wenzelj", ""},
      {[](Level& level) { level.ld.LockCustom("fault", 1); }, "fault", "rm_seafront"},
  };
  for (const Fault& fault : faults) {
    Player player;
    player.engine->device.developer = true;
    for (const auto& [key, value] :
         {std::array{"start", "1"}, {"all_objs_touch", "0"}, {"game_prg_repiats_count", "5"}})
      player.engine->config.Set(string("bot.") + key, value);
    player.NewProfile();
    player.Enter("level");
    fault.put_in(*player.game->level);
    for (int tenths = 0; !player.engine->Quitting() && tenths < 20000; ++tenths) player.Wait(0.1);
    EXPECT_EQ(player.engine->exit_code, 1);
    EXPECT_THAT(player.engine->last_words, AllOf(HasSubstr(fault.event), HasSubstr(fault.place)));
  }
}
