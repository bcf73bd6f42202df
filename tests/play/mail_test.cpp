// What the feeding in the post station's yard has of its own.
#include "tests/play/searcher.h"

TEST(MailYard, FoodCountsOnlyWhenItsOwnAnimalEatsIt) {
  Searcher player("mail");
  const auto hold_out = [&](const string& animal) {
    player.Drag("spr_mail_aaa", "gfx_mail_" + animal + "_zone");
    player.Wait(3);
    return player.Look("txt_mail_taskpanel").text.params[0];
  };
  player.Click("spr_mail_aaa");
  player.Wait(1);
  EXPECT_EQ(hold_out("sheep"), "12");
  EXPECT_EQ(hold_out("dog"), "11");
  EXPECT_FALSE(player.Look("spr_mail_mmm").input);

  player.Click("gfx_mail_unmark_ggg_hhh_zone");
  EXPECT_TRUE(player.WaitForQuiet());
  player.Reload();
  EXPECT_EQ(player.Look("txt_mail_taskpanel").text.params[0], "11");
  EXPECT_TRUE(player.CanReach("spr_mail_ggg"));
  EXPECT_TRUE(player.CanReach("spr_mail_hhh"));
  EXPECT_FALSE(player.Look("spr_mail_ddd").input);
  EXPECT_THAT(player.Faults(), testing::IsEmpty());
}

TEST(MailYard, FoodIsNotHeardAsIfItWentIntoTheBag) {
  struct Ear : engine::Speaker {
    bool HasDevice() const override { return true; }
    double Play(std::uint64_t, const string& file, const engine::SoundOptions&) override {
      heard.push_back(file);
      return 1;
    }
    void SetVolume(std::uint64_t, double) override {}
    void SetPaused(std::uint64_t, bool) override {}
    void Stop(std::uint64_t) override {}
    vector<string> heard;
  } ear;
  Searcher player("mail");
  player.engine->sounds.speaker = &ear;
  player.Drag("spr_mail_aaa", "gfx_mail_sheep_zone");
  EXPECT_THAT(ear.heard, testing::Contains(testing::EndsWith("aud_get")));
  EXPECT_THAT(ear.heard, testing::Not(testing::Contains(testing::EndsWith("aud_get_inv"))));
}
