#include "game/levels/common/frames/story_event.h"

namespace {
void Append(StoryRow::Names& to, const StoryRow::Names& more) { to.insert(to.end(), more.begin(), more.end()); }
}  // namespace

StoryEvent& StoryEvent::At(std::string zone) {
  trigger = std::move(zone);
  return *this;
}

StoryEvent& StoryEvent::With(std::string other_item) {
  item = std::move(other_item);
  return *this;
}

StoryEvent& StoryEvent::From(std::string object) {
  fly_from = std::move(object);
  return *this;
}

StoryEvent& StoryEvent::PartOf(std::string whole) {
  item = std::move(whole);
  is_part = true;
  return *this;
}

StoryEvent& StoryEvent::Opens() {
  opens = true;
  return *this;
}

StoryEvent& StoryEvent::Hints(Action action) {
  hint = std::move(action);
  return *this;
}

StoryEvent& StoryEvent::Clears(std::string zone, std::string remark) {
  removes_first.push_back(zone);
  too_early.push_back({std::move(zone), std::move(remark)});
  return *this;
}

StoryEvent& StoryEvent::Refuses(std::string other_item, std::string remark, std::string zone) {
  too_early.push_back({std::move(zone), std::move(remark), std::move(other_item)});
  return *this;
}

StoryEvent& StoryEvent::RemovesFirst(const Names& objects) {
  Append(removes_first, objects);
  return *this;
}

StoryEvent& StoryEvent::Uncovers(const Names& objects) {
  Append(uncovers, objects);
  return *this;
}

StoryEvent& StoryEvent::Start(Action action) {
  start.push_back(std::move(action));
  return *this;
}

StoryEvent& StoryEvent::Sounds(std::string effect) {
  sound = std::move(effect);
  return *this;
}

StoryEvent& StoryEvent::Plays(std::string object, std::string function) {
  plays.push_back({std::move(object), std::move(function)});
  return *this;
}

StoryEvent& StoryEvent::Plays(std::function<engine::Script()> own) {
  script = std::move(own);
  return *this;
}

StoryEvent& StoryEvent::Live(std::function<void(std::string dragged)> action) {
  live = std::move(action);
  return *this;
}

StoryEvent& StoryEvent::Leaves(std::string object, std::string function, int frame) {
  leaves.push_back({std::move(object), std::move(function), frame});
  return *this;
}

StoryEvent& StoryEvent::LeavesPlaying(std::string object, std::string function) {
  keeps_playing.push_back({std::move(object), std::move(function)});
  return *this;
}

StoryEvent& StoryEvent::Removes(const Names& objects) {
  Append(removes, objects);
  return *this;
}

StoryEvent& StoryEvent::Shows(const Names& objects) {
  Append(shows, objects);
  return *this;
}

StoryEvent& StoryEvent::Hides(const Names& objects) {
  Append(hides, objects);
  return *this;
}

StoryEvent& StoryEvent::End(Action action) {
  end.push_back(std::move(action));
  return *this;
}

StoryEvent& StoryEvent::Enables(const Names& objects) {
  Append(enables, objects);
  return *this;
}

StoryEvent& StoryEvent::Frees(const Names& objects) {
  Append(frees, objects);
  return *this;
}

StoryEvent& StoryEvent::OpensWay(std::string gate) {
  ways.push_back(std::move(gate));
  return *this;
}

StoryEvent& StoryEvent::Unlocks(Action action) {
  unlocks.push_back(std::move(action));
  return *this;
}

StoryEvent& StoryEvent::Needs(const Names& events) {
  Append(needs, events);
  return *this;
}

StoryEvent& StoryEvent::Yields(std::string get_event) {
  yields.push_back(std::move(get_event));
  return *this;
}

StoryEvent& StoryEvent::Remarks() {
  remarks = true;
  return *this;
}

StoryEvent& StoryEvent::Then(Action action) {
  then.push_back(std::move(action));
  return *this;
}
