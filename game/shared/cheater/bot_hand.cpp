#include "game/shared/cheater/bot_hand.h"

#include "game/shared/level.h"

namespace {
constexpr double DRAG_TIME = 0.65;  // seconds
constexpr int ACTIVATIONS = 3;      // tries on an item that cannot be dragged, before it is made so
}  // namespace

void BotHand::BotMouseDown(Point at) {
  scene.MovePointer(at);
  scene.PressPointer();
}

void BotHand::BotMouseUp(Point at) {
  scene.MovePointer(at);
  scene.ReleasePointer();
}

void BotHand::BotMouseClick(Point at) {
  BotMouseDown(at);
  BotMouseUp(at);
}

void BotHand::BotMouseLeave(Point at) {
  scene.MovePointer(at);
  scene.LeavePointer();
}

Script BotHand::BotMouseDragDrop(Point take, Point drop) {
  dragging_ = true;
  BotMouseDown(take);
  scene.MovePointer(drop);
  co_await scene.Wait(engine::SCREEN, DRAG_TIME);
  BotMouseUp(drop);
  dragging_ = false;
}

bool BotHand::Press(const string& object) {
  const auto point = scene.PressPoint(object);
  if (!point) return false;
  tried = "to click " + object;
  CountTouch(object);
  BotMouseClick(*point);
  return true;
}

// Three plain clicks, one on the thing's own zone, one where nothing covers it; then its handlers are called.
bool BotHand::BotTryObjClick(const string& object, const string& error_message) {
  tried = "to click " + object;
  if (!Get(object).input) {
    // "The object does not exist, or its input is off"
    BotLog("BotTryObjClick: '" + object + "' - объект не существует или Input выключен");
    return false;
  }
  const int before = CountTouch(object);
  if (before >= config_.clicks_before_stop) return false;
  if (before > config_.clicks_before_fake) {
    // "The plain click failed, perhaps it met a transparent spot or the object is covered: its handlers are called"
    BotLog("BotTryObjClick: prg_current >> '" + prg_current + "'; object >> '" + object +
           "' - стандартный клик не удался (BOT_CLICKS_BEFORE_FAKE), возможно кликаем в прозрачку или объект перекрыт, "
           "пытаемся дёрнуть события объекта " +
           error_message);
    CallHandlers(object);
    return true;
  }
  const string zone = "gfx_" + GetObjectName(object);
  Point at = Middle(before == config_.clicks_before_fake - 1 && Exists(zone) ? zone : object);
  if (before == config_.clicks_before_fake) at = UncoveredPoint(object).value_or(at);
  BotMouseClick(at);
  return true;
}

bool BotHand::BotTryObjUse(const string& item, const string& place, Callback func_end) {
  tried = "to drag " + item + " onto " + place;
  if (!Exists(item)) {
    // "The item to drag does not exist, or its input or drag is off"
    BotLog("BotTryObjUse: '" + item + "' - объкт для драга не существует или Input/Drag выключен");
    return false;
  }
  if (MakeDraggable(item)) return true;
  if (!Exists(place)) {
    // "The place to use it does not exist"
    BotLog("BotTryObjUse: '" + place + "' - места применения не существует");
    return false;
  }
  if (CountTouch(item) >= config_.clicks_before_stop) return false;
  memory_.shown_item.clear();
  BotMouseDragDrop(Middle(item), Middle(place)).Then(std::move(func_end));
  return true;
}

// Once for each use: what is found between two uses of an item may scroll the bar away from it.
bool BotHand::BotInvObjShow(const string& item) {
  if (std::exchange(memory_.shown_item, item) == item) return true;
  interface.InventoryShowObject(item);
  return false;
}

void BotHand::StartAnew() {
  memory_ = {};
  tried = forced = "";
}

int BotHand::CountTouch(const string& object) {
  if (std::exchange(memory_.last_touched, object) != object) memory_.times_touched = 0;
  return memory_.times_touched++;
}

Point BotHand::Middle(const string& object) const {
  const Rect zone = Get(object).InputRect();
  if (zone.Holds({0, 0})) return scene.OnScreen(object);
  return scene.ToScreen(object) * Point{zone.x + zone.w / 2, zone.y + zone.h / 2};
}

std::optional<Point> BotHand::UncoveredPoint(const string& object) const {
  const auto point = scene.PressPoint(object);
  if (point)
    Trace("BOT: Clickable point finded >> " + object + ", " + std::to_string(point->x) + ", " +
          std::to_string(point->y));
  return point;
}

void BotHand::CallHandlers(const string& object) {
  const string over = scene.ObjectAt(Middle(object));
  forced = object + (over.empty() || over == object ? ", which does not react" : " under " + over);
  const engine::Handlers handlers = Get(object);  // a copy: the thing may be gone after any of them
  for (const Handler& handler : {handlers.enter, handlers.press, handlers.release, handlers.leave}) handler(object);
}

// Whatever keeps an item from being dragged may pass by itself; true while the bot waits for that.
bool BotHand::MakeDraggable(const string& item) {
  const Object& held = Get(item);
  if (held.input && held.drag) return false;
  if (memory_.tries_to_drag[item]++ < ACTIVATIONS) return true;
  const string what = held.input ? "Drag" : "Input";
  // "The input, or drag, of the item is off: it is switched on"
  BotLog("BotTryObjUse: '" + item + "' - у объекта для драга выключен " + what + ", включаем програмно");
  forced = item;
  Set(item, {.input = true, .drag = true});
  return true;
}
