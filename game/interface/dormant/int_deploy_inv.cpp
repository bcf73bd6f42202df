/*
 * Shows one large picture in a widget that fades in and out. Show starts Open, and Hide starts
 * Close, each of which waits for the fade before it finishes its work. The picture takes input
 * only between the two, and deploy_show in the profile is set for that time.
 */
#include "game/interface/dormant/int_deploy_inv.h"

#include "game/levels/common/common_impl.h"

namespace {
constexpr double GLOW_TIME = 0.5;  // seconds
}

int_deploy_inv::int_deploy_inv(Level& for_level) : Widget(for_level, NAME) {
  profile.deploy_show = false;
  profile.deploy_show_obj.clear();
  const string sparkle = "pfx_int_deploy_inv_close_focus", picture = "spr_int_deploy_inv_close_focus";
  interface.LightOnHover("spr_int_deploy_inv_close",
                         {.glows = {engine.settings.performance_mode ? picture : sparkle}, .seconds = GLOW_TIME});
  interface.LightOnHover("int_deploy_inv_exit",
                         {.glows = {"int_deploy_inv_exit_focus"}, .cursor = CURSOR_DOWN, .seconds = GLOW_TIME});
  for (const char* control : {"spr_int_deploy_inv_close", "int_deploy_inv_exit", "spr_int_deploy_inv_back"})
    Set(control, {.press = [this] { Hide(); }});
}

void int_deploy_inv::Show(const string& item) {
  // While a picture is up, a call with another item closes it too and does not replace it.
  if (GetState() != HIDDEN) return Hide();
  shown_ = "deploy_" + item;
  Open(shown_);
}

// The name is taken by value because the coroutine still needs it after the wait.
Script int_deploy_inv::Open(string picture) {
  Set(picture, {.x = 0, .y = 0, .visible = true, .input = false});
  Attach(picture, "int_deploy_inv_impl");
  co_await Appear();
  Set(picture, {.input = true, .active = true});
  profile.deploy_show = true;
  profile.deploy_show_obj = picture;
}

void int_deploy_inv::Hide() {
  // During a fade this does nothing, so Open and Close do not overlap.
  if (GetState() == SHOWN) Close(shown_);
}

Script int_deploy_inv::Close(string picture) {
  co_await Vanish();
  Set(picture, {.input = false, .active = false});
  Detach(picture);
  profile.deploy_show = false;
}
