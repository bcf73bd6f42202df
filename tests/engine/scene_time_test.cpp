// Time: the order within an update, ends, key frames, standing still, the level pause.
#include "tests/engine/scene_test.h"

namespace engine {
namespace {

// Checks when things end and in what order, on a clock that moves 0.1 seconds an update. Tests
// start animations, clips and timers, hang notes on the endings these calls return, then step and
// compare the notes. An update finishes animations first, then clips, then timers, and what a
// callback starts waits for the next update. Replacing something drops its ending without a note,
// whereas pausing only delays it. The two clips and the timer are made detached, where time runs
// for them as well.
class SceneTime : public SceneTest {
 protected:
  SceneTime() {
    for (const char* name : {"one", "two"}) scene.Create(name, Kind::Clip);
    scene.Create("clock", Kind::Timer);
  }
  // The first key has time and value 0, so x jumps to 0 at once and goes evenly to its goal from
  // there.
  Ending MoveX(const std::string& name, double to, double seconds) {
    return scene.Animate(name, Track::X, {{0}, {seconds, STRAIGHT, to}});
  }
};

TEST_F(SceneTime, EqualLengthsEndTogetherAnimationsThenClipsThenTimers) {
  scene.Tell("one", {.lengths = {{"", 0.3}}});
  // Within a kind the order of starting counts, not that of creating. Three steps of 0.1 do not
  // sum to exactly 0.3 in a double, yet all five must end in the third update.
  scene.StartTimer("clock", 0.3).Then(Note("timer"));
  scene.Wait("two", 0.3).Then(Note("second timer"));
  scene.Play("one").Then(Note("clip"));
  MoveX("two", 5, 0.3).Then(Note("animation"));
  MoveX("one", 5, 0.3).Then(Note("second animation"));
  Run(2);
  EXPECT_THAT(Happened(), IsEmpty());
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("animation", "second animation", "clip", "timer", "second timer"));
}

TEST_F(SceneTime, WhatStartsDuringAnUpdateAdvancesInTheNextOne) {
  MoveX("one", 5, 0.1).Then([this] {
    scene.StartTimer("clock", 0.1).Then(Note("timer"));
    MoveX("one", 9, 0.1).Then(Note("animation"));
  });
  Run(1);
  EXPECT_THAT(Happened(), IsEmpty());
  EXPECT_EQ(scene.Get("one").x, 0);
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("animation", "timer"));
}

TEST_F(SceneTime, NoEndIsReportedInsideTheCallThatStartedIt) {
  // The last key lies before the first, so the animation has no length: x takes the first value,
  // 3, in the call and the last, 4, in the update.
  scene.Animate("one", Track::X, {{0, STRAIGHT, 3}, {-0.5, STRAIGHT, 4}}).Then(Note("zero-length animation"));
  scene.Wait("one", 0).Then(Note("zero-length timer"));
  scene.Play("missing").Then(Note("missing object"));
  EXPECT_THAT(Happened(), IsEmpty());
  EXPECT_EQ(scene.Get("one").x, 3);
  scene.Update(0);
  EXPECT_THAT(Happened(), ElementsAre("zero-length animation", "zero-length timer", "missing object"));
  EXPECT_EQ(scene.Get("one").x, 4);
}

TEST_F(SceneTime, ANewAnimationOfAPropertyReplacesTheOldOneSilently) {
  MoveX("one", 5, 0.2).Then(Note("replaced"));
  scene.Animate("one", Track::Alpha, {{0}, {0.2, STRAIGHT, 1}}).Then(Note("alpha"));
  MoveX("one", 7, 0.2).Then(Note("x"));
  scene.Play("one").Then(Note("replaced clip"));
  scene.Play("one", "other").Then(Note("clip"));
  Run(20);
  EXPECT_THAT(Happened(), ElementsAre("alpha", "x", "clip"));

  // Of a pair, the half that nobody took goes on.
  scene.Animate("two", Track::Position, {{0}, {0.4, STRAIGHT, 40, 80}}).Then(Note("pair"));
  // Takes x from the pair, whose y goes on alone: a quarter of the way to 80 is 20.
  MoveX("two", 1, 0.1);
  Run(1);
  EXPECT_EQ(scene.Get("two").x, 1);
  EXPECT_DOUBLE_EQ(scene.Get("two").y, 20);
  MoveX("one", 5, 0.4).Then(Note("x under a pair"));
  scene.Animate("one", Track::Position, {{0}, {0.1, STRAIGHT, 1, 2}});
  // y was all that was left of the pair, so stopping it drops the ending too.
  scene.StopAnimation("two", Track::Y);
  Run(20);
  EXPECT_THAT(Happened(), IsEmpty());
  EXPECT_DOUBLE_EQ(scene.Get("two").y, 20);
  EXPECT_EQ(scene.Get("one").x, 1);
}

TEST_F(SceneTime, TheArrivingKeyShapesTheWayToIt) {
  // With t as the part of the time gone, the values are 100 times t, t^2, 1 - (1 - t)^2 and 3t^2 -
  // 2t^3; at t = 0.25 the last gives 18.75 - 3.125 = 15.625.
  const struct {
    int way;
    double early, late;  // a quarter and three quarters of the time
  } ways[] = {{STRAIGHT, 25, 75}, {SPEEDING_UP, 6.25, 56.25}, {SLOWING_DOWN, 43.75, 93.75}, {SOFT, 15.625, 84.375}};
  for (const auto& [way, early, late] : ways) {
    scene.Animate("one", Track::X, {{0, SOFT, 0}, {0.4, way, 100}});
    Run(1);
    EXPECT_NEAR(scene.Get("one").x, early, 1e-9) << way;
    Run(2);
    EXPECT_NEAR(scene.Get("one").x, late, 1e-9) << way;
    Run(1);
    EXPECT_EQ(scene.Get("one").x, 100) << way;
  }
  // Held until the first key's time, then a jump at two keys of one time.
  scene.Animate("one", Track::X, {{0.2, STRAIGHT, 5}, {0.4, STRAIGHT, 7}, {0.4, STRAIGHT, 50}, {0.6, STRAIGHT, 60}});
  std::vector<double> seen{scene.Get("one").x};
  for (int i = 0; i < 6; ++i) {
    Run(1);
    seen.push_back(scene.Get("one").x);
  }
  const auto near = [](double x) { return testing::DoubleNear(x, 1e-9); };
  EXPECT_THAT(seen, ElementsAre(5, 5, near(5), near(6), near(50), near(55), 60));
}

