// The windows of films, flashbacks and conversations: each telling ends once, and leaves nothing behind.
#include "game/levels/common/speech/flashbacks.h"
#include "game/shared/interface/int_dialog_character.h"
#include "game/shared/interface/int_dialog_story.h"
#include "game/shared/interface/int_dialog_video.h"
#include "game/shared/interface/int_window.h"
#include "tests/interface/widgets.h"

namespace {

constexpr double CLOSED = 1;  // a window that closes now is gone by then, and what lies behind takes clicks

// Somebody who shows films, as the rooms do.
struct Projectionist : Stagehand {
  using Stagehand::Stagehand;
  Script Project(string film) {
    co_await Until([this, film](Callback end) {
      interface.DialogVideoShow(film, true, end, 3);
      Play(film).Then(end);
    });
    interface.DialogVideoHide();
    ++projected;
  }
  Script ProjectLocked(string film) {
    const LockedCustom lock(ld, "film");
    co_await Project(film);
  }
  int projected = 0;
};

class Presenters : public Widgets {
 protected:
  Presenters() {
    Add({"int_inventory", "int_button_hint", "int_dialog_video", "int_dialog_story", "int_dialog_character"});
    for (const char* film : {"vid_ship", "vid_storm"}) {
      scene.Create(film, Kind::Video);
      scene.Tell(film, {.lengths = {{"", 5}}});
    }
  }
  void ExpectNothingLeft() {
    for (const char* window : {"int_dialog_video", "int_dialog_story", "int_dialog_character"}) {
      EXPECT_EQ(level.interface.AddedWidget(window)->GetState(), Widget::HIDDEN) << window;
      EXPECT_FALSE(scene.Get(window).input) << window;
    }
    for (const char* film : {"vid_ship", "vid_storm"}) EXPECT_EQ(scene.ParentOf(film), "") << film;
    EXPECT_TRUE(scene.Get("int_inventory").input);
    EXPECT_TRUE(scene.Get("int_button_hint_impl").active);
    EXPECT_TRUE(ld.HeldLocks().empty());
  }
};

}  // namespace

TEST_F(Presenters, AFilmAskedForWhileTheLastOneClosesFollowsIt) {
  Projectionist rooms(level);
  rooms.Project("vid_ship");
  Pass(5.1);
  EXPECT_EQ(rooms.projected, 1);
  rooms.Project("vid_storm");
  EXPECT_EQ(scene.ParentOf("vid_ship"), "int_dialog_video");
  Pass(CLOSED);
  EXPECT_EQ(scene.ParentOf("vid_ship"), "");
  EXPECT_EQ(scene.ParentOf("vid_storm"), "int_dialog_video");

  Pass(5);
  EXPECT_EQ(rooms.projected, 2);
  ExpectNothingLeft();
}

TEST_F(Presenters, ASkipAtTheMomentTheFilmEndsEndsItOnce) {
  // In the last moment before the end, and in the first one after it
  for (const double until : {4.95, 5.0}) {
    Projectionist rooms(level);
    rooms.Project("vid_ship");
    Pass(until);
    Click("obj_int_dialog_video_skip");
    EXPECT_EQ(rooms.projected, 1) << until;
    Click("obj_int_dialog_video_skip");
    Pass(CLOSED);
    EXPECT_EQ(rooms.projected, 1) << until;
    ExpectNothingLeft();
  }
}

TEST_F(Presenters, ALevelMayEndInTheMiddleOfAFilm) {
  Add({"int_lock"});
  Projectionist rooms(level);
  rooms.ProjectLocked("vid_ship");
  Pass(1);
  EXPECT_FALSE(ld.HeldLocks().empty());
  scene.CancelWaiting();
  level.interface.DestroyWidgets();
  EXPECT_EQ(rooms.projected, 0);
  EXPECT_TRUE(ld.HeldLocks().empty());
}

TEST_F(Presenters, AHideIsTheLastWord) {
  // While the window still opens, and while the next film waits for the last one to close
  for (const double open : {0.2, 1.0}) {
    int skipped = 0;
    const Callback skip = [&] { ++skipped; };
    level.interface.DialogVideoShow("vid_ship", true, skip);
    Pass(open);
    level.interface.DialogVideoHide();
    level.interface.DialogVideoShow("vid_storm", true, skip);
    level.interface.DialogVideoHide();
    Click("obj_int_dialog_video_skip");
    Pass(2 * CLOSED);
    EXPECT_EQ(skipped, 0);
    ExpectNothingLeft();
  }
}

TEST_F(Presenters, WindowsMayCloseInAnyOrder) {
  level.interface.DialogCharacterShow("mari1", "bbt_one");
  level.interface.DialogStoryShow("vid_storm", "bbt_two");
  level.interface.DialogVideoShow("vid_ship");
  Pass(1);
  level.interface.DialogStoryHide();
  level.interface.DialogCharacterHide();
  Pass(0.3);
  level.interface.DialogVideoHide();
  Pass(CLOSED);
  ExpectNothingLeft();

  Add({"int_window"});
  for (const char* window : {"wnd_below", "wnd_above"}) {
    scene.Create(window, Kind::Group);
    level.interface.WindowShow(window);
  }
  Pass(0.4);
  level.interface.WindowHide("wnd_below");
  level.interface.WindowHide("wnd_above");
  level.interface.WindowHide("wnd_above");
  Pass(0.4);
  for (const char* window : {"wnd_below", "wnd_above"}) EXPECT_FALSE(scene.IsShown(window)) << window;
  EXPECT_EQ(level.interface.AddedWidget("int_window")->GetState(), Widget::HIDDEN);
}

