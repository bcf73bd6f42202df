#include "game/interface/dormant/int_taskheader.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/int_inventory.h"
#include "game/shared/interface/int_taskpanel.h"

namespace {

// First the inventory goes down, then all three rise together.
constexpr double HALF_TIME = 0.6;
constexpr Slide HEADER_SLIDE{676, 854, HALF_TIME, SLOWING_DOWN, SPEEDING_UP, HALF_TIME};
constexpr Slide TASKS_SLIDE{661, 839, HALF_TIME, SLOWING_DOWN, SPEEDING_UP, HALF_TIME};
constexpr Slide INVENTORY_ALONE{714, 803, HALF_TIME, SLOWING_DOWN, SPEEDING_UP};
constexpr double INVENTORY_UP = 713, INVENTORY_DOWN = 891;

constexpr double FLY_TIME = 0.5;
constexpr const char* INVENTORY_TITLE = "spr_int_inventory_header";

string Zone(int_taskheader::Tab tab) {
  return tab == int_taskheader::TASKS ? "obj_int_taskheader_taskpanel" : "obj_int_taskheader_inventory";
}
string Light(int_taskheader::Tab tab) { return "spr_" + GetObjectName(Zone(tab)) + "_focus"; }

}  // namespace

int_taskheader::int_taskheader(Level& for_level) : Widget(for_level, NAME), look_(*this, HEADER_SLIDE) {
  for (const Tab tab : {TASKS, INVENTORY}) {
    const auto light = [this, tab](bool on) {
      if (tab == front_) return;
      ld.SetCursor(on ? CURSOR_HAND : CURSOR_DEFAULT);
      Glow(Light(tab), on);
    };
    Set(Zone(tab), {.press = [this, tab] { MouseDown(tab); },
                    .enter = [light] { light(true); },
                    .leave = [light] { light(false); }});
  }
}

void int_taskheader::Init(double layer) {
  Widget::Init(layer);
  auto* bar = interface.Added<int_inventory>();
  auto* tasks = interface.Added<int_taskpanel>();
  if (!bar || !tasks) return;
  bar->look.slide = INVENTORY_ALONE;
  tasks->look.slide = TASKS_SLIDE;
  tasks->on_show = [this] { Show(); };
  tasks->on_hide = [this] { Hide(); };
  tasks->on_find = [this](int row, const string& object) { FlyToRow(row, object); };
}

void int_taskheader::Show() {
  BringToFront(TASKS);
  interface.WidgetSetVisible(int_inventory::NAME, true);
  interface.Added<int_inventory>()->TempLock(true);
  Set(INVENTORY_TITLE, {.visible = false, .input = false});
  MoveInventory(INVENTORY_UP, SLOWING_DOWN);
  Appear();
}

void int_taskheader::Hide() {
  BringToFront(TASKS);
  interface.Added<int_inventory>()->TempLock(false);
  Set(INVENTORY_TITLE, {.visible = true, .input = true});
  MoveInventory(INVENTORY_ALONE.hidden_y, SPEEDING_UP);
  Vanish();
}

void int_taskheader::MoveInventory(double last_y, int last_way) {
  const string bar = "int_inventory_impl";
  Animate(bar, Track::Y,
          {{0, STRAIGHT, Get(bar).y}, {HALF_TIME, SPEEDING_UP, INVENTORY_DOWN}, {2 * HALF_TIME, last_way, last_y}});
}

void int_taskheader::MouseDown(Tab tab) {
  if (!IsOnScreen()) return;
  BringToFront(tab);
  interface.WidgetSetInput(int_inventory::NAME, tab == INVENTORY);
}

void int_taskheader::BringToFront(Tab tab) {
  const double layer = Get(int_inventory::NAME).z;
  if (tab != front_) {
    Set(int_inventory::NAME, {.z = layer + (tab == INVENTORY ? 1 : -1)});
    Set(int_taskpanel::NAME, {.z = Get(int_taskpanel::NAME).z + (tab == TASKS ? 1 : -1)});
  }
  front_ = tab;
  Set(Light(tab), {.alpha = 1});
  Glow(Light(tab == TASKS ? INVENTORY : TASKS), false);
}

// A find shows where it is counted.
void int_taskheader::FlyToRow(int row, const string& object) {
  MouseDown(TASKS);
  const string target = "obj_int_taskpanel_task_" + std::to_string(row);
  Move(object, scene.InFrameOf(target, InterfaceWidget_Top_Name), FLY_TIME, SOFT);
}
