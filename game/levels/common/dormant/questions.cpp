/*
 * Offers up to three questions on a panel that slides in, and continues the conversation with the
 * answer to the chosen one. ShowDialogQuestions fills the rows and blocks the usual click to
 * continue; a click on a row runs Answer, which slides the panel out before it frees that click
 * again. PutQuestionsAway ends an offer without an answer. Rows count from 1, the list `open_`
 * from 0.
 */
#include "game/levels/common/dormant/questions.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr std::size_t ROWS = 3;
constexpr double ROW_STEP = 96;
constexpr double PANEL_WIDTH = 550, PANEL_BORDER = 150;

// HIDDEN_X is a distance from the shown place: with no wide margin the panel stands at 171 and
// hides at 171 - 530 = -359.
constexpr double HIDDEN_X = -530, EDGE_X = 171;
constexpr double SLIDE_AFTER = 1, SLIDE_TIME = 1;  // seconds

// The text gets smaller when it needs more lines.
constexpr double FONT = 22, FONT_OF_THREE_LINES = 20, FONT_OF_MORE = 15;

constexpr const char* PANEL = "grd_int_dialog_character_choise";
constexpr const char* CONTINUE_ZONE = "obj_int_dialog_character_input";

string RowText(std::size_t row) { return "txt_int_dialog_character_choise_" + std::to_string(row); }
string RowBack(std::size_t row) { return "spr_int_dialog_character_choise_" + std::to_string(row); }

}  // namespace

void Questions::ShowDialogQuestions(vector<int> questions) {
  open_ = std::move(questions);
  Set(CONTINUE_ZONE, {.input = false});
  offered_ = true;
  Label(!open_.empty());
  HideRows();

  // Questions beyond the third stay in `open_` without a row.
  const std::size_t rows = std::min(open_.size(), ROWS);
  double height = 0;
  for (std::size_t row = 1; row <= rows; ++row) {
    const string text = RowText(row);
    Set(text, {.text = ld.PhraseId("question_" + std::to_string(open_[row - 1])), .font_size = FONT});
    const double lines_height = engine.texts.Measure(Get(text).text).height;
    // Measured at the full size of 22: above 98 the text gets the smallest font, above 54 the
    // middle one. The larger limit has to be tested first, as such a text passes both.
    if (lines_height > 4 * FONT + 10)
      Set(text, {.font_size = FONT_OF_MORE});
    else if (lines_height > 2 * FONT + 10)
      Set(text, {.font_size = FONT_OF_THREE_LINES});
    // Measured again, because the font may have changed since.
    height += engine.texts.Measure(Get(text).text).height;

    // Centres the rows around 0: three stand at -96, 0 and 96, two at -48 and 48.
    const double y = (static_cast<double>(row) - (static_cast<double>(rows) + 1) / 2) * ROW_STEP;
    Set(text, {.y = y, .alpha = 1});
    Set(RowBack(row), {.y = y, .alpha = 1, .input = true, .press = [this, row] { ChoiceClk(static_cast<int>(row)); }});
  }
  interface.FrameGridSet("int_dialog_character_choise", {.height = {.border = PANEL_BORDER}}, PANEL_WIDTH, height);
  Slide(true);
}

void Questions::ChoiceClk(int row) { Answer(row); }

Script Questions::Answer(int row) {
  ld.SoundVoiceStop();
  ld.StopAllVoc();
  co_await Slide(false);
  // Throws for a row without a question. The number is taken before the erasing below moves later
  // questions up.
  const int question = open_.at(row - 1);
  open_.erase(open_.begin() + row - 1);
  HideRows();
  Label(false);
  Set(CONTINUE_ZONE, {.input = true});
  ld.ContinueClick(ld.PhraseId("answer_" + std::to_string(question)));
}

Script Questions::Slide(bool in) {
  LockedCustom lock(ld, PANEL);
  const double shown = ShownX(), hidden = HIDDEN_X + shown;
  Set(PANEL, {.input = false});
  // The first second holds the panel outside, and the slide takes the next one.
  if (in)
    co_await Animate(PANEL, Track::X,
                     {{0, SOFT, hidden}, {SLIDE_AFTER, SOFT, hidden}, {SLIDE_AFTER + SLIDE_TIME, SOFT, shown}});
  else
    co_await Animate(PANEL, Track::X, {{0, SOFT, shown}, {SLIDE_TIME, SOFT, hidden}});
  // Takes input once it has arrived, so a click during the slide chooses nothing.
  Set(PANEL, {.input = in});
}

void Questions::PutQuestionsAway() {
  // Does nothing unless questions were offered since the last call, so it can be called at the end
  // of any conversation.
  if (!std::exchange(offered_, false)) return;
  // A slide still running would move the panel away from the place set next.
  scene.StopAnimations(PANEL);
  Set(PANEL, {.x = HIDDEN_X + ShownX(), .input = false});
  HideRows();
  Label(false);
}

double Questions::ShownX() const { return EDGE_X - engine.device.WideMargin(); }

void Questions::HideRows() const {
  for (std::size_t row = 1; row <= ROWS; ++row) {
    Set(RowBack(row), {.alpha = 0, .input = false});
    Set(RowText(row), {.alpha = 0});
  }
}

void Questions::Label(bool choosing) const {
  Set("txt_int_dialog_character_continue",
      {.text = choosing ? "str_int_dialog_character_choise_question" : "str_int_dialog_character_continue"});
}
