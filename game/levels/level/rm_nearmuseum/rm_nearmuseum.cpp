#include "game/levels/level/rm_nearmuseum/rm_nearmuseum.h"

#include "game/levels/level/items/uniform.h"
#include "game/shared/level.h"

namespace {

constexpr const char* HUNCHBACK = "anm_nearmuseum_anm_nearmuseum_gorbyn";
constexpr const char* BOOTH = "anm_guardbooth_anm_guardbooth";
constexpr const char* SHEET = "anm_guardbooth_anm_guardbooth_instruction";
constexpr const char* PUZZLE = "obj_guardbooth_win_keys_zoom";
constexpr double SHEET_PAUSE = 0.3, PUZZLE_FADE = 0.5;  // seconds

const vector<string> PADLOCKS{"anm_guardbooth_anm_lock_1", "anm_guardbooth_anm_lock_2", "anm_guardbooth_anm_lock_3"};
const vector<string> PADLOCKS_ON_DOOR{"spr_guardbooth_lock_tr1", "spr_guardbooth_lock_tr2", "spr_guardbooth_lock_tr3"};
const vector<string> AROUND_JACKET{"spr_guardbooth_tornjacket_sh",  "spr_guardbooth_hanger_sh",
                                   "spr_guardbooth_hanger",         "spr_guardbooth_tornjacket_tr",
                                   "spr_guardbooth_tornjacket_tr1", "spr_guardbooth_both_tr1"};
constexpr const char* CAP_SHADOW = "spr_guardbooth_securirycap_sh";

const vector<string> WINCH_PARTS{"use_gear1", "use_gear2", "use_gearlever"};

Talk AboutTheBook() {
  return {.conversation = {.name = "hunchback15",
                           .dialog_character_loc = HUNCHBACK,
                           .voc_list = {"aud_hunchback_3_voc", "aud_hunchback_4_voc"}}};
}

Talk AboutTheBridge() {
  return {.conversation = {.name = "hunchback2",
                           .dialog_character_loc = HUNCHBACK,
                           .voc_list = {"aud_hunchback_5_voc", "aud_hunchback_6_voc"}},
          .gives = "get_gear2",
          .speaker = "anm_nearmuseum_hunchback2",
          .rests = "statick"};
}

}  // namespace

rm_nearmuseum::rm_nearmuseum(Level& l) : RoomModule(l, "rm_nearmuseum"), padlocks_(l, [this] { Do("win_keys"); }) {}

void rm_nearmuseum::Story() {
  for (const char* close_up : {"zz_mechanism", "zz_griffinstatue", "zz_birdhouse", "zz_backdoor"}) CloseUp(close_up);
  CloseUp("zz_guardbooth", {.PreOpen = [this] {
            if (cmn.IsEventDone("use_bunchkeys") && !cmn.IsEventDone("win_keys")) ld.mmgZoomShow("win_keys");
          }});
  ld.NoteInit("obj_backdoor_table", "spr_backdoor_table", "clk_backdoor_table");
  ld.NoteRelaseLock("obj_backdoor_table");

  Square();
  GuardBooth();
  BackDoor();
  Birdhouse();
  GriffinStatue();
  Mechanism();

  SceneWon("mg_bridgemg").OpensWay("grm_nearmuseum_nearstation");
  When("opn_nearstation").Removes({HUNCHBACK});
  When("get_spellbook")
      .End([this] { Set(HUNCHBACK, {.visible = true, .active = true}); })
      .Enables({"gfx_nearmuseum_dlg_nearmuseum_hunchback2_zone"});
}

void rm_nearmuseum::PreOpen() {
  RoomModule::PreOpen();
  padlocks_.Load();
  if (cmn.IsEventDone("win_bridgemg") && !cmn.IsEventDone("clk_bridgemganm")) Do("clk_bridgemganm");
}

void rm_nearmuseum::Square() {
  In();
  FirstVisit();
  Idle({.use = "greatdoor", .remark = "great_door"});
  Speak("hunchback15", AboutTheBook)
      .End([this] { Set(HUNCHBACK, {.visible = false, .active = false}); })
      .Enables({"gzz_nearmuseum_mechanism", "gzz_nearmuseum_griffinstatue", "gzz_nearmuseum_birdhouse",
                "gzz_nearmuseum_backdoor", "gzz_nearmuseum_guardbooth", "gfx_nearmuseum_bridge_zone"});
  Speak("hunchback2", AboutTheBridge)
      .Refuses("spellbook", "spellbook_on_hunchback")
      .Hides({HUNCHBACK})
      .Enables({"spr_nearmuseum_gear2"})
      .Remarks();
  Click("bridgemganm")
      .Clears("gfx_nearmuseum_bridge_zone", "bridge_is_up")
      .Sounds("aud_mg_bridge_win2")
      .Plays("anm_nearmuseum_anm_nearmuseum_most", "use_most");
  PickUp("gear2");
}

