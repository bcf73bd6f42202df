/*
 * Runs the account's window. Taps are bound once, in the constructor, and come back through
 * ButtonMouseDown, which opens another window, hands a link to the options dialog, or moves the
 * mark of the chosen sex. Fill lays the page out anew at every opening, from the measured sizes of
 * its texts. The bubble of information is a toggle whose state is in information_shown_, and
 * closing the window hides it too.
 */
#include "game/levels/common/port/dialogs/my_account.h"

#include "game/interface/dialogs/options_dialog.h"

namespace {

constexpr const char* CHANGES[] = {"password", "mail", "birthday"};
constexpr const char* SEXES[] = {"male", "female", "other"};
constexpr const char* LINKS[] = {"terms", "privacy", "information"};

constexpr double GAP = 8, AFTER_ICON = 20;
constexpr double UNDERLINE_WIDTH = 64;  // of its picture
// The bubble grows to the left and upwards; its other two edges stay.
constexpr Point BUBBLE_CORNER{41, 46}, BUBBLE_END{50, 30};
constexpr double NOTE_AFTER = 0.3;  // seconds

constexpr const char* MARKER = "grd_dialog_myaccount_sex_choice";

}  // namespace

MyAccount::MyAccount(Level& for_level) : PhoneDialog(for_level, "myaccount") {
  for (const char* change : CHANGES) BindTap("but_" + Button(change), change);
  for (const char* sex : SEXES) BindTap(Button(sex), sex);
  for (const char* link : LINKS) BindTap(Own("txt", link), link);
  BindTap(Own("spr", "close"), "close");
  // The bubble shares its id with the link that opens it, so a tap on either one flips the same
  // state.
  BindTap(Own("obj", "popup"), "information");
  ShowInformation(false);
}

void MyAccount::Fill(const string&) {
  const Object& name = Get(Own("txt", "name"));
  Set(Own("txt", "name_temporary"), {.x = name.x + name.width + GAP});
  Set(Own("txt", "password"), {.visible = true});
  Set(Own("txt", "birthday"), {.text = "str_myaccount_not_specified"});
  // sex_ outlives a closing, so the marker returns to the last choice at the next opening.
  Attach(MARKER, Button(sex_));
  for (const char* change : CHANGES) {
    layout.SetButtonColor(Button(change), layout.BLUE);
    layout.SetButtonWidth(Button(change));
  }
  LayLinks();
  LayBubble();
  // It is shown directly and not in turn, and nothing remembers that it was read: each opening
  // brings it again.
  After(NOTE_AFTER).Then([this] { cmn.DialogWindowShow("system", "account_info"); });
}

void MyAccount::LayLinks() {
  const string terms = Own("txt", "terms"), privacy = Own("txt", "privacy"), information = Own("txt", "information");
  // With the icon at 100 and "terms" 80 wide, left is 120 and middle 200. "terms" ends at middle,
  // hence its tap zone begins one width before its place, while "privacy" begins at 208.
  const double left = Get(Own("spr", "terms_icon")).x + AFTER_ICON, middle = left + Get(terms).width;
  for (const string& text : {terms, Own("txt", "splitter")}) Set(text, {.x = middle});
  Set(privacy, {.x = middle + GAP});
  FitLink(terms, -1);
  FitLink(privacy, 0);
  Underline(Own("spr", "terms_sub"), left, Get(terms).width + Get(privacy).width);
  FitLink(information, 0);
  Underline(Own("spr", "information_sub"), Get(information).x, Get(information).width);
}

// The line is placed by its middle and stretched from its picture's width: left 120 and width 128
// give x 184 and scale 2.
void MyAccount::Underline(const string& line, double left, double width) {
  Set(line, {.x = left + width / 2, .scale_x = width / UNDERLINE_WIDTH});
}

void MyAccount::LayBubble() {
  const string bubble = Own("grd", "popup"), text = Own("txt", "popup");
  // The grid is four rows of four points, row by row from the top. A text of 200 by 60 gives
  // columns at -400, -359, 9 and 50, and rows at -120, -74, -16 and 30, so the corners keep their
  // size and only the middle stretches.
  const Point begin{-2 * Get(text).width, -2 * Get(text).height};
  vector<Point> grid;
  for (const double y : {begin.y, begin.y + BUBBLE_CORNER.y, BUBBLE_END.y - BUBBLE_CORNER.y, BUBBLE_END.y})
    for (const double x : {begin.x, begin.x + BUBBLE_CORNER.x, BUBBLE_END.x - BUBBLE_CORNER.x, BUBBLE_END.x})
      grid.push_back({x, y});
  Set(bubble, {.grid = grid});
  Set(text, {.x = Get(bubble).x + (begin.x + BUBBLE_END.x) / 2, .y = Get(bubble).y + (begin.y + BUBBLE_END.y) / 2});
  // A tap on it closes it, and does not reach what it covers.
  Set(Own("obj", "popup"), {.input_rect = Rect{begin.x, begin.y, BUBBLE_END.x - begin.x, BUBBLE_END.y - begin.y}});
}

void MyAccount::ButtonMouseDown(const string& button, const string&) {
  if (button == "password" || button == "birthday") return cmn.DialogWindowShow(button + "change");
  if (button == "mail") return TryChangeMail();
  if (button == "information") return TryShowInformation();
  if (button == "privacy") return OptionsDialog::Of(level).PolicyDown();
  if (button == "terms") return OptionsDialog::Of(level).TermsDown();
  if (button == "close") return Close();
  TryChangeSex(button);
}

void MyAccount::TryChangeSex(const string& sex) {
  if (sex == sex_) return;
  sex_ = sex;
  Trace("port_dialog -> The gender is now: " + sex);
  Attach(MARKER, Button(sex));
}

void MyAccount::ShowInformation(bool shown) {
  information_shown_ = shown;
  // Input goes off together with the picture, or the hidden bubble would still catch taps.
  Set(Own("obj", "popup"), {.visible = shown, .input = shown, .active = shown});
}

void MyAccount::Close() {
  ShowInformation(false);
  PhoneDialog::Close();
}
