// The pointer: who gets a press, enter and leave, handlers, drags and drops.
#include <numbers>

#include "tests/engine/scene_test.h"

namespace engine {
namespace {

// Drives the pointer through a scene and checks who is told what. Moving and pressing call the
// enter, leave and press handlers before they return. A change under a resting pointer is noticed
// at the next update, and drags start, follow and drop in updates too. The helpers hang noting
// handlers on objects, and reading the notes empties the list, so a check sees only what is new
// since the last one.
class ScenePointer : public SceneTest {
 protected:
  void Click(Point at) {
    scene.MovePointer(at);
    scene.PressPointer();
    scene.ReleasePointer();
  }
  void Watch(const std::string& name) {
    scene.Set(name, {.press = Note("press " + name), .enter = Note("enter " + name), .leave = Note("leave " + name)});
  }
  void WatchDrag(const std::string& name) {
    scene.Set(name,
              {.drag_start = Note("start " + name), .dragging = Note("drag " + name), .drop = Note("drop " + name)});
  }
};

TEST_F(ScenePointer, TheTopmostObjectThatTakesInputGetsThePress) {
  // Half the square is 10, doubled to 20, and turned by 45 degrees its corner reaches 20 times the
  // root of 2, about 28.3, above the centre, to y 71.7.
  scene.Create("room", Kind::Group, {.x = 100, .y = 100, .angle = std::numbers::pi / 4, .scale = 2});
  scene.Attach("room", LEVEL_ROOT);
  Square("below", {0, 0}, "room");
  Square("top", {0, 0}, "room");
  // Seen from the square this is 26 / 2 = 13 off the centre along a diagonal, about (9.2, -9.2):
  // inside the half width of 10, outside an input rectangle that reaches only 2.
  const Point corner{100, 74};  // of the turned square; an upright one would end at 80

  const struct {
    const char* what;
    Changes room, top;
    const char* hit;
  } cases[] = {
      {"as it is", {}, {}, "top"},
      {"unseen things are clicked too", {.alpha = 0, .visible = false}, {.alpha = 0, .visible = false}, "top"},
      {"lets it through without input", {}, {.input = false}, "below"},
      {"lets it through while inactive", {}, {.active = false}, "below"},
      {"goes below", {}, {.z = -1}, "below"},
      {"is smaller than it looks", {}, {.input_rect = Rect{-2, -2, 4, 4}}, "below"},
      {"is cut off there", {}, {.crop = Rect{0, 0, 4, 4}}, "below"},
      {"is squeezed to nothing", {}, {.scale_x = 0}, "below"},
      {"hangs under one without input", {.input = false}, {}, ""},
      {"hangs under an inactive one", {.active = false}, {}, ""},
  };
  for (const auto& [what, room, top, hit] : cases) {
    scene.Copy("room", "kept room");
    scene.Copy("top", "kept top");
    scene.Set("room", room);
    scene.Set("top", top);
    EXPECT_EQ(scene.ObjectAt(corner), hit) << what;
    scene.Set("room", {.alpha = 1, .visible = true, .input = true, .active = true});
    scene.Copy("kept top", "top");
    // A copy hangs nowhere, and attaching it last puts it above "below" again.
    scene.Attach("top", "room");
  }
  EXPECT_EQ(scene.ObjectAt({128, 74}), "") << "a group has no rectangle of its own";
  scene.Detach("room");
  EXPECT_EQ(scene.ObjectAt(corner), "");
}

TEST_F(ScenePointer, EnterAndLeaveFollowWhatLiesUnderARestingPointer) {
  Square("lamp", {50, 50});
  Watch("lamp");
  bool moved = false;
  scene.Set("lamp", {.enter = [&] { moved = scene.PointerMoved(), happened.push_back("enter lamp"); }});
  scene.MovePointer({50, 50});
  EXPECT_THAT(Happened(), ElementsAre("enter lamp"));
  EXPECT_TRUE(moved);
  Run(1);

  Square("lock", {50, 50});
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("leave lamp"));
  scene.Set("lock", {.input = false});
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("enter lamp"));
  EXPECT_FALSE(moved) << "it came under the pointer, not the pointer to it";
  scene.Set("lamp", {.x = 200});
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("leave lamp"));
  scene.MovePointer({200, 50});
  // The leave handler still runs, though its object is deleted before the update.
  scene.Delete("lamp");
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("enter lamp", "leave lamp"));

  Square("door", {200, 50});
  Watch("door");
  Run(1);
  scene.LeavePointer();
  scene.PressPointer();
  EXPECT_THAT(Happened(), ElementsAre("enter door", "leave door"));
}

