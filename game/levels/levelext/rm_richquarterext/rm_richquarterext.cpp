#include "game/levels/levelext/rm_richquarterext/rm_richquarterext.h"

#include "game/shared/level.h"

namespace {

constexpr const char *STARING = "vid_richquarterext_vid_cyclopus_static_1",
                     *GROWLING = "vid_richquarterext_vid_cyclopus_static_2";
const VideoTakes FREE_CYCLOPS{STARING, STARING, STARING, GROWLING, GROWLING, GROWLING};
const VideoTakes CHAINED_CYCLOPS{"vid_richquarterext_vid_cyclopus_chains_static_61"};
constexpr const char *ATTACK = "vid_richquarterext_vid_cyclopus_attack",
                     *CHAINING = "vid_richquarterext_vid_cyclopus_chains_125";
constexpr double CYCLOPS_RESTS_MIN = 0.5, CYCLOPS_RESTS_MAX = 2, CYCLOPS_APPEARS = 0.5;  // seconds

const StoryTime RAMPAGE{.since = {"clk_vidrichquarterext"}, .until = {"use_shacklesext"}};
constexpr const char* RAMPAGE_AMBIENCE = "aud_rm_richquarterext_situation_env";

constexpr const char* RUIN = "anm_statueext_anm";

constexpr const char *HIVE = "anm_flowersext_bees", *SWARM = "anm_flowersext_static_bees",
                     *OTHER_SWARM = "anm_flowersext_static_bees2";
constexpr Point SWARM_FLEES_TO{600, -600}, OTHER_SWARM_FLEES_TO{-600, 100};
constexpr double BEES_FLEE_AFTER = 0.9, BEES_FLEE_FOR = 1.4;  // seconds

}  // namespace

void rm_richquarterext::Story() {
  CloseUp("zz_flowersext");
  CloseUp("zz_statueext");

  Street();
  Cyclops();
  Statue();
  Flowers();
}

void rm_richquarterext::Ambience() {
  if (!cmn.IsEventDone("clk_vidrichquarterext")) return;
  SphereRoom::Ambience();
  ld.SoundEnvAdd(RAMPAGE_AMBIENCE, RAMPAGE);
}

void rm_richquarterext::Street() {
  In();
  FirstVisit();
  CutScene("vidrichquarterext", {.video = "vid_richquarterext_vid_boy_transform",
                                 .sound = "aud_boy_transform",
                                 .delay = 0.5,
                                 .darkens = true,
                                 .theme = "aud_danger_moment2_mus",
                                 .on_entry = vector<string>{}})
      .Removes({"spr_richquarterext_angel"})
      .Shows({"obj_richquarterext_statueext", "spr_richquarterext_cracks"})
      .Then([this] { ld.VidStaticShow(FREE_CYCLOPS, CYCLOPS_APPEARS); });
  KeeperCalls(FREE_CYCLOPS)
      .Shows({"gfx_richquarterext_ivoryext2", "gfx_richquarterext_forgingpartext"})
      .Enables({"gfx_richquarterext_shacklesext_zone", "gzz_richquarterext_flowersext", "gzz_richquarterext_statueext",
                "gfx_richquarterext_path_zone"})
      .Frees({"spr_richquarterext_ivoryext2", "spr_richquarterext_forgingpartext"});
  PickUp("forgingpartext");
  PickUp("ivoryext2").PartOf("ivoryext");
}

// The cyclops

void rm_richquarterext::Cyclops() {
  ld.VidStaticInit(FREE_CYCLOPS, {.place = name,
                                  .sfx = {"", "", "", "aud_anim_rm_richquarterext_static_1",
                                          "aud_anim_rm_richquarterext_static_2", "aud_anim_rm_richquarterext_static_3"},
                                  .wait_min = CYCLOPS_RESTS_MIN,
                                  .wait_max = CYCLOPS_RESTS_MAX,
                                  .when = RAMPAGE});
  ld.VidStaticInit(CHAINED_CYCLOPS, {.place = name, .when = {.since = {"use_shacklesext"}}});

  In();
  BindClick("gfx_richquarterext_shacklesext_zone", CURSOR_USE, [this] { CyclopsLunges(); });
  Use("shacklesext")
      .Clears("gfx_richquarterext_path_zone", "cyclops_bars_the_way")
      .Plays([this] { return use_shacklesext(); })
      .Removes({CHAINING})
      .OpensWay("grm_richquarterext_forestext");
}

Script rm_richquarterext::CyclopsLunges() {
  Locked lock(ld);
  ld.ShowBbt("need_shacklesext");
  ld.VidStaticHide(FREE_CYCLOPS, 0);
  Attach(ATTACK, name);
  ld.SoundSfx("aud_xx_rm_richquarterext_ogr");
  co_await Play(ATTACK);
  Detach(ATTACK);
  ld.VidStaticShow(FREE_CYCLOPS, 0, 1);
}

Script rm_richquarterext::use_shacklesext() {
  ld.SoundEnvRemove(RAMPAGE_AMBIENCE);
  ld.VidStaticHide(FREE_CYCLOPS, 0);
  Attach(CHAINING, name);
  co_await Play(CHAINING);
  ld.VidStaticShow(CHAINED_CYCLOPS, 0, 1);
}

// The broken angel

void rm_richquarterext::Statue() {
  In("zz_statueext");
  PickUp("ivoryext3").PartOf("ivoryext");
  PickUp("horseshoeext");
  Use("bellowsext")
      .Clears("gfx_statueext_block_zone", "need_sledgehammerext")
      .Plays(RUIN, "use_furs")
      .Removes({"anm_richquarterext_static_smoke"})
      .Shows({"gfx_statueext_birdext", "spr_statueext_birdext_sh"})
      .Enables({"spr_statueext_birdext", "gfx_statueext_sledgehammerext_zone"});
  PickUp("birdext");
  Use("sledgehammerext")
      .Plays(RUIN, "use_sledgehammer")
      .Removes({"spr_richquarterext_stone2"})
      .Shows({"spr_richquarterext_stone1", "gfx_statueext_snakeheadext", "spr_statueext_snakeheadext_sh"})
      .Enables({"spr_statueext_snakeheadext"});
  PickUp("snakeheadext").Removes({"spr_richquarterext_snakeheadex"});
}

// The rose bed

void rm_richquarterext::Flowers() {
  In("zz_flowersext");
  PickUp("keyholderext").Opens();
  Use("toxicsprayext")
      .Refuses("torchext", "torch_on_bees")
      .Plays([this] { return use_toxicsprayext(); })
      .Leaves(HIVE, "use_bees")
      .Removes({SWARM, OTHER_SWARM, "anm_richquarterext_static_bees"})
      .Shows({"gfx_flowersext_woodendiscext1", "gfx_flowersext_sawhandext"})
      .Frees({"spr_flowersext_woodendiscext1", "spr_flowersext_sawhandext"});
  // Green fire sent it here when the lair's seal broke.
  When("clk_anmvillainext3").Shows({"spr_flowersext_woodendiscext1", "spr_richquarterext_woodendiscext1"});
  PickUp("woodendiscext1").PartOf("woodendiscext");
  PickUp("sawhandext");
}

Script rm_richquarterext::use_toxicsprayext() {
  Wait(BEES_FLEE_AFTER).Then([this] {
    Move(SWARM, SWARM_FLEES_TO, BEES_FLEE_FOR);
    Move(OTHER_SWARM, OTHER_SWARM_FLEES_TO, BEES_FLEE_FOR);
  });
  co_await Play(HIVE, "use_bees");
}
