#include "game/levels/level/rm_housemari/rm_housemari.h"

#include "game/shared/level.h"

namespace {

constexpr double LOOK_CLOSER = 1.35;  // scale of the camera's move
constexpr Point LOOK_AT{40, -150};
constexpr double REMARK_AFTER = 1, FIRST_OUTLINE_FADE = 0.5;  // seconds

constexpr const char* COVER = "anm_fireplaceshelf_collfigure1";
constexpr const char* SECOND_FIGURE = "anm_fireplaceshelf_collfigure2";

string FigureEvent(int number) { return "use_collfigure" + std::to_string(number); }

}  // namespace

rm_housemari::rm_housemari(Level& l) : RoomModule(l, "rm_housemari"), mouse_(l, [this] { Do("win_mouse"); }) {}

void rm_housemari::Story() {
  CloseUp("zz_bedsidetable");
  CloseUp("zz_ship", {.PreOpen = [this] {
            if (cmn.IsEventDone("use_mousescgeme") && !cmn.IsEventDone("win_mouse")) mouse_.Load();
          }});
  CloseUp("zz_fireplaceshelf");
  CloseUp("zz_julientable", {.Open = [this] { OfferTutorial("tutorial_get"); }});
  ld.NoteInit("spr_julientable_note_small", "spr_julientable_note_big", "clk_julientable_note");
  ld.NoteRelaseLock("spr_julientable_note_small");

  In();
  FirstVisit();
  Click("anmjulien")
      .Plays([this] { return clk_anmjulien(); })
      .Enables({"gzz_housemari_bedsidetable", "gzz_housemari_ship", "gzz_housemari_fireplaceshelf",
                "gzz_housemari_julientable"})
      .Then([this] {
        OfferTutorial("tutorial_zz");
        ld.SoundTheme("aud_danger_moment3_mus");
      });
  JulienTable();
  FireplaceShelf();
  Ship();
  BedsideTable();

  SceneWon("ho_juliennotes");
}

void rm_housemari::JulienTable() {
  In("zz_julientable");
  PickUp("wenzelj").Removes({"spr_housemari_wenzelj"}).Enables({"gfx_julientable_julienkey_zone"}).Then([this] {
    OfferTutorial("tutorial_deploy");
  });
  Use("julienkey")
      .Plays("anm_julientable_anm", "use_key")
      .Removes({"spr_housemari_lock_closed"})
      .Shows({"spr_housemari_openbook"})
      .Enables({"gho_housemari_juliennotes"})
      .Remarks()
      .Then([this] { OfferTutorial("tutorial_hosparkles"); });
}

void rm_housemari::FireplaceShelf() {
  In("zz_fireplaceshelf");
  BindClick("gfx_hunchbackbag_spring", CURSOR_GET, [this] { Do("get_spring"); });
  PickUp("spring").RemovesFirst({"gfx_hunchbackbag_spring"}).Removes({"spr_housemari_spring"});
  Use("earrings")
      .Plays("anm_fireplaceshelf_use_earrings", "use_shackle")
      .Removes({"spr_housemari_closeddoor"})
      .Shows({"spr_housemari_shackle", "spr_housemari_shackle2", "spr_housemari_opendoor"})
      .Enables({"spr_fireplaceshelf_leatherpackage", "spr_fireplaceshelf_chain"});
  PickUp("leatherpackage").Opens().Removes({"spr_housemari_leatherpackage"});
  PickUp("chain").Removes({"spr_housemari_chain"});
  Figure(1, "use_organgrinder", "spr_housemari_organgrinder");
  Figure(2, "use_elisabet", "spr_housemari_elisabet");
  PickUp("circussymbol2").PartOf("circussymbol").Removes({"spr_housemari_circussymbol2"});
  PickUp("sharpener").Removes({"spr_housemari_sharpener"}).Enables({"spr_fireplaceshelf_circussymbol2"});
}

// Two figures stand on a music box, in any order; the second one opens it.
void rm_housemari::Figure(int number, const string& animation, const string& room_copy) {
  const string event = FigureEvent(number), other = FigureEvent(3 - number);
  const string object = number == 1 ? COVER : SECOND_FIGURE;
  BindClick("gfx_fireplaceshelf_collfigure" + std::to_string(number) + "_zone", CURSOR_USE,
            [this, number] { RattleMusicBox(number); });
  Use("collfigure" + std::to_string(number))
      .Plays([this, number, animation] { return use_collfigure(number, animation); })
      .End([this, other, object, animation, room_copy] {
        if (cmn.IsEventDone(other)) {
          Delete(SECOND_FIGURE);
          Pose(COVER, "use_cover", LAST_FRAME);
          for (const char* copy : {"cover", "elisabet", "organgrinder"}) Delete("spr_housemari_" + string(copy));
        } else {
          Set(room_copy, {.alpha = 1});
          Pose(object, animation, LAST_FRAME);
        }
      })
      .Needs({"use_collfigure1", "use_collfigure2"})
      .Enables({"spr_fireplaceshelf_sharpener"})
      .Unlocks([this] { Set("spr_fireplaceshelf_circussymbol2", {.visible = true}); });  // half under the sharpener
}

