// What the player carries: more than the bar shows, used by drags, opened, and all there again after loading.
#include <algorithm>

#include "game/shared/interface/int_inventory.h"
#include "tests/play/player.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr const char *LEFT = "obj_int_inventory_btn_left", *RIGHT = "obj_int_inventory_btn_right";
constexpr int MOST_CLICKS = 20;

class Carrier : public Player {
 public:
  Carrier(const string& event, const string& room) {
    EnterBefore(event, room);
    Settle();
  }

  void Settle() {
    Wait(1);
    EXPECT_TRUE(WaitForQuiet());
    for (int clicks = 0; clicks < MOST_CLICKS && CanReach("obj_int_blackbartext_transpanent"); ++clicks) {
      Click("obj_int_blackbartext_transpanent");
      Wait(1);
    }
  }
  void Reload() {
    game->level->cmn.ProfileSave();
    Player::Reload();
    Settle();
  }

  bool Sees(const string& thing) { return engine->scene.IsShown(thing) && Look(thing).visible; }
  void OpenBar() {
    if (!game->level->interface.Added<int_inventory>()->IsOpen()) Click("spr_int_inventory");
    Wait(0.6);
  }
  // All that is carried, by scrolling from one end to the other.
  vector<string> LookThrough() {
    OpenBar();
    ScrollWhilePossible(LEFT);
    vector<string> seen = InTheWindow();
    ScrollWhilePossible(RIGHT, [&] { seen.push_back(InTheWindow().back()); });
    return seen;
  }
  void Use(const string& item, const string& place) {
    OpenBar();
    game->level->interface.InventoryShowObject(item);
    Wait(0.4);
    Drag(item, place);
    Settle();
  }

 private:
  void ScrollWhilePossible(
      const string& arrow, const std::function<void()>& scrolled = [] {}) {
    for (int clicks = 0; clicks < MOST_CLICKS && Look(arrow).input; ++clicks) {
      Click(arrow);
      Wait(0.4);
      scrolled();
    }
  }
  vector<string> InTheWindow() {
    vector<string> items;
    for (const string& slot : engine->scene.Children("obj_int_inventory"))
      if (slot.starts_with("hub_") && Look(slot).alpha == 1) items.push_back("inv_" + GetObjectName(slot.substr(8)));
    std::ranges::sort(items, {}, [this](const string& item) { return engine->scene.OnScreen(item).x; });
    for (const string& item : items) EXPECT_TRUE(CanReach(item)) << item;
    return items;
  }
};

}  // namespace

TEST(Carried, AnItemThatIsOnlyClickedAsksToBeDragged) {
  Carrier player("use_matches_goaf", "rm_forest");
  player.OpenBar();
  player.Click("inv_matches");
  player.Wait(0.5);
  EXPECT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_drag_it");
}

TEST(Carried, MoreThanTheBarShowsIsScrolledUsedAndKept) {
  Carrier player("use_vostralprint", "rm_seafront");
  vector<string> carried = player.LookThrough();
  EXPECT_THAT(carried, ElementsAre("inv_badge1", "inv_penbox", "inv_portrait1", "inv_pencil", "inv_colorpuzzle",
                                   "inv_leatherpackage", "inv_vostralprint"));

  player.Use("inv_vostralprint", "gzz_seafront_boat");
  EXPECT_EQ(player.LookThrough(), carried) << "it fits nothing there";
  player.Reload();
  EXPECT_EQ(player.LookThrough(), carried);

  player.Use("inv_vostralprint", "gzz_seafront_bridge");
  EXPECT_EQ(player.game->level->cmn.GetCurrentSubRoom(), "zz_bridge") << "the place that it belongs to opens";
  player.Use("inv_vostralprint", "gfx_bridge_vostralprint_zone");
  EXPECT_TRUE(player.IsDone("use_vostralprint"));
  carried.pop_back();
  player.Reload();
  player.Click("grm_firevostral_seafront");
  player.Settle();
  EXPECT_EQ(player.LookThrough(), carried);
}

TEST(Carried, AnItemIsOfNoUseInTheWrongRoom) {
  Carrier player("use_mechmouse", "rm_housemari");
  player.Use("inv_mechmouse", "gfx_seafront_mechmouse_zone");  // where it would lie in the other room
  EXPECT_FALSE(player.IsDone("use_mechmouse"));
}

