/*
 * Carries out the clicks on the buttons around a scene. PuzzleModule finds the module on the
 * screen, and the buttons for rules, skip and reset hand their work to it; without one they leave
 * that part out. The small hint and the skip ask the game mode first.
 */
#include "game/levels/common/hud_buttons.h"

#include "game/interface/int_dialog_impl.h"
#include "game/shared/level.h"

void HudButtons::ButtonInfo_Click() {
  // The interface may name the puzzle itself; only an empty answer falls back to the open close-up
  // or the shown scene.
  string puzzle = interface.ButtonInfoShowForGame();
  if (puzzle.empty()) puzzle = GetObjectName(cmn.IsInSubRoom() ? cmn.GetCurrentSubRoom() : cmn.GetShownRoom());
  // The secret room replays puzzles of the other chapters, by the same rules.
  if (prg.current == "scr" && puzzle.ends_with("scr")) puzzle.resize(puzzle.size() - 3);

  const SceneModule* module = PuzzleModule();
  if (module) interface.DialogShow(module->Rules(puzzle), int_dialog_impl::FOOT);
  ld.SoundSfx("aud_click_menu");
}

void HudButtons::ButtonInfoHint_Click() {
  if (!ld.HintsAllowed()) return interface.DialogShow("str_dialog_hnt_hardcore");
  // Called through a copy, so a hint that replaces ButtonInfoHintFunc doesn't destroy the function
  // that is running. An empty one is skipped.
  if (const Callback hint = ButtonInfoHintFunc) hint();
}

void HudButtons::ButtonSkip_Click(bool charged) {
  const bool allowed = profile.gamemode == CUSTOM ? profile.gamemode_custom.skip : profile.gamemode != HARDCORE;
  if (!allowed) return interface.DialogShow("str_skip_hardcore");
  if (!charged) {
    Trace("Skip is not ready now.");
    return interface.DialogShow("str_dialog_skip_not_ready");
  }

  ld.SoundSfx("aud_skip");
  // Read before the skip, which may change what is on the screen. Only a puzzle in a scene of its
  // own counts for the achievement.
  const bool in_own_scene = !cmn.IsInSubRoom() && interface.GetCurrentComplexInv().empty();
  if (SceneModule* puzzle = PuzzleModule()) puzzle->Skip();
  interface.ButtonSkipReload(1);
  if (in_own_scene) interface_impl.CountSkipMgAchievement();
}

void HudButtons::ButtonReset_Click() {
  if (SceneModule* puzzle = PuzzleModule()) puzzle->Reset();
  ld.SoundSfx("aud_mgreset");
}

void HudButtons::ButtonMap_Click() {
  if (prg.current == "std") cmn.SetEventDone("tutorial_map1");
  ld.DeleteHintFx();  // its offer to jump would lie over the map
  interface.MapShow();
  if (!level.subroom.close_anim) cmn.CloseSubRoom();
}

void HudButtons::SetWidgetsVisible(const vector<string>& widgets, bool visible, bool fast) {
  for (const string& widget : widgets) interface.WidgetSetVisible(widget, visible, !fast);
}

// Puzzles inside an item belong to the chapter's items, all others to the scene on the screen.
SceneModule* HudButtons::PuzzleModule() const {
  return level.FindScene(interface.GetCurrentComplexInv().empty() ? cmn.GetShownRoom() : "level_inv");
}
