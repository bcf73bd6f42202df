// A small chapter that has the casket and the companion: a yard with a well, and a street.
#include <numbers>

#include "game/interface/dormant/int_cube.h"
#include "game/interface/dormant/int_simon.h"
#include "game/shared/cheater/bot_travel.h"
#include "tests/interface/bars.h"

using companion::DRAGGED;

// Common ground for the two fixtures below. BarsTest has already laid and entered rm_yard when
// this constructor runs, and its destructor fails a test that leaves a lock held.
class SmallChapter : public BarsTest {
 protected:
  SmallChapter() : BarsTest("rm_yard") {
    level.game.room_names = {"rm_yard", "rm_street", "mg_casket"};
    for (const char* place : {"rm_street", "zz_well", "mg_casket"}) LayPlace(place);
    Done("tutorial_hint");
    interface.InventoryAutoHideSet(false, true);
  }
  // An object becomes a gate only if GateTarget finds a place in its name; the others are just
  // laid and moved.
  void Place(const string& object, const string& under, Point at) {
    Lay(object, under);
    scene.Set(object, {.x = at.x, .y = at.y});
    if (!GateTarget(object).empty()) ld.BindGate(object);
  }
  // Marked as done first, so that the handlers already see the event as finished.
  void Finish(const string& event) {
    level.cmn.SetEventDone(event);
    level.cmn.CallEventHandler(event);
  }
  // Clears the last hint and lets time pass before asking again, so the names returned belong to
  // this request.
  vector<string> Hint() {
    ld.DeleteHintFx();
    Pass(1.1);
    ld.ButtonHint_Click(true);
    return ld.HintedNow();
  }
};

// The key lies in the yard, opens the casket's lock, and a ring comes to light.
class Casket : public SmallChapter {
 protected:
  Casket() {
    // The casket has to be carried before its plus can be laid under it.
    Carry({"inv_casket"});
    Lay("spr_casket_plus", "inv_casket", false);
    Item("inv_key", [this] { ld.UseItem("inv_key"); });
    Place("spr_yard_key", "rm_yard", {300, 300});
    Place("gzz_yard_well", "rm_yard", {700, 300});
    Place("grm_casket_street", "mg_casket", {512, 560});
    Place("gfx_casket_key_zone", "mg_casket", {512, 300});
    Place("spr_casket_ring", "mg_casket", {400, 300});

    // Adds the way into the casket to a record: from the yard, through the item in the inventory.
    // The records below then name only what they need inside.
    const auto inside = [](HintRecord record) {
      record.room = "rm_yard";
      record.zz = "mg_casket";
      record.zz_gate = "inv_casket";
      return record;
    };
    Tell("get_key", {.type = "get", .room = "rm_yard", .get_obj = "spr_yard_key"});
    Tell("clk_bucket", {.type = "click", .room = "rm_yard", .zz = "zz_well", .zz_gate = "gzz_yard_well"});
    Done("clk_bucket");
    Tell("use_key", inside({.type = "use", .use_place = "gfx_casket_key_zone", .inv_obj = "inv_key"}));
    Tell("get_ring", inside({.type = "get", .get_obj = "spr_casket_ring"}));
    // No test finishes this one. The button turns passive after the ring all the same, so an open
    // win does not keep it active.
    Tell("win_casket", inside({.type = "win", .use_place = "gfx_casket_key_zone"}));

    scene.Set("spr_yard_key", {.press = [this] {
                interface.InventoryItemAdd("inv_key", "spr_yard_key");
                Finish("get_key");
              }});
    // Takes no clicks until the key has been used.
    scene.Set("spr_casket_ring", {.input = false, .press = [this] { Finish("get_ring"); }});
    // Runs when the key is dropped on its zone: the key's drop handler calls UseItem, which leads
    // to this offer. The ring is opened before Finish, so handlers of the event find it within
    // reach.
    AddModule("mg_casket").Offer("use_key", [this](const string& key) {
      interface.InventoryItemRemove(key);
      scene.Set("gfx_casket_key_zone", {.input = false});
      scene.Set("spr_casket_ring", {.input = true});
      Finish("use_key");
    });
    // Comes after the last record. The button follows, and LevelLoaded is last, when both are in
    // place.
    ld.SmartHint_Init();
    interface.CubeAdd();
    level.cmn.CallEventHandler("LevelLoaded");
  }
  void ClickAndWait(const string& object) {
    EXPECT_TRUE(Click(object)) << object;
    Pass(1.5);
  }
  int_cube::Look State() const { return interface.Added<int_cube>()->GetState(); }
  // A plus that is not lit has a picture ending in "plus_na".
  bool IsPlusLit() const { return Look("spr_casket_plus").picture.ends_with("plus"); }
};

