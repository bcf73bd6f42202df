// There is always music: whatever breaks in, it comes back.
#include "tests/play/player.h"

using testing::Contains;
using testing::EndsWith;
using testing::SizeIs;

namespace {

// Short themes, which break in, and endless tracks.
struct Orchestra : engine::Speaker {
  bool HasDevice() const override { return true; }
  double Play(std::uint64_t, const string& file, const engine::SoundOptions&) override {
    if (!file.ends_with("_mus") && !file.ends_with("_mus_env")) return 0;
    return file.find("danger") == string::npos ? 1000 : 13;
  }
  void SetVolume(std::uint64_t, double) override {}
  void SetPaused(std::uint64_t, bool) override {}
  void Stop(std::uint64_t) override {}
};

struct Break {
  const char *event, *room, *click, *theme;
};
constexpr Break BREAKS[] = {
    {"dlg_seafront_mari1", "rm_seafront", "gfx_seafront_dlg_seafront_mari1_zone", "_mus_env"},
    {"clk_anmjulien", "rm_housemari", "gfx_housemari_clk_anmjulien_zone", "_mus_env"},
    {"clk_anmshadows", "rm_avenue", "gfx_avenue_clk_anmshadows_zone", "_mus_env"},
    {"win_shop", "rm_seafront", "gho_seafront_shop", "aud_ho_mus"},
    {"win_firevostral", "rm_seafront", "gmg_seafront_firevostral", "aud_mg_mus"},
};

}  // namespace

TEST(Music, ComesBackAfterWhateverBreaksIn) {
  Orchestra orchestra;
  for (const Break& b : BREAKS) {
    SCOPED_TRACE(b.event);
    Player player;
    player.engine->sounds.speaker = &orchestra;
    const auto music = [&] { return player.engine->sounds.PlayingOn(engine::SOUNDTRACK); };
    player.EnterBefore(b.event, b.room);
    player.Wait(1);
    ASSERT_TRUE(player.WaitForQuiet());
    EXPECT_THAT(music(), SizeIs(1));
    player.Click(b.click);
    player.Wait(40);
    if (player.CanReach("obj_int_dialog_character_skip")) player.Click("obj_int_dialog_character_skip");
    player.Wait(5);
    EXPECT_THAT(music(), Contains(EndsWith(b.theme)));
    player.game->level->cmn.GotoRoom("rm_housemari");
    player.Wait(5);
    EXPECT_THAT(music(), Contains(EndsWith("_mus_env")));
  }
}

TEST(Music, TheMenusOwnFollowsTheFirstFilmAtOnce) {
  Orchestra orchestra;
  Player player;
  player.engine->sounds.speaker = &orchestra;
  player.game->Start();
  for (const char* card : {"obj_intro_logo", "obj_intro_logo", "obj_int_dialog_video_skip"}) {
    ASSERT_TRUE(player.WaitToReach(card));
    player.Click(card);
  }
  std::set<string> heard;
  for (int i = 0; i < 50; ++i) {
    player.Wait(0.1);
    for (const string& piece : player.engine->sounds.PlayingOn(engine::SOUNDTRACK)) heard.insert(piece);
  }
  EXPECT_THAT(heard, testing::ElementsAre(EndsWith("aud_maintheme_mus")));
}
