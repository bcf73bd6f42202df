#include "tests/inventory/bars_test.h"

using InventoryTest = BarsTest;

TEST_F(InventoryTest, ScrollsWhenItHoldsMoreThanItShows) {
  Carry({"inv_a", "inv_b", "inv_c", "inv_d", "inv_e", "inv_f", "inv_g", "inv_h"});
  level->interface.InventoryAutoHideSet(false, true);
  EXPECT_THAT(Shown(), ElementsAre("c", "d", "e", "f", "g", "h"));

  Click("obj_int_inventory_btn_left");
  Click("obj_int_inventory_btn_left");  // too soon after the first
  Run(0.5);
  EXPECT_THAT(Shown(), ElementsAre("b", "c", "d", "e", "f", "g"));
  Click("obj_int_inventory_btn_left");
  Run(0.5);
  Click("obj_int_inventory_btn_left");  // nothing is left there
  Run(0.5);
  EXPECT_THAT(Shown(), ElementsAre("a", "b", "c", "d", "e", "f"));
  EXPECT_FALSE(scene.Get("obj_int_inventory_btn_left").input);

  level->interface.InventoryShowObject("inv_h");
  Run(0.5);
  level->interface.InventoryItemRemove("inv_d");  // one from the left moves in
  Run(0.5);
  EXPECT_THAT(Shown(), ElementsAre("b", "c", "e", "f", "g", "h"));
}

TEST_F(InventoryTest, OpensForWhatFliesInAndClosesAfterTheLast) {
  Thing("spr_key", {300, 300});
  Thing("spr_coin", {600, 300});
  Item("inv_key");
  Item("inv_coin");
  vector<string> landed;
  level->interface.InventoryItemAdd("inv_key", "spr_key", [&] { landed.push_back("key"); });
  level->interface.InventoryItemAdd("inv_key", "spr_key", [&] { landed.push_back("key again"); });
  Run(0.3);
  level->interface.InventoryItemAdd("inv_coin", "spr_coin", [&] { landed.push_back("coin"); });
  EXPECT_EQ(bar->InventoryItemAddFly("inv_coin"), 1);
  EXPECT_TRUE(bar->IsOpen());
  Run(0.4);
  EXPECT_THAT(landed, ElementsAre("key"));
  EXPECT_TRUE(bar->IsOpen());  // the coin is in the air
  Run(0.3);
  EXPECT_THAT(landed, ElementsAre("key", "coin"));
  EXPECT_FALSE(bar->IsOpen());
  EXPECT_FALSE(scene.Exists("spr_coin"));
}

TEST_F(InventoryTest, WhatIsRemovedInFlightNeverLands) {
  Thing("spr_key", {300, 300});
  Item("inv_key");
  bool landed = false;
  level->interface.InventoryItemAdd("inv_key", "spr_key", [&] { landed = true; });
  Run(0.2);
  level->interface.InventoryItemRemove("inv_key");
  EXPECT_EQ(bar->InventoryItemAddFly("inv_key"), 0);
  Run(1);
  EXPECT_FALSE(landed);
  EXPECT_FALSE(bar->IsOpen());
}

TEST_F(InventoryTest, AnItemIsUsedWhereItIsDroppedOrFliesHome) {
  level->interface.InventoryAutoHideSet(false, true);
  Thing("gfx_lock", {500, 300});
  int tries = 0;
  Item("inv_key", [&] {
    ++tries;
    if (scene.DroppedOn("inv_key", "gfx_lock")) level->interface.InventoryItemRemove("inv_key");
  });
  level->interface.InventoryItemAdd("inv_key");
  const Point home = scene.OnScreen("inv_key");

  Click("inv_key");
  Run(0.5);
  EXPECT_EQ(tries, 0);

  Drag("inv_key", {200, 200});
  EXPECT_FALSE(scene.Get("inv_key").input);
  EXPECT_EQ(engine.cursors.shown, CURSOR_DEFAULT);
  Run(0.5);
  EXPECT_EQ(tries, 1);
  EXPECT_EQ(scene.OnScreen("inv_key"), home);
  EXPECT_TRUE(scene.Get("inv_key").input);

  bar->InvSetDropable("inv_key", false);
  Drag("inv_key", {500, 300});
  Run(0.5);
  EXPECT_EQ(tries, 1);
  bar->InvSetDropable("inv_key", true);

  Drag("inv_key", {500, 300});
  EXPECT_FALSE(bar->Holds("inv_key"));
  EXPECT_EQ(engine.cursors.shown, CURSOR_DEFAULT);
  EXPECT_TRUE(scene.Get("inv_key").drop);  // its own again
}