void rm_housemari::Ship() {
  In("zz_ship");
  PickUp("pencil1")
      .PartOf("pencil")
      .Clears("gfx_ship_bottle_zone", "pencil_first")
      .Removes({"spr_housemari_pencil1"})
      .Enables({"gfx_ship_clk_oncork_zone"});
  Click("oncork")
      .Plays("anm_ship_botle", "click_tube")
      .Leaves("anm_ship_botle", "idle_key", 0)
      .Removes({"spr_housemari_tube_tr"})
      .Shows({"spr_housemari_bottle"})
      .Enables({"gfx_ship_paperclip_zone"});
  Use("paperclip")
      .Plays("anm_ship_botle", "use_crochethook")
      .Sounds("aud_use_crochet_housemari")
      .Removes({"spr_housemari_bottle"})
      .Shows({"spr_housemari_bottle_fished", "spr_housemari_julienkey"})
      .Enables({"spr_ship_julienkey"});
  PickUp("julienkey");
  Idle("mousescgeme", "aud_touch_small_plastic", "anm_ship_use_schematic");
  Use("mousescgeme")
      .Plays([this] { return use_mousescgeme(); })
      .Leaves("anm_ship_use_schematic", "use_schematic")
      .Shows({"spr_housemari_schematic"})
      .End([this] { Set("obj_ship_mouse_zone_1", {.alpha = 1}); })
      .Frees({"obj_ship_mouse", "obj_ship_mouse_zone_1", "gfx_ship_win_mouse_zone"})
      .Then([this] { mouse_.Load(); });
  Win("mouse")
      .Hints([this] { mouse_.Hint(); })
      .Removes({"obj_ship_mouse", "obj_housemari_ship_mouse_mmg"})
      .Shows({"spr_housemari_mechmouse"})
      .Enables({"spr_ship_mechmouse"});
  PickUp("mechmouse").Removes({"spr_housemari_mechmouse"});
}

void rm_housemari::BedsideTable() {
  In("zz_bedsidetable");
  Click("breakchain")
      .Refuses("chain", "chain_on_old_chain")
      .Plays("anm_bedsidetable_chain", "click_chain")
      .Removes({"spr_housemari_chainrust"})
      .Shows({"spr_housemari_box"})
      .Enables({"gfx_bedsidetable_chain_zone"})
      .Remarks();
  Idle({.use = "chain", .remark = "after_clk_breakchain"});
  Use("chain")
      .Plays("anm_bedsidetable_chain", "use_chain")
      .Removes({"spr_housemari_box"})
      .Shows({"spr_housemari_boxopen1", "spr_housemari_collfigure1", "spr_housemari_vostralprint"})
      .Enables({"spr_bedsidetable_vostralprint", "spr_bedsidetable_collfigure1"});
  PickUp("vostralprint").Removes({"spr_housemari_vostralprint"});
  PickUp("collfigure1").Removes({"spr_housemari_collfigure1"});
  Use("lily")
      .Plays("anm_bedsidetable_heraldically", "use_heraldically")
      .Removes({"spr_housemari_box2", "spr_housemari_box_tr"})
      .Shows(
          {"spr_housemari_boxopen2", "spr_housemari_boxopen_tr2", "spr_housemari_mousescgeme", "spr_housemari_shawl"})
      .Enables({"spr_bedsidetable_mousescgeme", "spr_bedsidetable_shawl"});
  PickUp("mousescgeme");
  PickUp("shawl").Removes({"spr_housemari_shawl"});
}

void rm_housemari::Open() {
  RoomModule::Open();
  for (const char* tutorial : {"tutorial_zz", "tutorial_deploy", "tutorial_hint", "tutorial_hosparkles"})
    OfferTutorial(tutorial);
}

// The look goes over to Julien's things, and back.
Script rm_housemari::clk_anmjulien() {
  Wait(REMARK_AFTER).Then([this] { ld.ShowBbt("after_anmjulien"); });
  Animate(
      name, Track::Scale,
      {{0, STRAIGHT, 1}, {0.3, STRAIGHT, 1}, {1, SLOWING_DOWN, LOOK_CLOSER}, {2, STRAIGHT, LOOK_CLOSER}, {3, SOFT, 1}});
  co_await Animate(name, Track::Position,
                   {{0, STRAIGHT, 0, 0},
                    {0.3, STRAIGHT, 0, 0},
                    {1, SLOWING_DOWN, LOOK_AT.x, LOOK_AT.y},
                    {2, STRAIGHT, LOOK_AT.x, LOOK_AT.y},
                    {3, SOFT, 0, 0}});
}

Script rm_housemari::use_collfigure(int number, string animation) {
  co_await Play(number == 1 ? COVER : SECOND_FIGURE, animation);
  if (!cmn.IsEventDone(FigureEvent(3 - number))) co_return;
  Delete(SECOND_FIGURE);
  ld.SoundSfx("aud_touch_collfigure_housemari");
  co_await Play(COVER, "use_cover");
}

Script rm_housemari::RattleMusicBox(int number) {
  ld.ShowBbt("need_collfigure" + std::to_string(number));
  if (cmn.IsEventDone(FigureEvent(1)) || cmn.IsEventDone(FigureEvent(2))) co_return;
  Locked lock(ld);
  ld.SoundSfx("aud_touch_small_plastic");
  Set(SECOND_FIGURE, {.alpha = 0});
  co_await Play(COVER, "idle_cover");
  Set(SECOND_FIGURE, {.alpha = 1});
  Pose(COVER, "use_organgrinder");
}

Script rm_housemari::use_mousescgeme() {
  co_await Play("anm_ship_use_schematic", "use_schematic");
  co_await Fade("obj_ship_mouse_zone_1", 1, FIRST_OUTLINE_FADE);
}