TEST_F(ScenePointer, HandlersAreValuesAndMayChangeTheirOwnObject) {
  Square("box", {50, 50});
  scene.Set("box", {.press = [this](const std::string& sender) { happened.push_back("pressed " + sender); }});
  // A copy, so that the new handler can call the old one after it has been replaced on the box.
  const Handler before = scene.Get("box").press;
  scene.Set("box", {.press = [this, before](const std::string& sender) {
              happened.push_back("first");
              before(sender);
            }});
  Click({50, 50});
  scene.Get("box").press("code");
  EXPECT_THAT(Happened(), ElementsAre("first", "pressed box", "first", "pressed code"));
  scene.Set("box", {.press = nullptr});
  EXPECT_FALSE(scene.Get("box").press);
  Click({50, 50});
  EXPECT_THAT(Happened(), IsEmpty());

  // What a handler holds lives until it has run, whatever becomes of its object.
  const auto note = Note("after the change");
  const std::function<void()> changes[] = {
      [&] { scene.Delete("box"); },
      [&] { scene.Attach("box", LEVEL_ROOT); },
      [&] { scene.Set("box", {.press = nullptr}); },
      [&] { scene.Clear(); },
  };
  for (const auto& change : changes) {
    Square("box", {50, 50});
    // change() may destroy or replace the very handler that is running, and note is read from its
    // captures afterwards, so the scene must keep it alive until the call returns.
    scene.Set("box", {.press = [change, note] { change(), note(); }});
    Click({50, 50});
    EXPECT_THAT(Happened(), ElementsAre("after the change"));
  }
}

TEST_F(ScenePointer, AFailingHandlerIsReportedAndTheGameGoesOn) {
  Square("box", {50, 50});
  scene.Set("box", {.press = [] { throw std::runtime_error("the box is stuck"); }});
  std::vector<std::string> told;
  trace.on_error = [&](const std::string& text) {
    told.push_back(text);
    throw std::runtime_error("the message failed too");
  };
  Click({50, 50});
  EXPECT_THAT(told, ElementsAre("the box is stuck"));
  // An int is no std::exception, yet it must be caught as well, and the timer after it must still
  // end in the same update.
  scene.Wait("box", 0).Then([] { throw 1; });
  scene.Wait("box", 0).Then(Note("next"));
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("next"));
  // Two failures count twice each: once for the handler and once for on_error, which throws when
  // it is told. That second throw is not passed to on_error again.
  EXPECT_EQ(trace.Errors(), 4);
}

