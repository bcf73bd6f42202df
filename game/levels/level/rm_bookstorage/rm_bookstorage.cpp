#include "game/levels/level/rm_bookstorage/rm_bookstorage.h"

#include "game/shared/level.h"

namespace {

constexpr double MEMORY_FADES = 1, AFTER_MEMORY = 0.5, FIGURES_FADE = 0.5;  // seconds

constexpr const char* KEEPER = "anm_bookstorage_anm_character";
constexpr const char* GLOBE = "anm_globe_anm_glob";
constexpr const char* GLOBE_DRAWER = "anm_globe_anm_cover";
constexpr const char* PLASTER = "anm_archive_anm_trowel";
constexpr const char* SHOWCASE = "anm_archive_anm_trowel_glasscutter";
constexpr const char* CABINET = "anm_archive_anm_logoarchive";
constexpr const char* MOUSE = "anm_bookshelf_anm_mouse";
constexpr const char* SHELF_COVER = "anm_bookshelf_anm_cover";
constexpr const char* FIGURES = "obj_bookshelf_win_books_zoom";

const vector<string> BOTH_CONTINENTS{"use_northamerica", "use_southamerica"};
const vector<string> CONTINENT_PIECES{"spr_globe_southamerica", "spr_globe_northamerica"};

const Memory SECRET_SOCIETY{
    .root = "dlg_globe_flashback",
    .portrait = "storyman",
    .pages = {{.film = "vid_globe_vid_flashback_01",
               .text = "str_globe_vid_flashback_1",
               .voice = "aud_flashback_secret_community_01_voc",
               .sound = "aud_flashback_secret_community_01"},
              {.film = "vid_globe_vid_flashback_02",
               .text = "str_globe_vid_flashback_2",
               .voice = "aud_flashback_secret_community_02_voc",
               .sound = "aud_flashback_secret_community_02"}},
};

Talk KeeperMissesHisPipe() {
  return {.conversation = {.name = "keeper1",
                           .dialog_character_loc = KEEPER,
                           .voc_list = {"aud_book_keeper_2_voc", "aud_book_keeper_3_voc"}}};
}

Talk KeeperGivesEmblem() {
  return {.conversation = {.name = "keeper2", .dialog_character_loc = KEEPER, .voc_list = {"aud_book_keeper_4_voc"}},
          .gives = "get_archivelogo",
          .speaker = "anm_bookstorage_keeper2",
          .rests = "statick"};
}

}  // namespace

rm_bookstorage::rm_bookstorage(Level& l)
    : RoomModule(l, "rm_bookstorage"), flashbacks_(l), figures_(l, [this] { Do("win_books"); }) {}

void rm_bookstorage::Story() {
  CloseUp("zz_bookshelf", {.PreOpen = [this] { figures_.Load(); }});
  CloseUp("zz_archive");
  CloseUp("zz_globe");
  ld.NoteInit("spr_bookshelf_notemini", "spr_bookshelf_note");
  ld.NoteRelaseLock("spr_bookshelf_notemini");
  ld.NoteInit("spr_archive_note_tr", "spr_archive_note");
  ld.NoteInit("spr_bookshelf_note_tr", "spr_archive_notebig");

  Keeper();
  Globe();
  Archive();
  Bookshelf();
}

void rm_bookstorage::Keeper() {
  In();
  FirstVisit();
  Speak("keeper1", KeeperMissesHisPipe)
      .Enables({"gfx_bookstorage_smokingpipe_zone", "gzz_bookstorage_bookshelf", "gzz_bookstorage_archive",
                "gzz_bookstorage_globe"})
      .Remarks();
  Use("smokingpipe")
      .Shows({"spr_bookstorage_keeper_pipe"})
      .Enables({"gfx_bookstorage_dlg_bookstorage_keeper2_zone", "obj_bookstorage_dlg_bookstorage_keeper2_zone"})
      .Then([this] { Do("dlg_bookstorage_keeper2"); });
  Speak("keeper2", KeeperGivesEmblem).Enables({"spr_bookstorage_archivelogo", "gfx_bookstorage_keeper_zone"}).Remarks();
  Idle({.use = "keeper", .remark = "keeper_smokes"});
  PickUp("archivelogo");
}

