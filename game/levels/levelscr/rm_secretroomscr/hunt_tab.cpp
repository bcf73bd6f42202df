/*
 * Starts, resumes and wipes a morph hunt in the "sgm" progress, and keeps its best time in the
 * "scr" progress. PlayHunt asks first when the last run was won; otherwise it enters the stored
 * room, after ClearRun if there is nothing to resume. After a win CheckBestTime folds the run's
 * time into the record and may call ShowTime, whose panel HideTime fades out and Close detaches.
 */
#include "game/levels/levelscr/rm_secretroomscr/hunt_tab.h"

#include <algorithm>

#include "game/interface/dialogs/message_dialog.h"
#include "game/interface/int_panelsgm.h"
#include "game/shared/level.h"

namespace secretroomscr {

namespace {

constexpr const char *FIRST_ROOM = "rm_entrypointsgm", *FIRST_QUEST = "portrait";
constexpr const char *TIME_PANEL = "obj_secretroomscr_time", *TIME_BUTTON = "spr_secretroomscr_button_time";
constexpr double PANEL_FADE = 0.5, ABOVE_OLD_TIME = -50;

}  // namespace

HuntTab::HuntTab(Level& for_level) : Stagehand(for_level) {
  auto& messages = dynamic_cast<MessageDialog&>(*cmn.dialog.at("common"));
  messages.OfferYesAndNo("resetsgm", [this] { ClearRun(); });
  messages.OfferYesAndNo("finishsgm", [this] {
    ClearRun();
    PlayHunt();
  });
  // The keys go through the button's own press handler, and only while the scene yields a press
  // point for it.
  keys_ = engine.messages.Subscribe(engine::message::KEY, [this](const engine::Parameters& p) {
    const string key = Read(p, "key").Text();
    if ((key == "enter" || key == "escape") && scene.PressPoint(TIME_BUTTON)) Get(TIME_BUTTON).press(TIME_BUTTON);
  });
}

void HuntTab::PlayHunt() {
  ProgressCommonRecord& run = Run();
  if (run.gamewin) return cmn.DialogWindowShow("common", "finishsgm", FROM_CURSOR);
  // A run that lacks its room or quest cannot be resumed. gamestart is set after ClearRun because
  // ClearRun sets it to false.
  if (!run.gamestart || run.cur_room.empty() || run.cur_quest.empty()) {
    ClearRun();
    run.gamestart = true;
  }
  cmn.LevelSwitch("levelsgm", run.cur_room);
}

void HuntTab::ClearRun() {
  ProgressCommonRecord& run = Run();
  run.gamestart = run.gamewin = false;
  run.failed_without_hint = run.failed_less_6min = run.failed_less_12min = false;
  run.cur_quest = FIRST_QUEST;
  run.cur_room = run.currentroom = run.currentmaproom = FIRST_ROOM;
  run.time = 0;
  // Only the finds are undone; events without this prefix keep their state.
  for (auto& [event, record] : profile.progress["sgm"].events)
    if (event.starts_with("get_")) record.done = false;
}

void HuntTab::CheckBestTime() {
  if (!Run().gamewin || Run().gamestart) return;
  ProgressCommonRecord& room = profile.progress["scr"].common;
  const std::optional<double> old_best = room.time_sgm;
  if (!old_best) interface_impl.GetAchievement("sgm_wingame");
  // Without an old best the run's own time stands in for it, so a first win of 350 stores 350;
  // later, 400 against 350 also gives 350. old_best was copied before this, so the panel can still
  // show the former record.
  room.time_sgm = std::min(old_best.value_or(Run().time), Run().time);
  // The exchange clears the flag, so one win brings up the panel once, however often the room is
  // opened.
  if (std::exchange(room.ShowTime, false)) ShowTime({.old_best = old_best, .new_time = Run().time});
}

void HuntTab::ShowBestTime() {
  if (const auto best = profile.progress["scr"].common.time_sgm)
    ShowTime({.best = best});
  else
    interface.DialogShow("str_dialog_common_not_start_sgm");
}

Script HuntTab::ShowTime(Times times) {
  const std::pair<string, std::optional<double>> lines[] = {
      {"old_time", times.old_best}, {"new_time", times.new_time}, {"cur_time", times.best}};
  for (const auto& [line, time] : lines)
    Set("txt_secretroomscr_" + line, {.visible = time.has_value(), .param0 = MinutesAndSeconds(time.value_or(0))});
  Set("txt_secretroomscr_new_time", {.y = times.old_best ? ABOVE_OLD_TIME : 0});

  Attach(TIME_PANEL, "rm_secretroomscr");
  Set(TIME_PANEL, {.alpha = 0});
  // Off until the fade ends, so the button cannot start HideTime while the panel is still coming
  // in.
  Set(TIME_BUTTON, {.input = false});
  co_await Fade(TIME_PANEL, 1, PANEL_FADE);
  Set(TIME_BUTTON, {.input = true});
}

Script HuntTab::HideTime() {
  Set(TIME_BUTTON, {.input = false});
  co_await Fade(TIME_PANEL, 0, PANEL_FADE);
  Close();
}

void HuntTab::Close() { Detach(TIME_PANEL); }

}  // namespace secretroomscr
