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
constexpr Slide TASKS_ALONE{714, 888, HALF_TIME, SLOWING_DOWN, SPEEDING_UP};
constexpr double INVENTORY_UP = 713, INVENTORY_DOWN = 891;

constexpr SlotStrip::Form SLOTS{
    .scale = 0.7, .scale_under_pointer = 0.8, .hides_idle_arrows = true, .deletes_things = true};
constexpr Colour OPEN_TASK{1, 0.89411, 0.78}, MARKED_TASK{1, 0.705882, 0.368627},
    COMPLETED_TASK{0.552941, 0.454902, 0.443137};

// A find flies to its row ahead of a trail, and the row sparkles.
constexpr double FLY_TIME = 0.7, AHEAD = 0.2, ROW_LIGHTS_UP = 0.3;  // seconds
constexpr const char* TRAIL = "assets/interface/resources/fx/p_hint_selection";
constexpr const char* ROW_SPARKLE = "assets/interface/resources/fx/tasks";

constexpr const char* COLLECT = "obj_int_taskpanel_collect";  // goes with the list, on the top layer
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
  if (auto* bar = interface.Added<int_inventory>()) Dress(*bar);
  if (auto* panel = interface.Added<int_taskpanel>()) Dress(*panel);
}

void int_taskheader::Dress(int_inventory& bar) {
  bar.look.slide = INVENTORY_ALONE;
  bar.look.has_fairies = false;
  bar.TakeHeaderForm(SLOTS);
  Attach(INVENTORY_TITLE, "int_inventory_impl");
  Set("spr_int_inventory", {.press = Handler()});
  for (const char* part :
       {"spr_int_inventory", INVENTORY_TITLE, "obj_int_inventory_btn_left", "obj_int_inventory_btn_right"}) {
    const auto and_hover = [&bar](const Handler& own, bool over) {
      return Handler([&bar, own, over](const string& sender) {
        own(sender);
        bar.Hover(over);
      });
    };
    Set(part, {.enter = and_hover(Get(part).enter, true), .leave = and_hover(Get(part).leave, false)});
  }
}

void int_taskheader::Dress(int_taskpanel& panel) {
  panel.look.slide = TASKS_ALONE;
  panel.look.colours = {OPEN_TASK, MARKED_TASK, COMPLETED_TASK};
  panel.CompleteTaskAnim = [this](string object, int row) { return CompleteTaskAnim(object, row); };
  Attach(COLLECT, InterfaceWidget_Top_Name);
}

void int_taskheader::Show(vector<HoTaskEntry> tasks) {
  if (auto* panel = interface.Added<int_taskpanel>()) panel->ShowForTaskHeader(std::move(tasks), TASKS_SLIDE);
  if (GetState() == SHOWING || GetState() == SHOWN) return;
  BringToFront(TASKS);
  scene.StopAnimations(COLLECT);
  Set(COLLECT, {.y = 0});
  MoveInventory(true);
  Appear();
}

void int_taskheader::Hide() {
  if (auto* panel = interface.Added<int_taskpanel>()) panel->HideForTaskHeader(TASKS_SLIDE);
  if (GetState() == HIDING || GetState() == HIDDEN) return;
  BringToFront(TASKS);
  Move(COLLECT, {0, TASKS_SLIDE.hidden_y - TASKS_SLIDE.shown_y}, HALF_TIME, SPEEDING_UP);
  MoveInventory(false);
  Vanish().Then([this] { interface.WidgetSetInput(int_inventory::NAME, true); });
}

// Down out of sight, and up again to its other place.
Script int_taskheader::MoveInventory(bool under_header) {
  auto* bar = interface.Added<int_inventory>();
  if (!bar) co_return;
  under_header ? bar->ShowForTaskHeader() : bar->HideForTaskHeader();
  const string look = "int_inventory_impl";
  const Key last = under_header ? Key{2 * HALF_TIME, SLOWING_DOWN, INVENTORY_UP}
                                : Key{2 * HALF_TIME, SPEEDING_UP, INVENTORY_ALONE.hidden_y};
  Animate(look, Track::Y, {{0, STRAIGHT, Get(look).y}, {HALF_TIME, SPEEDING_UP, INVENTORY_DOWN}, last});
  co_await Wait(HALF_TIME);
  Set(INVENTORY_TITLE, {.visible = !under_header, .input = !under_header});
}

void int_taskheader::MouseDown(Tab tab) {
  if (GetState() == SHOWING || GetState() == SHOWN) BringToFront(tab);
}

void int_taskheader::BringToFront(Tab tab) {
  if (std::exchange(front_, tab) != tab) {
    engine.messages.Send(tab == TASKS ? Command_TaskPanel_IncreaseZ : Command_TaskPanel_DecreaseZ);
    engine.messages.Send(tab == TASKS ? Command_Inventory_DecreaseZ : Command_Inventory_IncreaseZ);
  }
  interface.WidgetSetInput(int_inventory::NAME, tab == INVENTORY);
  Set(Light(tab), {.alpha = 1});
  Glow(Light(tab == TASKS ? INVENTORY : TASKS), false);
}

// A find shows where it is counted.
Script int_taskheader::CompleteTaskAnim(string object, int row) {
  MouseDown(TASKS);
  const string target = "obj_int_taskpanel_task_" + std::to_string(row);
  if (!Exists(object) || !Exists(target)) co_return;
  const string effect = "_effect_" + std::to_string(++finds_), trail = object + effect, sparkle = target + effect;

  // Flies
  Create(trail, Kind::Particles, {.picture = TRAIL, .playing = true});
  Attach(trail, object);
  FlyToRow(trail, target).Then([this, trail] { Delete(trail); });
  FlyToRow(object, target, AHEAD);
  co_await Wait(FLY_TIME - AHEAD);  // whatever the scene does to the object meanwhile

  // Has arrived
  if (Exists(object)) Set(object, {.visible = false});
  Create(sparkle, Kind::Particles, {.alpha = 0, .picture = ROW_SPARKLE, .playing = true});
  Attach(sparkle, target);
  Animate(sparkle, Track::Alpha, {{0}, {ROW_LIGHTS_UP, STRAIGHT, 1}, {2 * ROW_LIGHTS_UP}}).Then([this, sparkle] {
    Delete(sparkle);
  });
  co_await Wait(ROW_LIGHTS_UP);
}

Ending int_taskheader::FlyToRow(const string& object, const string& row, double reduced_time) const {
  const Point from = scene.InFrameOf(object, InterfaceWidget_Top_Name);
  Attach(object, InterfaceWidget_Top_Name);
  Set(object, {.x = from.x, .y = from.y});
  return Move(object, scene.InFrameOf(row, InterfaceWidget_Top_Name), FLY_TIME - reduced_time, SOFT);
}