TEST_F(Casket, ItsButtonFollowsTheStoryAndLeadsInAndOut) {
  // Without the key there is nothing to do in the casket yet.
  EXPECT_EQ(State(), int_cube::Look::Pasive);
  EXPECT_FALSE(IsPlusLit());
  ClickAndWait("spr_yard_key");
  EXPECT_EQ(State(), int_cube::Look::Active);
  EXPECT_TRUE(IsPlusLit());
  EXPECT_THAT(Hint(), ElementsAre("inv_casket"));

  Open("zz_well");
  ClickAndWait(int_cube::BUTTON);
  EXPECT_FALSE(level.cmn.IsInSubRoom());
  EXPECT_EQ(level.cmn.GetShownRoom(), "mg_casket");
  EXPECT_EQ(level.cmn.GetCurrentRoom(), "mg_casket");
  // The casket is the current room of the level, but the profile keeps the yard, which is where
  // the way out leads.
  EXPECT_EQ(profile.Current().common.currentroom, "rm_yard");
  EXPECT_THAT(Hint(), ElementsAre("inv_key", "gfx_casket_key_zone"));

  Drag("inv_key", {512, 300});
  // The lock is open and the ring still lies inside, which is a look of its own beside Active and
  // Pasive.
  EXPECT_EQ(State(), int_cube::Look::Opened);
  ClickAndWait("grm_casket_street");  // any gate leads back
  EXPECT_EQ(level.cmn.GetCurrentRoom(), "rm_yard");
  ClickAndWait(int_cube::BUTTON);
  ClickAndWait("spr_casket_ring");
  EXPECT_EQ(State(), int_cube::Look::Pasive);
  // Passive or not, the button still leads out.
  ClickAndWait(int_cube::BUTTON);
  EXPECT_EQ(level.cmn.GetShownRoom(), "rm_yard");
}

TEST_F(Casket, NoWayInOrOutLeavesThePlayerStuckInIt) {
  ClickAndWait("spr_yard_key");
  Drag("inv_key", scene.OnScreen("inv_casket"));  // as on a gate
  Pass(1.5);
  EXPECT_EQ(level.cmn.GetShownRoom(), "mg_casket");
  EXPECT_EQ(profile.Current().common.currentroom, "rm_yard");
  Enter("rm_street");  // as the map does
  EXPECT_EQ(level.cmn.GetCurrentRoom(), "rm_street");
}

TEST_F(Casket, TheBotFindsItsWayInAndOut) {
  const BotConfig config{engine.config};
  BotHand hand(level, config);
  BotTravel travel(level, hand);
  for (const string place : {"mg_casket", "zz_well", "mg_casket", "rm_yard"}) {
    // A leg may take several moves, such as leaving the casket and then opening the well, so up to
    // three are allowed, each with time to finish.
    for (int steps = 0; steps < 3 && travel.BotTryGoTo(place); ++steps) Pass(1.5);
    EXPECT_EQ(ld.GetCurrentPlace(), place);
  }
}

TEST_F(Casket, ItsLightGoesOutWhenItTurnsPassiveUnderThePointer) {
  ClickAndWait("spr_yard_key");
  scene.MovePointer(scene.OnScreen(int_cube::BUTTON));
  Pass(0.4);
  EXPECT_EQ(Look("anm_int_cube_button_light").alpha, 1);
  // The pointer stays where it is, so no leaving can put out the light; the change of state has to
  // do it.
  interface.Added<int_cube>()->MakePasive();
  Pass(0.4);
  EXPECT_EQ(Look("anm_int_cube_button_light").alpha, 0);
}

