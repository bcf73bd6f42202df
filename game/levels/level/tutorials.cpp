#include "game/levels/level/tutorials.h"

#include <algorithm>

#include "game/shared/interface/int_complex_inv.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/int_panel_notification.h"
#include "game/shared/level.h"

namespace {

constexpr double NOTICE_LANDS = 0.7;  // seconds
constexpr double OFF_ITEM = 50;       // points, to its upper right: a button may stand above it
constexpr const char* QUESTION = "tutorial_question";
// It comes and goes with the notice.
const TutorialArrow UNDER_THE_NOTICE{36, 49, 0.785, "obj_int_panel_notification_achievement"};

bool IsNotice(const string& tutorial) {
  return tutorial == "tutorial_ach" || tutorial == "tutorial_puzzle" || tutorial == "tutorial_morph" ||
         tutorial == "tutorial_card";
}

}  // namespace

struct Tutorials::Lesson {
  string name;
  Point at;
  vector<TutorialArrow> arrows;
  vector<string> since, before;           // shown while all of one are done and none of the other
  bool special = false;                   // stays when the player skips the usual ones
  bool CustomMode::*mode_flag = nullptr;  // taught in the custom mode only with this flag
  bool not_in_hardcore = false;
  bool withheld = false;  // its moment comes, but it is never shown
};

const vector<Tutorials::Lesson>& Tutorials::Lessons() {
  static const vector<Lesson> lessons{
      {.name = QUESTION, .at = {500, 180}, .since = {"opn_seafront"}},
      {.name = "tutorial_dialog",
       .at = {550, 150},
       .arrows = {{-350, 112, 3.14}},
       .since = {QUESTION},
       .before = {"dlg_seafront_mari1"}},
      {.name = "tutorial_gate",
       .at = {410, 100},
       .arrows = {{-230, 230, 2.32}},
       .since = {"dlg_seafront_mari1"},
       .before = {"opn_housemari"}},
      {.name = "tutorial_zz",
       .at = {400, 300},
       .arrows = {{161, 209, -2.36}},
       .since = {"clk_anmjulien"},
       .before = {"get_wenzelj"}},
      {.name = "tutorial_get", .at = {700, 100}, .arrows = {{-21, 170, 2.36}}, .before = {"get_wenzelj"}},
      {.name = "tutorial_deploy",
       .at = {515, 390},
       .arrows = {{OFF_ITEM, -OFF_ITEM, 2.36, "hub_int_inventory_wallet"}},
       .since = {"get_wenzelj"},
       .before = {"use_wenzelj"},
       .special = true,
       .mode_flag = &CustomMode::plus_inv},
      {.name = "tutorial_use",
       .at = {590, 100},
       .arrows = {{OFF_ITEM, -OFF_ITEM, 2.36, "hub_int_inventory_wenzelj"}, {0, -55, 3.14, "inv_complex_wallet"}},
       .since = {"get_wenzelj"},
       .before = {"use_wenzelj"}},
      {.name = "tutorial_hint",
       .at = {410, 430},
       .arrows = {{-260, 170, 2.32, "", LEFT_EDGE}},
       .since = {"use_wenzelj"},
       .mode_flag = &CustomMode::hint},
      {.name = "tutorial_hosparkles",
       .at = {570, 130},
       .arrows = {{0, 290, 3.14}},
       .since = {"use_julienkey"},
       .before = {"win_juliennotes"},
       .mode_flag = &CustomMode::sparkle_area,
       .not_in_hardcore = true},
      {.name = "tutorial_newho1", .at = {512, 350}, .arrows = {{0, 308, 3.14}}, .since = {QUESTION}, .special = true},
      {.name = "tutorial_mg",
       .at = {531, 380},
       .arrows = {{290, 40, 4.71, "", RIGHT_EDGE}, {-359, 230, 2.12, "", LEFT_EDGE}},
       .since = {"use_suitcasecode"},
       .before = {"win_suitcase"},
       .mode_flag = &CustomMode::skip,
       .not_in_hardcore = true},
      {.name = "tutorial_hopair", .at = {512, 350}, .since = {QUESTION}, .special = true},
      {.name = "tutorial_map2", .at = {600, 200}, .since = {QUESTION}},
      {.name = "tutorial_ach", .at = {512, 300}, .arrows = {UNDER_THE_NOTICE}, .since = {QUESTION}, .special = true},
      {.name = "tutorial_puzzle", .at = {512, 300}, .arrows = {UNDER_THE_NOTICE}, .since = {QUESTION}, .special = true},
      {.name = "tutorial_morph", .at = {512, 300}, .arrows = {UNDER_THE_NOTICE}, .since = {QUESTION}, .special = true},
      {.name = "tutorial_card", .at = {512, 300}, .arrows = {UNDER_THE_NOTICE}, .since = {QUESTION}, .special = true},
      {.name = "tutorial_map1", .at = {700, 350}, .arrows = {{210, 250, -2.36, "", RIGHT_EDGE}}, .withheld = true},
      // The story has neither this event nor a diary.
      {.name = "tutorial_btndiary",
       .at = {580, 350},
       .arrows = {{260, 270, -2.36, "", RIGHT_EDGE}},
       .since = {"get_markdonald"},
       .special = true},
      {.name = "tutorial_diary", .at = {450, 350}, .special = true},
  };
  return lessons;
}

const Tutorials::Lesson& Tutorials::Find(const string& tutorial) {
  return *std::ranges::find(Lessons(), tutorial, &Lesson::name);
}

