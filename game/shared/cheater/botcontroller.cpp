#include "game/shared/cheater/botcontroller.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr double START_DELAY = 1;  // seconds

// What stands open and waits for the player, the uppermost first; the bot takes the shortest way out.
constexpr const char* ANSWERS[] = {
    "obj_int_dialog_video_skip",     "obj_int_dialog_story_skip",
    "obj_int_dialog_story_continue", "obj_int_dialog_character_input",
    "obj_int_dialog_ho_button",      "obj_int_tutorial_buttons_right",
    "obj_int_dialog_task",           "obj_int_dialog_hint_teleport",
};

string Joined(const vector<string>& words) {
  string all;
  for (const string& word : words) all += (all.empty() ? "" : ", ") + word;
  return all.empty() ? "none" : all;
}

}  // namespace

botcontroller::botcontroller(Level& l) : Module(l, NAME), config_(l.run.engine.config) {}

void botcontroller::Init() {
  AddActionHandler("win_mouse", [this] {
    AssembleMouse();
    return true;
  });
  if (config_.start <= 0) return;
  scene.Wait(engine::SCREEN, START_DELAY).Then([this] {
    if (cmn.is_inmenunow)
      engine.messages.Send(engine::message::DEVELOPER_KEY, {{"key", engine::key::F1 + config_.start - 1}});
    else
      BotStart();
  });
}

void botcontroller::BotTryStartStop() { started_ ? BotStop("by hand") : BotStart(); }

void botcontroller::BotStart() {
  if (std::exchange(started_, true)) return;
  interface.InventoryAutoHideSet(false, true);
  engine.time_scale = config_.speed;
  last_event_ = hinted_ = "";
  repeated_ = 0;
  touched_.clear();
  Trace("BotStart in " + cmn.GetShownRoom());
  Play(++run_);
}

void botcontroller::BotStop(const string& why, bool success) {
  if (!std::exchange(started_, false)) return;
  engine.time_scale = 1;
  Trace("BotStop: " + why);
  if (config_.start <= 0) return;
  engine.exit_code = success ? 0 : 1;
  engine.last_words = (success ? "Played to the end: " : "Not played to the end: ") + why;
  engine.Quit();
}

Script botcontroller::Play(int run) {
  while (started_ && run == run_) {
    if (ChapterIsOver()) co_return BotStop("the chapter is played to its end", true);

    // Whoever waits for an answer gets one
    if (AnswerWindows()) {
      co_await scene.Wait(engine::SCREEN, config_.after_lock);
      continue;
    }
    const bool busy = !ld.HeldLocks().empty() || level.room.IsSwitching() || level.subroom.IsAnim();
    if (busy) {
      if (locked_since_ < 0) locked_since_ = scene.Now();
      if (scene.Now() - locked_since_ > config_.lock_timeout) co_return GiveUp(last_event_);
      co_await scene.Wait(engine::SCREEN, config_.after_lock);
      continue;
    }
    locked_since_ = -1;

    const string event = NextEvent();
    if (event.empty()) co_return BotStop("nothing is left to do", true);
    repeated_ = event == last_event_ ? repeated_ + 1 : 0;
    last_event_ = event;
    if (repeated_ > config_.repeats) {
      GiveUp(event);
    } else if (!AskForHint(event)) {
      co_await Act(event);
    }
    co_await scene.Wait(engine::SCREEN, config_.step_wait);
  }
}

bool botcontroller::ChapterIsOver() const { return cmn.GetShownRoom() == "rm_credits"; }

bool botcontroller::AnswerWindows() {
  return std::ranges::any_of(ANSWERS, [this](const char* answer) { return hand_.Click(answer); });
}

string botcontroller::NextEvent() const {
  if (const string nearest = ld.SmartHint_GetNearestPrg(); !nearest.empty()) return nearest;
  for (const string& event : game.progress_names)
    if (!event.starts_with("tutorial_") && !cmn.IsEventDone(event)) return event;
  return "";
}

