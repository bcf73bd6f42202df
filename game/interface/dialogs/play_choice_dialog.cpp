/*
 * Shows a panel for each story on offer and acts on its buttons: the story goes on at once, or a
 * yes-no question comes first. What a panel says and which question is asked follow from gamestart
 * and gamewin in that story's record. The answer to a question carries no story, so AskToBeginAnew
 * keeps the name in to_begin_anew_ and BeginAnew reads it from there.
 */
#include "game/interface/dialogs/play_choice_dialog.h"

#include "game/interface/place_pictures.h"

namespace {

constexpr const char *MAIN = "std", *BONUS = "ext";  // progress types
constexpr double ASIDE = 240;                        // a panel from the middle, when there are two
constexpr Colour GREY{0.4, 0.4, 0.4};

string Panel(const string& story) { return "obj_dialog_playchoice_" + story; }

}  // namespace

PlayChoiceDialog::PlayChoiceDialog(Level& for_level, MessageDialog& messages) : DialogWindow(for_level, "playchoice") {
  for (const char* story : {MAIN, BONUS}) {
    BindButton(string("dialog_playchoice_play_") + story, "play", story);
    BindButton(string("dialog_playchoice_reset_") + story, "reset", story);
  }
  // All three questions lead to the same BeginAnew, so a yes means the same whichever was asked.
  for (const char* question : {"reset", "reset_won", "reset_again"})
    messages.OfferYesAndNo(question, [this] { BeginAnew(); });
}

void PlayChoiceDialog::Open(const string&) {
  const bool both = profile.progress[MAIN].common.gamewin && LevelLoading::CanPlay(BONUS);
  // Alone, the main panel stands in the middle at x = 0; with the bonus one beside it, they stand
  // at -240 and 240.
  Set(Panel(MAIN), {.x = both ? -ASIDE : 0});
  Set(Panel(BONUS), {.x = ASIDE, .visible = both, .input = both});
  for (const char* story : {MAIN, BONUS}) ShowStory(story);
}

void PlayChoiceDialog::ShowStory(const string& story) {
  const ProgressCommonRecord& record = profile.progress[story].common;
  const bool begun = record.gamestart;
  const string room = record.currentroom, place = "pop_" + GetObjectName(record.currentmaproom);
  Set("txt_dialog_playchoice_play_" + story,
      {.text = begun ? "str_dialog_playchoice_continue" : "str_dialog_playchoice_play"});
  // The line stays empty when the story is not begun or its place has no text.
  Set("txt_dialog_playchoice_place_" + story, {.text = begun && engine.texts.Has(place) ? place : ""});
  Set("spr_dialog_playchoice_miniback_" + story,
      {.picture = begun ? MinibackOf(engine.root, record.chapter, room, ld.GetMinibackPostfixForRoom(room, story))
                        : "assets/levels/common/playchoice/playchoice_" + story + "_miniback"});
  Set("dialog_playchoice_reset_" + story, {.colour = begun ? Colour{} : GREY, .input = begun});
}

void PlayChoiceDialog::ButtonMouseDown(const string& button, const string& story) {
  if (button == "center") return Close();
  const ProgressCommonRecord& record = profile.progress[story].common;
  // Won and not begun since: there is nothing to go on with, so the play button asks as well.
  const bool won_and_over = record.gamewin && !record.gamestart;
  if (button == "reset" || won_and_over) return AskToBeginAnew(story);
  Play(story);
}

void PlayChoiceDialog::Play(const string& story) {
  Close();
  ld.SetCursor(CURSOR_DEFAULT);
  cmn.PlayStory(story);
}

void PlayChoiceDialog::AskToBeginAnew(const string& story) {
  to_begin_anew_ = story;
  const ProgressCommonRecord& record = profile.progress[story].common;
  const char* once_more = record.gamestart ? "reset_again" : "reset_won";
  // Never won asks "reset"; won and begun once more asks "reset_again"; won and not begun asks
  // "reset_won".
  cmn.DialogWindowShow("common", record.gamewin ? once_more : "reset", FROM_CURSOR);
}

void PlayChoiceDialog::BeginAnew() {
  Close();
  profile.currentprogress = to_begin_anew_;
  cmn.ProgressReset(to_begin_anew_, true);
  cmn.ProfileSave();
  cmn.DialogWindowShow("gamemode", "newgame");
}
