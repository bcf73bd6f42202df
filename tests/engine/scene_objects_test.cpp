// Objects: one name space, own flags, places worked out through everything above, the tree.
#include <cmath>
#include <numbers>

#include "tests/engine/scene_test.h"

namespace engine {
namespace {

// Builds small scenes by name and reads them back to show how objects behave when replaced,
// missing, nested, reordered, deleted or copied. What a call did shows in the object's values, in
// the tree or in the notes that callbacks leave. Run steps the clock by 0.1 seconds an update, so
// an empty list of notes after it means that a callback was dropped and is not merely late.
constexpr double QUARTER = std::numbers::pi / 2;

class SceneObjects : public SceneTest {
 protected:
  void ExpectAt(const std::string& name, Point place) {
    EXPECT_NEAR(scene.OnScreen(name).x, place.x, 1e-9) << name;
    EXPECT_NEAR(scene.OnScreen(name).y, place.y, 1e-9) << name;
  }
};

TEST_F(SceneObjects, ANewObjectReplacesTheOneOfItsName) {
  scene.Create("cat", Kind::Clip, {.x = 5});
  scene.Create("tail", Kind::Picture);
  scene.Attach("tail", "cat");
  scene.Play("cat").Then(Note("old clip"));

  scene.Create("cat", Kind::Group);
  // Twenty updates are 2 seconds, longer than a clip without a told length runs, so the old ending
  // would have been noted by now.
  Run(20);
  EXPECT_THAT(Happened(), IsEmpty());
  EXPECT_FALSE(scene.Exists("tail"));
  EXPECT_EQ(scene.Get("cat").x, 0);
  EXPECT_TRUE(scene.Get("cat").input) << "a new group takes input";
  scene.Create("picture", Kind::Picture);
  EXPECT_FALSE(scene.Get("picture").input) << "a new picture takes none";
}

TEST_F(SceneObjects, AMissingObjectReadsAsDefaultsAndSwallowsWrites) {
  scene.Create("gone", Kind::Picture);
  scene.Delete("gone");
  for (const char* name : {"gone", "typo"}) {
    scene.Set(name, {.x = 7});
    scene.Attach(name, SCREEN);
    scene.Detach(name);
    scene.Delete(name);
    scene.StartDrag(name);
    EXPECT_EQ(scene.Get(name).x, 0);
    EXPECT_FALSE(scene.Get(name).visible);
    EXPECT_FALSE(scene.Exists(name));
  }
  // A name asked for too early is not listed once Create has made it, and "gone" is not listed
  // because it existed before; only "typo" remains.
  scene.Set("later", {.x = 7});
  scene.Create("later", Kind::Picture);
  EXPECT_THAT(scene.AskedForButNeverThere(), ElementsAre("typo"));
}

TEST_F(SceneObjects, FlagsAreTheObjectsOwn) {
  scene.Create("room", Kind::Group, {.visible = false, .input = false, .active = false});
  Square("key", {0, 0}, "room");
  EXPECT_TRUE(scene.Get("key").visible && scene.Get("key").input && scene.Get("key").active);
  scene.Set("key", {.active = false});
  EXPECT_TRUE(scene.Get("key").visible && scene.Get("key").input);
}

TEST_F(SceneObjects, PlacesGoThroughEverythingAbove) {
  scene.Create("disc", Kind::Group, {.x = 100, .y = 50, .scale = 2, .angle = QUARTER});
  scene.Create("pin", Kind::Picture, {.x = 10, .angle = 0.25});
  scene.Attach("pin", "disc");
  // The pin's 10 to the right doubles to 20 and turns a quarter, so it lies at x 100 and y 50 - 20
  // = 30.
  ExpectAt("pin", {100, 30});  // counter-clockwise: what was to the right is above

  // Hung elsewhere with the place and angle it had in the new frame, it stays where it was.
  const Changes frames[] = {{.x = 3, .angle = 1}, {.scale_x = -1}, {.scale_y = 0.5, .angle = -3}};
  for (const Changes& frame : frames) {
    scene.Create("frame", Kind::Group, frame);
    const Matrix before = scene.ToScreen("pin");
    const Point place = scene.InFrameOf("pin", "frame");
    const double angle = scene.AngleInFrameOf("pin", "frame");
    scene.Create("moved", Kind::Picture, {.x = place.x, .y = place.y, .angle = angle});
    scene.Attach("moved", "frame");
    ExpectAt("moved", scene.OnScreen("pin"));
    const Matrix after = scene.ToScreen("moved");
    // Only the direction of the x axis is compared, since its length differs: the pin inherits
    // scale 2 and "moved" does not.
    EXPECT_NEAR(std::atan2(before.b, before.a), std::atan2(after.b, after.a), 1e-9);
  }
  scene.Create("squeezed", Kind::Group, {.scale_x = 0});
  EXPECT_EQ(scene.InFrameOf("pin", "squeezed"), (Point{0, 0})) << "no way back from nothing";
}

TEST_F(SceneObjects, AttachKeepsTheNumbersAndPutsLastAmongEqualZ) {
  for (const char* name : {"a", "b", "c"}) {
    scene.Create(name, Kind::Picture, {.x = 4});
    scene.Attach(name, LEVEL_ROOT);
  }
  // Attaching again under the same parent moves "a" behind the other children, whose z is still
  // equal to its own.
  scene.Attach("a", LEVEL_ROOT);
  EXPECT_THAT(scene.Children(LEVEL_ROOT), ElementsAre("b", "c", "a"));
  scene.Set("b", {.z = 1});
  scene.Set("a", {.z = -1});
  EXPECT_THAT(scene.Children(LEVEL_ROOT), ElementsAre("a", "c", "b"));

  scene.Set(LEVEL_ROOT, {.x = 100});
  // Detach leaves x at 4 and does not turn it into the 104 it had through the root.
  scene.Detach("a");
  EXPECT_EQ(scene.Get("a").x, 4);
  EXPECT_FALSE(scene.IsShown("a"));
  EXPECT_TRUE(scene.IsShown("b"));

  scene.Attach("b", "c");
  // "c" is already above "b", so this would close a ring; it is refused with one error and "c"
  // stays under the root.
  scene.Attach("c", "b");
  EXPECT_EQ(trace.Errors(), 1) << "nothing hangs under itself";
  EXPECT_EQ(scene.ParentOf("c"), LEVEL_ROOT);
}

TEST_F(SceneObjects, DeleteTakesAllBelowAndSilencesIt) {
  scene.Create("room", Kind::Group);
  scene.Create("bird", Kind::Clip);
  scene.Attach("bird", "room");
  scene.Animate("bird", Track::X, {{0}, {0.1, STRAIGHT, 5}}).Then(Note("animation"));
  scene.Play("bird").Then(Note("clip"));
  scene.Wait("bird", 0.1).Then(Note("timer"));
  // The animation and the timer would end in the first update, 0.1 seconds on, if the deletion did
  // not drop them.
  scene.Delete("room");
  EXPECT_FALSE(scene.Exists("bird"));
  Run(20);
  EXPECT_THAT(Happened(), IsEmpty());
}

TEST_F(SceneObjects, ACopyTakesEverythingButNamePlaceInTheTreeAndWhatRuns) {
  Square("crate", {7, 8});
  scene.Set("crate", {.alpha = 0.5, .press = Note("pressed")});
  scene.Play("crate");
  scene.Copy("crate", "copy");
  EXPECT_EQ(scene.Get("copy").name, "copy");
  EXPECT_EQ(scene.Get("copy").alpha, 0.5);
  EXPECT_EQ(scene.ParentOf("copy"), "");
  EXPECT_FALSE(scene.IsPlaying("copy"));
  scene.Get("copy").press("copy");
  EXPECT_THAT(Happened(), ElementsAre("pressed"));
}

}  // namespace
}  // namespace engine