void rm_bookstorage::Globe() {
  In("zz_globe");
  PickUp("griffinclaw2").PartOf("griffinclaw").Removes({"spr_bookstorage_tr_griffinclaw2"});

  Idle("roseofwind", "aud_touch_small_door", GLOBE_DRAWER, "idle_windrose");
  Use("roseofwind")
      .Uncovers({"spr_globe_whiterook", "spr_globe_whiterook_sh"})
      .Plays(GLOBE_DRAWER, "use_windrose")
      .Removes({"spr_bookstorage_tr_cover1"})
      .Shows({"spr_globe_whiterook_sh", "spr_bookstorage_tr_windrose", "spr_bookstorage_tr_cover2"})
      .Enables({"spr_globe_whiterook"});
  PickUp("whiterook");

  Continent("northamerica", "southamerica", "spr_bookstorage_tr_glob2");
  Continent("southamerica", "northamerica", "spr_bookstorage_tr_glob1");
  Click("secretsociety")
      .Live([this](const string&) { clk_secretsociety(); })
      .Leaves(GLOBE, "end_door", 0)
      .Removes(CONTINENT_PIECES)
      .Enables({"spr_globe_trinket"});
  PickUp("trinket").Removes({"spr_bookstorage_tr_trinket"});
}

void rm_bookstorage::Continent(const string& continent, const string& other, const string& small_copy) {
  const string piece = "spr_globe_" + continent;
  Idle(continent, "aud_touch_small_wood", GLOBE, "idle_door");
  Use(continent)
      .Uncovers({piece})
      .Plays(GLOBE, "use_" + continent)
      .Plays([this] { return OpenGlobe(); })
      .Shows({piece, small_copy})
      .End([this] { LeaveGlobeOpen(); })
      .Needs(BOTH_CONTINENTS)
      .Enables({"gfx_globe_clk_secretsociety_zone"})
      .Then([this, other] {
        if (cmn.IsEventDone("use_" + other)) Do("clk_secretsociety");
      });
}

void rm_bookstorage::Archive() {
  In("zz_archive");
  PickUp("lamp").Removes({"anm_archive_anm_lamp", "spr_bookstorage_trash_lamp", "spr_archive_lamplight"});

  Idle("trowel", "aud_touch_small_plastic", PLASTER, "idle_trowel");
  Use("trowel")
      .Uncovers({"spr_archive_northamerica", "spr_archive_northamerica_sh"})
      .Plays(PLASTER, "use_trowel")
      .Removes({"spr_bookstorage_tr_plaster"})
      .Shows({"spr_archive_northamerica_sh"})
      .Enables({"spr_archive_northamerica"});
  PickUp("northamerica").Removes({"spr_bookstorage_tr_map"});

  Idle("glasscutter", "aud_touch_glass_bookstorage", SHOWCASE, "idle_glasscutter");
  Use("glasscutter")
      .Uncovers({"spr_archive_griffinclaw3", "spr_archive_griffinclaw3_sh"})
      .Plays(SHOWCASE, "use_glasscutter")
      .Removes({"spr_bookstorage_tr_gl2"})
      .Shows({"spr_archive_griffinclaw3_sh"})
      .Enables({"spr_archive_griffinclaw3"});
  PickUp("griffinclaw3").PartOf("griffinclaw");

  Idle("archivelogo", "aud_touch_small_door", CABINET, "idle_logoarchive");
  Use("archivelogo")
      .Uncovers({"spr_archive_archiveorder", "spr_archive_archiveorder_sh"})
      .Plays(CABINET, "use_logoarchive")
      .Shows({"spr_bookstorage_tr_logoarchive", "spr_archive_archiveorder_sh"})
      .Enables({"spr_archive_archiveorder"});
  PickUp("archiveorder");
}

