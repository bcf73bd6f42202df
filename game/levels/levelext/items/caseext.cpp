#include "game/levels/levelext/levelext_inv.h"
#include "game/shared/level.h"

namespace {

constexpr const char* CASE = "anm_caseext_anm";
const vector<string> EMBLEMS{"spr_caseext_word", "spr_caseext_shield"};
const vector<string> CONTENTS{"spr_caseext_goldenhairpinext", "spr_caseext_twofeathersext"};
const vector<string> BOTH_PRESSED{"clk_emblemswordext", "clk_emblemshieldext"};

}  // namespace

// Either emblem may come first; the second one opens the case.
void levelext_inv::Case() {
  In("caseext");
  Idle("emblemswordext", "aud_xx_inv_caseext_bag_shield_sword", CASE, "idle_emblems");
  CaseEmblem("emblemsword", EMBLEMS[0], "inv_caseext_st2");
  CaseEmblem("emblemshield", EMBLEMS[1], "inv_caseext_st1");
  PickUp("goldenhairpinext").Removes({"inv_caseext_st5"});
  PickUp("twofeathersext").Removes({"inv_caseext_st4"});
}

// It is set in, and pressed without a click.
void levelext_inv::CaseEmblem(const string& emblem, const string& picture, const string& on_icon) {
  const string item = emblem + "ext", pressed = "clk_" + item;
  Use(item)
      .Uncovers({picture})
      .Plays(CASE, "use_" + emblem)
      .Shows({picture, on_icon})
      .Enables({"gfx_caseext_" + pressed + "_zone"})
      .Then([this, pressed] { Do(pressed); });
  Click(item)
      .Sounds("")
      .Plays(CASE, "click_" + emblem)
      .Plays([this] { return OpenCaseAtSecondEmblem(); })
      .End([this] {
        if (ld.CheckRequirements(BOTH_PRESSED)) LeaveCaseOpen();
      })
      .Needs(BOTH_PRESSED)
      .Enables(CONTENTS);
}

Script levelext_inv::OpenCaseAtSecondEmblem() {
  if (!cmn.IsEventDone(BOTH_PRESSED[0]) && !cmn.IsEventDone(BOTH_PRESSED[1])) co_return;
  for (const string& emblem : EMBLEMS) Delete(emblem);  // they go with the lid
  ld.SoundSfx("aud_inv_caseext_open_bag");
  co_await Play(CASE, "open");
  for (const string& thing : CONTENTS) Set(thing, {.visible = true});
  co_await Play(CASE, "get");
}

void levelext_inv::LeaveCaseOpen() {
  Pose(CASE, "get", LAST_FRAME);
  for (const string& emblem : EMBLEMS) Delete(emblem);
  for (const string shut : {"back", "st1", "st2"}) Delete("inv_caseext_" + shut);
  for (const string open : {"st3", "st4", "st5"}) Set("inv_caseext_" + open, {.alpha = 1});
}
