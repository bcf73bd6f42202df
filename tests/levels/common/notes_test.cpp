// Papers that are read, and puzzles that lie over their close-up: whatever happens meanwhile, the player finds them as
// they were.
#include <gmock/gmock.h>

#include "tests/bare_level.h"

using testing::ElementsAre;
using testing::IsEmpty;

class Papers : public BareLevel {
 protected:
  // A letter in the well.
  Papers() {
    for (const char* place : {"rm_yard", "zz_well"}) LayPlace(place);
    Lay(SMALL, "zz_well");
    Lay(LARGE, "zz_well");
    scene.Set(LARGE, {.x = 30, .y = 40});
    Enter("rm_yard");
    Open("zz_well");
  }
  void Click(const string& object) { scene.Get(object).press(object); }
  void ExpectItLies() {
    EXPECT_EQ(scene.Get(SMALL).alpha, 1);
    const engine::Object& large = scene.Get(LARGE);
    EXPECT_EQ(large.alpha, 0);
    EXPECT_FALSE(large.input);
    EXPECT_EQ((Point{large.x, large.y}), (Point{30, 40}));
    EXPECT_EQ(large.scale_x, 1);
    EXPECT_FALSE(scene.IsShown(BACK));
    EXPECT_FALSE(ld.UseItemLock);
    EXPECT_EQ(ld.NoteOpened, "");
    EXPECT_THAT(ld.HeldLocks(), IsEmpty());
  }

  static constexpr const char *SMALL = "spr_well_letter", *LARGE = "spr_well_letter_open",
                              *BACK = "spr_note_init_black_back";
};

TEST_F(Papers, OpenAndCloseWithTheirReactions) {
  vector<string> story;
  const auto note = [&](const string& what) { return [&story, what] { story.push_back(what); }; };
  scene.Set(SMALL, {.press = note("own click")});
  ld.NoteInit(SMALL, LARGE,
              {.func_preopen = note("opens"),
               .func_open = note("open"),
               .func_preclose = note("closes"),
               .func_close = note("closed")});
  Click(SMALL);
  EXPECT_THAT(ld.HeldLocks(), ElementsAre("noteanim"));
  Pass(0.5);
  EXPECT_THAT(ld.HeldLocks(), IsEmpty());
  EXPECT_TRUE(ld.UseItemLock);
  EXPECT_TRUE(scene.Get(LARGE).input);
  EXPECT_EQ(scene.OnScreen(BACK), (Point{512, 384}));
  EXPECT_LT(scene.Get(BACK).z, scene.Get(LARGE).z);
  Click(BACK);
  Pass(0.5);
  ExpectItLies();
  EXPECT_THAT(story, ElementsAre("own click", "opens", "open", "closes", "closed"));
}

TEST_F(Papers, SurviveTheirPlaceInEveryPhase) {
  ld.NoteInit(SMALL, LARGE);
  const double phases[]{0.1, 0.5, 0.6, 1.1};  // opens, open, closes, lies
  for (const double phase : phases) {
    for (const bool at_once : {false, true}) {
      SCOPED_TRACE(testing::Message() << phase << (at_once ? " at once" : ""));
      Click(SMALL);
      Pass(std::min(phase, 0.5));
      if (phase > 0.5) Click(LARGE);
      if (phase > 0.5) Pass(phase - 0.5);
      engine.PauseLevel("test");
      Pass(1);
      engine.ResumeLevel("test");
      if (at_once)
        level.subroom.CloseAtOnce();
      else
        level.cmn.CloseSubRoom();
      Pass(1);
      ExpectItLies();
      Open("zz_well");
      ExpectItLies();
    }
  }
}

TEST_F(Papers, SomeAreGoneOnceRead) {
  int read = 0;
  ld.NoteInit(SMALL, LARGE);
  EXPECT_TRUE(ld.NoteHolds("zz_well"));
  ld.NoteRemovable(SMALL, [&] { ++read; });
  EXPECT_FALSE(ld.NoteHolds("zz_well"));
  Click(SMALL);
  Pass(0.5);
  EXPECT_EQ(read, 0);
  ld.NoteHide();
  Pass(0.5);
  EXPECT_EQ(read, 1);
  EXPECT_EQ(scene.Get(SMALL).alpha, 0);
  EXPECT_FALSE(scene.Get(SMALL).input);
}

class PuzzlesOverCloseUps : public Papers {
 protected:
  PuzzlesOverCloseUps() {
    Tell("win_lock", {.type = "click", .room = "rm_yard", .zz = "zz_well"});
    Lay(OVERLAY, "zz_well", false);
    Lay(ZONE, "zz_well");
  }
  void ExpectOpen(bool open) {
    EXPECT_EQ(scene.Get(OVERLAY).input, open);
    EXPECT_EQ(scene.Get(OVERLAY).alpha, open ? 1 : 0);
    EXPECT_EQ(scene.Get(ZONE).input, !open);
    EXPECT_EQ(ld.UseItemLock, open);
    EXPECT_EQ(level.cmn.current_mg, open ? "lock" : "");
    EXPECT_THAT(ld.HeldLocks(), IsEmpty());
  }

  static constexpr const char *OVERLAY = "obj_well_win_lock_zoom", *ZONE = "gfx_well_win_lock_zone";
};

TEST_F(PuzzlesOverCloseUps, OpenCloseAndCloseWithTheirCloseUp) {
  int left_open = 0;
  const ZoomPuzzle puzzle{.reset_func = [&] { ++left_open; }};
  ld.mmgZoomInit("win_lock", puzzle);
  ld.mmgZoomInit("win_lock", puzzle);
  ExpectOpen(false);
  Click(ZONE);
  Pass(0.6);
  ExpectOpen(true);
  Click(OVERLAY);
  Pass(0.6);
  ExpectOpen(false);

  Click(ZONE);
  Pass(0.2);
  level.cmn.CloseSubRoom();
  Pass(1);
  ExpectOpen(false);
  EXPECT_EQ(left_open, 1);

  Done("win_lock");
  scene.Set(ZONE, {.press = nullptr});
  ld.mmgZoomInit("win_lock");
  EXPECT_FALSE(scene.Get(ZONE).press);
}
