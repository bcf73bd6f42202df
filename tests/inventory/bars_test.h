#pragma once
// A level of one empty scene with the bars at the bottom of the screen, and a hand that clicks and drags.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/shared/interface/int_complex_inv.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/int_itempanel.h"
#include "game/shared/interface/int_lock.h"
#include "game/shared/interface/int_panelhopair.h"
#include "game/shared/interface/int_taskpanel.h"
#include "game/shared/level.h"
#include "tests/temporary_folder.h"

using testing::ElementsAre;
using testing::IsEmpty;

class BarsTest : public testing::Test {
 protected:
  struct TestModule : SceneModule {
    using SceneModule::Offer;
    using SceneModule::SceneModule;
  };

  // `room`: the scene that is shown; the progress is that of the main chapter.
  explicit BarsTest(const string& room = "rm_test") {
    game.level = std::make_unique<Level>(game, "test");
    level = game.level.get();
    level->prg.current = "std";
    scene.Create("cmn_timers", Kind::Group);
    scene.Attach("cmn_timers", engine::LEVEL_ROOT);
    engine.texts.Load(PROJECT_ROOT "/assets/strings");
    level->interface.Init();
    level->ld.Init();
    for (const char* widget : {int_lock::NAME, int_inventory::NAME, int_itempanel::NAME, int_taskpanel::NAME,
                               int_panelhopair::NAME, int_complex_inv::NAME})
      level->interface.WidgetAdd(widget);
    bar = level->interface.Added<int_inventory>();

    scene.Create(room, Kind::Group);
    level->room.Switch(room);
    Run(1);
  }
  ~BarsTest() override {
    EXPECT_THAT(level->ld.HeldLocks(), IsEmpty());
    EXPECT_EQ(engine.trace.Errors(), 0);
  }

  void Run(double seconds) {
    for (const double end = scene.Now() + seconds - 1e-6; scene.Now() < end;) game.Update(1 / 60.0);
  }

  void Thing(const string& name, Point at, const string& parent = "rm_test") {
    scene.Create(name, Kind::Picture, {.x = at.x, .y = at.y, .input = true, .width = 60, .height = 60});
    scene.Attach(name, parent);
  }
  // An item as the scene data gives it, and its use: "" for none.
  void Item(const string& name, Handler use = {}) { scene.Create(name, Kind::Picture, {.drop = std::move(use)}); }
  void Carry(const vector<string>& items) {
    scene.SetLevelLoading(true);
    for (const string& item : items) {
      Item(item);
      level->interface.InventoryItemAdd(item);
    }
    scene.SetLevelLoading(false);
    Run(0.5);
  }

  void Click(const string& object) {
    const Rect rect = scene.Get(object).InputRect();
    scene.MovePointer(scene.ToScreen(object) * Point{rect.x + rect.w / 2, rect.y + rect.h / 2});
    scene.PressPointer();
    Run(0.05);
    scene.ReleasePointer();
    Run(0.05);
  }
  void Drag(const string& object, Point to) {
    scene.MovePointer(scene.OnScreen(object));
    scene.PressPointer();
    Run(0.05);
    scene.MovePointer(to);
    Run(0.05);
    scene.ReleasePointer();
    Run(0.05);
  }
  // Those in the window, from left to right.
  vector<string> Shown() const {
    std::map<double, string> shown;
    for (const string& slot : scene.Children("obj_int_inventory"))
      if (scene.Get(slot).scale_x == 1) shown[scene.Get(slot).x] = slot.substr(string("hub_int_inventory_").size());
    vector<string> names;
    for (const auto& [x, name] : shown) names.push_back(name);
    return names;
  }

  TemporaryFolder saves;
  engine::Engine engine{PROJECT_ROOT, saves.path};
  Game game{engine};
  engine::Scene& scene = engine.scene;
  Level* level = nullptr;
  int_inventory* bar = nullptr;
};