// He is needed at the roof, and then down in the well.
class Companion : public SmallChapter {
 protected:
  Companion() {
    Place("gfx_yard_elf_zone", "rm_yard", {600, 200});
    Place("gzz_yard_well", "rm_yard", {800, 500});
    Place("gfx_well_elf_zone", "zz_well", {0, 0});
    // Only the zone at the roof reports the pointer. The one in the well has no such handlers.
    scene.Set("gfx_yard_elf_zone",
              {.enter = [this] { interface.SimonEnterZone(); }, .leave = [this] { interface.SimonLeaveZone(); }});
    Tell("use_elf_roof", {.type = "use", .room = "rm_yard", .use_place = "gfx_yard_elf_zone", .inv_obj = DRAGGED});
    Tell("use_elf_well", {.type = "use",
                          .room = "rm_yard",
                          .zz = "zz_well",
                          .zz_gate = "gzz_yard_well",
                          .use_place = "gfx_well_elf_zone",
                          .inv_obj = DRAGGED});
    // One module serves both events, since both records name rm_yard as their room, even the one
    // for the close-up.
    TestModule& yard = AddModule("rm_yard");
    for (const string event : {"use_elf_roof", "use_elf_well"})
      yard.Offer(event, [this, event](const string&) {
        // The event is finished when the jump ends, not when he is dropped. The callback therefore
        // holds its own copy of the name, and he is hidden before the handlers run.
        interface.SimonJump([this, event] {
          interface.SimonSetVisible(false);
          Finish(event);
        });
      });
    ld.SmartHint_Init();
    interface.SimonAdd();
    interface.SimonGet();
  }
  // Leaves the button pressed, so a test can look at the arrow and the cursor before it calls
  // LetGo.
  void CarryHimTo(Point place) {
    scene.MovePointer(scene.OnScreen(int_simon::NAME) + Point{30, -80});  // by his hat
    scene.PressPointer();
    Pass(0.1);
    scene.MovePointer(place);
    Pass(0.1);
  }
  void LetGo() {
    scene.ReleasePointer();
    Pass(1.5);
  }
  vector<string> Videos() const {
    vector<string> videos = scene.Children(int_simon::NAME);
    std::erase_if(videos, [](const string& child) { return !child.starts_with("vid_"); });
    return videos;
  }
  // Idle means that he is back under his widget and that exactly one video stands there at each of
  // eight looks, a second apart. More than one must be seen in all, so a loop that hangs fails
  // too.
  void ExpectIdle() {
    EXPECT_EQ(scene.ParentOf(DRAGGED), int_simon::NAME);
    std::set<string> seen;
    for (int second = 0; second < 8; ++second) {
      Pass(1);
      // An ASSERT, because the next line reads the first element and needs the list not to be
      // empty.
      ASSERT_THAT(Videos(), ElementsAre(testing::HasSubstr("vid_static_")));
      seen.insert(Videos()[0]);
    }
    EXPECT_GT(seen.size(), 1u);
  }
  int_simon& simon() const { return *interface.Added<int_simon>(); }
};

TEST_F(Companion, IsCarriedToWhereTheArrowPointsAndComesBack) {
  ExpectIdle();
  EXPECT_THAT(Hint(), ElementsAre(DRAGGED, "gfx_yard_elf_zone"));
  CarryHimTo({600, 400});
  EXPECT_EQ(Look("spr_simon_arrow").alpha, 1);
  // The angle tells where he hangs as seen from the place, counted counter-clockwise from the
  // right: (600, 400) lies below (600, 200), which gives 1.5 pi, and further down (300, 500) lies
  // left of (800, 500), which gives pi.
  EXPECT_NEAR(Look("spr_simon_arrow").angle, 1.5 * std::numbers::pi, 1e-9) << "straight below the place";
  // Dropped short of the zone, he goes back and nothing is finished.
  LetGo();
  EXPECT_FALSE(level.cmn.IsEventDone("use_elf_roof"));
  ExpectIdle();

  CarryHimTo({600, 200});
  EXPECT_EQ(engine.cursors.shown, CURSOR_SIMON_HOWER);
  EXPECT_FALSE(Look("spr_simon_arrow").visible);
  LetGo();
  EXPECT_TRUE(level.cmn.IsEventDone("use_elf_roof"));
  EXPECT_THAT(Videos(), IsEmpty());
  EXPECT_TRUE(Click("obj_simon_no_simon"));
  EXPECT_FALSE(ld.SmartHint_IsActivePrg("use_elf_well")) << "not while he is away";
  interface.SimonReturn();
  ExpectIdle();

  CarryHimTo({300, 500});
  EXPECT_NEAR(Look("spr_simon_arrow").angle, std::numbers::pi, 1e-9) << "left of the well's gate";
  for (const auto& [close_up, cursor] : {std::pair{"shed", CURSOR_SIMON_DRAG}, {"well", CURSOR_SIMON_HOWER}}) {
    // Leaves the zone of the round before, so each close-up is judged by itself. Only the well has
    // a task for him; the shed keeps the plain cursor of dragging.
    interface.SimonLeaveZone();
    interface.SimonEnterZone(close_up);
    EXPECT_EQ(engine.cursors.shown, cursor) << close_up;
  }
  scene.MovePointer({800, 500});
  // On a gate he is not used up: the close-up opens and he idles on, ready for the zone inside.
  LetGo();
  EXPECT_EQ(level.cmn.GetCurrentSubRoom(), "zz_well");
  ExpectIdle();
  CarryHimTo(scene.OnScreen("gfx_well_elf_zone"));
  LetGo();
  EXPECT_TRUE(level.cmn.IsEventDone("use_elf_well"));
}

