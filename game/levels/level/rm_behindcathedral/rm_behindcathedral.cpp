#include "game/levels/level/rm_behindcathedral/rm_behindcathedral.h"

#include <algorithm>

#include "game/levels/common/frames/ho_state.h"
#include "game/levels/level/items/uniform.h"
#include "game/shared/level.h"

namespace {

constexpr const char* FIRE_SOUND = "aud_behindcathedral_fire_env";
constexpr const char* HUNCHBACK = "anm_behindcathedral_gorbun_st";
constexpr const char* STORY_GATE = "gho_behindcathedral_hunchbackstory";
constexpr const char* CART = "anm_cart_anm";
constexpr const char* WHOLE_CART = "gfx_cart_whole_zone";

// The cart is unloaded in this order, and a tool that comes too early is told what is in its way.
const vector<std::pair<string, string>> CART_WAITS_FOR{
    {"get_bracelet", "cart_bracelet_first"},    {"use_dagger_cart", "cart_loaded"},
    {"get_clothpiece", "cart_cloth_first"},     {"get_bucketpart", "cart_bucket_first"},
    {"use_jackscrew", "need_jackscrew"},        {"get_wood3", "cart_plank_first"},
    {"use_coppertracery", "need_coppertracery"}};

// What he remembers hangs over him: one cloud for each page of his story.
const vector<string> CLOUDS{"spr_behindcathedral_cloud_1", "spr_behindcathedral_cloud_2",
                            "spr_behindcathedral_cloud_3"};
constexpr double CLOUD_FADE = 1;  // seconds

constexpr Point RAFT_AT_BANK{172, 582};
constexpr double CART_JACKED_UP = 0.1;  // radians

}  // namespace

rm_behindcathedral::rm_behindcathedral(Level& l) : RoomModule(l, "rm_behindcathedral") {}

void rm_behindcathedral::Story() {
  for (const char* close_up : {"zz_hunchback", "zz_medicshop", "zz_cart", "zz_pond"}) CloseUp(close_up);
  ld.NoteInit("spr_hunchback_note", "spr_hunchback_note_open", "clk_hunchback_note");
  ld.NoteRelaseLock("spr_hunchback_note");

  Churchyard();
  Pond();
  Cart();
  MedicShop();
  Hunchback();

  SceneWon("mg_branches");
  SceneWon("ho_hunchbackstory").Removes(CLOUDS).Enables({"gfx_behindcathedral_matis_zone"});
  When("opn_nearmuseum").Removes({HUNCHBACK, "gfx_behindcathedral_matis_zone"});
}

void rm_behindcathedral::Churchyard() {
  In();
  // The dagger's handle may still lie in the cathedral, and the thicket before whoever an older game let past it.
  FirstVisit().Enables({"grm_behindcathedral_roofcathedral"});
  CutScene("anmescape", {.video = "vid_behindcathedral_vid_escape",
                         .sound = "aud_clk_anmescape_behindcathedral",
                         .theme = "aud_danger_moment3_mus"})
      .Enables({"gzz_behindcathedral_hunchback", "gzz_behindcathedral_medicshop", "gzz_behindcathedral_cart",
                "gzz_behindcathedral_pond"})
      .Remarks();
  Speak("hunchback1",
        [] {
          return Talk{.conversation = {.name = "hunchback1",
                                       .dialog_character_loc = HUNCHBACK,
                                       .voc_list = {"aud_hunchback_1_voc", "aud_hunchback_2_voc"}}};
        })
      .Enables({"gfx_behindcathedral_bracelet_zone"})
      .Remarks();
  Use("bracelet")
      .Plays(HUNCHBACK, "gorbun_use_braslet")
      .Plays([this] { return use_bracelet(); })
      .LeavesPlaying(HUNCHBACK, "gorbun_st")
      .Enables({STORY_GATE})
      .Then([this] { cmn.GotoRoom("ho_hunchbackstory"); });
  Idle({.use = "matis", .remark = "matis_has_told"});
  Use("waterbucket")
      .Start([this] { ld.SoundEnvRemove(FIRE_SOUND); })
      .Plays("anm_behindcathedral_fire", "az_fire_use")
      .Removes({"spr_behindcathedral_hunchback1_fire"})
      .OpensWay("grm_behindcathedral_nearmuseum");
}

