#include "game/levels/common/dormant/providence.h"

#include "game/shared/level.h"

namespace {

// How many things a room shows, and how many places to use items on.
struct HiddenThings {
  int items = 0, uses = 0;
};
const std::map<string, HiddenThings> ROOMS{};

constexpr const char* BUTTON = "obj_int_button_providence";

}  // namespace

void Providence::StartProvidence() {
  Switch(true);
  Set(BUTTON, {.press = [this] { StopProvidence(); }});
}

void Providence::StopProvidence() {
  Switch(false);
  Set(BUTTON, {.press = [this] { StartProvidence(); }});
}

void Providence::Switch(bool on) {
  start_providence = on;
  const string room = GetObjectName(cmn.GetShownRoom());
  for (const char* group : {"_gates", "_use"})
    Set("obj_" + room + group, {.visible = !on, .input = !on, .active = !on});

  const auto place = ROOMS.find(room);
  if (place == ROOMS.end()) return;
  const auto show = [&](const string& object, const string& event) {
    const bool shown = on && !cmn.IsEventDone(event);
    Set(object, {.visible = shown, .input = shown, .active = shown});
  };
  for (int i = 1; i <= place->second.items; ++i) {
    const string item = "providence_item_" + std::to_string(i);
    show("obj_" + room + "_" + item, "clk_" + room + "_providence_" + std::to_string(i));
  }
  for (int i = 1; i <= place->second.uses; ++i) {
    const string use = "use_" + room + "_providence_invitem_" + std::to_string(i);
    show("obj_" + room + "_use_providence_invitem_" + std::to_string(i), use);
  }
}
