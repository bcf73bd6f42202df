#include "game/levels/level/rm_poststation/rm_poststation.h"

#include "game/shared/level.h"

namespace {

constexpr const char* ZODURIRO = "anm_poststation_andalinda";
constexpr const char* BOOK = "anm_poststation_use_book";
constexpr const char* BOOK_HUMS = "aud_spellbook_env";
constexpr const char* STORAGE_DOOR = "anm_luggagestorage_door";
constexpr const char* DISKS = "obj_luggagestorage_disks";  // the tokens that sit in the shut door
constexpr const char* WEB = "anm_luggagestorage_idle_web";

const vector<string> TOKENS{"use_token1", "use_token2"};

const Film SCREAMS{.video = "vid_poststation_vid_screams",
                   .sound = "aud_clk_anmscreams_poststation",
                   .voice = "aud_clk_anmscreams_poststation_voc",
                   .voice_delay = 0.1,
                   .theme = "aud_danger_moment2_mus"};
const Film APPEARANCE{.video = "vid_poststation_vid_claude_appearance",
                      .sound = "aud_clk_anmappearance_poststation",
                      .voice = "aud_clk_anmappearance_poststation_voc",
                      .voice_delay = 5,
                      .darkens = true,
                      .theme = "aud_danger_moment3_mus",
                      .on_entry = vector<string>{"get_fans"}};
const Film FAREWELL{.video = "vid_poststation_vid_claude_death",
                    .sound = "aud_clk_goodbyeklod_poststation",
                    .voice = "aud_clk_goodbyeklod_poststation_voc",
                    .voice_delay = 0.11,
                    .theme = "aud_danger_moment1_mus",
                    .on_entry = vector<string>{"use_fans"}};
const Film SUNRISE{.video = "vid_poststation_vid_outro3",
                   .sound = "aud_clk_outro3_poststation",
                   .voice = "aud_clk_outro3_poststation_voc",
                   .voice_delay = 0.25,
                   .darkens = true,
                   .on_entry = vector<string>{"win_curse"}};

Talk ZoduriroIsFree() {
  return {.conversation = {.name = "zoduriro",
                           .dialog_character_loc = ZODURIRO,
                           .voc_list = {"aud_zoduriro_1_voc", "aud_zoduriro_2_voc", "aud_zoduriro_3_voc"}},
          .gives = "get_token2",
          .speaker = "anm_poststation_zoduriro",
          .rests = "statick"};
}

Talk ZoduriroUrges() {
  return {.conversation = {.name = "zoduriro2", .dialog_character_loc = ZODURIRO, .voc_list = {"aud_zoduriro_4_voc"}}};
}

}  // namespace

rm_poststation::rm_poststation(Level& l) : RoomModule(l, "rm_poststation") {}

void rm_poststation::Story() {
  CloseUp("zz_luggagestorage");
  CloseUp("zz_reseption");
  CloseUp("zz_stand");

  Hall();
  Finale();
  Stand();
  Reception();
  LuggageStorage();

  SceneWon("mg_curse");
}

void rm_poststation::Hall() {
  In();
  FirstVisit();
  CutScene("anmscreams", SCREAMS)
      .Clears("gfx_poststation_stand_zone", "curtain_first")
      .Clears("gfx_poststation_storage_zone", "curtain_first")
      .Enables({"gzz_poststation_luggagestorage", "gzz_poststation_reseption", "gzz_poststation_stand",
                "gfx_poststation_julien_zone"})
      .Remarks();
  Idle({.use = "julien", .remark = "julien_is_wood"});
  Speak("zoduriro", ZoduriroIsFree)
      .Enables({"spr_poststation_token2", "gfx_poststation_fans_zone", "gfx_poststation_captive_zone"})
      .Remarks();
  Idle({.use = "captive", .remark = "zoduriro_watches"});
  PickUp("token2");
}