void rm_behindcathedral::Pond() {
  In("zz_pond");
  Idle({.use = "frog", .remark = "pond_frog"});
  PickUp("wood1").PartOf("wood");
  PickUp("blackfigure1")
      .PartOf("blackfigure")
      .Clears("gfx_pond_plank_zone", "chess_piece_first")
      .Frees({"spr_pond_wood1"});
  Use("daggerhandle").Plays("anm_pond_dagger", "dagger_use").Enables({"spr_pond_dagger"}).Yields("get_dagger");
  PickUp("dagger").Removes({"anm_pond_dagger"});
  Use("bucket")
      .Plays("anm_pond_bucket", "bucket_use")
      .Removes({"anm_pond_bucket"})
      .Enables({"spr_pond_waterbucket"})
      .Yields("get_waterbucket");
  PickUp("waterbucket");
  Use("gaff")
      .Plays("anm_pond_raft", "raft_use")
      .End([this] { Set("spr_behindcathedral_raft", {.x = RAFT_AT_BANK.x, .y = RAFT_AT_BANK.y}); })
      .Enables({"gfx_pond_clk_beltraft_zone"});
  Click("beltraft")
      .Start([this] { Set("obj_pond_belt", {.visible = true}); })
      .Sounds("aud_touch_raft_behindcathedral2")
      .Plays("anm_pond_raft", "raft_belt")
      .Enables({"spr_pond_belt"})
      .Yields("get_belt");
  UniformPiece(PickUp("belt")).Removes({"spr_behindcathedral_raft"}).Shows({"spr_behindcathedral_raft_end"});
}

void rm_behindcathedral::Cart() {
  In("zz_cart");
  const auto tell = [this] { TellWhatTheCartWaitsFor(); };
  for (const char* zone :
       {WHOLE_CART, "gfx_cart_dagger_cart_zone", "gfx_cart_jackscrew_zone", "gfx_cart_coppertracery_zone"})
    BindClick(zone, CURSOR_USE, tell);
  for (const char* tool : {"inv_dagger", "inv_jackscrew", "inv_coppertracery"})
    ld.use_add[tool].push_back({.zone = WHOLE_CART, .action = tell});

  PickUp("bracelet").RemovesFirst({"spr_behindcathedral_zz_bracelet"}).Enables({"gfx_cart_dagger_cart_zone"});
  Use("dagger_cart")
      .With("dagger")
      .Sounds("aud_use_dagger_behindcathedral")
      .Plays(CART, "cloth_use")
      .Removes({"spr_behindcathedral_cloth_whole"})
      .Shows({"spr_cart_clothpiece_sh", "spr_behindcathedral_cloth_ragged", "spr_behindcathedral_clothpiece"})
      .Enables({"spr_cart_clothpiece"});
  PickUp("clothpiece")
      .RemovesFirst({"spr_cart_clothpiece_sh"})
      .Sounds("aud_touch_cloth_behindcathedral")
      .Plays(CART, "cloth_end")
      .Shows({"spr_behindcathedral_bucketpart", "spr_cart_bucketpart_sh_top"})
      .Enables({"spr_cart_bucketpart"});
  PickUp("bucketpart").Opens().Enables({"gfx_cart_jackscrew_zone"});
  Use("jackscrew")
      .Plays(CART, "wood_use")
      .Shows({"spr_behindcathedral_cart_jack"})
      .End([this] { Set("obj_behindcathedral_cart_bed", {.angle = CART_JACKED_UP}); })
      .Frees({"spr_cart_wood3"});
  PickUp("wood3")
      .PartOf("wood")
      .RemovesFirst({"spr_cart_wood3_sh_top"})
      .Sounds("aud_chest_behindcathedral")
      .Plays(CART, "wood_use_end")
      .Enables({"gfx_cart_coppertracery_zone"});
  Use("coppertracery")
      .RemovesFirst({WHOLE_CART})
      .Plays(CART, "box_open")
      .Removes({"spr_behindcathedral_box_cap_close"})
      .Shows({"spr_behindcathedral_box_cap_open", "spr_cart_postalkey_sh_top", "spr_cart_securitypants_sh_top",
              "spr_cart_securitypants"})
      .Enables({"spr_cart_postalkey"});
  PickUp("postalkey").Enables({"spr_cart_securitypants"});
  UniformPiece(PickUp("securitypants"));
}