void rm_bookstorage::Bookshelf() {
  In("zz_bookshelf");
  Idle({.use = "trinket", .sound = "aud_touch_mouse_bookstorage", .plays = {MOUSE, "mouse1"}, .rests = "static_mouse"});
  Use("trinket")
      .Uncovers({"spr_bookshelf_emptytube", "spr_bookshelf_emptytube_sh"})
      .Plays(MOUSE, "mouse2")
      .Removes({MOUSE, "spr_bookstorage_tr_mous"})
      .Shows({"spr_bookshelf_emptytube_sh"})
      .Enables({"spr_bookshelf_emptytube"});
  PickUp("emptytube").Opens().Removes({"spr_bookstorage_tr_pipe"});

  Idle("archiveorder", "aud_touch_small_wood", SHELF_COVER, "idle_cover");
  Use("archiveorder")
      .Plays("anm_bookshelf_anm_game", "use_note")
      .Leaves(SHELF_COVER, "played")
      .Removes({"spr_bookstorage_tr_mmg1"})
      .Shows({"spr_bookstorage_tr_note", "obj_bookshelf_figures", "obj_bookstorage_figures"})
      .End([this] { figures_.Load(); })
      .Enables({"gfx_bookshelf_win_books_zone"})
      .Unlocks([this] { ld.mmgZoomInit("win_books"); })
      .Then([this] { ld.mmgZoomShow("win_books"); });
  Win("books")
      .RemovesFirst({"obj_bookshelf_figures"})
      .Plays([this] { return win_books(); })
      .Leaves(SHELF_COVER, "open_cover")
      .Removes({"spr_bookstorage_trash", "obj_bookstorage_figures"})
      .Shows({"spr_bookstorage_tr_mmg2", "spr_bookshelf_gearlever_sh"})
      .Hides({FIGURES})
      .End([this] { figures_.Load(); })
      .Enables({"spr_bookshelf_spellbook", "spr_bookshelf_gearlever"});
  // The square near the museum has a row of its own for it: the hunchback waits there again.
  PickUp("spellbook").Removes({"spr_bookstorage_tr_spellbook"}).Remarks();
  PickUp("gearlever").Removes({"spr_bookstorage_tr_gearlever"});
}

// A continent is being set: the globe opens if the other one is in already.
Script rm_bookstorage::OpenGlobe() {
  if (!cmn.IsEventDone("use_northamerica") && !cmn.IsEventDone("use_southamerica")) co_return;
  ld.SoundSfx("aud_open_globe_bookstorage");
  Set("spr_globe_trinket", {.visible = true});
  Set("spr_globe_trinket_sh", {.visible = true});
  co_await Play(GLOBE, "open_door");
}

void rm_bookstorage::LeaveGlobeOpen() const {
  if (!ld.CheckRequirements(BOTH_CONTINENTS)) return;
  for (const char* inside :
       {"spr_globe_trinket", "spr_globe_trinket_sh", "spr_bookstorage_tr_glob", "spr_bookstorage_tr_trinket"})
    Set(inside, {.visible = true});
  Delete("spr_bookstorage_tr_glob2");
  Delete("spr_bookstorage_tr_glob1");
  Pose(GLOBE, "open_door", LAST_FRAME);
}

Script rm_bookstorage::clk_secretsociety() {
  Begin("clk_secretsociety");
  co_await flashbacks_.Tell(SECRET_SOCIETY);
  {
    Locked lock(ld);
    Pose(GLOBE, "end_door", 0);
    for (const string& piece : CONTINENT_PIECES) Delete(piece);
    co_await Wait(MEMORY_FADES);
    flashbacks_.Forget(SECRET_SOCIETY);
    ld.ShowBbt("after_clk_secretsociety");
    co_await Wait(AFTER_MEMORY);
    Finish("clk_secretsociety");
  }
  FollowUp("clk_secretsociety");
}

Script rm_bookstorage::win_books() {
  Pose(SHELF_COVER, "open_cover", 0);
  if (Get(FIGURES).input) {
    ld.mmgZoomShow("win_books");
    co_await Wait(FIGURES_FADE);
  }
  co_await OpenShelf();
}

Script rm_bookstorage::OpenShelf() {
  for (const char* behind : {"spr_bookshelf_spellbook", "spr_bookshelf_gearlever", "spr_bookshelf_gearlever_sh"})
    Set(behind, {.visible = true});
  ld.SoundSfx("aud_mmg_books_open");
  co_await Play(SHELF_COVER, "open_cover");
}
