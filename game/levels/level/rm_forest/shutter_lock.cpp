#include "game/levels/level/rm_forest/shutter_lock.h"

#include "game/shared/level.h"

namespace forest {
namespace {

const vector<int> RIGHT_ORDER{2, 3, 1};
constexpr double LIGHT_FADE = 0.5;  // seconds

string Icon(int icon) { return "obj_lodge_icon_" + std::to_string(icon); }
string Green(int icon) { return "spr_lodge_icon_" + std::to_string(icon) + "_light_green"; }
string Red(int icon) { return "spr_lodge_icon_" + std::to_string(icon) + "_light_red"; }

}  // namespace

ShutterLock::ShutterLock(Level& l, Callback opened) : Stagehand(l), opened_(std::move(opened)) {}

void ShutterLock::Build() {
  for (const int icon : RIGHT_ORDER)
    Set(Icon(icon), {.press = [this, icon] { Press(icon); },
                     .enter = ld.PointerBecomes(CURSOR_HAND),
                     .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
}

void ShutterLock::Hint() const {
  if (entered_.size() < RIGHT_ORDER.size()) ld.HintShowAnm(Icon(RIGHT_ORDER[entered_.size()]));
}

Script ShutterLock::Press(int icon) {
  Locked lock(ld);
  Set(Icon(icon), {.input = false});
  if (icon != RIGHT_ORDER.at(entered_.size())) {
    co_await Refuse(icon);
    co_return;
  }
  entered_.push_back(icon);
  ld.SoundSfx("aud_mmg_onshutters_true");
  co_await Fade(Green(icon), 1, LIGHT_FADE);
  if (entered_ != RIGHT_ORDER) co_return;
  ld.SoundSfx("aud_mmg_onshutters_win");
  opened_();
}

Script ShutterLock::Refuse(int icon) {
  ld.SoundSfx("aud_mmg_onshutters_wrong");
  co_await Animate(Red(icon), Track::Alpha,
                   {{0, STRAIGHT, 0}, {0.2, STRAIGHT, 1}, {0.4, STRAIGHT, 0}, {0.6, STRAIGHT, 1}});
  for (const int lit : std::exchange(entered_, {})) {
    Fade(Green(lit), 0, LIGHT_FADE);
    Set(Icon(lit), {.input = true});
  }
  Set(Icon(icon), {.input = true});
  co_await Fade(Red(icon), 0, LIGHT_FADE);
}

}  // namespace forest
