#include "tests/interface/bars.h"

using InventoryTest = BarsTest;

TEST_F(InventoryTest, ScrollsWhenItHoldsMoreThanItShows) {
  Carry({"inv_a", "inv_b", "inv_c", "inv_d", "inv_e", "inv_f", "inv_g", "inv_h"});
  interface.InventoryAutoHideSet(false, true);
  EXPECT_THAT(Shown(), ElementsAre("c", "d", "e", "f", "g", "h"));

  Click("obj_int_inventory_btn_left");
  Click("obj_int_inventory_btn_left");  // too soon after the first
  Pass(0.5);
  EXPECT_THAT(Shown(), ElementsAre("b", "c", "d", "e", "f", "g"));
  Click("obj_int_inventory_btn_left");
  Pass(0.5);
  Click("obj_int_inventory_btn_left");  // nothing is left there
  Pass(0.5);
  EXPECT_THAT(Shown(), ElementsAre("a", "b", "c", "d", "e", "f"));
  EXPECT_FALSE(Look("obj_int_inventory_btn_left").input);

  interface.InventoryShowObject("inv_h");
  Pass(0.5);
  interface.InventoryItemRemove("inv_d");  // one from the left moves in
  Pass(0.5);
  EXPECT_THAT(Shown(), ElementsAre("b", "c", "e", "f", "g", "h"));
}

TEST_F(InventoryTest, OpensForWhatFliesInAndClosesAfterTheLast) {
  Thing("spr_key", {300, 300});
  Thing("spr_coin", {600, 300});
  Item("inv_key");
  Item("inv_coin");
  vector<string> landed;
  interface.InventoryItemAdd("inv_key", "spr_key", [&] { landed.push_back("key"); });
  interface.InventoryItemAdd("inv_key", "spr_key", [&] { landed.push_back("key again"); });
  Pass(0.3);
  interface.InventoryItemAdd("inv_coin", "spr_coin", [&] { landed.push_back("coin"); });
  EXPECT_EQ(bar.InventoryItemAddFly("inv_coin"), 1);
  EXPECT_TRUE(bar.IsOpen());
  Pass(0.4);
  EXPECT_THAT(landed, ElementsAre("key"));
  EXPECT_TRUE(bar.IsOpen());  // the coin is in the air
  Pass(0.3);
  EXPECT_THAT(landed, ElementsAre("key", "coin"));
  EXPECT_FALSE(bar.IsOpen());
  EXPECT_FALSE(scene.Exists("spr_coin"));
}

TEST_F(InventoryTest, WhatIsRemovedInFlightNeverLands) {
  Thing("spr_key", {300, 300});
  Item("inv_key");
  bool landed = false;
  interface.InventoryItemAdd("inv_key", "spr_key", [&] { landed = true; });
  Pass(0.2);
  interface.InventoryItemRemove("inv_key");
  EXPECT_EQ(bar.InventoryItemAddFly("inv_key"), 0);
  Pass(1);
  EXPECT_FALSE(landed);
  EXPECT_FALSE(bar.IsOpen());
}

TEST_F(InventoryTest, AnItemIsUsedWhereItIsDroppedOrFliesHome) {
  interface.InventoryAutoHideSet(false, true);
  Thing("gfx_lock", {500, 300});
  int tries = 0;
  Item("inv_key", [&] {
    ++tries;
    if (scene.DroppedOn("inv_key", "gfx_lock")) interface.InventoryItemRemove("inv_key");
  });
  interface.InventoryItemAdd("inv_key");
  const Point home = scene.OnScreen("inv_key");

  Click("inv_key");
  Pass(0.5);
  EXPECT_EQ(tries, 0);

  Drag("inv_key", {200, 200});
  EXPECT_FALSE(Look("inv_key").input);
  EXPECT_EQ(engine.cursors.shown, CURSOR_DEFAULT);
  Pass(0.5);
  EXPECT_EQ(tries, 1);
  EXPECT_EQ(scene.OnScreen("inv_key"), home);
  EXPECT_TRUE(Look("inv_key").input);

  bar.InvSetDropable("inv_key", false);
  Drag("inv_key", {500, 300});
  Pass(0.5);
  EXPECT_EQ(tries, 1);
  scene.MovePointer({400, 200});
  Pass(0.1);
  EXPECT_LT(Distance(scene.OnScreen("inv_key"), {400, 200}), 1) << "it stays on the pointer";
  ld.InvSetDropable("inv_key", true);

  Drag("inv_key", {500, 300});
  EXPECT_FALSE(bar.Holds("inv_key"));
  EXPECT_EQ(engine.cursors.shown, CURSOR_DEFAULT);
  EXPECT_TRUE(Look("inv_key").drop);  // its own again
}

