/*
 * Builds the menu level: Start adds the widgets first, then passes the origin of the visit and the
 * list of screens to MenuLoad, and ends with ProjectSet.
 */
#include "game/levels/menu/menu_module.h"

#include "game/shared/level.h"

namespace {

constexpr const char* WIDGETS[] = {
    "int_lock", "int_window", "int_pause", "int_dialog_video", "int_popup", "int_dialog", "int_strategy_guide",
};
const vector<string> SCREENS{"rm_intro", "rm_menu",         "rm_moregames",   "rm_credits", "rm_sequel",
                             "rm_extra", "rm_achievements", "rm_screensaver", "rm_cards",   "rm_collectibles"};

}  // namespace

void menu_module::Start(const string& from) {
  for (const char* widget : WIDGETS) interface.WidgetAdd(widget);
  cmn.MenuLoad(from, SCREENS);
  cmn.ProjectSet();
}