vector<string> Tutorials::Names() {
  vector<string> names;
  for (const Lesson& lesson : Lessons()) names.push_back(lesson.name);
  return names;
}

void Tutorials::SubscribeMoments() {
  // The task may stay up for long, and tips are of most use before the first step.
  cmn.AddSubscriber("show_dialog_task", [this] {
    if (!cmn.IsEventDone("dlg_seafront_mari1")) First(QUESTION);
  });
  cmn.AddSubscriber("hide_dialog_task", [this] {
    First(QUESTION);
    First("tutorial_gate");
  });
  cmn.AddSubscriber("show_map", [this] { First("tutorial_map2"); });
  cmn.AddSubscriber("hide_map", [this] {
    if (current_ == "tutorial_map2") Answer("yes");
  });
  cmn.AddSubscriber("show_dialog_ho", [this] {
    if (current_ == "tutorial_newho1" || current_ == "tutorial_hopair") Answer("yes");
  });
  for (const Lesson& lesson : Lessons())
    for (const string& learned : lesson.before)
      for (const string& when : {learned, learned + "_end"})
        cmn.AddSubscriber(when, [this, name = lesson.name] {
          if (current_ == name) Answer("yes");
        });
  // Who goes on has learned what was taught in the old place. A notice may come with the new place: its tip stays.
  places_ = engine.messages.Subscribe(PLACE_SHOWN, [this](const auto&) {
    const bool just_came = IsNotice(current_) && !notice_held_;
    if (!current_.empty() && current_ != QUESTION && !just_came) Answer("yes");
    First("tutorial_gate");
  });
  ld.ZRMeventAdd("CloseAfter", "inv_complex_wallet", [this] { First("tutorial_gate"); });
}

void Tutorials::First(const string& tutorial) {
  const Lesson& lesson = Find(tutorial);
  if (lesson.withheld || prg.current != "std" || ld.IsTalking() || !ld.CheckRequirements(lesson.since)) return;
  if (std::ranges::any_of(lesson.before, [this](const string& event) { return cmn.IsEventDone(event); })) return;
  if (tutorial == "tutorial_deploy") ShowInventory();
  if (cmn.IsEventDone(tutorial)) return;
  if (tutorial == "tutorial_gate" && !IsDoorInSight()) return;
  if (tutorial == "tutorial_hint" && ld.Panel_NotificationClk) return;
  if (!Wanted(lesson)) return;
  Show(lesson);
  if (IsNotice(tutorial)) HoldNotice(tutorial);
}

// Of the first door to be taught, which a close-up or an item's view may cover.
bool Tutorials::IsDoorInSight() const {
  const auto* view = interface.Added<int_complex_inv>();
  return cmn.GetShownRoom() == "rm_seafront" && !cmn.IsInSubRoom() && (!view || view->GetState() == Widget::HIDDEN);
}

bool Tutorials::Wanted(const Lesson& lesson) {
  const bool custom = profile.gamemode == CUSTOM;
  if ((!custom && profile.gamemode != CASUAL) || (custom && !profile.gamemode_custom.tutorial)) {
    MarkAllDone();
    return false;
  }
  const bool too_early = lesson.name != QUESTION && !cmn.IsEventDone(QUESTION);  // the player has found it alone
  if (too_early || (lesson.not_in_hardcore && profile.gamemode == HARDCORE) ||
      (custom && lesson.mode_flag && !(profile.gamemode_custom.*lesson.mode_flag))) {
    cmn.SetEventDone(lesson.name);
    return false;
  }
  return true;
}

void Tutorials::Show(const Lesson& lesson) {
  current_ = lesson.name;
  if (lesson.name == "tutorial_deploy" || lesson.name == "tutorial_use") HoldInventory(true);
  interface.TutorialShow("str_" + lesson.name, lesson.name == QUESTION, lesson.at, lesson.arrows);
}

void Tutorials::Answer(const string& button) {
  const string answered = std::exchange(current_, "");
  ReleaseNotice();
  HoldInventory(false);
  interface.TutorialHide();
  if (answered.empty()) return;
  if (button == "no") return MarkAllDone();
  cmn.SetEventDone(answered);
  if (button == "skip") return MarkAllDone(false);
  if (answered == QUESTION) First("tutorial_dialog");
  if (answered == "tutorial_zz") First("tutorial_hint");
  if (answered == "tutorial_map2") cmn.SetEventDone("tutorial_map1");
}

void Tutorials::TutorialDisable() {
  Answer("no");
  MarkAllDone();
}

void Tutorials::MarkAllDone(bool special_too) {
  for (const Lesson& lesson : Lessons())
    if ((special_too || !lesson.special) && !cmn.IsEventDone(lesson.name)) cmn.SetEventDone(lesson.name);
}

// What is wanted next lies in it, also for those who need no lesson.
void Tutorials::ShowInventory() {
  if (auto* inventory = interface.Added<int_inventory>(); inventory && !inventory->IsOpen()) inventory->Show(true);
}

// The bar stays open while something in it is explained.
void Tutorials::HoldInventory(bool hold) {
  if (auto* inventory = interface.Added<int_inventory>()) inventory->TempLock(hold);
}

// A notice stays on the screen while it is explained.
void Tutorials::HoldNotice(const string& tutorial) {
  Wait(NOTICE_LANDS).Then([this, tutorial] {
    if (current_ != tutorial) return;
    notice_held_ = true;
    scene.StopTimer(int_panel_notification::STAY_TIMER);
  });
}

void Tutorials::ReleaseNotice() {
  if (std::exchange(notice_held_, false)) scene.ResumeTimer(int_panel_notification::STAY_TIMER);
}
