#include "game/levels/common/dormant/providence.h"

#include "game/shared/level.h"

namespace {

// How many things a room shows, and how many places to use items on.
struct HiddenThings {
  int items = 0, uses = 0;
};
const std::map<string, HiddenThings> ROOMS{};

constexpr const char* FIRST_USE = "use_fork_providence_invitem_1";
constexpr const char* BUTTON = "obj_int_button_providence";

}  // namespace

void Providence::StartProvidence() {
  OfferTutorial("tutorial_page_13");
  OfferTutorial("tutorial_page_17", {.since = {"get_prv_tablet"}, .until = {FIRST_USE}});
  Switch(true);
  Set(BUTTON, {.press = [this] { StopProvidence(); }});
}

void Providence::StopProvidence() {
  Switch(false);
  Set(BUTTON, {.press = [this] { StartProvidence(); }});
  OfferTutorial(
      "tutorial_page_15",
      {.since = {"clk_fork_providence_1", "clk_fork_providence_2", "clk_fork_providence_3"}, .until = {FIRST_USE}});
}

// A chapter that has such a page offers it under its name.
void Providence::OfferTutorial(const string& page, const StoryTime& when) const {
  if (Module* chapter = level.Find(level.point); chapter && chapter->Has(page) && ld.IsNow(when)) chapter->Call(page);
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