TEST_F(InventoryTest, RemovedWhileInTheHandItLeavesTheCursorFree) {
  level->interface.InventoryAutoHideSet(false, true);
  Carry({"inv_key"});
  scene.MovePointer(scene.OnScreen("inv_key"));
  scene.PressPointer();
  Run(0.1);
  EXPECT_EQ(engine.cursors.shown, CURSOR_NULL);
  level->interface.InventoryItemRemove("inv_key");
  EXPECT_EQ(engine.cursors.shown, CURSOR_DEFAULT);
  EXPECT_EQ(scene.Dragged(), "");
  scene.ReleasePointer();
  Run(0.5);
}

TEST_F(InventoryTest, HidesByItselfUnlessThePlayerKeepsItOpen) {
  Carry({"inv_key"});
  Click("spr_int_inventory");
  Run(9);
  EXPECT_TRUE(bar->IsOpen());
  Run(1.5);
  EXPECT_FALSE(bar->IsOpen());

  Click("spr_int_inventory");
  Run(0.5);
  Click("spr_int_inventory");
  Run(0.2);
  EXPECT_FALSE(bar->IsOpen());

  bar->TempLock(true);
  Run(11);
  EXPECT_TRUE(bar->IsOpen());
  bar->TempLock(false);
  Run(0.2);
  EXPECT_FALSE(bar->IsOpen());

  level->interface.InventoryAutoHideSet(false);
  level->interface.InventoryOpen();
  Run(11);
  EXPECT_TRUE(bar->IsOpen());
}

// An item that opens

class ItemViewTest : public BarsTest {
 protected:
  ItemViewTest() {
    auto* items = dynamic_cast<TestModule*>(level->Add(std::make_unique<TestModule>(*level, "level_inv")));
    for (const string step : {"preopen", "open", "preclose", "close"})
      items->Offer("wallet_" + step, [this, step](const string&) { steps.push_back(step); });
    for (const string thing : {"coin", "ring"}) {
      const string event = "get_" + thing;
      game.profile.Current().events[event];
      level->ld.hint[event] = {.type = "get", .room = "inv_complex_inv", .zz = "inv_complex_wallet"};
      items->Offer(event, [this, event](const string&) {
        level->cmn.SetEventDone(event);
        steps.push_back(event);
        if (level->ld.ZzCompleteCheck(event)) level->ld.HideComplexItem();
      });
    }
    scene.Create("inv_complex_wallet", Kind::Group);
    Carry({"inv_wallet"});
  }

  vector<string> steps;
};

TEST_F(ItemViewTest, GivesWhatIsLeftInItAndClosesOnce) {
  auto* window = level->interface.Added<int_complex_inv>();
  level->interface.ComplexInvShow("inv_complex_wallet");
  Run(0.2);
  EXPECT_EQ(level->interface.GetCurrentComplexInv(), "");
  Click("btn_int_complex_inv_impl_close");  // not yet
  Run(0.5);
  EXPECT_EQ(level->interface.GetCurrentComplexInv(), "inv_complex_wallet");
  EXPECT_THAT(steps, ElementsAre("preopen", "open"));

  steps.clear();
  Click("btn_int_complex_inv_impl_close");
  EXPECT_EQ(window->GetState(), Widget::HIDING);
  Run(0.6);
  EXPECT_THAT(steps, ElementsAre("get_coin", "get_ring", "preclose", "close"));
  EXPECT_EQ(window->GetState(), Widget::HIDDEN);
  EXPECT_EQ(scene.ParentOf("inv_complex_wallet"), "");
}

TEST_F(ItemViewTest, ClosesThoughItsHandlersLeaveThingsInIt) {
  level->Add(std::make_unique<TestModule>(*level, "level_inv"));  // offers nothing
  level->interface.ComplexInvShow("inv_complex_wallet");
  Run(0.6);
  level->interface.ComplexInvHide();
  Run(0.6);
  EXPECT_EQ(level->interface.Added<int_complex_inv>()->GetState(), Widget::HIDDEN);
}
