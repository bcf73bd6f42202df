#include "game/interface/widget_modules.h"

#include "game/interface/dormant/int_button_diary.h"
#include "game/interface/dormant/int_button_providence.h"
#include "game/interface/dormant/int_cube.h"
#include "game/interface/dormant/int_deploy_inv.h"
#include "game/interface/dormant/int_diary.h"
#include "game/interface/dormant/int_simon.h"
#include "game/interface/dormant/int_taskheader.h"
#include "game/interface/int_panelsgm.h"
#include "game/shared/interface/int_blackbartext.h"
#include "game/shared/interface/int_button_guide.h"
#include "game/shared/interface/int_button_hint.h"
#include "game/shared/interface/int_button_info.h"
#include "game/shared/interface/int_button_lock.h"
#include "game/shared/interface/int_button_map.h"
#include "game/shared/interface/int_button_menu.h"
#include "game/shared/interface/int_button_reset.h"
#include "game/shared/interface/int_button_skip.h"
#include "game/shared/interface/int_button_task.h"
#include "game/shared/interface/int_complex_inv.h"
#include "game/shared/interface/int_dialog.h"
#include "game/shared/interface/int_dialog_character.h"
#include "game/shared/interface/int_dialog_hint.h"
#include "game/shared/interface/int_dialog_ho.h"
#include "game/shared/interface/int_dialog_story.h"
#include "game/shared/interface/int_dialog_task.h"
#include "game/shared/interface/int_dialog_video.h"
#include "game/shared/interface/int_effects.h"
#include "game/shared/interface/int_frame_subroom.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/int_itempanel.h"
#include "game/shared/interface/int_loading.h"
#include "game/shared/interface/int_lock.h"
#include "game/shared/interface/int_map.h"
#include "game/shared/interface/int_panel_notification.h"
#include "game/shared/interface/int_panelhopair.h"
#include "game/shared/interface/int_pause.h"
#include "game/shared/interface/int_popup.h"
#include "game/shared/interface/int_strategy_guide.h"
#include "game/shared/interface/int_taskpanel.h"
#include "game/shared/interface/int_tutorial.h"
#include "game/shared/interface/int_window.h"

namespace {

template <class W>
std::pair<const string, WidgetKind> Row(std::optional<double> layer) {
  return {W::NAME, {[](Level& level) -> std::unique_ptr<Widget> { return std::make_unique<W>(level); }, layer}};
}

}  // namespace

const std::map<string, WidgetKind>& AllWidgets() {
  static const std::map<string, WidgetKind> all{
      Row<int_loading>(3000), Row<int_pause>(1800), Row<int_blackbartext>(1500), Row<int_lock>(1490),
      Row<int_window>(1444), Row<int_tutorial>(32), Row<int_dialog>(30), Row<int_dialog_character>(30),
      Row<int_dialog_story>(30), Row<int_dialog_video>(30), Row<int_dialog_ho>(30), Row<int_strategy_guide>(30),
      Row<int_button_task>(20), Row<int_dialog_hint>(20), Row<int_dialog_task>(19), Row<int_map>(16),
      Row<int_button_map>(15), Row<int_popup>(15), Row<int_button_menu>(13), Row<int_button_guide>(12),
      Row<int_button_hint>(11), Row<int_button_skip>(11), Row<int_panel_notification>(10), Row<int_button_info>(9),
      Row<int_button_reset>(9), Row<int_inventory>(9), Row<int_taskpanel>(9), Row<int_itempanel>(9),
      Row<int_panelhopair>(9), Row<int_panelsgm>(9), Row<int_complex_inv>(9), Row<int_effects>(9),
      Row<int_frame_subroom>(8),
      Row<int_button_lock>(0),  // on the inventory bar
      // No chapter adds these.
      Row<int_diary>(31), Row<int_button_providence>(9), Row<int_deploy_inv>(9), Row<int_taskheader>({}),
      Row<int_simon>(14),
      Row<int_cube>(0),          // on the casket
      Row<int_button_diary>(0),  // beside the menu button
  };
  return all;
}
