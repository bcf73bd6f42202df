/*
 * Gives the phone's windows their common course: Open shows the backing and has the derived Fill
 * lay out the contents, and Close empties the fields and hides the backing again. Taps go through
 * cmn with the window's kind and an id.
 */
#include "game/levels/common/port/dialogs/phone_dialog.h"

namespace {

constexpr Frame FRAME{.width = {.corner = 32, .least = 500}, .height = {.corner = 32, .least = 300}};
constexpr double FINGER = 44;  // points

}  // namespace

// port_common must be in the level before any of these windows is built, since layout is bound to
// it here.
PhoneDialog::PhoneDialog(Level& for_level, const string& dialog_kind)
    : DialogWindow(for_level, dialog_kind), layout(*for_level.Find<port_common>()) {
  for (const string& box : scene.Children(Own("obj", "wrapper")))
    if (box.starts_with("ted_"))
      fields.try_emplace(box, scene, engine.messages, box,
                         engine::EditField::Rules{.masked = box.ends_with("_password")});
}

void PhoneDialog::Open(const string& parameter) {
  Set(Own("spr", "back"), {.alpha = 1});
  Fill(parameter);
}

void PhoneDialog::Close() {
  for (auto& [box, field] : fields) field.SetText("");
  Set(Own("spr", "back"), {.alpha = 0});
  DialogWindow::Close();
}

void PhoneDialog::BindTap(const string& zone, const string& id) {
  interface.LightOnHover(zone);
  Set(zone, {.input = true, .press = [this, id] { cmn.ButtonMouseDown(kind, id); }});
}

void PhoneDialog::FitLink(const string& text, double begins) {
  const double width = Get(text).width;
  // A width of 120 with begins at -0.5 gives a zone from -60 to 60, 44 high around the text's
  // line.
  Set(text, {.input_rect = Rect{begins * width, -FINGER / 2, width, FINGER}});
}

void PhoneDialog::SetDialogBackSize(double width, double height) {
  interface.FrameGridSet("dialog_" + kind, FRAME, width, height);
}
