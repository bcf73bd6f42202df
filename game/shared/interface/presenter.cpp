#include "game/shared/interface/presenter.h"

#include "game/levels/common/common_impl.h"
#include "game/levels/common/port/port.h"

namespace {

constexpr double BEHIND_THE_CONTROLS = -1000;  // layer

}  // namespace

void Presenter::Await(Answers answers) { std::swap(answers_, answers); }

void Presenter::Answer(Callback Answers::*answer) {
  if (!(answers_.*answer)) return;
  const Answers now = std::exchange(answers_, {});
  (now.*answer)();
}

void Presenter::SkipClick() {
  port.skip_click = true;
  Answer(&Answers::skip);
}

Script Presenter::Present(string object, double skip_after) {
  GiveBack();
  TakeIn(object);
  Settle(HIDDEN);
  Look().Begin(skip_after == 0);
  co_await Appear();
  co_await Look().SkipShow(skip_after);
}

void Presenter::Closing() {
  Await({});
  Look().WithholdSkip();
  ld.GoesByItself(name, PresenterLook::WINDOW_FADE);
}

void Presenter::TakeIn(const string& object) {
  object_ = object;
  if (Exists(object)) {
    Set(object, {.z = BEHIND_THE_CONTROLS});
    Attach(object, name);
  }
  if (port.inDevices()) engine.phone.KeepAwake(true);
}

void Presenter::ReportShown(const string& object) const {
  if (port.inDevices()) engine.phone.Report(REPORT_SHOWN, object);
}

void Presenter::GiveBack() {
  if (!object_) return;
  const string object = *std::exchange(object_, {});
  // Its owner may have taken it back already.
  if (Exists(object) && scene.ParentOf(object) == name) Detach(object);
  if (!port.inDevices()) return;
  engine.phone.KeepAwake(false);
  engine.phone.Report(REPORT_CLOSED, object, std::exchange(port.skip_click, false) ? "yes" : "no");
  engine.ReleaseResources();
}
