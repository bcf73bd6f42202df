#include "game/shared/interface/int_itempanel.h"

#include "game/levels/common/common_impl.h"
#include "game/shared/cheater/developer_overlay.h"

int_itempanel::int_itempanel(Level& for_level) : Widget(for_level, NAME) {
  Hear(engine::message::DEVELOPER_KEY, [this](const engine::Parameters& key) {
    // What still moves would stand still in the left scene, and with it the player.
    if (DeveloperKeyOf(level, key) == engine::key::SPACE && ld.HeldLocks().empty()) ld.DialogHo_Show();
  });
}

void int_itempanel::Show(vector<HoItemEntry> items, const string& scene_name) {
  GiveBack();
  items_ = std::move(items);
  items_hub_ = "obj_" + scene_name + "_items";
  for (const HoItemEntry& item : items_) strip_.Put(item.name);
  Appear();
}

void int_itempanel::Hide() {
  if (GetState() == HIDDEN) GiveBack();
  if (GetState() == SHOWING || GetState() == SHOWN) SlideOut();
}

Script int_itempanel::SlideOut() {
  co_await Vanish();
  GiveBack();
}

// The pictures to their scene, and the screen to the player.
void int_itempanel::GiveBack() {
  for (const string& item : strip_.Things()) {
    strip_.Remove(item);
    Attach(item, items_hub_);
  }
  items_.clear();
  ld.LockCustom(COMPLETE_LOCK, 0);
}

void int_itempanel::DeleteObject(const string& item) {
  if (!strip_.Has(item)) return;
  strip_.Remove(item);
  Delete(item);
  std::erase_if(items_, [&](const HoItemEntry& entry) { return entry.name == item; });
}

void int_itempanel::ShowHoHint() {
  vector<vector<HoHintTarget>> hints;
  for (const HoItemEntry& item : items_)
    if (auto targets = HintFor(item); !targets.empty()) hints.push_back(targets);
  if (!hints.empty()) interface.HoHintShow(hints[engine.random.Whole(0, static_cast<int>(hints.size()) - 1)]);
}

// Nothing, while neither the thing itself nor the next object on the way to it can be clicked.
vector<HoHintTarget> int_itempanel::HintFor(const HoItemEntry& item) const {
  const auto clickable = [this](const string& object) { return Exists(object) && Get(object).input; };
  const auto& way = item.hint;
  const bool can_be_done = (!way.empty() && clickable(way[0])) || (way.size() > 1 && clickable(way[1]));
  if (!clickable(item.name) || !can_be_done) return {};

  vector<HoHintTarget> targets;
  const auto add = [&](const string& object, bool in_panel) {
    const Point at = scene.OnScreen(object);
    targets.push_back({object, at.x, at.y, in_panel});
  };
  const string thing = GetObjectName(item.name);
  if (clickable("obj_" + thing) || clickable("spr_" + thing)) add(item.name, true);
  for (const string& object : way)
    if (clickable(object)) add(object, false);
  return targets;
}

void int_itempanel::TryCompleteHo() {
  if (GetState() != HIDDEN && items_.empty()) engine.messages.Send(Event_DialogHo_Show);
}
