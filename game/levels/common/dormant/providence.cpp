/*
 * Switches a room between its usual zones and a second set of things, and offers tutorial pages on
 * the way. StartProvidence and StopProvidence each hang the other on the button, so one button
 * turns the mode on and off. Both leave the work to Switch, which reads from the events which
 * things are used up.
 */
#include "game/levels/common/dormant/providence.h"

#include "game/shared/level.h"

namespace {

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
  // The page is a function of the chapter's module; without it, or outside the given time of the
  // story, nothing is offered.
  if (Module* chapter = level.Find(level.point); chapter && chapter->Has(page) && ld.IsNow(when)) chapter->Call(page);
}

void Providence::Switch(bool on) {
  start_providence = on;
  const string room = GetObjectName(cmn.GetShownRoom());
  const auto show = [this](const string& object, bool shown) {
    Set(object, {.visible = shown, .input = shown, .active = shown});
  };
  for (const char* group : {"_gates", "_use"}) show("obj_" + room + group, !on);

  // Things to click and places to use items on, numbered from 1, each with its event.
  const std::pair<string, string> hidden[] = {
      {"obj_" + room + "_providence_item_", "clk_" + room + "_providence_"},
      {"obj_" + room + "_use_providence_invitem_", "use_" + room + "_providence_invitem_"}};
  // Counting ends at the first missing number: with 1, 2 and 4 in the room, 4 is not touched. A
  // thing whose event is done stays hidden when the mode comes on.
  for (const auto& [thing, event] : hidden)
    for (int i = 1; Exists(thing + std::to_string(i)); ++i)
      show(thing + std::to_string(i), on && !cmn.IsEventDone(event + std::to_string(i)));
}