void rm_nearmuseum::GuardBooth() {
  In("zz_guardbooth");
  Idle("bunchkeys", "aud_touch_small_door", BOOTH, "idle_closedoor_booth");
  Idle("postalkey", "aud_touch_small_door", BOOTH, "idle_door_mailbox");
  PickUp("gaff").Hides(PADLOCKS).Enables({"gfx_guardbooth_bunchkeys_zone"});
  PickUp("instructions")
      .From(SHEET)
      .Opens()
      .Live([this](const string&) { get_instructions(); })
      .Removes({"spr_guardbooth_instructions", "spr_nearmuseum_instructions1_tr"});
  Use("bunchkeys")
      .Leaves(BOOTH, "open_door", 0)
      .End([this] { Reveal(PADLOCKS); })
      .Enables({"gfx_guardbooth_win_keys_zone"})
      .Unlocks([this] { ld.mmgZoomInit("win_keys"); })
      .Then([this] { ld.mmgZoomShow("win_keys"); });
  Win("keys")
      .Plays([this] { return win_keys(); })
      .Leaves(BOOTH, "idle_door_mailbox", 0)
      .Removes(PADLOCKS)
      .Removes(PADLOCKS_ON_DOOR)
      .Removes({"spr_nearmuseum_padlock1", "spr_nearmuseum_padlock2", "spr_nearmuseum_padlock3",
                "spr_nearmuseum_close_door_booth"})
      .Shows(AROUND_JACKET)
      .Shows({CAP_SHADOW, "spr_guardbooth_mailbox_inside", "spr_nearmuseum_open_door_booth",
              "spr_nearmuseum_door_mailbox_close"})
      .Hides({PUZZLE})
      .Enables({"spr_guardbooth_securitycap", "spr_guardbooth_tornjacket", "gfx_guardbooth_postalkey_zone"});
  UniformPiece(PickUp("securitycap")).Removes({CAP_SHADOW});
  PickUp("tornjacket").Opens().Removes(AROUND_JACKET);
  Use("postalkey")
      .Start([this] {
        Reveal({"spr_guardbooth_securitybadge", "spr_guardbooth_blackfigure2", "spr_guardbooth_securitybadge_sh",
                "spr_guardbooth_blackfigure2_sh"});
      })
      .Plays(BOOTH, "use_keymailbox")
      .Removes({"spr_nearmuseum_door_mailbox_close"})
      .Shows({"spr_guardbooth_securitybadge_sh", "spr_guardbooth_blackfigure2_sh", "spr_nearmuseum_door_mailbox_open",
              "spr_nearmuseum_securitybadge", "spr_nearmuseum_blackfigure2"})
      .Enables({"spr_guardbooth_securitybadge", "spr_guardbooth_blackfigure2"});
  UniformPiece(PickUp("securitybadge"));
  PickUp("blackfigure2").PartOf("blackfigure");
}

void rm_nearmuseum::BackDoor() {
  const string door = "anm_backdoor_anm_backdoor", keys = "anm_backdoor_anm_key";
  In("zz_backdoor");
  Idle("gaff_backdoor", "aud_touch_very_small_metal", keys, "idle_key");
  BindClick(door, CURSOR_HAND, [this] { ld.ShowBbt("need_costume"); });  // until the uniform is worn
  Use("gaff_backdoor")
      .With("gaff")
      .Start([this, door] { Set(door, {.visible = false}); })
      .Plays(keys, "use_magnet")
      .Shows({"gfx_backdoor_bunchkeys"})
      .Frees({"spr_backdoor_bunchkeys"})
      .Yields("get_bunchkeys");
  PickUp("bunchkeys").Removes({keys}).End([this, door] { Reveal({door}); });
  Click("backdooropn")
      .Plays(door, "idle_lion_tr")
      .Removes({"spr_nearmuseum_close_doormuseum"})
      .OpensWay("grm_nearmuseum_museumhall");
}

void rm_nearmuseum::Birdhouse() {
  const string thread = "anm_birdhouse_anm_birdhouse_thread", squirrel = "anm_birdhouse_anm_birdhouse_squirrel";
  const string squirrel_from_square = "anm_nearmuseum_anm_nearmuseum_squirrel";
  In("zz_birdhouse");
  Idle("dagger_birdhouse", "aud_touch_weed", thread, "idle_thread");
  Idle({.use = "feed",
        .sound = "aud_touch_squirrel_nearmuseum",
        .plays = {squirrel, "click_squirrel"},
        .rests = "static_squirrel"});
  Use("dagger_birdhouse")
      .With("dagger")
      .Sounds("aud_use_dagger_nearmuseum")
      .Plays(thread, "use_dagger")
      .Leaves(thread, "use_dagger", 0)
      .Shows({"gfx_birdhouse_thread"})
      .Frees({"spr_birdhouse_thread"})
      .Yields("get_thread");
  PickUp("thread").Removes({thread}).Shows({"spr_birdhouse_thread_tr"});
  Use("feed")
      .Refuses("tobacco", "tobacco_on_squirrel")
      .Plays(squirrel, "use_nut")
      .LeavesPlaying(squirrel, "static_nut_squirrel")
      .LeavesPlaying(squirrel_from_square, "static_squirrel")
      .Removes({"spr_nearmuseum_squirrel"})
      .Shows({squirrel_from_square})
      .Frees({"spr_birdhouse_twoswords"});
  PickUp("twoswords");
}

