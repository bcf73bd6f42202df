// The widgets that a chapter added, and the switches of the whole interface.
#include "game/shared/interface/interface.h"

#include <set>

#include "game/interface/widget_modules.h"
#include "game/shared/level.h"

namespace {

constexpr double TOP_LAYER = 665;       // things in flight: over the widgets, under the windows
constexpr double INTERFACE_FADE = 0.6;  // seconds

constexpr const char* TIP_BUTTONS = "obj_int_tutorial";  // a tip lies over the task, which is still to be read

// What stands at the edges keeps clear of the foot of a phone with rounded corners.
constexpr double ROUNDED_PHONE_SCALE = 0.96;
constexpr Rect WIDEST_SCREEN{-171, 0, 1366, 768};  // what has slid down out of it stays unseen
// Not the morph hunt's display: raised, its bar would lie on things to find.
const std::set<string> AT_THE_EDGES{"int_inventory",   "int_taskpanel",   "int_taskheader",   "int_itempanel",
                                    "int_button_hint", "int_button_skip", "int_button_info",  "int_button_reset",
                                    "int_button_map",  "int_button_menu", "int_button_guide", "int_panel_notification",
                                    "int_dialog_task"};

}  // namespace

interface::~interface() = default;

void interface::Init() {
  Create(InterfaceWidget_Top_Name, Kind::Group, {.z = TOP_LAYER});
  Attach(InterfaceWidget_Top_Name, engine::INTERFACE_ROOT);
  Create(InterfaceWidget_Clock_Name, Kind::Group);
  Attach(InterfaceWidget_Clock_Name, engine::INTERFACE_ROOT);
  scene.FreezesWithLevel(InterfaceWidget_Clock_Name);
  scene.on_touch = [this](const string& object) {
    if (!object.starts_with(TIP_BUTTONS)) PlayerTouches();
  };
}

Widget* interface::WidgetAdd(const string& widget, std::optional<double> layer) {
  const auto kind = AllWidgets().find(widget);
  if (kind == AllWidgets().end()) {
    engine.trace.Error("No widget " + widget);
    return nullptr;
  }
  auto& added = widgets_[widget];
  if (!added) added = kind->second.make(level);
  added->Init(layer.value_or(kind->second.layer.value_or(static_cast<double>(widgets_.size()))));
  if (port.IsNotched() && AT_THE_EDGES.contains(widget))
    Set(widget, {.scale_y = ROUNDED_PHONE_SCALE, .crop = WIDEST_SCREEN});
  return added.get();
}

void interface::WidgetRemove(const string& widget) {
  auto added = widgets_.extract(widget);
  if (!added) return;
  added.mapped()->Destroy();
  removed_.push_back(std::move(added.mapped()));
}

void interface::DestroyWidgets() {
  const auto going = std::exchange(widgets_, {});
  removed_.clear();
}

Widget* interface::AddedWidget(const string& widget) const {
  if (const auto added = widgets_.find(widget); added != widgets_.end()) return added->second.get();
  if (!AllWidgets().contains(widget)) Trace("There is no widget " + widget);
  return nullptr;
}

void interface::WidgetSetInput(const string& widget, bool input) {
  if (auto* added = AddedWidget(widget)) added->SetInput(input);
}

void interface::WidgetSetVisible(const string& widget, bool visible, bool fade) {
  if (auto* added = AddedWidget(widget)) added->SetVisible(visible, fade);
}

void interface::InterfaceSetVisible(bool visible, bool fade) {
  const double alpha = visible ? 1 : 0;
  if (fade) {
    Fade(engine::INTERFACE_ROOT, alpha, INTERFACE_FADE);
  } else {
    scene.StopAnimation(engine::INTERFACE_ROOT, Track::Alpha);
    Set(engine::INTERFACE_ROOT, {.alpha = alpha});
  }
}

void interface::InterfaceSetInput(bool input) {
  Set(engine::INTERFACE_ROOT, {.input = input});
  // The pause overlay must stay usable.
  Attach("int_pause", input ? engine::INTERFACE_ROOT : engine::SCREEN);
}

double interface::GetGlobalVector(const string& one, const string& other) const {
  return Distance(scene.OnScreen(one), scene.OnScreen(other));
}
