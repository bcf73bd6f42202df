/*
 * Describes the morph hunt chapter to the core and steps the player through its tutorials.
 * MorphHuntChapter builds the description from the quest and tutorial tables, so events and
 * tutorials follow those tables. BeforeLoad offers each tutorial as an operation; ShowIfDue
 * displays one and remembers it in shown_tutorial_, and Answer marks it done and passes on to the
 * next. Progress is held by the done events, not by this class.
 */
#include "game/levels/levelsgm/levelsgm_module.h"

#include <algorithm>

#include "game/levels/levelsgm/quests.h"
#include "game/shared/level.h"

namespace {

// after names the tutorial that must be done before this one may show, next the one that follows
// once it is answered. An empty string means there is none.
struct TutorialStep {
  string name, after, next;
  Point at;
  vector<TutorialArrow> arrows;
};

// The first three form a chain through next. The last two are nobody's next, so they show only
// when they are offered by name.
const vector<TutorialStep> TUTORIALS{
    {"tutorial_opnsgm", "", "tutorial_countersgm", {500, 300}},
    {"tutorial_countersgm", "tutorial_opnsgm", "tutorial_timersgm", {500, 300}, {{-275, -125, 0.785, "", LEFT_EDGE}}},
    {"tutorial_timersgm", "tutorial_countersgm", "", {500, 325}, {{300, 250, 3.925, "", RIGHT_EDGE}}},
    {"tutorial_achsgm", "tutorial_timersgm", "", {500, 390}, {{0, 220, 3.14}}},
    {"tutorial_prgbar", "tutorial_opnsgm", "", {512, 420}, {{-115, 180, 3.14}}},
};
constexpr double NEXT_TUTORIAL_AFTER = 0.3;  // seconds
constexpr double MAP_BUTTON_LAYER = 11, COMPANION_LAYER = 10;

const TutorialStep& TutorialNamed(const string& name) {
  // The name must be in the table, as the names in chapter.tutorials are, because the result of
  // the search is dereferenced directly.
  return *std::ranges::find(TUTORIALS, name, &TutorialStep::name);
}

Chapter Record() {
  Chapter chapter{
      .name = "levelsgm",
      .progress = "sgm",
      .start_room = "rm_entrypointsgm",
      .widgets = {"int_lock",
                  "int_window",
                  "int_pause",
                  "int_panelsgm",
                  "int_button_hint",
                  "int_button_info",
                  "int_button_reset",
                  "int_button_lock",
                  "int_button_task",
                  "int_taskpanel",
                  "int_itempanel",
                  "int_panelhopair",
                  "int_effects",
                  "int_popup",
                  "int_panel_notification",
                  "int_blackbartext",
                  "int_dialog",
                  "int_dialog_ho",
                  "int_dialog_hint",
                  "int_dialog_task",
                  "int_dialog_video",
                  "int_dialog_story",
                  "int_dialog_character",
                  "int_tutorial"},
      .layers =
          {{"int_pause", 1800}, {"int_effects", 6}, {"int_popup", 12}, {"int_tutorial", 30}, {"int_dialog_task", 1000}},
      .scenes = {"rm_mastersgm", "rm_entrypointsgm", "rm_circussquaresgm", "rm_housephilipsgm", "rm_museumhallsgm"},
  };
  // One event for each find, 4 + 8 + 12 + 16 + 20 + 1 = 61 in all, from "get_portrait1sgm" on. The
  // names come from Quest::Morph because rm_mastersgm asks for them in the same way.
  for (const Quest& quest : QUESTS)
    for (int number = 1; number <= quest.finds; ++number) chapter.events.push_back("get_" + quest.Morph(number));
  chapter.events.push_back("opn_mastersgm");
  for (const TutorialStep& tutorial : TUTORIALS) chapter.tutorials.push_back(tutorial.name);
  return chapter;
}

}  // namespace

const Chapter& MorphHuntChapter() {
  // Built at the first call and kept, so the returned reference stays valid for later callers.
  static const Chapter chapter = Record();
  return chapter;
}

void levelsgm_module::BeforeLoad() {
  for (const string& tutorial : chapter.tutorials)
    Offer(tutorial, [this, tutorial](const string&) { ShowIfDue(tutorial); });
  Offer("Tutorial_Click", &levelsgm_module::Answer);
  Offer("TutorialDisable", &levelsgm_module::TutorialDisable);
}

void levelsgm_module::AfterLoad() {
  interface.KeyUpdate();
  Set("txt_int_dialog_character", {.param0 = engine.profiles.Current()});
}

void levelsgm_module::SimonAdd() {
  interface.WidgetAdd("int_button_map", MAP_BUTTON_LAYER);
  interface.SimonAdd(COMPANION_LAYER);
}

// Tutorials

void levelsgm_module::ShowIfDue(const string& name_of_tutorial) {
  // A custom game has its own switch for tutorials; otherwise only casual mode shows them.
  const bool wanted = profile.gamemode == CUSTOM ? profile.gamemode_custom.tutorial : profile.gamemode == CASUAL;
  // No return is needed here: TutorialDisable marks every tutorial done, so the test below ends
  // the call.
  if (!wanted) TutorialDisable();
  const TutorialStep& tutorial = TutorialNamed(name_of_tutorial);
  if (cmn.IsEventDone(tutorial.name) || (!tutorial.after.empty() && !cmn.IsEventDone(tutorial.after))) return;
  shown_tutorial_ = tutorial.name;
  interface.TutorialShow("str_" + tutorial.name, tutorial.after.empty(), tutorial.at, tutorial.arrows);
}

void levelsgm_module::Answer(const string& button) {
  // Taking the name out at once makes a second click on the same tutorial find nothing and return.
  const string answered = std::exchange(shown_tutorial_, "");
  if (answered.empty()) return;
  interface.TutorialHide();
  // A refusal counts for all the tutorials, not just the one on screen.
  if (button == "no") return TutorialDisable();
  if (answered == "tutorial_countersgm") LogTrace("tutorial_countersgm done");
  // Has to come before the next one is offered, since ShowIfDue requires the event named in after
  // to be done.
  cmn.SetEventDone(answered);
  if (const string next = TutorialNamed(answered).next; !next.empty())
    Wait(NEXT_TUTORIAL_AFTER).Then([this, next] { ShowIfDue(next); });
}

void levelsgm_module::TutorialDisable() {
  shown_tutorial_.clear();
  for (const string& tutorial : chapter.tutorials) cmn.Record(tutorial)->done = true;
}
