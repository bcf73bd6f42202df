#pragma once
// One empty scene with the bars at the bottom of the screen, and a hand that also drags.
#include <gmock/gmock.h>

#include "game/shared/interface/int_complex_inv.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/int_itempanel.h"
#include "game/shared/interface/int_lock.h"
#include "game/shared/interface/int_panelhopair.h"
#include "game/shared/interface/int_taskpanel.h"
#include "tests/interface/widgets.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

class BarsTest : public Widgets {
 protected:
  struct TestModule : SceneModule {
    using SceneModule::Offer;
    using SceneModule::SceneModule;
  };

  explicit BarsTest(const string& shown = "rm_test") : room(shown) {
    LayPlace(room);
    Enter(room);
  }
  ~BarsTest() override { EXPECT_THAT(ld.HeldLocks(), IsEmpty()); }

  int_inventory& AddBars() {
    Add({int_lock::NAME, int_inventory::NAME, int_itempanel::NAME, int_taskpanel::NAME, int_panelhopair::NAME,
         int_complex_inv::NAME});
    return *interface.Added<int_inventory>();
  }
  TestModule& AddModule(const string& name) {
    return dynamic_cast<TestModule&>(*level.Add(std::make_unique<TestModule>(level, name)));
  }
  void Thing(const string& name, Point at) {
    Lay(name, room);
    scene.Set(name, {.x = at.x, .y = at.y});
  }
  // An item as the scene data gives it, with its use.
  void Item(const string& name, Handler use = {}) { scene.Create(name, Kind::Picture, {.drop = std::move(use)}); }
  // As the replay of a loaded game does
  void Carry(const vector<string>& items) {
    scene.SetLevelLoading(true);
    for (const string& item : items) {
      Item(item);
      interface.InventoryItemAdd(item);
    }
    scene.SetLevelLoading(false);
    Pass(0.5);
  }
  void Drag(const string& object, Point to) {
    scene.MovePointer(scene.OnScreen(object));
    scene.PressPointer();
    Pass(0.1);
    scene.MovePointer(to);
    Pass(0.1);
    scene.ReleasePointer();
    Pass(0.05);
  }
  // The items in the window, from left to right.
  vector<string> Shown() const {
    std::map<double, string> shown;
    for (const string& slot : scene.Children("obj_int_inventory"))
      if (Look(slot).scale_x == 1) shown[Look(slot).x] = StringDivide(slot).back();
    vector<string> names;
    for (const auto& [x, name] : shown) names.push_back(name);
    return names;
  }

  const string room;
  int_inventory& bar = AddBars();
};
