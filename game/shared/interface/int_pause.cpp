#include "game/shared/interface/int_pause.h"

#include "game/levels/common/port/port.h"

namespace {

constexpr const char* TELLING[] = {"int_dialog_video", "int_dialog_character", "int_dialog_story"};

}  // namespace

int_pause::int_pause(Level& for_level) : Widget(for_level, NAME) {
  Hear(engine::message::PAUSE_SHOW, [this](const auto&) { Show(); });
  Hear(engine::message::PAUSE_HIDE, [this](const auto&) { Hide(); });
  if (!port.inDevices()) return;
  Hear(engine::message::PAUSED, [this](const auto&) { Show(); });
  Hear(engine::message::RESUMED, [this](const auto&) { Hide(); });
}

void int_pause::Show() {
  if (engine.device.editor) return;
  scene.StopAnimation("int_pause_impl", Track::Alpha);
  Set("int_pause_impl", {.alpha = 1});
  Settle(SHOWN);
  if (port.inDevices()) Freeze();
}

void int_pause::Hide() {
  if (engine.device.editor) return;
  Vanish();
  if (port.inDevices()) GoOn();
}

bool int_pause::TakesInput() const { return GetState() != HIDDEN && !port.inDevices(); }

void int_pause::Freeze() {
  engine.PauseLevel(name);
  engine.sounds.PauseAll();
  for (const char* widget : TELLING) {
    if (!Exists(widget) || !Get(widget).active) continue;
    Set(widget, {.active = false});
    frozen_.push_back(widget);
  }
}

void int_pause::GoOn() {
  engine.ResumeLevel(name);
  engine.sounds.ResumeAll();
  for (const string& widget : std::exchange(frozen_, {})) Set(widget, {.active = true});
}
