#include "game/shared/interface/slot_strip.h"

#include <algorithm>

#include "game/levels/common/common_impl.h"
#include "game/shared/interface/interface.h"

namespace {

constexpr int SLOTS = 6;  // in the window, unless the configuration says otherwise
constexpr double SLOT_STEP = 110;
constexpr double SLIDE_TIME = 0.3;

constexpr double THING_SIZE = 90;  // of one whose scene data gives none
constexpr double SLOT_SIZE = 84;
constexpr double HOVER_TIME = 0.15;

constexpr double FLY_HOME_TIME = 0.2;
constexpr double CLICK_TIME = 0.4;  // longer in the hand, it was dragged

constexpr const char* BACK_PICTURE = "assets/interface/resources/item_back";

struct Counted {
  explicit Counted(int& number) : count(number) { ++count; }
  Counted(const Counted&) = delete;
  ~Counted() { --count; }
  int& count;
};

}  // namespace

SlotStrip::SlotStrip(Level& for_level, string bar)
    : Stagehand(for_level),
      bar_(std::move(bar)),
      window_(std::max(1, static_cast<int>(engine.config.Number("inventory_size", SLOTS)))) {
  const std::pair<const char*, Side> arrows[]{{"left", Side::Left}, {"right", Side::Right}};
  for (const auto& [name, side] : arrows) {
    const string zone = "obj_" + bar_ + "_btn_" + name;
    Set(zone, {.press = [this, side = side] { on_arrow(side); }});
    interface.LightOnHover(zone);
  }
  MoveObjects();
}

void SlotStrip::SetForm(const Form& form) {
  form_ = form;
  for (const Row& row : rows_) Set(Holder(row.thing), {.scale = form.scale});
  MoveObjects();
}

void SlotStrip::Put(const string& thing) {
  const int index = static_cast<int>(rows_.size());
  const Object& own = Get(thing);
  rows_.push_back({thing, 0, own.drag_start, own.drop, own.enter, own.leave});
  const int slot = rows_.back().slot = SlotAt(index);

  const double shown = InWindow(slot) ? 1 : 0;
  Create(Slot(thing), Kind::Group, {.x = slot * SLOT_STEP, .scale = shown, .alpha = shown});
  Create(Landing(thing), Kind::Group);
  Create(Holder(thing), Kind::Group, {.z = 13, .scale = form_.scale});
  const string back = "spr_" + bar_ + "_" + GetObjectName(thing) + "_back";
  Create(back, Kind::Picture, {.width = SLOT_SIZE, .height = SLOT_SIZE, .picture = BACK_PICTURE, .blend = Blend::Add});
  Attach(Slot(thing), "obj_" + bar_);
  Attach(Landing(thing), Slot(thing));
  Attach(back, Landing(thing));
  Attach(Holder(thing), Landing(thing));

  Attach(thing, Holder(thing));
  Set(thing, {.x = 0,
              .y = 0,
              .input = true,
              .enter = [this](const string& sender) { PointerComes(sender); },
              .leave = [this](const string& sender) { PointerLeaves(sender); },
              .drag_start = [this](const string& sender) { StartDrag(sender); },
              .drop = [this](const string& sender) { StopDrag(sender); }});
  if (own.width == 0) Set(thing, {.width = THING_SIZE, .height = THING_SIZE});
  MoveObjects();
}

void SlotStrip::Remove(const string& thing) {
  const Row* row = Find(thing);
  if (!row) return;
  if (IsInHand(thing)) {
    if (scene.Dragged() == thing) scene.StopDrag();
    in_hand_.clear();
    ld.HideCursor(false);
  }
  Detach(thing);
  Set(thing, {.enter = row->enter, .leave = row->leave, .drag_start = row->drag_start, .drop = row->drop});

  const int index = static_cast<int>(row - rows_.data());
  if (index < first_ + window_ && first_ > 0) --first_;
  rows_.erase(rows_.begin() + index);
  Delete(Holder(thing));  // it may hang on the top layer
  Delete(Slot(thing));
  if (form_.deletes_things) Delete(thing);
  MoveObjects();
}

vector<string> SlotStrip::Things() const {
  vector<string> things;
  for (const Row& row : rows_) things.push_back(row.thing);
  return things;
}

void SlotStrip::ArrowClick(Side side) {
  if (side == Side::Left && first_ > 0) --first_;
  if (side == Side::Right && first_ + window_ < static_cast<int>(rows_.size())) ++first_;
  MoveObjects();
}

void SlotStrip::ShowObject(const string& thing) {
  const Row* row = Find(thing);
  if (!row) return;
  MoveWindowTo(static_cast<int>(row - rows_.data()));
  MoveObjects();
}

const SlotStrip::Row* SlotStrip::Find(const string& thing) const {
  const auto row = std::find_if(rows_.begin(), rows_.end(), [&](const Row& r) { return r.thing == thing; });
  return row == rows_.end() ? nullptr : &*row;
}