TEST_F(Presenters, AFlashbackGoesStepByStep) {
  int steps = 0, ends = 0;
  const Callback end = [&] {
    ++ends;
    level.interface.DialogStoryHide();
  };
  const Callback step = [&] {
    ++steps;
    level.interface.DialogStoryShow("vid_ship", "bbt_two", end, end, 0.5);
  };
  level.interface.DialogStoryShow("vid_ship", "bbt_one", step, end, 0.5, "claude");
  Pass(0.8);
  EXPECT_EQ(scene.Get("txt_int_dialog_story").text.id, "bbt_one");
  EXPECT_TRUE(scene.IsShown("spr_int_dialog_story_character_claude"));
  EXPECT_FALSE(scene.Get("obj_int_dialog_story_skip").input) << "not yet";

  Click("obj_int_dialog_story_continue");
  Pass(0.7);
  EXPECT_EQ(scene.Get("txt_int_dialog_story").text.id, "bbt_two");
  EXPECT_EQ(scene.Get("int_dialog_story_impl").alpha, 1) << "the window stays";
  Click("obj_int_dialog_story_skip");
  Click("obj_int_dialog_story_continue");
  Pass(CLOSED);
  EXPECT_EQ(steps, 1);
  EXPECT_EQ(ends, 1);
  ExpectNothingLeft();
}

TEST_F(Presenters, ARoomTellsAFlashbackAndComesBack) {
  LayPlace("rm_yard");
  Enter("rm_yard");
  scene.Create("obj_memory", Kind::Group);
  for (const string step : {"1", "2", "3", "4"}) {
    scene.Create("vid_memory_" + step, Kind::Video);
    scene.Tell("vid_memory_" + step, {.lengths = {{"", 5}}});
  }
  for (const string phrase : {"3", "4", "5", "6"}) scene.Create("vid_yard_vid_mari" + phrase + "_voc", Kind::Video);
  const auto lies_in = [this](const string& object, const string& parent) { return scene.ParentOf(object) == parent; };

  Flashbacks flashbacks(level);
  int step = 0;
  const Callback next = [&] { flashbacks.FlashbackShow(++step, next); };
  flashbacks.FlashbackInit({.obj_root = "obj_memory",
                            .vid_prefix = "vid_memory_",
                            .str_prefix = "bbt_memory_",
                            .lip_prefix = "vid_yard_vid_mari",
                            .aud_count_dif = 2,
                            .func_end = [&] { flashbacks.FlashbackHide(); }});
  next();
  EXPECT_TRUE(ld.SoundIsPlaying("aud_mari3_voc"));
  Pass(1);
  EXPECT_FALSE(scene.Get("rm_yard").visible || scene.Get("rm_yard").active);
  EXPECT_TRUE(lies_in("vid_memory_1", "obj_memory") && lies_in("vid_yard_vid_mari3_voc", "int_dialog_story_impl"));

  Click("obj_int_dialog_story_continue");
  Pass(0.1);
  EXPECT_TRUE(lies_in("vid_memory_1", "")) << "it was still playing, and makes way at once";
  Pass(4.5);  // the first film would be over by now, the second is not
  Click("obj_int_dialog_story_continue");
  Pass(0.1);
  EXPECT_TRUE(lies_in("vid_memory_2", ""));
  Pass(5);
  Click("obj_int_dialog_story_continue");
  Pass(0.1);
  EXPECT_TRUE(lies_in("vid_memory_3", "obj_memory")) << "its last picture fades";
  Pass(0.7);
  EXPECT_TRUE(lies_in("vid_memory_3", "") && lies_in("vid_yard_vid_mari5_voc", ""));

  Click("obj_int_dialog_story_skip");
  Pass(1);
  EXPECT_TRUE(scene.Get("rm_yard").visible && scene.Get("rm_yard").input && scene.Get("rm_yard").active);
  for (const char* gone : {"vid_memory_1", "vid_memory_4", "vid_yard_vid_mari3_voc", "vid_yard_vid_mari6_voc"})
    EXPECT_FALSE(scene.Exists(gone)) << gone;
  ExpectNothingLeft();
}

TEST_F(Presenters, ALineOverAFilmStaysUntilItsOwnEnd) {
  const auto line = [this](const string& text, bool show) {
    engine.messages.Send(engine::message::SUBTITLE, {{"text_id", text}, {"show", show}});
    Pass(0.5);
  };
  const Object& subtitle = scene.Get("txt_int_dialog_story_subtitle");
  level.interface.DialogStoryShow("vid_ship", "str_ship", {}, {});
  line("bbt_one", true);
  line("bbt_two", true);
  line("bbt_one", false);  // late
  EXPECT_EQ(subtitle.text.id, "bbt_two");
  EXPECT_EQ(subtitle.alpha, 1);
  EXPECT_EQ(scene.Get("txt_int_dialog_video_subtitle").text.id, "bbt_two");
  line("bbt_two", false);
  EXPECT_EQ(subtitle.alpha, 0);
  level.interface.DialogStoryHide();
}

TEST_F(Presenters, ALongPhraseIsWrittenSmaller) {
  string endless;
  for (int i = 0; i < 300; ++i) endless += "word ";
  engine.texts.Add("str_long", endless.substr(0, 400));
  engine.texts.Add("str_endless", endless);
  const Object& phrase = scene.Get("txt_int_dialog_character");
  const double normal = phrase.text.size;

  level.interface.DialogCharacterShow("mari1", "str_long");
  Pass(1);
  EXPECT_LT(phrase.text.size, normal);
  EXPECT_LE(phrase.height, 100);
  level.interface.DialogCharacterShow("mari1", "str_endless");
  Pass(1);
  EXPECT_GE(phrase.text.size, 8);
  level.interface.DialogCharacterShow("mari1", "bbt_one");
  Pass(1);
  EXPECT_EQ(phrase.text.size, normal);
}
