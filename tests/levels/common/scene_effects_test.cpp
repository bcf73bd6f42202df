// Texts that are written, finds that lift off, gates that come up.
#include <gmock/gmock.h>

#include "engine/utf8.h"
#include "tests/bare_level.h"

TEST_F(BareLevel, ATextIsWrittenLetterByLetter) {
  engine.texts.Add("str_task", "Où est l’été ?");
  scene.Create("txt_task", engine::Kind::Text);
  int written = 0;
  ld.PrintText("txt_task", "str_task", 3, [&] { FAIL() << "another text took its place"; });
  Pass(1);
  ld.PrintText("txt_task", "str_task", 1, [&] { ++written; });

  std::set<string> steps;
  for (int i = 0; i < 19; ++i) {
    Pass(0.05);
    EXPECT_TRUE(scene.Get("txt_task").text.raw);
    steps.insert(scene.Get("txt_task").text.id);
  }
  EXPECT_GT(steps.size(), 8u);
  string whole_letters;
  for (const string& letter : engine::Characters(engine.texts.Get("str_task"))) {
    whole_letters += letter;
    steps.erase(whole_letters);
  }
  EXPECT_THAT(steps, testing::IsEmpty());
  Pass(0.5);
  EXPECT_EQ(written, 1);
  EXPECT_EQ(scene.Get("txt_task").text.id, "str_task");
  EXPECT_FALSE(scene.Get("txt_task").text.raw);

  ld.PrintText("txt_task", "str_task", 3, [&] { ++written; });
  Pass(0.5);
  ld.ShowText("txt_task");
  ld.ShowText("txt_task");
  Pass(4);
  EXPECT_EQ(written, 2);
}

TEST_F(BareLevel, LinesOverAFilmComeAndGoInTheirTime) {
  ld.VideoSubtitleVocStart({{.voice = "aud_late_voc", .show = 0.5}});
  ld.VideoSubtitleVocStart(
      {{.voice = "aud_first_voc", .show = 0.2, .hide = 0.4}, {.voice = "aud_second_voc", .show = 1}});
  Pass(0.3);
  EXPECT_TRUE(ld.SoundIsPlaying("aud_first_voc"));
  Pass(0.3);
  EXPECT_FALSE(ld.SoundIsPlaying("aud_late_voc"));
  ld.VideoSubtitleVocStop();
  Pass(1);
  EXPECT_FALSE(ld.SoundIsPlaying("aud_second_voc"));
}

TEST_F(BareLevel, GatesComeUpOneByOneOnTheFirstVisit) {
  for (const char* room : {"rm_yard", "rm_street"}) LayPlace(room);
  for (const char* object : {"gzz_yard_well", "spr_yard_tree", "gfx_yard_cat"}) Lay(object, "rm_yard");
  const auto alphas = [this] {
    return std::tuple{scene.Get("gzz_yard_well").alpha, scene.Get("gfx_yard_cat").alpha,
                      scene.Get("spr_yard_tree").alpha};
  };
  ld.AnimRoomGmfx("rm_yard");
  EXPECT_EQ(alphas(), (std::tuple{0, 0, 1}));
  Pass(1.6);
  EXPECT_EQ(alphas(), (std::tuple{1, 0, 1}));
  Pass(1);
  EXPECT_EQ(alphas(), (std::tuple{1, 1, 1}));
  ld.AnimRoomGmfx("rm_yard");
  EXPECT_EQ(alphas(), (std::tuple{1, 1, 1}));
}

TEST_F(BareLevel, AGateKeepsItsSparkleInside) {
  level.game.room_names = {"ho_shop", "ho_unreached"};
  Tell("win_shop", {.zz_gate = "gho_yard_shop"});
  Lay("gho_yard_shop", engine::LEVEL_ROOT);
  scene.Set("gho_yard_shop", {.input_rect = Rect{-100, -150, 200, 300}});
  ld.SetGHOMask();
  EXPECT_EQ(scene.Get("fx_gho_yard_shop").mask, "spr_yard_shop_ghomask");
  const engine::Object& mask = scene.Get("spr_yard_shop_ghomask");
  EXPECT_EQ((vector<double>{mask.x, mask.y, mask.scale_x, mask.scale_y}), (vector<double>{0, 50, 2.5, 2.5}));
}

TEST_F(BareLevel, AFindLiftsOffAndIsGone) {
  LayPlace("ho_shop");
  scene.Attach("ho_shop", engine::LEVEL_ROOT);
  Lay("spr_shop_key", "ho_shop");
  scene.Set("spr_shop_key", {.x = 200, .y = 100});
  const Point place = scene.OnScreen("spr_shop_key");
  ld.FxAnmObj("spr_shop_key");
  EXPECT_EQ(scene.OnScreen("spr_shop_key"), place);
  EXPECT_FALSE(scene.Get("spr_shop_key").input);
  Pass(0.7);
  EXPECT_FALSE(scene.Get("spr_shop_key").visible);
  Pass(5);
  EXPECT_FALSE(scene.Exists("fx_item_name_collect_spr_shop_key"));
}
