// Scripts: they start at once, go on when what they wait for ends, and go with it when it goes.
#include "engine/messages.h"
#include "engine/sounds.h"
#include "tests/engine/scene_test.h"

namespace engine {
namespace {

// Runs coroutines that wait for things on a scene and records when they go on and when their
// locals are freed. A script starts inside the call that makes it, up to its first co_await, and
// keeps going without anyone holding the returned Script. When the awaited thing ends, the script
// goes on; when it is replaced, stopped or deleted, the frame is destroyed and Held notes the
// name. Such a script does not count as finished, and a script waiting for it is dropped with it.
class Scripts : public SceneTest {
 protected:
  Scripts() {
    for (const char* name : {"cat", "dog"}) scene.Create(name, Kind::Clip);
  }

  // What a script holds: noted when it is freed.
  struct Held {
    Scripts* test;
    std::string name;
    ~Held() { test->happened.push_back(name + " freed"); }
  };

  Script Chain() {
    const Held lock{this, "lock"};
    happened.push_back("start");
    co_await scene.Animate("cat", Track::X, {{0}, {0.1, STRAIGHT, 5}});
    happened.push_back("moved");
    co_await scene.Play("missing");
    happened.push_back("went on");
    // The script goes on when end is called; dog's press handler holds it, and a second press
    // after that does nothing.
    co_await Until([this](Callback end) { scene.Set("dog", {.press = end}); });
    happened.push_back("pressed");
  }

  // The name is taken by value: the frame outlives the call, and a reference to the caller's
  // string would dangle after the first co_await.
  Script WaitForCat(std::string name) {
    const Held held{this, name};
    co_await scene.Play("cat");
    happened.push_back(name + " went on");
  }
  Script Nest() {
    const Held outer{this, "outer"};
    co_await WaitForCat("inner");
    happened.push_back("outer went on");
  }
  Script AwaitLate() {
    const Held late{this, "late"};
    // Starts now but is awaited after 0.1 seconds, by which time it may have been dropped already.
    Script cat = WaitForCat("cat script");
    co_await scene.Wait("dog", 0.1);
    co_await cat;
    happened.push_back("late went on");
  }

  Script Fail(bool at_once) {
    const Held held{this, "held"};
    // The co_await in this line makes the function a coroutine even when it throws at once, so the
    // failure goes to the script and not to the caller.
    if (!at_once) co_await scene.Wait("dog", 0);
    throw std::runtime_error("the story broke");
  }
  Script FailWhileStarting() {
    try {
      co_await Until([](Callback) { throw std::runtime_error("nothing to wait for"); });
    } catch (const std::runtime_error& e) {
      happened.push_back(e.what());
    }
    co_await Until([](Callback end) {
      // This lets the wait finish, so the throw after it cannot fail the wait; it is counted as an
      // error and the script goes on.
      end();
      throw std::runtime_error("too late");
    });
    happened.push_back("end");
  }

  // Starts something new when it is dropped, as a lock does that fades away.
  struct Restless {
    Scripts* test;
    int left;
    ~Restless() {
      // Runs while a drop is under way: from 3 it starts scripts with 2, 1 and 0 left, and the
      // last starts none.
      if (left > 0) test->Restart(left - 1);
    }
  };
  Script Restart(int left) {
    const Restless restless{this, left};
    co_await scene.Wait("dog", 1);
    happened.push_back("woke up");
  }
  Script WaitOn(std::function<void(Callback)> start, std::string name) {
    const Held held{this, name};
    co_await Until(start);
    happened.push_back("woke up");
  }
};

TEST_F(Scripts, GoOnWhenWhatTheyWaitForHasEnded) {
  const Script chain = Chain();
  EXPECT_THAT(Happened(), ElementsAre("start"));
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("moved"));
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("went on")) << "waiting for nothing ends at the next update";
  scene.Get("dog").press("dog");
  EXPECT_THAT(Happened(), ElementsAre("pressed", "lock freed"));
  EXPECT_TRUE(chain.Finished());
  scene.Get("dog").press("dog");
  EXPECT_THAT(Happened(), IsEmpty());
}

