#include "game/levels/level/rm_museumhall/rm_museumhall.h"

#include "game/shared/level.h"

namespace {

constexpr double TROWEL_LANDS_AFTER = 1.1, KEEPER_SPEAKS_AFTER = 1.5, BOARD_FADES = 0.5;  // seconds

constexpr const char* DOOR = "anm_storagedoor_anm";
constexpr const char* SHUTTERS = "anm_closepicture_anm_cover";
constexpr const char* BLACK_DRAWER = "anm_chess_anm_black";
constexpr const char* WHITE_ROOK = "anm_chess_anm_white";
constexpr const char* GAME_BOX = "anm_chess_anm_game";
constexpr const char *BOARD = "obj_chess_win_chessgame_zoom", *SMALL_BOARD = "obj_chess_lid";
constexpr const char* BAG = "anm_knight_anm_bag";

const vector<string> BOTH_CROWNS{"use_silvercrown", "use_goldcrown"};
const vector<string> BEFORE_THE_LOCK{"get_foldingbag", "get_blackfigure3"};
const vector<string> CROWN_ZONES{"gfx_closepicture_goldcrown_zone", "gfx_closepicture_silvercrown_zone"};

}  // namespace

rm_museumhall::rm_museumhall(Level& l) : RoomModule(l, "rm_museumhall"), tour_(l, [this] { Do("win_chessgame"); }) {}

void rm_museumhall::Story() {
  const auto keeper_watches = [this] {
    if (cmn.IsEventDone("clk_anmeyes") && !cmn.IsEventDone("use_pass")) Play(DOOR, "statik");
  };
  const auto keeper_comes = [this] {
    if (!ld.CheckRequirements({"clk_anmeyes"})) Do("clk_anmeyes");
  };
  CloseUp("zz_knight");
  CloseUp("zz_chess", {.PreOpen = [this] { tour_.Load(); }});
  CloseUp("zz_closepicture");
  CloseUp("zz_storagedoor",
          {.PreOpen = keeper_watches, .Open = keeper_comes, .PreClose = [this] { ld.SoundVoiceStop(); }});

  In();
  FirstVisit().Then([this] { ld.SoundTheme("aud_danger_moment1_mus"); });
  StorageDoor();
  ClosedPicture();
  ChessTable();
  Knight();

  SceneWon("ho_painting").Removes({"spr_museumhall_closepic_tiket"});
}

void rm_museumhall::StorageDoor() {
  In("zz_storagedoor");
  Idle({.use = "bell", .remark = "one_ring"});
  Click("anmeyes")
      .Plays([this] { return KeeperLooksOut(); })
      .LeavesPlaying(DOOR, "statik")
      .Removes({"spr_museumhall_door_tr"})
      .Shows({"spr_museumhall_door_trowel"})
      .Enables({"spr_storagedoor_trowel"})
      .Remarks();
  PickUp("trowel").Removes({"spr_storagedoor_sh_trowel", "spr_museumhall_door_trowel"});
  Use("pass")
      .Plays(DOOR, "use_bell1")
      .Removes({"spr_museumhall_door"})
      .Shows({"spr_museumhall_door_bell_step"})
      .OpensWay("grm_museumhall_bookstorage");
}

void rm_museumhall::ClosedPicture() {
  In("zz_closepicture");
  PickUp("foldingbag").Opens().Removes({"spr_museumhall_closepic_purse"}).Needs(BEFORE_THE_LOCK).Enables(CROWN_ZONES);
  PickUp("blackfigure3")
      .PartOf("blackfigure")
      .Removes({"spr_museumhall_closepic_pawn"})
      .Needs(BEFORE_THE_LOCK)
      .Enables(CROWN_ZONES);
  Crown("silver");
  Crown("gold");
}

void rm_museumhall::Crown(const string& metal) {
  const string crown = metal + "crown", in_lock = "anm_closepicture_anm_" + metal;
  Idle(crown, "aud_touch_crown_door_museumhall", SHUTTERS, "idle_click_door");
  Use(crown)
      .Uncovers({in_lock})
      .Plays(in_lock, "use_" + crown)
      .Plays(in_lock, "click_" + crown + "1")
      .Plays([this] { return OpenShutters(); })
      .Shows({"spr_museumhall_closepiccro_" + metal.substr(0, 1)})
      .End([this] { LeaveShuttersOpen(); })
      .Needs(BOTH_CROWNS)
      .Enables({"gho_museumhall_painting"});
}

