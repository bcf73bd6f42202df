// Idle videos go on living, whatever covers them.
#include <gmock/gmock.h>

#include "tests/bare_level.h"

class IdleScenes : public BareLevel {
 protected:
  // A cat that washes itself for a second and waits for a second.
  IdleScenes() {
    for (const char* place : {"rm_yard", "rm_street", "zz_well"}) LayPlace(place);
    level.game.room_names = {"rm_yard", "rm_street"};
    Tell("get_coin", {.type = "get", .room = "rm_yard", .zz = "zz_well"});
    Tell("get_cat", {.type = "get", .room = "rm_yard"});
    for (const string& take : CAT) {
      scene.Create(take, engine::Kind::Video);
      scene.Attach(take, "rm_yard");
    }
    ld.VidStaticInit(CAT, {.place = "rm_yard", .wait_min = 1, .wait_max = 1, .when = {.until = {"get_cat"}}});
    ld.SmartHint_Init();
  }
  bool Plays() {
    for (const string& take : CAT)
      if (scene.IsShown(take) && scene.IsPlaying(take) && scene.Get(take).active) return true;
    return false;
  }
  // Plays in a time in which it must play once, and rests in between.
  void ExpectAlive() {
    int playing = 0, resting = 0;
    for (int i = 0; i < 40; ++i) {
      Pass(0.1);
      ++(Plays() ? playing : resting);
    }
    EXPECT_GT(playing, 15);
    EXPECT_GT(resting, 15);
  }

  const VideoTakes CAT{"vid_yard_cat1", "vid_yard_cat2"};
};

TEST_F(IdleScenes, GoOnAfterEveryInterruptionInEveryPhase) {
  Enter("rm_yard");
  ExpectAlive();
  const vector<std::pair<string, std::function<void()>>> interruptions{
      {"close-up",
       [this] {
         Open("zz_well");
         EXPECT_FALSE(Plays());
         Pass(5);
         EXPECT_FALSE(Plays());
         level.cmn.CloseSubRoom();
         Pass(0.6);
       }},
      {"another room",
       [this] {
         Enter("rm_street");
         EXPECT_FALSE(Plays());
         Enter("rm_yard");
       }},
      {"pause",
       [this] {
         scene.FreezesWithLevel("rm_yard");
         engine.PauseLevel("test");
         Pass(3);
         engine.ResumeLevel("test");
       }},
      {"by hand",
       [this] {
         ld.VidStaticPause(CAT);
         Pass(3);
         ld.VidStaticContinue(CAT);
       }},
      {"taken away and put back",
       [this] {
         ld.VidStaticDetach(CAT);
         Pass(1);
         ld.VidStaticAttach(CAT);
         EXPECT_FALSE(Plays()) << "it waits for its start";
         ld.VidStaticPlay(CAT);
       }},
      {"a new start", [this] { ld.VidStaticPlay(CAT); }},
  };
  for (const auto& [what, interrupt] : interruptions) {
    for (const bool playing : {true, false}) {
      SCOPED_TRACE(what + (playing ? " while it plays" : " while it waits"));
      for (int i = 0; i < 100 && Plays() != playing; ++i) Pass(0.05);
      Pass(0.2);
      interrupt();
      ExpectAlive();
    }
  }
}

TEST_F(IdleScenes, StayStillInARoomThatWasLeftFromItsCloseUp) {
  Enter("rm_yard");
  Open("zz_well");
  Enter("rm_street");
  for (const string& take : CAT) EXPECT_FALSE(scene.IsPlaying(take) && scene.Get(take).active) << take;
  Enter("rm_yard");
  ExpectAlive();
}

TEST_F(IdleScenes, TheStoryTakesThemAway) {
  Enter("rm_yard");
  ld.VidStaticHide(CAT, 0);
  ld.VidStaticDetach(CAT);
  Open("zz_well");
  level.cmn.CloseSubRoom();
  Pass(3);
  EXPECT_FALSE(Plays()) << "it does not come back by itself";

  ld.VidStaticShow(CAT, 0.5, 0);
  Pass(0.6);
  EXPECT_TRUE(Plays());

  Done("get_cat");
  ld.VidStaticDetach(CAT);
  Enter("rm_street");
  Enter("rm_yard");
  Pass(3);
  EXPECT_FALSE(Plays());
}
