#include "game/levels/level/level_module.h"

#include "game/levels/level/story.h"
#include "game/shared/level.h"

namespace {

struct Layer {
  const char* widget;
  std::optional<double> z = {};  // absent: the widget's own, or its place in this list
};

constexpr Layer WIDGETS[] = {
    {"InterfaceWidget_Pause", 1800},
    {"InterfaceWidget_BtnMenu", 13},
    {"InterfaceWidget_BtnHint", 11},
    {"InterfaceWidget_BtnSkip", 11},
    {"InterfaceWidget_BtnInfo", 9},
    {"InterfaceWidget_BtnReset", 9},
    {"InterfaceWidget_Inventory", 9},
    {"InterfaceWidget_TaskPanel", 9},
    {"InterfaceWidget_Effects"},
    {"InterfaceWidget_DialogHo", 30},
    {"InterfaceWidget_BtnLock"},
    {"InterfaceWidget_Lock"},
    {"InterfaceWidget_FrameSubroom", 8},
    {"InterfaceWidget_ItemPanel", 9},
    {"InterfaceWidget_Popup"},
    {"InterfaceWidget_BlackBarText", 1500},
    {"InterfaceWidget_Dialog", 30},
    {"InterfaceWidget_DialogVideo", 30},
    {"InterfaceWidget_DialogStory", 30},
    {"InterfaceWidget_DialogCharacter", 30},
    {"InterfaceWidget_Window"},
    {"InterfaceWidget_Tutorial", 32},
    {"InterfaceWidget_Map", 16},
    {"InterfaceWidget_BtnMap", 15},
    {"InterfaceWidget_PanelNotification", 10},
    {"InterfaceWidget_StrategyGuide", 30},
    {"InterfaceWidget_BtnGuide", 12},
    {"InterfaceWidget_ComplexInv", 9},
    {"InterfaceWidget_Dialog_Hint", 20},
    {"InterfaceWidget_PanelHoPair", 9},
    {"InterfaceWidget_Button_Task", 20},
    {"InterfaceWidget_Dialog_Task", 19},
};

}  // namespace

void level_module::Start(const string& param) {
  for (const Layer& layer : WIDGETS) interface.WidgetAdd(layer.widget, layer.z);

  game.room_names = SCENES;
  game.progress_names = EVENTS;
  game.level_tasks = MILESTONES;
  if (Module* items = level.Load("assets/levels/level/mod_level_inv")) items->Init();

  std::optional<int> jump_key;
  if (!param.empty()) jump_key = std::atoi(param.c_str());
  cmn.LevelLoad("level", "std", "rm_seafront", jump_key);

  interface.CheckInvPlus();
  interface.KeyUpdate();
  Set("txt_int_dialog_character", {.param0 = engine.profiles.Current()});
  ld.SetGHOMask();
}