void rm_behindcathedral::MedicShop() {
  In("zz_medicshop");
  Use("hammer_medicshop")
      .With("hammer")
      .Sounds("aud_use_hammer_behindcathedral")
      .Plays("anm_medicshop_wood", "wood_use")
      .Removes({"anm_medicshop_wood"})
      .Enables({"spr_medicshop_wood2", "gfx_medicshop_clothpiece_zone"})
      .Frees({"spr_medicshop_jackscrew"})
      .Yields("get_wood2");
  PickUp("wood2").PartOf("wood");
  PickUp("jackscrew").Enables({"gfx_medicshop_opener_zone"});
  Use("clothpiece")
      .Plays("anm_medicshop_cloth", "cloth_use")
      .Leaves("anm_medicshop_cloth", "cloth_use_end", 0)
      .Enables({"spr_medicshop_salmiac"})
      .Yields("get_salmiac");
  PickUp("salmiac").Removes({"spr_medicshop_salmiac_tr"});
  Use("opener")
      .Plays("anm_medicshop_cascet", "cascet_use")
      .Shows({"spr_behindcathedral_needle_tr2", "spr_medicshop_needle_sh_top"})
      .Enables({"spr_medicshop_needle"});
  PickUp("needle");
}

void rm_behindcathedral::Hunchback() {
  In("zz_hunchback");
  Use("salmiac")
      .Plays("anm_hunchback_anm", "salmiac_use")
      .LeavesPlaying(HUNCHBACK, "gorbun_st")
      .Removes({"spr_behindcathedral_gorbun"})
      .Shows({HUNCHBACK})
      .Enables({"gfx_behindcathedral_dlg_behindcathedral_hunchback1_zone",
                "obj_behindcathedral_dlg_behindcathedral_hunchback1_zone"});
}

void rm_behindcathedral::PreOpen() {
  RoomModule::PreOpen();
  // Not in Ambience(): after the film the fire is heard again only at the next visit.
  if (!cmn.IsEventDone("use_waterbucket")) ld.SoundEnvAdd(FIRE_SOUND);
  ShowCloud();
}

void rm_behindcathedral::Close() { ld.SoundEnvRemove(FIRE_SOUND); }

Script rm_behindcathedral::use_bracelet() {
  Set(STORY_GATE, {.visible = true, .input = true, .active = true});
  co_await ld.Light(CLOUDS.front(), true, 1, CLOUD_FADE);
}

void rm_behindcathedral::TellWhatTheCartWaitsFor() const {
  for (const auto& [step, remark] : CART_WAITS_FOR)
    if (!cmn.IsEventDone(step)) return ld.ShowBbt(remark);
}

// That of the page at which the player left his story.
void rm_behindcathedral::ShowCloud() const {
  for (const string& cloud : CLOUDS) Set(cloud, {.alpha = 0});
  if (!cmn.IsEventDone("use_bracelet") || cmn.IsEventDone("win_hunchbackstory")) return;
  const int page = HoState(level, "hunchbackstory").Number("page", static_cast<int>(CLOUDS.size()));
  Set(CLOUDS[std::max(page, 1) - 1], {.alpha = 1});
}
