#include "game/levels/levelext/levelext_inv.h"

#include "game/levels/levelext/magic_sphere.h"
#include "game/shared/level.h"

namespace {

const GatheredItems::Parts GATHERED{
    {"dragonheadext", {"get_dragonheadext1", "get_dragonheadext2", "get_dragonheadext3"}},
    {"ivoryext", {"get_ivoryext1", "get_ivoryext2", "get_ivoryext3", "get_ivoryext4"}},
    {"photopartext", {"get_photopartext1", "get_photopartext2", "get_photopartext3"}},
    {"rodext", {"get_rodext1", "get_rodext2", "get_rodext3"}},
    {"safepartext", {"get_safepartext1", "get_safepartext2", "get_safepartext3", "get_safepartext4"}},
    {"woodendiscext", {"get_woodendiscext1", "win_treerootsext", "get_woodendiscext3"}},
};

}  // namespace

levelext_inv::levelext_inv(Level& l) : ItemViews(l, GATHERED) {}

void levelext_inv::Init() {
  ItemViews::Init();
  ld.hint["clk_pounchext_note"].use_place = "spr_pounchext_note_mini";
}

void levelext_inv::Story() {
  FirstAidKit();
  Pouch();
  RustySpring();
  KeyHolder();
  Bag();
  Case();
  Parchment();
  Spray();

  Offer("clk_magicsphereext", &levelext_inv::clk_magicsphereext);
  Set(MAGIC_SPHERE, {.press = [this] { clk_magicsphereext(); }});
}

StoryEvent& levelext_inv::NoteToRead(const string& note, const string& lying, const string& opened) {
  const auto put_back = [this, event = "clk_" + note] {
    if (cmn.IsEventDone(event)) return;
    Begin(event);
    Finish(event);
  };
  ld.NoteInit(lying, opened, {.phrase = note + "_clk", .func_preclose = put_back});
  ld.NoteRelaseLock(lying);
  return Click(note).Live([this, lying](const string&) { ld.NoteMDown(lying); });
}

// The keeper answers where he has called, once.
void levelext_inv::clk_magicsphereext() {
  const SphereCall* call = SphereCallIn(cmn.GetCurrentRoom());
  if (!call || !cmn.IsEventDone(call->glow) || cmn.IsEventDone(call->talk)) return ld.ShowBbt("clk_magicsphereext");
  if (!ld.IsTalking()) level.Find(call->room)->Call(call->talk);
}