void SlotStrip::MoveWindowTo(int index) { first_ = std::clamp(first_, index - window_ + 1, index); }

// All that lie beside the window wait in one slot on their side of it.
int SlotStrip::SlotAt(int index) const { return std::clamp(index - first_, -1, window_); }

void SlotStrip::MoveObjects() {
  SetArrow("left", first_ > 0);
  SetArrow("right", first_ + window_ < static_cast<int>(rows_.size()));
  for (int index = 0; Row & row : rows_) {
    const int before = row.slot;
    row.slot = SlotAt(index++);
    if (row.slot == before) continue;
    slides_until_ = scene.Now() + SLIDE_TIME;
    const string hub = Slot(row.thing);
    Animate(hub, Track::X, {{0, STRAIGHT, Get(hub).x}, {SLIDE_TIME, SOFT, row.slot * SLOT_STEP}});
    const bool shown = InWindow(row.slot);
    if (shown == InWindow(before)) continue;
    const int way = shown ? SPEEDING_UP : SLOWING_DOWN;
    Grow(hub, shown ? 1 : 0, SLIDE_TIME, way);
    Fade(hub, shown ? 1 : 0, SLIDE_TIME, way);
  }
}

void SlotStrip::SetArrow(const string& side, bool more) {
  Set("obj_" + bar_ + "_btn_" + side, {.visible = more || !form_.hides_idle_arrows, .input = more});
  Set("spr_" + bar_ + "_btn_" + side + "_na", {.visible = !more && !form_.hides_idle_arrows});
}

Point SlotStrip::PlaceOnScreen(const string& thing) const {
  const Row* row = Find(thing);
  return scene.ToScreen("obj_" + bar_) * Point{row ? row->slot * SLOT_STEP : 0, 0};
}

void SlotStrip::PointerComes(const string& thing) {
  Grow(Holder(thing), form_.scale_under_pointer, HOVER_TIME, SOFT);
  on_hover(true);
  if (const Row* row = Find(thing)) row->enter(thing);
}

void SlotStrip::PointerLeaves(const string& thing) {
  Grow(Holder(thing), form_.scale, HOVER_TIME, SOFT);
  on_hover(false);
  if (const Row* row = Find(thing)) row->leave(thing);
}

void SlotStrip::StartDrag(const string& thing) {
  in_hand_ = thing;
  in_hand_since_ = scene.Now();
  ld.HideCursor(true);
  LiftHolder(thing);
  if (const Row* row = Find(thing)) row->drag_start(thing);
}

// Over everything, with the thing in its middle, where that is now.
void SlotStrip::LiftHolder(const string& thing) {
  const Point at = scene.InFrameOf(thing, InterfaceWidget_Top_Name);
  Attach(Holder(thing), InterfaceWidget_Top_Name);
  Set(Holder(thing), {.x = at.x, .y = at.y});
  Set(thing, {.x = 0, .y = 0});
}

// The thing's own handler decides whether the drop was of use. One that is still here afterwards flies home.
void SlotStrip::StopDrag(const string& thing) {
  const Row* row = Find(thing);
  if (IsOverItsSlot(thing)) {
    if (scene.Now() - in_hand_since_ < CLICK_TIME) on_vain_click();
  } else if (row) {
    if (may_be_used(thing)) row->drop(thing);
    if (IsInHand(thing) && !may_be_used(thing)) {
      StayOnPointer(thing);
      return;
    }
  }
  ld.HideCursor(false);
  if (!IsInHand(thing)) return;
  in_hand_.clear();
  FlyHome(thing);
}

// The next click on it is another drag, and another drop.
Script SlotStrip::StayOnPointer(string thing) {
  while (IsInHand(thing) && scene.Dragged() != thing) {
    const Point at = scene.FromScreen(scene.Pointer(), InterfaceWidget_Top_Name);
    Set(Holder(thing), {.x = at.x, .y = at.y});
    Set(thing, {.x = 0, .y = 0});
    co_await scene.Wait(Holder(thing), 0).Idly();
  }
}

// It was only clicked, or thought better of.
bool SlotStrip::IsOverItsSlot(const string& thing) const {
  return IsInHand(thing) && Distance(scene.OnScreen(thing), PlaceOnScreen(thing)) < THING_SIZE / 2;
}

Script SlotStrip::FlyHome(string thing) {
  const Counted flight(flying_home_);
  const string holder = Holder(thing);
  Set(thing, {.input = false});
  LiftHolder(thing);
  const Point home = scene.FromScreen(PlaceOnScreen(thing), InterfaceWidget_Top_Name);
  Grow(holder, form_.scale, FLY_HOME_TIME, SOFT);
  co_await Move(holder, home, FLY_HOME_TIME, SOFT);

  Attach(holder, Landing(thing));
  Set(holder, {.x = 0, .y = 0});
  Set(thing, {.input = true});
  on_home();
}
