// What the autoplay bot does next: it looks at the screen and takes the most urgent thing.
#include <algorithm>

#include "game/shared/cheater/botcontroller.h"
#include "game/shared/level.h"

namespace {

constexpr double SEARCH_CLOSES = 2;  // seconds
constexpr double LEAVES_AFTER = 0.4;
constexpr Point SCREEN_MIDDLE{512, 384}, NOWHERE{9999, 9999};
constexpr int STEPS_WITH_FULL_HAND = 3, CLICKS_TO_OPEN_PUZZLE = 3;

constexpr const char *SEARCH_WON = "obj_int_dialog_ho_button", *LESSON = "obj_int_tutorial_buttons_right";

// What stands open and waits for the player, the uppermost first; the bot takes the shortest way out.
constexpr const char* ANSWERS[] = {
    "obj_int_dialog_video_skip",
    "obj_int_dialog_story_skip",
    "obj_int_dialog_story_continue",
    "obj_int_dialog_character_input",
    SEARCH_WON,
    LESSON,
    "obj_int_dialog_task",
    "obj_int_dialog_hint_teleport",
    "obj_map_btn_close",
};

// The story stands still while one of them is shown.
constexpr const char* TELLERS[] = {"int_dialog_video", "int_dialog_story", "int_dialog_character"};

}  // namespace

double botcontroller::TakeStep() {
  if (const string forced = std::exchange(hand.forced, ""); !forced.empty())
    Trouble(Situation(hand.prg_current) + "; no player could have moved " + forced);
  if (hand.IsDragging()) return config_.stop_on_mg;
  if (IsGameOver()) {
    // "The game is over; the last step that worked was for this event"
    hand.BotLog("BotStep: игра кончилась, последний удачный шаг выполнен для прогресса '" + last_event_ + "'");
    return Stopped();
  }
  if (AnswerWindow() || IsGameBusy()) return WaitWhileBusy();
  now_.locked_since = -1;
  now_.looks_at_lock = 0;
  now_.talk_clicks = 0;

  const string event = FirstLeft().empty() ? "" : NextEvent();
  if (event.empty()) {
    // "No event was found for the next step; the last step that worked was for this one"
    hand.BotLog("прогресс для следующего шага не найден, последний удачный шаг выполнен для прогресса '" + last_event_ +
                "'");
    return Stopped();
  }
  hand.prg_current = event;
  if (Execute(when_next_, event)) {
    // "Waits for the helper of this event"
    hand.BotLog("BotStep: ожидание ExecuteForceHandler для прогресса " + event);
    return config_.step_wait;
  }
  if (AskForHint(event)) return config_.step_wait;
  if (IsStuckAt(event)) {
    // "The bot is stuck at an event; the last one that was done"
    hand.BotLog("BotStep: бот залип на прогрессе (BOT_GAME_PRG_REPIATS_COUNT), последний выполненный прогресс " +
                last_event_);
    return GiveUp(event);
  }
  if (LetGo() || LookAtMap(event)) return config_.step_wait;

  last_event_ = event;
  if (const auto known = ld.hint.find(event); known != ld.hint.end()) return Do(event, known->second);
  if (event.starts_with("opn_")) return GoToNewPlace(event);
  // "No hint record for this event"
  hand.BotLog("BotStep: не найден хинт для " + event);
  if (config_.no_hint_skip && now_.passed_over.insert(event).second) return config_.step_wait;
  return GiveUp(event);
}

double botcontroller::Stopped() {
  BotStop();
  return 0;
}

bool botcontroller::AnswerWindow() {
  // A conversation that does not go on by clicks is skipped.
  if (ld.IsTalking() && ld.HeldLocks().empty() && ++now_.talk_clicks > config_.game_prg_repiats_count / 2) {
    ld.SkipClick();
    return true;
  }
  const auto answer = std::ranges::find_if(ANSWERS, [this](const char* button) { return hand.Press(button); });
  if (answer == std::end(ANSWERS)) {
    if (Get("int_dialog_ho").input && ld.HeldLocks().empty())
      // "Could not click the won search's box"
      hand.BotLog("BotStep: не удалось кликнуть по диалогу хо " + hand.prg_current);
    return false;
  }
  // "The bot tries to click the won search's box"
  if (*answer == SEARCH_WON) hand.BotLog("BotStep: бот пытается кликнуть по диалогу хо " + hand.prg_current);
  if (*answer == LESSON) hand.BotLog("BotStep: int_tutorial_impl calling event_mdown");
  return true;
}

bool botcontroller::IsGameBusy() const {
  const bool tells = std::ranges::any_of(TELLERS, [this](const char* window) { return Get(window).input; });
  const bool taps_blocked = Get("obj_port_tap_down").input;
  return tells || taps_blocked || !ld.HeldLocks().empty() || level.room.IsSwitching() || level.subroom.IsAnim();
}