void rm_nearmuseum::GriffinStatue() {
  const string figure = "anm_griffinstatue_anm_griffinstatue_blackfigure";
  const string leg = "anm_griffinstatue_anm_griffinstatue_claw";
  In("zz_griffinstatue");
  Idle("nippers_griffinstatue", "aud_touch_very_small_metal", figure, "idle_blackfigure");
  Idle("griffinclaw", "aud_touch_big_stone", leg, "idle_paw");
  Use("nippers_griffinstatue")
      .With("nippers")
      .Sounds("aud_use_nippers_nearmuseum")
      .Plays(figure, "use_nippers")
      .Shows({"gfx_griffinstatue_blackfigure4"})
      .Frees({"spr_griffinstatue_blackfigure4"})
      .Yields("get_blackfigure4");
  PickUp("blackfigure4").PartOf("blackfigure").Removes({figure, "spr_nearmuseum_wire"});
  Use("griffinclaw")
      .Clears("gfx_griffinstatue_bars_zone", "need_bars")
      .Plays(leg, "use_claw")
      .Removes({"spr_nearmuseum_griffin_leg1"})
      .Shows({"spr_nearmuseum_griffin_leg2"})
      .Frees({"spr_griffinstatue_roseofwind"});
  PickUp("roseofwind");
}

void rm_nearmuseum::Mechanism() {
  const string winch = "anm_mechanism_anm";
  In("zz_mechanism");
  Idle("nippers_mechanism", "aud_touch_big_metal", winch, "idle_door");
  for (const string& part : WINCH_PARTS) Idle(GetObjectName(part), "aud_touch_small_plastic", winch, "idle_mmg");
  Use("nippers_mechanism")
      .With("nippers")
      .Sounds("aud_use_nippers_nearmuseum2")
      .Plays(winch, "use_nippers")
      .Plays(winch, "cover_open")
      .Removes({"spr_nearmuseum_lattice_close"})
      .Shows({"spr_nearmuseum_lattice_open"})
      .Frees({"spr_mechanism_silvercrown"})  // it is seen through the lattice
      .Enables({"gfx_mechanism_gearlever_zone", "gfx_mechanism_gear2_zone", "gfx_mechanism_gear1_zone"});
  PickUp("silvercrown");
  Fit("gear1").Plays("anm_mechanism_anm_gear1", "use1").Shows({"spr_nearmuseum_mg_start1"});
  Fit("gear2").Plays("anm_mechanism_anm_gear2", "use1_1").Shows({"spr_nearmuseum_mg_start2"});
  Idle({.use = "crank"});  // answers below the lever's place, while a wheel is missing
  Fit("gearlever")
      .Plays(winch, "use2")
      .Leaves(winch, "use2", 0)
      .Shows({"spr_mechanism_cover_tr", "spr_nearmuseum_lever"});
}

// The winch's parts go in in any order; the last one leads straight to the minigame.
StoryEvent& rm_nearmuseum::Fit(const string& part) {
  return Use(part)
      .Needs(WINCH_PARTS)
      .Enables({"gmg_nearmuseum_bridgemg"})
      .Unlocks([this] { Delete("gfx_mechanism_crank_zone"); })
      .Then([this] {
        if (ld.CheckRequirements(WINCH_PARTS)) cmn.GotoRoom("mg_bridgemg");
      });
}

// The sheet is torn off the wall first, and flies into the bar only then.
Script rm_nearmuseum::get_instructions() {
  {
    Locked lock(ld);
    ld.SoundSfx("aud_touch_instruction_nearmuseum");
    co_await Play(SHEET, "instructions");
    co_await Wait(SHEET_PAUSE);
  }
  Begin("get_instructions");
  Finish("get_instructions");
  // Who is in uniform already has no more use for it.
  if (cmn.IsEventDone("clk_anmcostume")) interface.InventoryItemRemove("inv_instructions");
  FollowUp("get_instructions");
}

Script rm_nearmuseum::win_keys() {
  co_await Fade(PUZZLE, 0, PUZZLE_FADE);
  ld.mmgZoomReset("win_keys");

  Reveal(AROUND_JACKET);
  Reveal({CAP_SHADOW, "spr_guardbooth_securitycap", "spr_guardbooth_tornjacket"});
  ld.SoundSfx("aud_mmg_keys_win");
  co_await Play(BOOTH, "open_door");
}

void rm_nearmuseum::Reveal(const vector<string>& objects) const {
  for (const string& object : objects) Set(object, {.visible = true});
}
