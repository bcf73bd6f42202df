#include "game/levels/level/rm_roofcathedral/rm_roofcathedral.h"

namespace {

constexpr const char* CROW = "anm_tree_anm_bird_big";
constexpr const char* BIRDSONG = "aud_roofcathedral_bird_env";

constexpr const char* BOARD = "obj_dovecote_pigeon_mmg";
constexpr double RATTLE_DEPTH = 5, RATTLE_TIME = 0.4;

constexpr const char* DOVE = "spr_dovecote_pigeon_bird_1";
constexpr Point DOVE_COMES_FROM{-30, 100}, DOVE_SITS{0, -12};
constexpr double DOVE_FLIGHT = 0.5;  // seconds

const Film OUTRO{.video = "vid_roofcathedral_vid_outro_h2",
                 .sound = "aud_clk_outro2_roofcathedral",
                 .voice = "aud_clk_outro2_roofcathedral_voc",
                 .darkens = true,
                 .on_entry = vector<string>{"use_attickey"}};

}  // namespace

rm_roofcathedral::rm_roofcathedral(Level& l)
    : RoomModule(l, "rm_roofcathedral"), pigeons_(l, [this] { Do("win_pigeon"); }) {}

void rm_roofcathedral::Story() {
  CloseUp("zz_dovecote", {.PreOpen = [this] { ShowPigeons(); }});
  CloseUp("zz_atticbox", {.Close = [this] {
            if (OutroIsDue()) clk_outro2();
          }});
  CloseUp("zz_tree", {.Open = [this] { ld.SoundEnvAdd(BIRDSONG); }, .Close = [this] { ld.SoundEnvRemove(BIRDSONG); }});

  Roof();
  Tree();
  AtticBox();
  Dovecote();

  // Any earlier, the player could walk past the attic and the web.
  SceneWon("mg_branches").OpensWay("grm_roofcathedral_behindcathedral");
}

void rm_roofcathedral::Roof() {
  In();
  FirstVisit();
  CutScene("anmpeeping", {.video = "vid_roofcathedral_vid_spying",
                          .sound = "aud_clk_anmpeeping_roofcathedral",
                          .theme = "aud_danger_moment2_mus"})
      .Removes({"spr_roofcathedral_zoduriro_trash", "spr_roofcathedral_bird_taken"})
      .Enables({"gzz_roofcathedral_dovecote", "gzz_roofcathedral_atticbox", "gzz_roofcathedral_tree"})
      .Remarks();
  CutScene("outro2", OUTRO)
      .Live([this](const string&) { clk_outro2(); })
      .Enables({"gmg_roofcathedral_branches",  // for a player who leaves the web by the map
                "gfx_roofcathedral_attic_zone"})
      .Remarks()
      .Then([this] { cmn.GotoRoom("mg_branches"); });
  Idle({.use = "attic", .remark = "attic_is_empty"});
}

void rm_roofcathedral::Tree() {
  In("zz_tree");
  CrowRests("bird_big");
  PickUp("hammer").Enables({"spr_tree_net"});
  PickUp("net").Opens().Removes({"anm_tree_anm_net"}).End([this] { Set("spr_tree_net", {.alpha = 1}); });

  BindClick("gfx_tree_scoopnet_zone", CURSOR_USE, [this] { CrowScolds(); });
  Use("scoopnet")
      .RemovesFirst({"anm_tree_anm_bird_baby1"})
      .Plays([this] { return use_scoopnet(); })
      .Removes({"spr_roofcathedral_amuletdove1", "spr_atticbox_chick"})
      .Shows({"spr_roofcathedral_amuletdove2", "anm_roofcathedral_bird_baby"})
      .End([this] { CrowRests("final"); })
      .Enables({"spr_tree_amuletdove"});
  PickUp("amuletdove").Removes({"spr_roofcathedral_amuletdove2"});
}

void rm_roofcathedral::AtticBox() {
  In("zz_atticbox");
  Use("hammer_atticbox")
      .With("hammer")
      .Sounds("aud_use_hammer_roofcathedral")
      .Plays("anm_atticbox_stick", "stick_hammer")
      .Leaves("anm_atticbox_stick", "stick_hammer_end", 0)
      .Enables({"spr_atticbox_stick"})
      .Yields("get_stick");
  PickUp("stick");
  Use("attickey")
      .Live([this](const string& dragged) { use_attickey(dragged); })
      .Uncovers({"spr_roofcathedral_attic_open"})
      .Leaves("anm_atticbox_door", "door_open")
      .Enables({"gfx_roofcathedral_clk_outro2_zone"});
}