TEST_F(SceneTime, TimeStandsStillUnderAnInactiveObjectAndRunsOnForADetachedOne) {
  scene.Create("room", Kind::Group);
  scene.Attach("one", "room");
  MoveX("one", 40, 0.4).Then(Note("moved"));
  MoveX("two", 40, 0.4).Then(Note("detached moved"));
  Run(1);
  scene.Set("room", {.active = false});
  Run(20);
  EXPECT_DOUBLE_EQ(scene.Get("one").x, 10);
  EXPECT_THAT(Happened(), ElementsAre("detached moved"));
  EXPECT_THAT(scene.Awaited(), ElementsAre(testing::Pair("one", testing::Gt(1))));
  EXPECT_THAT(scene.MovingNow(), IsEmpty());
  scene.Set("room", {.active = true});
  Run(2);
  EXPECT_DOUBLE_EQ(scene.Get("one").x, 30);
  EXPECT_THAT(scene.Awaited(), ElementsAre(testing::Pair("one", 0)));
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("moved"));
}

TEST_F(SceneTime, TheLevelPauseLastsWhileAnybodyHoldsItAndSparesTheWindows) {
  scene.Attach("one", LEVEL_ROOT);
  scene.Attach("clock", INTERFACE_ROOT);
  scene.FreezesWithLevel("clock");
  scene.Attach("two", INTERFACE_ROOT);
  scene.Wait("one", 0.1).Then(Note("level"));
  scene.StartTimer("clock", 0.1).Then(Note("hint clock"));
  scene.Wait("two", 0.1).Then(Note("window"));
  scene.PauseLevel("menu");
  scene.PauseLevel("help");
  // Holders are names and are not counted: one ResumeLevel lets go of "help" though it was paused
  // twice, and "menu" still holds.
  scene.PauseLevel("help");
  Run(3);
  scene.ResumeLevel("help");
  Run(3);
  EXPECT_THAT(Happened(), ElementsAre("window"));
  scene.ResumeLevel("menu");
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("level", "hint clock"));

  scene.PauseLevel("menu");
  scene.Clear();
  EXPECT_FALSE(scene.IsLevelPaused()) << "it ends with the level";
}

TEST_F(SceneTime, EverythingThatPlaysHasAnEnd) {
  scene.Tell("one", {.lengths = {{"wave", 0.2}}});
  scene.Play("one", "wave").Then(Note("told length"));
  scene.Play("two", "wave").Then(Note("no length"));
  Run(2);
  EXPECT_THAT(Happened(), ElementsAre("told length"));
  EXPECT_FALSE(scene.IsPlaying("one"));
  EXPECT_EQ(scene.Get("one").player.frame, 999);
  scene.Pause("two");
  Run(20);
  EXPECT_THAT(Happened(), IsEmpty());
  scene.Resume("two");
  // Two updates before the pause and eight after make 1 second of running, by which a clip without
  // a told length has ended.
  Run(8);
  EXPECT_THAT(Happened(), ElementsAre("no length"));

  scene.Set("one", {.function = "wave", .playing = true});
  Run(1);
  EXPECT_TRUE(scene.IsPlaying("one"));
  Run(1);
  EXPECT_FALSE(scene.IsPlaying("one"));

  // A loop runs until somebody stops it, and is nothing that will end.
  scene.Set("one", {.loop = true});
  scene.Play("one", "wave").Then(Note("loop"));
  Run(20);
  EXPECT_TRUE(scene.IsPlaying("one"));
  EXPECT_THAT(scene.MovingNow(), IsEmpty());
  scene.Pose("one", "sit", 3);
  EXPECT_FALSE(scene.IsPlaying("one"));
  EXPECT_EQ(scene.Get("one").player.frame, 3);
  EXPECT_TRUE(scene.Get("one").player.loop);
  Run(20);
  EXPECT_THAT(Happened(), IsEmpty());
}

TEST_F(SceneTime, ATimerTellsItsTimeLeftAlsoWhenStopped) {
  scene.Set("clock", {.end = Note("own end")});
  scene.StartTimer("clock", 9).Then(Note("replaced"));
  scene.StartTimer("clock", 0.3).Then(Note("waited"));
  // Wait adds a timer of its own beside the one of StartTimer: it ends in the first update, while
  // TimeLeft still tells 0.3 - 0.1 = 0.2 of the other.
  scene.Wait("clock", 0.1).Then(Note("another wait"));
  Run(1);
  scene.StopTimer("clock");
  Run(20);
  EXPECT_DOUBLE_EQ(scene.TimeLeft("clock"), 0.2);
  EXPECT_FALSE(scene.IsPlaying("clock"));
  EXPECT_THAT(Happened(), ElementsAre("another wait"));
  scene.ResumeTimer("clock");
  Run(2);
  EXPECT_THAT(Happened(), ElementsAre("own end", "waited"));
  EXPECT_EQ(scene.TimeLeft("clock"), 0);
}

}  // namespace
}  // namespace engine