TEST(Carried, APlaceTellsWhatItWantsInsteadOrFirst) {
  struct Drop {
    string before, room, open, item, onto, remark;
  };
  const vector<Drop> drops{
      {"use_silverclasp", "rm_cathedral", "", "inv_silverclasp", "inv_briefcase", "open_it_first"},
      {"use_silverclasp", "rm_cathedral", "gzz_cathedral_organ", "inv_silverclasp", "inv_briefcase", "open_it_first"},
      {"use_wood", "rm_behindcathedral", "inv_bucketpart", "inv_hammer", "gfx_bucketpart_hammer_bucketpart_zone",
       "need_wood"},
      {"use_iodineext", "rm_entrypointext", "gzz_entrypointext_keeperext", "inv_bandageext",
       "gfx_keeperext_bandageext_zone", "need_iodineext"},
      {"use_rodext", "rm_circussquareext", "gzz_circussquareext_cellext", "inv_coalext", "gfx_cellext_coalext_zone",
       "need_rodext"},
      {"use_umbrella", "rm_circussquare", "gzz_circussquare_cashbox", "inv_portrait1", "gfx_cashbox_umbrella_zone",
       "need_umbrella"},
      {"use_wheel1", "rm_circussquare", "gzz_circussquare_cashbox", "inv_portrait1", "gfx_cashbox_wheel1_zone",
       "need_wheel"},
      {"use_bucket", "rm_behindcathedral", "gzz_behindcathedral_pond", "inv_dagger", "gfx_pond_gaff_zone", "need_gaff"},
      {"use_dagger_cart", "rm_behindcathedral", "gzz_behindcathedral_cart", "inv_hammer", "gfx_cart_dagger_cart_zone",
       "cart_loaded"},
      {"win_rods", "rm_avenue", "gzz_avenue_lattice", "inv_shawl", "gfx_lattice_shawl_zone", "not_yet"},
      {"win_rods", "rm_avenue", "gzz_avenue_lattice", "inv_hexagonkey", "gfx_lattice_win_rods_zone", "key_on_rods"},
      {"use_torchext", "rm_forestext", "gzz_forestext_treerootsext", "inv_torchext",
       "obj_int_frame_subroom_button",  // beside the moss
       "inv_torchext_on_treerootsext_sawext_zone"}};
  for (const Drop& drop : drops) {
    Carrier player(drop.before, drop.room);
    if (drop.open.starts_with("inv_")) player.OpenBar();
    if (!drop.open.empty()) player.Click(drop.open);
    player.Settle();
    player.Use(drop.item, drop.onto);
    EXPECT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_" + drop.remark) << drop.item << " on " << drop.onto;
  }

  Carrier early("use_iodineext", "rm_entrypointext");
  early.Use("inv_bandageext", "gzz_entrypointext_keeperext");
  EXPECT_EQ(early.game->level->cmn.GetCurrentSubRoom(), "zz_keeperext") << "the place shows what comes first";

  Carrier untaken("use_silverclasp", "rm_housephilip");
  untaken.game->profile.Current().events["get_briefcase"].done = false;
  untaken.Reload();
  untaken.Settle();
  untaken.Click("gzz_housephilip_collection");
  untaken.Settle();
  untaken.Use("inv_silverclasp", "spr_collection_briefcase");
  EXPECT_EQ(untaken.Look("txt_int_blackbartext").text.id, "bbt_take_it_first");

  struct InTheWay {
    string event, before, open, item, onto, remark;
  };
  for (const auto& [event, before, open, item, onto, remark] :
       {InTheWay{"get_caseext", "use_dragonheadext", "gzz_circussquareext_backstageext", "inv_dragonheadext",
                 "gfx_backstageext_dragonheadext_zone", "case_first"},
        InTheWay{"clk_brokencageext", "use_rodext", "gzz_circussquareext_cellext", "inv_resinext",
                 "gfx_cellext_resinext_zone", "bent_bars_first"}}) {
    Carrier player(before, "rm_circussquareext");
    player.game->profile.Current().events[event].done = false;
    player.Reload();
    player.Click(open);
    player.Settle();
    player.Use(item, onto);
    EXPECT_EQ(player.Look("txt_int_blackbartext").text.id, "bbt_" + remark);
  }

  Carrier at_pond("use_bucket", "rm_behindcathedral");
  at_pond.Click("gzz_behindcathedral_pond");
  at_pond.Settle();
  at_pond.Use("inv_bucket", "gfx_pond_clk_beltraft_zone");  // open water
  EXPECT_TRUE(at_pond.IsDone("use_bucket"));

  Carrier smoker("use_tobacco", "rm_bookstorage");
  smoker.OpenBar();
  smoker.Click("inv_emptytube");
  smoker.Settle();
  smoker.Use("inv_tobacco", "inv_emptytube");  // its icon, while the pipe lies open above
  EXPECT_TRUE(smoker.IsDone("use_tobacco"));
}

