// One step back: closes whatever lies on top.
#include "game/interface/dormant/int_deploy_inv.h"
#include "game/shared/interface/int_complex_inv.h"
#include "game/shared/interface/int_map.h"
#include "game/shared/interface/int_strategy_guide.h"
#include "game/shared/interface/int_tutorial.h"
#include "game/shared/interface/int_window.h"
#include "game/shared/level.h"

namespace {

constexpr std::string_view DIALOG = "wnd_dialog_";
constexpr const char* ITEM_VIEW_CLOSE = "btn_int_complex_inv_impl_close";

}  // namespace

bool interface::GetIntShown() {
  if (const auto* windows = Added<int_window>(); windows && !windows->Top().empty()) {
    const string window = windows->Top();
    if (window.starts_with(DIALOG)) {
      const auto kind = cmn.dialog.find(window.substr(DIALOG.size()));
      // It may open its window again at once, with the next message.
      if (kind != cmn.dialog.end()) return kind->second->Close(), true;
    }
    WindowHide(window);
    return true;
  }
  if (auto* view = Added<int_deploy_inv>(); view && view->IsOnScreen()) {
    view->Hide();
    return true;
  }
  if (!ld.NoteOpened.empty() && scene.PressPoint(ld.NoteOpened)) return ld.NoteHide(), true;
  // Not while it lies unseen under a film, the guide or another screen.
  if (scene.PressPoint(ITEM_VIEW_CLOSE)) return Added<int_complex_inv>()->StepBack(), true;
  if (auto* guide = Added<int_strategy_guide>(); guide && guide->isActive()) {
    guide->Hide();
    return true;
  }
  if (auto* map = Added<int_map>(); map && ld.is_in_map) return map->Close(), true;
  if (!ld.jump_offered.empty()) return DialogHintHide(), true;
  auto* tutorial = Added<int_tutorial>();
  return tutorial && tutorial->GetTutorialActive();
}