TEST_F(Companion, LightsThePlusOfAnItemThatNeedsHim) {
  Carry({"inv_purse"});
  Lay("spr_purse_plus", "inv_purse", false);
  LayPlace("inv_complex_purse");
  Lay("gfx_purse_elf_zone", "inv_complex_purse");
  Tell("use_elf_purse", {.type = "use",
                         .room = "inv_complex_inv",
                         .zz = "inv_complex_purse",
                         .zz_gate = "inv_purse",
                         .use_place = "gfx_purse_elf_zone",
                         .inv_obj = DRAGGED});
  interface.ArrInvPlus();
  // The task inside the purse takes him as its item, so the plus is lit while he is there and only
  // shown as "plus_na" once he is away.
  EXPECT_THAT(Look("spr_purse_plus").picture, testing::EndsWith("plus"));
  interface.SimonSetVisible(false);
  interface.CheckInvPlus();
  EXPECT_THAT(Look("spr_purse_plus").picture, testing::EndsWith("plus_na"));

  Done("use_elf_purse");
  profile.gamemode = CUSTOM;
  profile.gamemode_custom.plus_inv = false;
  // Applies the custom mode, so the switch for the plus has to be set before it.
  level.cmn.UpdateGameMode(CUSTOM);
  EXPECT_FALSE(Look("spr_purse_plus").visible) << "also where nothing is left to do";
}

TEST_F(Companion, HasNoArrowToWhatIsOutOfReach) {
  // He can still be dragged under this lock, but no arrow shows.
  ld.UseItemLock = true;
  CarryHimTo({600, 400});
  EXPECT_EQ(Look("spr_simon_arrow").alpha, 0);
  LetGo();
  ld.UseItemLock = false;
  Open("zz_well");
  CarryHimTo({600, 400});
  EXPECT_EQ(Look("spr_simon_arrow").alpha, 0) << "the roof comes first";
  LetGo();
}

TEST_F(Companion, IdlesInOneLoopWhateverCameBetween) {
  interface.SimonVidStart();
  Pass(3);
  EXPECT_THAT(Videos(), testing::Contains("vid_simon_static"));
  interface.SimonVidEnd();
  ExpectIdle();

  scene.Create("vid_yard_simon_voc", Kind::Video);
  simon().SimonVoc("vid_yard_simon_voc");
  // He cannot be clicked while he speaks.
  EXPECT_FALSE(Click(DRAGGED));
  Pass(1.1);
  ExpectIdle();

  simon().SimonStaticStart();
  // A second start must not add a second loop; ExpectIdle would find two videos.
  simon().SimonStaticStart();
  ExpectIdle();
}

TEST_F(Companion, WavesWhenHeIsFirstSeenAndMayLeaveAndComeBack) {
  simon().SimonFirstVid();
  EXPECT_THAT(Videos(), testing::Contains("vid_simon_vid_first"));
  Pass(3);
  EXPECT_THAT(Videos(), Not(testing::Contains("vid_simon_vid_first")));

  interface.SimonVidStart();
  // Sent away in the middle of a video, with no SimonVidEnd to follow, so his return has to bring
  // back the idle loop by itself.
  simon().HideAnim();
  Pass(0.5);
  EXPECT_FALSE(Look(int_simon::NAME).visible || Look(int_simon::NAME).input);
  simon().ShowAnim();
  Pass(0.5);
  EXPECT_TRUE(Look(int_simon::NAME).visible && Look(int_simon::NAME).input && Look(int_simon::NAME).scale_x == 1);
  ExpectIdle();
}

TEST_F(Companion, TheMouseStandsInForAWhile) {
  Done("get_mouse");
  simon().LoadAnotherPrg();
  // Loading the same look twice must change nothing.
  simon().LoadAnotherPrg();
  EXPECT_EQ(Look("vid_simon_vid_static_1").picture, "assets/interface/resources/simon/mouse/stands");
  ld.ShCur(CURSOR_SIMON_HOWER);
  // Read through the list, because the cursor with the mouse's picture may be shown under another
  // name.
  EXPECT_EQ(engine.cursors.list.at(engine.cursors.shown).picture, "assets/cursors/cursor_gs2");

  // get_mouse stays done, so this later event has to outweigh it.
  Done("use_elf_sewingtable");
  simon().LoadAnotherPrg();
  EXPECT_EQ(Look("vid_simon_vid_static_1").picture, "assets/interface/resources/simon/stands");
  ld.ShCur(CURSOR_SIMON_HOWER);
  EXPECT_EQ(engine.cursors.shown, CURSOR_SIMON_HOWER);
}