TEST(Carried, AnItemTakesThePlaceOfThePointerThatTellsWhatCanBeTaken) {
  Carrier player("get_cat", "rm_seafront");
  engine::Scene& scene = player.engine->scene;
  const auto over = [&](const string& object) {
    scene.MovePointer(*scene.PressPoint(object));
    player.Wait(0.1);
    return player.engine->cursors.shown;
  };
  EXPECT_EQ(over("gfx_seafront_cat"), CURSOR_GET);
  over(player.LookThrough().back());
  scene.PressPointer();
  EXPECT_EQ(over("gfx_seafront_cat"), CURSOR_NULL);
  scene.ReleasePointer();
  player.Wait(0.1);
  EXPECT_EQ(player.engine->cursors.shown, CURSOR_GET);
}

TEST(Carried, WhatIsTakenIsSeenOnItsWay) {
  Carrier player("get_portrait1", "rm_seafront");
  player.OpenBar();
  player.Click("inv_wallet");
  player.Wait(1);
  EXPECT_TRUE(player.Sees("spr_wallet_portrait1"));
  player.Click("gfx_wallet_portrait1");
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("spr_wallet_portrait1"));

  Carrier with_cat("get_cat", "rm_seafront");  // until now a film of it played
  with_cat.Click("gfx_seafront_cat");
  with_cat.Wait(0.2);
  EXPECT_TRUE(with_cat.Sees("spr_seafront_cat"));
}

TEST(Carried, AnItemThatOpensTakesThingsAndGivesThem) {
  Carrier player("use_wenzelj", "rm_housemari");
  const auto open_wallet = [&] {
    player.OpenBar();
    player.Click("inv_wallet");
    player.Settle();
    EXPECT_EQ(player.game->level->interface.GetCurrentComplexInv(), "inv_complex_wallet");
  };
  const auto close_wallet = [&] {
    player.Click("btn_int_complex_inv_impl_close");
    player.Settle();
    EXPECT_THAT(player.game->level->interface.GetCurrentComplexInv(), IsEmpty());
  };
  open_wallet();
  player.Use("inv_wenzelj", "gfx_wallet_wenzelj_zone");
  close_wallet();
  EXPECT_FALSE(player.IsDone("get_paperclip")) << "more than things to take is left in it";

  player.Reload();
  open_wallet();
  for (const char* step :
       {"gfx_wallet_paperclip", "gfx_wallet_clk_opnwallet1_zone", "gfx_wallet_clk_opnwallet2_zone"}) {
    player.Click(step);
    player.Settle();
  }
  close_wallet();
  EXPECT_TRUE(player.IsDone("get_portrait1")) << "left in it and taken along";
  const vector<string> carried = player.LookThrough();
  EXPECT_THAT(carried, ElementsAre("inv_badge1", "inv_penbox", "inv_paperclip", "inv_portrait1"));
  player.Reload();
  EXPECT_EQ(player.LookThrough(), carried);
}

TEST(Carried, BackFromAnItemLeadsIntoTheCloseUpThatWasOpen) {
  Carrier player("use_wenzelj", "rm_housemari");
  player.Click("gzz_housemari_julientable");
  player.Settle();
  player.OpenBar();
  player.Click("inv_wallet");
  player.Settle();
  EXPECT_FALSE(player.game->level->cmn.IsInSubRoom());
  player.Click("obj_int_complex_inv_impl_exit");
  player.Settle();
  EXPECT_EQ(player.game->level->cmn.GetCurrentSubRoom(), "zz_julientable");
  EXPECT_TRUE(player.CanReach("spr_julientable_note_small"));
}

TEST(Carried, ItemsTellTheirNamesAndWhenAllTheirPartsAreThere) {
  Carrier player("use_circussymbol", "rm_avenue");
  const auto told = [&] {
    player.Wait(1);
    return player.Sees("int_popup") ? player.Look("txt_int_popup").text.id : "";
  };
  player.OpenBar();
  player.Click("inv_portrait1");
  EXPECT_EQ(told(), "pop_inv_portrait1");
  player.Wait(1.2);
  player.Click("inv_penbox");  // as the first name goes
  EXPECT_EQ(told(), "pop_inv_penbox");
  EXPECT_FALSE(player.engine->scene.Overlap("grd_int_popup", "spr_penbox_back")) << "the name keeps off the opened box";
  player.Wait(2);
  EXPECT_EQ(told(), "");

  player.engine->scene.MovePointer(player.engine->scene.OnScreen("inv_portrait1"));
  EXPECT_EQ(told(), "pop_inv_portrait1");
  player.engine->scene.MovePointer(player.engine->scene.OnScreen("inv_circussymbol"));
  EXPECT_EQ(told(), "pop_inv_circussymbol_all");
  EXPECT_GT(player.Look("itm_int_inventory_circussymbol").scale_x, player.Look("itm_int_inventory_penbox").scale_x);

  for (const string& item : player.engine->scene.Children("level_inv_hub"))
    EXPECT_TRUE(player.engine->texts.Has("pop_" + item)) << item;
}