TEST_F(ScenePointer, ARequestedDragAlwaysStartsAndEndsInOneDrop) {
  Square("knife", {50, 50});
  WatchDrag("knife");
  scene.Set("knife", {.drag = true});
  Click({52, 50});
  EXPECT_THAT(Happened(), IsEmpty());
  Run(2);
  EXPECT_THAT(Happened(), ElementsAre("start knife", "drop knife")) << "also without movement";

  scene.PressPointer();
  Run(1);
  // Gripped at 52 with the knife at 50, the offset of 2 stays: 152 - 2 = 150. Two updates give one
  // "drag", since only the first finds a movement.
  scene.MovePointer({152, 60});
  Run(2);
  EXPECT_EQ(scene.OnScreen("knife"), (Point{150, 60}));
  Square("lock", {152, 60});
  scene.LeavePointer();
  scene.ReleasePointer();
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("start knife", "drag knife", "drop knife")) << "also under a lock";
  scene.Delete("lock");

  // The next press waits for the drop.
  scene.MovePointer({150, 60});
  scene.PressPointer();
  Run(1);
  scene.ReleasePointer();
  Square("menu", {150, 60});
  scene.Set("menu", {.press = [this] { happened.push_back("menu"); }});
  // The drop of the released knife is still pending, so this press does not reach the menu; the
  // click after the update does.
  Click({150, 60});
  Run(1);
  Click({150, 60});
  EXPECT_THAT(Happened(), ElementsAre("start knife", "drop knife", "menu"));
  scene.Delete("menu");

  // By code, of another object; a second drag ends the first; code may stop it.
  Square("handle", {300, 300});
  WatchDrag("handle");
  scene.Set("knife", {.drag = false, .press = [this] { scene.StartDrag("handle"); }});
  scene.MovePointer({150, 60});
  scene.PressPointer();
  Run(1);
  scene.StartDrag("knife");
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("start handle", "drop handle", "start knife"));
  // Unlike a second drag, which drops the first, StopDrag ends it without a drop.
  scene.StopDrag();
  scene.ReleasePointer();
  Run(2);
  EXPECT_THAT(Happened(), IsEmpty());
  EXPECT_EQ(scene.Dragged(), "");
}

TEST_F(ScenePointer, ADraggedObjectStaysAtThePointerInWhateverFrame) {
  Square("piece", {50, 50});
  scene.Create("panel", Kind::Group, {.x = 500, .y = 20, .scale = 0.5, .angle = 1});
  scene.Attach("panel", SCREEN);
  scene.Set("piece", {.press =
                          [this] {
                            scene.StartDrag("piece");
                            // Attach keeps the numbers, so in the panel (50, 50) would show near
                            // (534.5, 12.5); the drag has to work out new ones for the new frame.
                            scene.Attach("piece", "panel");
                          },
                      .dragging = [this] { scene.Set("piece", {.y = 7}); }});
  scene.MovePointer({50, 50});
  scene.PressPointer();
  Run(1);
  EXPECT_NEAR(scene.OnScreen("piece").x, 50, 1e-9);
  EXPECT_NEAR(scene.OnScreen("piece").y, 50, 1e-9);
  scene.MovePointer({80, 90});
  Run(2);
  EXPECT_EQ(scene.Get("piece").y, 7) << "a handler that holds it to a rail has the last word";
}

TEST_F(ScenePointer, ADropIsTheMeetingOfTwoInputRectangles) {
  scene.Create("close_up", Kind::Group, {.x = 100, .scale = 2});
  Square("zone", {0, 0}, "close_up");  // 80 to 120 on the screen
  Square("item", {131, 0});
  EXPECT_FALSE(scene.Overlap("item", "zone"));
  // At 131 the item began at 121, past the zone's end at 120; at 129 it begins at 119 and they
  // meet.
  scene.Set("item", {.x = 129, .input = false, .active = false});
  scene.Set("zone", {.input = false});
  EXPECT_TRUE(scene.Overlap("item", "zone")) << "whatever the flags";
  EXPECT_TRUE(scene.DroppedOn("item", "zone"));
  EXPECT_TRUE(scene.DroppedOn("item", "zone", "close_up"));
  EXPECT_FALSE(scene.DroppedOn("item", "zone", LEVEL_ROOT));
  scene.Set("item", {.input_rect = Rect{-2, -2, 4, 4}});
  EXPECT_FALSE(scene.DroppedOn("item", "zone")) << "the carried piece was made smaller";
  scene.Set("item", {.input_rect = WHOLE});
  EXPECT_TRUE(scene.DroppedOn("item", "zone"));
  scene.Set("close_up", {.angle = std::numbers::pi / 4});
  // The item's nearest corner is 17 right and 17 down from the zone's centre; 17 + 17 = 34 exceeds
  // the 28.3 that the turned square allows.
  scene.Set("item", {.x = 127, .y = 27});
  EXPECT_FALSE(scene.Overlap("item", "zone")) << "beside the turned square, within the box around it";
  EXPECT_FALSE(scene.Overlap("item", "missing"));
}

}  // namespace
}  // namespace engine
