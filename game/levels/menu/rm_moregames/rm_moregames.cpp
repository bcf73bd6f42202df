#include "game/levels/menu/rm_moregames/rm_moregames.h"

#include "game/shared/level.h"
#include "game/shared/web_pages.h"

namespace {
constexpr int GAMES = 5;
}

rm_moregames::rm_moregames(Level& l) : MenuScreen(l, "rm_moregames", "rm_menu") {
  BindButton("button_main_menu", [this] { Exit(); });
  for (int game_number = 1; game_number <= GAMES; ++game_number) {
    const string number = std::to_string(game_number), button = "moregames_button_" + number;
    const bool known = !engine.config.Get(Link(number)).empty();
    Set("btn_" + button, {.visible = known, .input = known, .press = [this, number] { OpenPageOf(number); }});
    Set("txt_" + button, {.raw_text = engine.config.Get("moregames." + number + ".name")});
    interface.LightOnHover("btn_" + button, {.glows = {"spr_" + button + "_focus"},
                                             .label = "txt_" + button,
                                             .sound = "aud_guidance",
                                             .label_fades = true,
                                             .linear = true});
  }
}

void rm_moregames::PreOpen() {
  for (const char* logo : {"spr_moregames_logo_ce", "obj_moregames_collectors_edition"}) Set(logo, {.visible = true});
}

string rm_moregames::Link(const string& number) const {
  return "moregames." + number + (engine.device.platform == "mac" ? ".url_mac" : ".url");
}

void rm_moregames::OpenPageOf(const string& number) {
  Click();
  OpenWebPage(level, "moregames", Link(number));
}