double botcontroller::WaitWhileBusy() {
  if (now_.locked_since < 0) now_.locked_since = scene.Now();
  // In a hurried run a few updates outlast the time-out, and a script moves on only once in each.
  if (++now_.looks_at_lock <= config_.game_lock_check_max) return config_.stop_on_mg;
  if (scene.Now() - now_.locked_since <= config_.step_wait * config_.game_lock_check_max) return config_.stop_on_mg;
  if (Execute(when_locked_, last_event_)) return config_.step_wait;
  // "The game is locked; the last event that was done"
  hand.BotLog("BotStep: Игра заблокированна (BOT_GAME_LOCK_CHECK_MAX), последний выполненный прогресс " + last_event_);
  Trouble(WhatHolds(NextEvent()));
  return Stopped();
}

// What can be done near by, else the first thing in the story that is left.
string botcontroller::NextEvent() {
  if (const string chosen = choose_event ? choose_event() : ""; !chosen.empty()) return chosen;
  if (const string nearest = ld.SmartHint_GetNearestPrg(); !nearest.empty()) return nearest;
  for (const string& event : game.progress_names) {
    if (cmn.IsEventDone(event)) continue;
    if (!now_.passed_over.contains(event)) return event;
    Trace("BotNoHintSkips " + event);
  }
  return "";
}

// Once for each event in each place, as a player who is lost at every corner.
bool botcontroller::AskForHint(const string& event) {
  const string place = ld.GetCurrentPlace();
  if (!config_.hint_on_step || now_.hinted == std::pair{place, event}) return false;
  ld.DeleteHintFx();
  interface.ButtonHintReload(0);
  if (!hand.Press("obj_int_button_hint_button") && !hand.Press("spr_int_button_hint_button_back")) return false;
  now_.hinted = {place, event};

  const auto known = ld.hint.find(event);
  const bool here = known != ld.hint.end() && place == known->second.Place() && !place.starts_with("ho_");
  if (here && ld.HintedNow().size() < (event.starts_with("use_") ? 2 : 1))
    Trace("\n\n ERROR: " + event + " >> HINT OBJ NOT FOUND \n\n");
  if (config_.hint_screenshot_time >= 0)
    scene.Wait(engine::SCREEN, config_.hint_screenshot_time).Then([this] { SaveScreenshot(); });
  return true;
}

// The bot is stuck: every step goes on and on at the same event.
bool botcontroller::IsStuckAt(const string& event) {
  if (std::exchange(now_.event, event) != event) now_.steps = 0;
  return ++now_.steps > config_.game_prg_repiats_count;
}

// Something that a click has lifted still hangs on the pointer.
bool botcontroller::LetGo() {
  if (scene.Dragged().empty()) {
    now_.steps_with_full_hand = 0;
    return false;
  }
  if (++now_.steps_with_full_hand == STEPS_WITH_FULL_HAND) {
    Trace("The bot still holds " + scene.Dragged() + " after " + (last_event_ == "nil" ? "FALSE" : last_event_));
    hand.BotMouseUp(NOWHERE);
  }
  return now_.steps_with_full_hand <= STEPS_WITH_FULL_HAND;
}

bool botcontroller::LookAtMap(const string& event) {
  int& opened = now_.looks_at_map[{event, ld.GetCurrentPlace()}];
  if (opened++ >= config_.map_open) return false;
  if (hand.Press("obj_int_button_map")) return true;
  // "The bot tried to click the map button"
  hand.BotLog("бот пытался кликнуть по кнопке карты");
  opened = config_.map_open;
  return false;
}

// A place without a way to tell it is entered for the first time.
double botcontroller::GoToNewPlace(const string& event) {
  const string room = "rm_" + GetObjectName(event);
  const string target = Exists(room) ? room : "ho_" + GetObjectName(event);
  if (travel_.BotTryGoTo(target)) {
    arrived_for_.clear();
    return config_.step_wait;
  }
  if (std::exchange(arrived_for_, target) != target) return config_.step_wait;
  // "Cannot get to this place"
  hand.BotLog("BotStep: не удается пройти в " + target + " (" + event + ")");
  return GiveUp(event);
}

double botcontroller::Do(const string& event, const HintRecord& record) {
  if (travel_.BotTryGoTo(record.Place())) return config_.step_wait;
  if (++now_.steps_since_screenshot == config_.screenshot_steps_wait) {
    now_.steps_since_screenshot = 0;
    SaveScreenshot();
  }
  if (Execute(at_its_place_, event) || IsHandledByConfig(event)) return config_.step_wait;
  if (TouchSomething()) return 1.5 * config_.step_wait;

  if (event.starts_with("win_")) return Win(event, record);
  if (record.type == "use") return Use(event, record);
  const bool takes = record.type == "get";
  if (hand.BotTryObjClick(takes ? record.get_obj : record.use_place)) {
    LeaveForMenu(event);
    return config_.step_wait;
  }
  // "Could not pick up the item for this event", or "could not click the zone for this event"
  hand.BotLog(takes ? "BotStep: не удалось подобрать предмет для прогресса " + event
                    : "BotStep: не удалось кликнуть по зоне клика для прогресса " + event);
  return GiveUp(event);
}

