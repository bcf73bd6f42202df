#include "game/levels/common/port/dialogs/account_forms.h"

#include <algorithm>

namespace {

struct FormButton {
  string name, id;
  port_common::ButtonColor color;
  string leads_to;
};
struct Form {
  double width, height;
  vector<FormButton> buttons;
};
const FormButton CANCEL{"cancel", "cancel", port_common::GRAY};
const std::map<string, Form> FORMS{
    {"forgot",
     {600, 350, {{"cancel", "back", port_common::GRAY}, {"send", "send", port_common::GREEN, "resetpassword"}}}},
    {"passwordchange", {600, 400, {CANCEL, {"ok", "change", port_common::GREEN}}}},
    {"resetpassword", {600, 400, {{"send", "send", port_common::GREEN}}}},
    {"birthdaychange", {600, 420, {CANCEL, {"change", "change", port_common::GREEN}}}},
};
constexpr double DECORATION_ABOVE = 9;  // the frame's upper edge

constexpr int DAYS = 31, MONTHS = 12, START_YEAR = 1890, CURRENT_YEAR = 2021;
constexpr double ROW_HEIGHT = 56;

}  // namespace

AccountForm::AccountForm(Level& for_level, const string& dialog_kind) : PhoneDialog(for_level, dialog_kind) {
  for (const FormButton& button : FORMS.at(kind).buttons) BindTap("but_" + Button(button.name), button.id);
}

void AccountForm::Fill(const string&) {
  const Form& form = FORMS.at(kind);
  SetDialogBackSize(form.width, form.height);
  Set(Own("obj", "decor"), {.y = -form.height / 2 - DECORATION_ABOVE});
  double widest = 0;
  for (const FormButton& button : form.buttons) widest = std::max(widest, Get("txt_" + Button(button.name)).width);
  for (const FormButton& button : form.buttons) {
    layout.SetButtonColor(Button(button.name), button.color);
    layout.SetButtonWidth(Button(button.name), widest);
  }
}

void AccountForm::ButtonMouseDown(const string& id, const string&) {
  Close();
  for (const FormButton& button : FORMS.at(kind).buttons)
    if (button.id == id && !button.leads_to.empty()) cmn.DialogWindowShow(button.leads_to);
}

// Each list shows three rows, and the middle one counts: blank rows let the first and the last get there.
BirthdayForm::BirthdayForm(Level& for_level)
    : AccountForm(for_level, "birthdaychange"),
      days_(scene, Own("scc", "day"), ROW_HEIGHT),
      months_(scene, Own("scc", "month"), ROW_HEIGHT),
      years_(scene, Own("scc", "year"), ROW_HEIGHT) {
  using std::to_string;
  AddItem(days_, "day_0", " ");
  for (int day = 1; day <= DAYS; ++day) AddItem(days_, "day_" + to_string(day), to_string(day));
  AddItem(days_, "day_x", " ");
  AddItem(months_, "month_0", " ");
  for (int month = 1; month <= MONTHS; ++month)
    AddItem(months_, "month_" + to_string(month), (month < 10 ? "0" : "") + to_string(month));
  AddItem(months_, "month_x", " ");
  for (int year = START_YEAR; year <= CURRENT_YEAR; ++year) AddItem(years_, "year_" + to_string(year), to_string(year));
  AddItem(years_, "year_0", " ");
  for (engine::ScrollList* list : {&days_, &months_, &years_})
    list->on_tap = [list](int row) { list->SetPosition(row - 1); };
}

void BirthdayForm::AddItem(engine::ScrollList& list, const string& suffix, const string& text) {
  const string item = Own("txt", "scc_" + suffix);
  scene.Copy(Own("txt", "scc"), item);
  Set(item, {.raw_text = text});
  list.Add(item);
}

void BirthdayForm::Fill(const string& parameter) {
  years_.SetPosition(CURRENT_YEAR - START_YEAR - 1);
  AccountForm::Fill(parameter);
}