void rm_roofcathedral::Dovecote() {
  In("zz_dovecote");
  Use("hammer_dovecote")
      .With("hammer")
      .Sounds("aud_use_hammer_roofcathedral2")
      .Plays("anm_dovecote_nail", "nail")
      .Enables({"spr_dovecote_netring"})
      .Yields("get_netring");
  PickUp("netring").Removes({"anm_dovecote_nail"});

  BindClick("gfx_dovecote_amuletdove_zone", CURSOR_USE, [this] { RattleBoard(); });
  Use("amuletdove")
      .Plays([this] { return use_amuletdove(); })
      .Removes({"spr_dovecote_pigeon_hollow"})
      .Shows({"spr_roofcathedral_bird_mmg"})
      .End([this] { Set(DOVE, {.x = DOVE_SITS.x, .y = DOVE_SITS.y, .alpha = 1}); })
      .Frees({BOARD, "gfx_dovecote_win_pigeon_zone"})
      .Then([this] { ShowPigeons(); });
  Win("pigeon")
      .Plays([this] { return win_pigeon(); })
      .Leaves("anm_dovecote_mmg", "mmg_vin_end", 0)
      .Removes({BOARD, "spr_roofcathedral_bird_mmg", "spr_roofcathedral_line_mmg", "spr_roofcathedral_doors"})
      .Shows({"spr_roofcathedral_doors_open"})
      .End([this] {
        Set("anm_dovecote_bird", {.loop = true});
        Play("anm_dovecote_bird", "bird_final");
      })
      .Enables({"spr_dovecote_attickey"});
  PickUp("attickey");
}

void rm_roofcathedral::Ambience() {
  if (!OutroIsDue()) RoomModule::Ambience();
}

// The tree

void rm_roofcathedral::CrowRests(const string& function) const {
  Set(CROW, {.loop = true});
  Play(CROW, function);
}

Script rm_roofcathedral::CrowScolds() {
  ld.ShowBbt("need_scoopnet");
  Locked lock(ld);
  ld.SoundSfx("aud_touch_crow_roofcathedral");
  Set(CROW, {.loop = false});
  co_await Play(CROW, "bird_big_hol");
  CrowRests("bird_big");
}

Script rm_roofcathedral::use_scoopnet() {
  Set(CROW, {.loop = false});
  co_await Play(CROW, "sachets");
}

// The attic

bool rm_roofcathedral::OutroIsDue() const { return cmn.IsEventDone("use_attickey") && cmn.IsEventAhead("clk_outro2"); }

// It is done only with the film's end: a game that is left before that has the key again.
Script rm_roofcathedral::use_attickey(string dragged) {
  Locked lock(ld);
  Set(dragged, {.visible = false});
  Begin("use_attickey");
  ld.SoundSfx("aud_use_attickey_roofcathedral");
  co_await Play("anm_atticbox_door", "door_open");
  Set(dragged, {.visible = true});
  ld.CloseSubRoomByItself();
  clk_outro2();
}

Script rm_roofcathedral::clk_outro2() {
  Begin("clk_outro2");
  co_await PlayFilm(OUTRO);
  ld.SetWidgetsVisible({"int_inventory"}, false, true);  // the web has no use for it
  SetLight(false);                                       // until the next visit
  if (!cmn.IsEventDone("use_attickey")) Finish("use_attickey");
  Finish("clk_outro2");
  FollowUp("clk_outro2");
}

// The dovecote

Script rm_roofcathedral::RattleBoard() {
  ld.ShowBbt("need_amuletdove");
  Locked lock(ld);
  ld.SoundSfx("aud_touch_very_small_metal");
  co_await Animate(BOARD, Track::Y,
                   {{0, STRAIGHT, 0}, {RATTLE_TIME / 2, STRAIGHT, RATTLE_DEPTH}, {RATTLE_TIME, STRAIGHT, 0}});
}

Script rm_roofcathedral::use_amuletdove() {
  Set(DOVE, {.x = DOVE_COMES_FROM.x, .y = DOVE_COMES_FROM.y});
  Move(DOVE, DOVE_SITS, DOVE_FLIGHT);
  co_await Fade(DOVE, 1, DOVE_FLIGHT);
}

// Whenever the dovecote is seen while its birds wait.
void rm_roofcathedral::ShowPigeons() {
  if (!cmn.IsEventDone("use_amuletdove") || cmn.IsEventDone("win_pigeon")) return;
  pigeons_.Load();
  cmn.MiniGameShow("pigeon");
}

Script rm_roofcathedral::win_pigeon() {
  Delete(BOARD);
  ld.SoundSfx("aud_mmg_pigeon_boards");
  co_await Play("anm_dovecote_mmg", "mmg_vin");
  Set("spr_dovecote_attickey", {.visible = true});
  ld.SoundSfx("aud_mmg_pigeon_open");
  co_await Play("anm_dovecote_bird", "open_doors");
}