TEST_F(InventoryTest, RemovedWhileInTheHandItLeavesTheCursorFree) {
  interface.InventoryAutoHideSet(false, true);
  Carry({"inv_key"});
  scene.MovePointer(scene.OnScreen("inv_key"));
  scene.PressPointer();
  Pass(0.1);
  EXPECT_EQ(engine.cursors.shown, CURSOR_NULL);
  interface.InventoryItemRemove("inv_key");
  EXPECT_EQ(engine.cursors.shown, CURSOR_DEFAULT);
  EXPECT_EQ(scene.Dragged(), "");
  scene.ReleasePointer();
  Pass(0.5);
}

TEST_F(InventoryTest, HidesByItselfUnlessThePlayerKeepsItOpen) {
  Carry({"inv_key"});
  Click("spr_int_inventory");
  Pass(9);
  EXPECT_TRUE(bar.IsOpen());
  Pass(1.5);
  EXPECT_FALSE(bar.IsOpen());

  Click("spr_int_inventory");
  Pass(0.5);
  Click("spr_int_inventory");
  Pass(0.2);
  EXPECT_FALSE(bar.IsOpen());

  bar.TempLock(true);
  Pass(11);
  EXPECT_TRUE(bar.IsOpen());
  bar.TempLock(false);
  Pass(0.2);
  EXPECT_FALSE(bar.IsOpen());

  interface.InventoryAutoHideSet(false);
  interface.InventoryOpen();
  Pass(11);
  EXPECT_TRUE(bar.IsOpen());
}

// An item that opens

class ItemViewTest : public BarsTest {
 protected:
  ItemViewTest() {
    TestModule& items = AddModule("level_inv");
    for (const string step : {"preopen", "open", "preclose", "close"})
      items.Offer("wallet_" + step, [this, step](const string&) { steps.push_back(step); });
    for (const string thing : {"coin", "ring"}) {
      const string event = "get_" + thing;
      profile.Current().events[event];
      ld.hint[event] = {.type = "get", .room = "inv_complex_inv", .zz = "inv_complex_wallet"};
      items.Offer(event, [this, event](const string&) {
        level.cmn.SetEventDone(event);
        steps.push_back(event);
        if (ld.ZzCompleteCheck(event)) ld.HideComplexItem();
      });
    }
    scene.Create("inv_complex_wallet", Kind::Group);
    Carry({"inv_wallet"});
  }

  vector<string> steps;
};

TEST_F(ItemViewTest, GivesWhatIsLeftInItAndClosesOnce) {
  auto* window = interface.Added<int_complex_inv>();
  interface.ComplexInvShow("inv_complex_wallet");
  Pass(0.2);
  EXPECT_EQ(interface.GetCurrentComplexInv(), "");
  Click("btn_int_complex_inv_impl_close");  // not yet
  Pass(0.5);
  EXPECT_EQ(interface.GetCurrentComplexInv(), "inv_complex_wallet");
  EXPECT_THAT(steps, ElementsAre("preopen", "open"));

  steps.clear();
  Click("btn_int_complex_inv_impl_close");
  EXPECT_EQ(window->GetState(), Widget::HIDING);
  Pass(0.6);
  EXPECT_THAT(steps, ElementsAre("get_coin", "get_ring", "preclose", "close"));
  EXPECT_EQ(window->GetState(), Widget::HIDDEN);
  EXPECT_EQ(scene.ParentOf("inv_complex_wallet"), "");
}

TEST_F(ItemViewTest, AnItemOnAPlaceInItMayHaveAReactionOfItsOwn) {
  Lay("gfx_wallet_lock", "inv_complex_wallet");
  Item("inv_pin", [this] { ld.UseItem("inv_pin"); });
  interface.InventoryItemAdd("inv_pin");
  Pass(1);
  int scratches = 0;
  ld.use_add["inv_pin"] = {{.zone = "gfx_wallet_lock", .action = [&] { ++scratches; }, .zz = "inv_complex_wallet"}};
  interface.ComplexInvShow("inv_complex_wallet");
  Pass(1);
  const Point lock = scene.OnScreen("gfx_wallet_lock");
  Drag("inv_pin", lock + Point{200, 0});
  EXPECT_EQ(scratches, 0);
  Pass(1);
  Drag("inv_pin", lock);
  EXPECT_EQ(scratches, 1);
  Pass(1);
}

TEST_F(ItemViewTest, ClosesThoughItsHandlersLeaveThingsInIt) {
  AddModule("level_inv");  // offers nothing
  interface.ComplexInvShow("inv_complex_wallet");
  Pass(0.6);
  interface.ComplexInvHide();
  Pass(0.6);
  EXPECT_EQ(interface.Added<int_complex_inv>()->GetState(), Widget::HIDDEN);
}
