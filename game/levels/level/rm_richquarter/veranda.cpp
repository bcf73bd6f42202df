// The veranda: a flower bed, a board of plates that waits for two symbols, a garden door that waits for two bears.
#include "game/levels/level/rm_richquarter/rm_richquarter.h"
#include "game/shared/level.h"

namespace {

constexpr const char* PLATES_BOARD = "spr_veranda_back_mmg";
const vector<string> SYMBOLS{"use_goldensymbol", "use_silversymbol"};

// The first one's clip is the whole door.
constexpr const char *GARDEN_DOOR = "anm_veranda_use_beartalisman1", *SECOND_BEAR = "anm_veranda_use_beartalisman2";
const vector<string> TALISMANS{"use_beartalisman1", "use_beartalisman2"};

}  // namespace

void rm_richquarter::Veranda() {
  In("zz_veranda");
  Use("shovel_veranda")
      .With("shovel")
      .Plays("anm_veranda_use_shovel", "use_shovel")
      .Sounds("aud_use_shovel_richquarter")
      .Removes({"spr_richquarter_earth5"})
      .Shows({"spr_veranda_tile1_sh"})
      .Enables({"spr_veranda_tile1"});
  PickUp("tile1").PartOf("tile");

  Idle({.use = "cabinet", .remark = "cabinet_is_shut"});
  Symbol("goldensymbol", "use_symbol", "use_silversymbol");
  Symbol("silversymbol", "use_silversymbo", "use_goldensymbol");
  Win("symbols")
      .Plays("anm_veranda_open_cover", "open_cover")
      .Shows({"spr_veranda_tr", "spr_veranda_wenzelf_sh", "spr_veranda_gardentongs_sh", "spr_richquarter_drawer"})
      .End([this] { Set("obj_veranda_back_mmg", {.input = false}); })
      .Enables({"spr_veranda_wenzelf", "spr_veranda_gardentongs"});
  BehindPlates("wenzelf", "get_gardentongs");
  BehindPlates("gardentongs", "get_wenzelf");

  Talisman("beartalisman1", "use_beartalisman", "use_beartalisman2");
  Talisman("beartalisman2", "use_beartalisman2", "use_beartalisman1");
}

// Either symbol may come first; the second one brings out the plates.
void rm_richquarter::Symbol(const string& symbol, const string& function, const string& other) {
  Use(symbol)
      .Plays("anm_veranda_use_" + symbol, function)
      .Plays([this, other] { return RevealPlates(other); })
      .Shows({"spr_richquarter_" + symbol + "_set"})
      .End([this] {
        if (!ld.CheckRequirements(SYMBOLS)) return;
        plates_.Load();
        LayBoard(PLATES_BOARD, "zz_veranda");
        for (const char* shutter : {"anm_veranda_idle_mmg", "spr_richquarter_shutter", "gfx_veranda_cabinet_zone"})
          Delete(shutter);
      })
      .Needs(SYMBOLS)
      .Frees({"gfx_veranda_win_symbols_zone"})
      .Then([this] { ShowPlates(); });
}

Script rm_richquarter::RevealPlates(string other) {
  if (cmn.IsEventDone(other)) co_await FadeInBoard(plates_, PLATES_BOARD, "zz_veranda");
}

void rm_richquarter::ShowPlates() {
  if (!ld.CheckRequirements(SYMBOLS) || !Exists(PLATES_BOARD)) return;
  if (!cmn.IsEventDone("win_symbols")) cmn.MiniGameShow("symbols");
  plates_.Load();
}

// The board goes with the last of the two things that it kept.
void rm_richquarter::BehindPlates(const string& item, const string& other) {
  PickUp(item)
      .RemovesFirst({"spr_veranda_" + item + "_sh"})
      .Sounds("")
      .Plays([this, other] { return PutPlatesAway(other); })
      .End([this, other] {
        if (cmn.IsEventDone(other)) Delete(PLATES_BOARD);
      });
}

Script rm_richquarter::PutPlatesAway(string other) {
  if (cmn.IsEventDone(other)) co_await Fade(PLATES_BOARD, 0, BOARD_FADE);
}

// Either bear may come first; the second one opens the garden.
void rm_richquarter::Talisman(const string& talisman, const string& function, const string& other) {
  BindClick("gfx_veranda_" + talisman + "_zone", CURSOR_USE, [this] { RattleGardenDoor(); });
  Use(talisman)
      .Plays("anm_veranda_use_" + talisman, function)
      .Plays([this, other] { return OpenGarden(other); })
      .Shows({"spr_richquarter_beartalisman1"})
      .End([this] {
        if (!ld.CheckRequirements(TALISMANS)) return;
        Pose(GARDEN_DOOR, "use_open", LAST_FRAME);
        Set("spr_richquarter_coveropen", {.alpha = 1});
        for (const char* gone : {SECOND_BEAR, "spr_richquarter_beartalisman1", "spr_richquarter_coverclosed"})
          Delete(gone);
      })
      .Needs(TALISMANS)
      .Enables({"gho_richquarter_gardenho"});
}

Script rm_richquarter::OpenGarden(string other) {
  if (!cmn.IsEventDone(other)) co_return;
  Delete(SECOND_BEAR);
  ld.SoundSfx("aud_open_ho_garden");
  co_await Play(GARDEN_DOOR, "use_open");
}

Script rm_richquarter::RattleGardenDoor() {
  ld.ShowBbt("need_beartalisman1");
  if (ld.CountRequirements(TALISMANS) > 0) co_return;
  Locked lock(ld);
  Set(SECOND_BEAR, {.alpha = 0});
  ld.SoundSfx("aud_touch_small_door");
  co_await Play(GARDEN_DOOR, "idle_beartalisman");
  Set(SECOND_BEAR, {.alpha = 1});
}
