#include "game/interface/presenter_look.h"

#include "game/shared/interface/interface.h"
#include "game/shared/interface/presenter.h"

namespace {

constexpr double SKIP_FADE = 0.3, SUBTITLE_FADE = 0.3;  // seconds
constexpr double ZONE_MARGIN = 10;                      // around a label

}  // namespace

PresenterLook::PresenterLook(Presenter& window)
    : WidgetLook(window, NONE, WINDOW_FADE),
      skip_("obj_" + window.name + "_skip"),
      subtitle_("txt_" + window.name + "_subtitle") {
  const string label = "txt_" + window.name + "_skip";
  FitZone(label);
  KeepToEdge(skip_, RIGHT);
  interface.LightOnHover(skip_, {.glows = {label + "_focus"}});
  Set(skip_, {.press = [&window] { window.SkipClick(); }});
}

void PresenterLook::FitZone(const string& label) {
  const Object& text = Get(label);
  const double width = text.width + 2 * ZONE_MARGIN, height = text.height + ZONE_MARGIN;
  // The text ends where its zone stands.
  Set("obj_" + GetObjectName(label), {.input_rect = Rect{-(ZONE_MARGIN + text.width), -height / 2, width, height}});
}

void PresenterLook::Begin(bool skip_in_sight) {
  WithholdSkip();
  Set(skip_, {.alpha = skip_in_sight ? 1 : 0});
  Set(root, {.alpha = 0});
}

Script PresenterLook::SkipShow(double after) {
  if (after > 0) co_await Animate(skip_, Track::Alpha, {{0}, {after}, {after + SKIP_FADE, SOFT, 1}});
  Set(skip_, {.input = true});
}

void PresenterLook::WithholdSkip() {
  scene.StopAnimation(skip_, Track::Alpha);
  Set(skip_, {.input = false});
}

void PresenterLook::SubtitleShowAnim(const string& text_id) {
  Set(subtitle_, {.text = text_id});
  Glow(subtitle_, true, SUBTITLE_FADE);
}

void PresenterLook::SubtitleHideAnim() { Glow(subtitle_, false, SUBTITLE_FADE); }