void rm_poststation::Finale() {
  CutScene("anmappearance", APPEARANCE)
      .RemovesFirst({"gfx_poststation_captive_zone"})
      .Clears("gfx_poststation_lectern_zone", "empty_lectern")
      .Refuses("spellbook", "stone_is_missing", "gfx_poststation_lectern_zone")
      .LeavesPlaying(ZODURIRO, "andalinda_fear")
      .Shows({"anm_poststation_reze"})
      .Enables({"gfx_poststation_fans_zone", "gfx_poststation_caught_zone"});
  Idle({.use = "caught", .remark = "zoduriro_is_caught"});
  Use("fans")
      .RemovesFirst({"gfx_poststation_caught_zone"})
      .Live([this](const string& dragged) { use_fans(dragged); })
      .LeavesPlaying(ZODURIRO, "andalinda_st_end")
      .Removes({"anm_poststation_use_fan"})
      .Enables({"gfx_poststation_clk_goodbyeklod_zone"});
  CutScene("goodbyeklod", FAREWELL)
      .LeavesPlaying(ZODURIRO, "andalinda_st_end")
      .Removes({"anm_poststation_reze"})
      .Shows({"anm_poststation_gorbun_st"})
      .End([this] {
        if (!cmn.IsEventDone("use_fans")) Finish("use_fans");
      })
      .Enables({"gfx_poststation_dlg_poststation_zoduriro2_zone", "obj_poststation_dlg_poststation_zoduriro2_zone",
                "gfx_poststation_matis_zone", "gfx_poststation_ash_zone"})
      .Yields("get_cursestone")
      .Then([this] { AnswerTheFarewell(); });
  for (const string who : {"matis", "ash", "zoduriro"}) Idle({.use = who, .remark = who + "_after_the_farewell"});
  PickUp("cursestone");
  Speak("zoduriro2", ZoduriroUrges)
      .Enables({"spr_poststation_cursestone", "gfx_poststation_spellbook_zone", "gfx_poststation_zoduriro_zone"})
      .Then([this] { ld.ShowBbt("after_clk_goodbyeklod"); });
  Idle({.use = "spellbook", .remark = "after_clk_goodbyeklod"});
  Use("spellbook")
      .Start([this] {
        if (!cmn.IsEventDone("use_spellbook")) ld.SoundEnvAdd(BOOK_HUMS);
      })
      .Plays(BOOK, "use_book")
      .LeavesPlaying(BOOK, "use_book_st")
      .Enables({"gfx_poststation_cursestone_zone"});
  Use("cursestone")
      .Start([this] { ld.SoundEnvRemove(BOOK_HUMS); })
      .Plays(BOOK, "use_book_stone")
      .Needs({"use_cursestone", "use_spellbook"})
      .Enables({"gmg_poststation_curse"})
      .Then([this] { cmn.GotoRoom("mg_curse"); });
  CutScene("outro3", SUNRISE).Then([this] { RollCredits(); });
}

void rm_poststation::Stand() {
  In("zz_stand");
  Click("brokemetalrod")
      .Plays("anm_stand_metalrod", "get_metalrod")
      .Sounds("aud_touch_rod_poststation")
      .Removes({"anm_stand_metalrod"})
      .Enables({"spr_stand_metalrod"})
      .Yields("get_metalrod");
  PickUp("metalrod");
  Use("stamp")
      .Plays("anm_stand_needstamp", "use_stamp")
      .Shows({"spr_poststation_zz_stand_open_2", "spr_poststation_disk1", "spr_stand_tokenshadow"})
      .Enables({"spr_stand_token1"});
  PickUp("token1").RemovesFirst({"spr_poststation_disk1"}).Removes({"spr_stand_tokenshadow"});
  Use("woodamulet")
      .Plays("anm_stand_use_amulet", "use_amulet")
      .Sounds("aud_use_gear1_nearmuseum")
      .Leaves("anm_stand_use_amulet", "click_amulet", 0)
      .Shows({"spr_poststation_amulet_set"})
      .Enables({"gfx_stand_clk_woodamulet_zone"});
  Click("woodamulet")
      .Plays("anm_stand_use_amulet", "click_amulet")
      .Sounds("aud_use_woodamulet_poststation")
      .Shows({"spr_poststation_zz_stand_open_1", "spr_poststation_dumbpruner"})
      .Enables({"spr_stand_dumbpruner"});
  PickUp("dumbpruner");
}