// Once for each step, as a player who is lost at every corner.
bool botcontroller::AskForHint(const string& event) {
  const string now = event + " in " + ld.GetCurrentPlace();
  if (!config_.hint_on_step || hinted_ == now) return false;
  hinted_ = now;
  interface.ButtonHintReload(0);
  return hand_.Click("obj_int_button_hint_button") || hand_.Click("spr_int_button_hint_button_back");
}

Script botcontroller::Act(string event) {
  const auto known = ld.hint.find(event);
  if (known == ld.hint.end()) {
    // A place that was never entered
    const string room = "rm_" + GetObjectName(event);
    const string target = Exists(room) ? room : "ho_" + GetObjectName(event);
    last_action_ = "to go to " + target;
    if (event.starts_with("opn_")) hand_.GoTowards(target);
    co_return;
  }
  const HintRecord record = known->second;
  const string place = record.zz.empty() ? record.room : record.zz;
  if (ld.GetCurrentPlace() != place) {
    last_action_ = "to go to " + place;
    hand_.GoTowards(place);
    co_return;
  }
  if (auto action = actions_.find(event); action != actions_.end() && action->second()) co_return;
  if (TouchSomething(place)) co_return;

  if (record.type == "get") {
    last_action_ = "to take " + record.get_obj;
    if (!hand_.Click(record.get_obj)) hand_.Click("gfx_" + GetObjectName(record.get_obj));
  } else if (record.type == "use") {
    last_action_ = "to use " + record.inv_obj + " on " + record.use_place;
    interface.InventoryShowObject(record.inv_obj);
    co_await hand_.Drag(record.inv_obj, record.use_place);
  } else if (record.type == "win" || event.starts_with("win_")) {
    Solve(event, record);
  } else {
    last_action_ = "to click " + record.use_place;
    hand_.Click(record.use_place);
  }
}

// Puzzles are opened and skipped; a hidden-object scene is won with the developers' key.
void botcontroller::Solve(const string& event, const HintRecord& record) {
  if (cmn.GetShownRoom().starts_with("ho_")) {
    last_action_ = "to win " + cmn.GetShownRoom();
    engine.messages.Send(engine::message::DEVELOPER_KEY, {{"key", engine::key::SPACE}});
  } else if (cmn.current_mg.empty()) {
    last_action_ = "to open the puzzle of " + event;
    hand_.Click(record.use_place);
  } else {
    last_action_ = "to skip the puzzle of " + event;
    interface.ButtonSkipReload(0);
    hand_.Click("obj_int_button_skip_button");
  }
}

// The mouse has no skip: its parts are put together.
Script botcontroller::AssembleMouse() {
  for (const char* part : {"1", "2", "3", "4"}) {
    const string outline = string("obj_ship_mouse_zone_") + part;
    if (!Exists(outline)) continue;
    last_action_ = "to put a part onto " + outline;
    co_await hand_.Drag(string("spr_ship_mouse_part_") + part, outline);
    co_return;
  }
}

// Things that belong to no event: nothing may break when they are touched.
bool botcontroller::TouchSomething(const string& place) {
  if (config_.all_objs_touch <= 0) return false;
  for (const string& object : scene.Children(place)) {
    const bool gate = object.starts_with("g") && !object.starts_with("gfx_");
    const bool of_event = std::ranges::any_of(
        ld.hint, [&](const auto& known) { return known.second.get_obj == object || known.second.use_place == object; });
    if (gate || of_event || !Get(object).press || touched_[object] >= config_.all_objs_touch) continue;
    ++touched_[object];
    if (hand_.Click(object)) return true;
  }
  return false;
}

void botcontroller::GiveUp(const string& event) {
  const auto known = ld.hint.find(event);
  string object;
  if (known != ld.hint.end()) object = known->second.type == "get" ? known->second.get_obj : known->second.use_place;
  const string trouble = event + " in " + ld.GetCurrentPlace() +
                         " cannot be done; locks held: " + Joined(ld.HeldLocks()) + "; the bot last tried " +
                         last_action_ +
                         (object.empty()   ? ""
                          : Exists(object) ? "; over " + object + " lies " + hand_.InTheWay(object)
                                           : "; there is no " + object);
  if (!config_.allow_skip) return BotStop(trouble);
  Trace(trouble);
  cmn.SetEventDone(event);
  cmn.CallEventHandler(event);
}