void rm_museumhall::ChessTable() {
  In("zz_chess");
  PickUp("griffinclaw1").PartOf("griffinclaw").Removes({"spr_museumhall_chess_claw"});
  PickUp("feed").Removes({"spr_museumhall_chess_nut"});

  Idle("blackfigure", "aud_touch_small_wood", BLACK_DRAWER, "idle_blackchess2");
  Use("blackfigure")
      .Plays(BLACK_DRAWER, "use_blackchess")
      .Leaves(BLACK_DRAWER, "click_blackchess1", 0)
      .Removes({"spr_museumhall_chess_tr"})
      .Enables({"gfx_chess_blackfigure_clk_zone"});
  Click("blackfigure")
      .At("gfx_chess_blackfigure_clk_zone")
      .Uncovers({"spr_chess_roundkey"})
      .Sounds("aud_touch_chess_bookstorage")
      .Plays(BLACK_DRAWER, "click_blackchess1")
      .Shows({"spr_museumhall_chess_opbox", "spr_museumhall_chess_key"})
      .Enables({"spr_chess_roundkey"});
  PickUp("roundkey").Removes({"spr_museumhall_chess_key"});

  Idle("whiterook", "aud_touch_small_door", WHITE_ROOK, "idle_whiterook1",
       {{"anm_chess_anm_flag", "click_whiterook1"}});
  Use("whiterook")
      .Uncovers({GAME_BOX})
      .Plays(WHITE_ROOK, "use_whiterook ")
      .Leaves(WHITE_ROOK, "played")
      .Shows({GAME_BOX, SMALL_BOARD, "obj_museumhall_chess_lid"})
      .End([this] { tour_.Load(); })
      .Enables({"gfx_chess_win_chessgame_zone"})
      .Unlocks([this] { ld.mmgZoomInit("win_chessgame"); })
      .Remarks()
      .Then([this] { ld.mmgZoomShow("win_chessgame"); });
  Win("chessgame")
      .Plays([this] { return win_chessgame(); })
      .Leaves(GAME_BOX, "open_whiterook")
      .Removes({WHITE_ROOK, SMALL_BOARD, "spr_museumhall_chess_clbox", "spr_museumhall_chess_clasp"})
      .Shows({"spr_museumhall_chess_lid_open"})
      .Hides({BOARD})
      .End([this] { tour_.Load(); })
      .Enables({"spr_chess_southamerica"});
  PickUp("southamerica").Removes({"spr_museumhall_chess_land"});
}

void rm_museumhall::Knight() {
  In("zz_knight");
  Idle("twoswords", "aud_touch_clothes", BAG);
  Use("twoswords")
      .Plays(BAG, "use_twoswords")
      .Leaves(BAG, "click_twoswords", 0)
      .Shows({"spr_museumhall_knight_tr1"})
      .Enables({"gfx_knight_twoswords_clk_zone"});
  Click("knight")
      .At("gfx_knight_twoswords_clk_zone")
      .Uncovers({"spr_knight_gear1", "spr_knight_squarekey"})
      .Sounds("aud_touch_twoswords_museumhall")
      .Plays(BAG, "click_twoswords")
      .Removes({"spr_museumhall_knight_bagcl", "spr_museumhall_knight_tr1"})
      .Shows({"spr_museumhall_knight_bagop", "spr_museumhall_knight_tr3", "spr_museumhall_knight_tr2"})
      .Enables({"spr_knight_gear1", "spr_knight_squarekey"});
  PickUp("gear1").Removes({"spr_museumhall_knight_tr2"});
  PickUp("squarekey").Removes({"spr_museumhall_knight_tr3"});

  Use("lamp")
      .Uncovers({"spr_knight_blackfigure5"})
      .Plays("anm_knight_anm_light", "use_lamp")
      .LeavesPlaying("anm_knight_anm_light_stat", "light")
      .Shows({"anm_knight_anm_light_stat", "spr_museumhall_knight_light"})
      .Enables({"spr_knight_blackfigure5"});
  PickUp("blackfigure5").PartOf("blackfigure");
}

Script rm_museumhall::KeeperLooksOut() {
  Wait(TROWEL_LANDS_AFTER).Then([this] { Set("spr_storagedoor_trowel", {.visible = true}); });
  Wait(KEEPER_SPEAKS_AFTER).Then([this] {
    ld.SoundVoice("aud_book_keeper_1_voc");
    ld.ShowBbtBy("museumhall_keeper_eyes", {.portrait = "keeper"});
  });
  co_await Play(DOOR, "click_bell");
}

// A crown is being set: the shutters open if the other one is in already.
Script rm_museumhall::OpenShutters() {
  if (!cmn.IsEventDone("use_silvercrown") && !cmn.IsEventDone("use_goldcrown")) co_return;
  Set("anm_closepicture_anm_silver", {.visible = false});
  Set("anm_closepicture_anm_gold", {.visible = false});
  ld.SoundSfx("aud_open_ho_museumhall");
  co_await Play(SHUTTERS, "open_door");
}

void rm_museumhall::LeaveShuttersOpen() const {
  if (!ld.CheckRequirements(BOTH_CROWNS)) return;
  for (const char* lock :
       {"anm_closepicture_anm_gold", "anm_closepicture_anm_silver", "spr_museumhall_closepiccro_s",
        "spr_museumhall_closepiccro_g", "spr_museumhall_closepic_door1", "spr_museumhall_closepic_door2",
        "spr_museumhall_closepic_lock_tr", "spr_museumhall_closepic_lock"})
    Delete(lock);
  for (const char* behind :
       {"spr_museumhall_closepic_doorop", "spr_museumhall_closepic_cache", "spr_museumhall_closepic_tiket"})
    Set(behind, {.visible = true});
  Pose(SHUTTERS, "open_door", LAST_FRAME);
}

Script rm_museumhall::win_chessgame() {
  Delete(WHITE_ROOK);
  Pose(GAME_BOX, "open_whiterook", 0);
  if (Get(BOARD).input) {
    ld.mmgZoomShow("win_chessgame");
    co_await Wait(BOARD_FADES);
  }
  co_await OpenGameBox();
}

Script rm_museumhall::OpenGameBox() {
  Set("spr_chess_southamerica", {.visible = true});
  ld.SoundSfx("aud_mmg_chessgame_win");
  Fade(SMALL_BOARD, 0, BOARD_FADES);
  co_await Play(GAME_BOX, "open_whiterook");
}