void rm_poststation::Reception() {
  In("zz_reseption");
  PickUp("flint").Removes({"spr_reseption_flintshadow", "spr_zz_reseption_lock1_tr", "spr_zz_reseption_lock2_tr",
                           "spr_zz_reseption_lock3_tr"});
  Use("metalrod")
      .Plays([this] { return use_metalrod(); })
      .Leaves("anm_reseption_anm", "use_metalrod")
      .LeavesPlaying(ZODURIRO, "zz_reseption_end")
      .Removes({"spr_poststation_grille"})
      .Enables({"gfx_reseption_clk_untying_zone"});
  Click("untying")
      .Plays("anm_reseption_static", "loose")
      .LeavesPlaying(ZODURIRO, "andalinda_st")
      .Shows({"spr_poststation_door_open"})
      .Enables({"gfx_poststation_dlg_poststation_zoduriro_zone", "obj_poststation_dlg_poststation_zoduriro_zone"});
}

void rm_poststation::LuggageStorage() {
  In("zz_luggagestorage");
  for (const string number : {"1", "2"}) {
    const string token = "token" + number, disk = "spr_luggagestorage_door_disk" + number;
    Use(token)
        .Plays([this, number] { return use_token(number); })
        .Removes({"anm_luggagestorage_" + token})
        .Shows({disk, disk + "_tr"})
        .End([this, number] { ShowToken(number); })
        .Needs(TOKENS)
        .Enables({"spr_luggagestorage_woodamulet"});
    BindClick(Row("use_" + token).trigger, CURSOR_USE, [this, token] { RattleStorageDoor(token); });
  }
  PickUp("woodamulet").Removes({"spr_luggagestorage_woodamuletshadow"});
}

// Visits

void rm_poststation::PreOpen() {
  RoomModule::PreOpen();
  // The farewell darkens the room only when it is due on entering.
  if (cmn.IsEventDone("use_fans") && !cmn.IsEventDone("clk_goodbyeklod")) SetLight(false);
}

void rm_poststation::Ambience() {
  RoomModule::Ambience();
  if (cmn.IsEventDone("use_spellbook") && !cmn.IsEventDone("use_cursestone")) ld.SoundEnvAdd(BOOK_HUMS);
}

// The finale

// The use is done only with the farewell: a game that is broken off before its end still has the fans.
Script rm_poststation::use_fans(string dragged) {
  {
    Locked lock(ld);
    Set(dragged, {.visible = false});
    Begin("use_fans");
    ld.SoundSfx("aud_use_fans_poststation");
    co_await Play("anm_poststation_use_fan", "use_fan");
    Set(dragged, {.visible = true});
  }
  Do("clk_goodbyeklod");
}

// Zoduriro is seen before she speaks.
Script rm_poststation::AnswerTheFarewell() {
  co_await RoomComesBack();
  Do("dlg_poststation_zoduriro2");
}

// Their theme follows the film at once; the room is not heard again.
void rm_poststation::RollCredits() {
  ld.SoundEnvStop();
  ld.SoundTheme("aud_maintheme_mus", true);
  SetLight(false);
  HideHud(false);
  cmn.MenuCredits(true);
}

// The close-ups

// The flint lies below the grille, and is taken with it.
Script rm_poststation::use_metalrod() {
  const Ending prised = Play("anm_reseption_anm", "use_metalrod");
  if (!cmn.IsEventDone("get_flint")) Do("get_flint");
  co_await prised;
}

// Either token may come first; the second one opens the door.
Script rm_poststation::use_token(string number) {
  co_await Play("anm_luggagestorage_token" + number, "use_token" + number);
  if (!cmn.IsEventDone(number == "1" ? "use_token2" : "use_token1")) co_return;
  Delete("anm_luggagestorage_token" + number);
  Set(DISKS, {.visible = false});
  Set(WEB, {.alpha = 1});
  ld.SoundSfx("aud_touch_token_poststation");
  co_await Play(STORAGE_DOOR, "open");
}

void rm_poststation::ShowToken(const string& number) {
  if (!ld.CheckRequirements(TOKENS)) return Set("spr_poststation_zz_disk_" + number, {.visible = true});
  Pose(STORAGE_DOOR, "end");
  Set(DISKS, {.visible = false});
  Set("spr_poststation_luggagestorage_open", {.alpha = 1});
  Set(WEB, {.alpha = 1, .input = true});
  Delete("spr_poststation_zz_disk_1");
  Delete("spr_poststation_zz_disk_2");
}

void rm_poststation::RattleStorageDoor(const string& token) {
  ld.SoundSfx("aud_touch_medium_door");
  ld.Need(STORAGE_DOOR, "idle_needtokens", "need_" + token);
}