double botcontroller::Use(const string& event, const HintRecord& record) {
  if (!hand.BotInvObjShow(record.inv_obj) || ClickPlaceFirst(record.use_place)) return config_.step_wait;
  if (hand.BotTryObjUse(record.inv_obj, record.use_place, [this, event] { LeaveForMenu(event); }))
    return config_.step_wait;
  // "Could not use the item for this event"
  hand.BotLog("BotStep: не удалось применить предмет для прогресса " + event);
  return GiveUp(event);
}

// A hidden-object scene is won with the developers' key; a puzzle is opened, and skipped at the next step.
double botcontroller::Win(const string& event, const HintRecord& record) {
  if (cmn.GetShownRoom().starts_with("ho_")) {
    hand.tried = "to win " + cmn.GetShownRoom();
    engine.messages.Send(engine::message::DEVELOPER_KEY, {{"key", engine::key::SPACE}});
    scene.Wait(engine::SCREEN, SEARCH_CLOSES).Then([this] { hand.BotMouseClick(SCREEN_MIDDLE); });
    return SEARCH_CLOSES + 2 * config_.step_wait;
  }
  if (SkipPuzzle()) {
    LeaveForMenu(event);
    return 2 * config_.step_wait;
  }
  if (now_.touched[event]++ < CLICKS_TO_OPEN_PUZZLE && hand.BotTryObjClick(record.use_place)) return config_.step_wait;
  // A puzzle without the skip button is won by its module.
  for (Module* owner : {level.Find(record.room), level.Find("level_inv")}) {
    if (record.type != "click" || !owner || !owner->Has(event)) continue;
    owner->Call(event);
    LeaveForMenu(event);
    return 2 * config_.step_wait;
  }
  // "Could not skip the puzzle"
  hand.BotLog("BotStep: не удалось cкипнуть мг1 " + event);
  return GiveUp(event);
}

bool botcontroller::IsHandledByConfig(const string& event) {
  const string told = engine.config.Get("bot.clicker." + event);
  if (!told.empty() && told_of_.insert(event).second) {
    Trace("ExecuteActionHandler from config >> " + event);
    Trace(told);
  }
  return !told.empty();
}

// Things that belong to no story event: nothing may break when they are touched. While there is one, the bot is not
// stuck.
bool botcontroller::TouchSomething() {
  if (config_.all_objs_touch <= 0) return false;
  const bool touched = std::ranges::any_of(ThingsToTouch(ld.GetCurrentPlace()), [this](const string& object) {
    return now_.touched[object] < config_.all_objs_touch && hand.Press(object) && ++now_.touched[object];
  });
  if (touched) now_.steps = 0;
  return touched;
}

vector<string> botcontroller::ThingsToTouch(const string& root) const {
  vector<string> found;
  for (const string& object : scene.Children(root)) {
    if (!Get(object).input || !GateTarget(object).empty()) continue;
    const bool of_event = std::ranges::any_of(
        ld.hint, [&](const auto& known) { return known.second.get_obj == object || known.second.use_place == object; });
    if (of_event) continue;  // its children are its click zones
    if (Get(object).press) found.push_back(object);
    std::ranges::copy(ThingsToTouch(object), std::back_inserter(found));
  }
  return found;
}

// What happens on the place before it has its item.
bool botcontroller::ClickPlaceFirst(const string& place) {
  const bool clicked = now_.clicks_on_place < config_.use_place_clicks && hand.BotTryObjClick(place);
  now_.clicks_on_place = clicked ? now_.clicks_on_place + 1 : 0;
  return clicked;
}

bool botcontroller::SkipPuzzle() {
  SceneModule* puzzle = cmn.current_mg.empty() ? nullptr : ld.PuzzleModule();
  if (!puzzle) return false;
  hand.tried = "to skip " + cmn.current_mg;
  Text(puzzle->Rules(cmn.current_mg));  // a developer run tells when they are not written
  puzzle->Skip();
  return true;
}

// Leaves for the menu, from where the next level's bot goes on: what was done must be there again.
bool botcontroller::LeaveForMenu(const string& event) {
  const auto& last = profile.bot.force_quit;
  const int quits = last && last->prg == event ? last->count : 0;
  if (!plays_ || quits >= config_.force_quit) return false;
  profile.bot.force_quit = {event, quits + 1, profile.Current().common.chapter};
  plays_ = false;
  engine.PauseLevel(NAME);
  scene.Wait(engine::SCREEN, LEAVES_AFTER).Then([this] { cmn.LevelSwitch("menu", "game"); });
  return true;
}

double botcontroller::GiveUp(const string& event) {
  if (Execute(before_giving_up_, event)) return config_.step_wait;
  Trouble(WhatHolds(event));
  if (!config_.allow_skip) {
    // "The bot could not do this event, and was stopped"
    hand.BotLog("BotStepSkip: бот не смог выполнить '" + event + "' и был остановлен");
    return Stopped();
  }
  cmn.SetEventDone(event);
  cmn.CallEventHandler(event);
  // "The event is marked done instead"
  hand.BotLog("BotStepSkip: програмное выполнение прогресса " + event);
  return config_.step_wait;
}