TEST_F(Scripts, GoWithWhatTheyWaitFor) {
  const std::function<void()> ends[] = {
      [&] { scene.Play("cat"); },     [&] { scene.Stop("cat"); },
      [&] { scene.Delete("cat"); },   [&] { scene.Create("cat", Kind::Clip); },
      [&] { scene.CancelWaiting(); }, [&] { scene.Clear(); },
  };
  for (const auto& end : ends) {
    scene.Create("cat", Kind::Clip);
    const Script nest = Nest();
    end();
    EXPECT_THAT(Happened(), ElementsAre("inner freed", "outer freed"));
    Run(20);
    EXPECT_THAT(Happened(), IsEmpty());
    EXPECT_FALSE(nest.Finished());
  }
}

TEST_F(Scripts, WaitForEachOther) {
  Nest().Then(Note("then"));
  Run(10);
  EXPECT_THAT(Happened(), ElementsAre("inner went on", "inner freed", "outer went on", "outer freed", "then"));

  AwaitLate();
  Run(10);
  EXPECT_THAT(Happened(), ElementsAre("cat script went on", "cat script freed", "late went on", "late freed"));
  AwaitLate();
  scene.Stop("cat");
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("cat script freed", "late freed")) << "the one it waits for will never end";
}

TEST_F(Scripts, ReportTheirOwnFailure) {
  Fail(true).Then(Note("then"));
  // The script had failed before Then was called, and its callback still runs, after the frame is
  // freed.
  EXPECT_THAT(Happened(), ElementsAre("held freed", "then"));
  Fail(false).Then([] { throw 1; });
  Run(1);
  EXPECT_THAT(Happened(), ElementsAre("held freed"));
  EXPECT_EQ(trace.Errors(), 3);

  FailWhileStarting();
  EXPECT_THAT(Happened(), ElementsAre("nothing to wait for", "end"));
  EXPECT_EQ(trace.Errors(), 4);
}

TEST_F(Scripts, AreAllDroppedWithTheLevelWhileItsPartsStillStand) {
  Sounds sounds(trace);
  WaitForCat("clip");
  // Nothing but dog's press handler holds this script's callback, and CancelWaiting frees the
  // script while dog stays.
  WaitOn([&](Callback end) { scene.Set("dog", {.press = end}); }, "click");
  WaitOn([&](Callback end) { scene.Play("missing").Then(end); }, "missing object");
  WaitOn([&](Callback end) { sounds.Play("aud_bark", VOICE, {}, end); }, "voice");
  Restart(3);
  sounds.StopAll();
  EXPECT_THAT(Happened(), ElementsAre("voice freed"));
  scene.CancelWaiting();
  EXPECT_THAT(Happened(), testing::UnorderedElementsAre("clip freed", "click freed", "missing object freed"));
  EXPECT_TRUE(scene.Exists("dog"));
  scene.Clear();
  EXPECT_FALSE(scene.Exists("dog"));
  Run(20);
  EXPECT_THAT(Happened(), IsEmpty());
}

TEST_F(Scripts, AMessageRunsAllItsReceiversBeforeTheSendReturns) {
  Messages messages(trace);
  Messages::Subscription first, second;
  std::optional<Messages::Subscription> third;
  first = messages.Subscribe("bell", [&](const Parameters& p) {
    happened.push_back("first " + Read(p, "who").Text());
    // Ends its own subscription while it runs; the throw after it is counted and the second
    // receiver is still called.
    first = {};
    throw std::runtime_error("the first failed");
  });
  second = messages.Subscribe("bell", [&](const Parameters&) {
    happened.push_back("second");
    if (third) return;
    // Subscribed during a send, the third receiver is first called by the next one.
    third = messages.Subscribe("bell", [&](const Parameters&) { happened.push_back("third"); });
  });
  messages.Send("bell", {{"who", "cat"}});
  EXPECT_THAT(Happened(), ElementsAre("first cat", "second"));
  EXPECT_EQ(trace.Errors(), 1);
  messages.Send("bell");
  EXPECT_THAT(Happened(), ElementsAre("second", "third"));
}

}  // namespace
}  // namespace engine
