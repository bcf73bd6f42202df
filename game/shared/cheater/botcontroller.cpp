/*
 * Runs the autoplay bot from its start to the exit code of the program. StartByItself waits in the
 * menu or the chapter and leads to BotStart, which launches the Play loop; that loop takes steps
 * until one yields no waiting time, and BotStop then reports and tidies up. The outcome travels in
 * engine.last_words and engine.exit_code: they are preset to failure, Trouble appends the first
 * cause, and Quit turns them into success only if no cause was added.
 */
#include "game/shared/cheater/botcontroller.h"

#include <algorithm>

#include "game/shared/interface/int_inventory.h"
#include "game/shared/level.h"

namespace {

constexpr double START_DELAY = 1;  // seconds

// The last line of a run that quits by itself; what stands in the bot's way first is added to the second.
constexpr const char *PLAYED = "Played to the end", *NOT_PLAYED = "Not played to the end";

// An empty list gives "none", and "a" with "b" gives "a, b".
string Joined(const vector<string>& words) {
  string all;
  for (const string& word : words) all += (all.empty() ? "" : ", ") + word;
  return all.empty() ? "none" : all;
}

}  // namespace

botcontroller::botcontroller(Level& l) : Module(l, NAME), config_(l.run.engine.config) {
  errors_ = engine.messages.Subscribe(engine::message::SCRIPT_ERROR, [this](const engine::Parameters& error) {
    if (plays_) Trouble(Situation(hand.prg_current) + "; " + Read(error, "text").Text());
  });
}

void botcontroller::Init() {
  // The handlers for this game's events have to be registered before the bot takes its first step.
  if (Module* this_game = level.Load("assets/shared/cheater/mod_botcontroller_impl")) this_game->Init();
  StartByItself();
}

// A run that left the game for the menu goes on; else it begins with the chapter of its key.
Script botcontroller::StartByItself() {
  const bool goes_on = config_.force_quit > 0 && profile.bot.force_quit;
  if (!goes_on && config_.start <= 0) co_return;
  // Words that are already there come from an earlier level of the same run and are kept, or the
  // first trouble would be lost at a level switch.
  if (config_.start > 0 && engine.last_words.empty()) {
    engine.last_words = NOT_PLAYED;
    engine.exit_code = 1;
  }
  do co_await scene.Wait(engine::SCREEN, START_DELAY);
  while (engine.profiles.Current().empty());  // somebody still writes a name

  // Outside the menu a chapter is already loaded, so the bot can play at once. What follows deals
  // with the menu only.
  if (!cmn.is_inmenunow) co_return BotStart();
  if (engine.trace.Errors() > 0) co_return Quit();
  if (goes_on) co_return cmn.LevelSwitch(profile.bot.force_quit->level);
  // The direct jump needs both a chapter known for this key and a room to begin from; otherwise
  // the key press itself is sent below.
  if (const auto key = cmn.JumpKeys().find(config_.start); key != cmn.JumpKeys().end() && !config_.from.empty())
    co_return cmn.LevelSwitch(key->second.chapter, config_.from);
  // The keys count from F1, so a start value of 3 gives F1 + 2, which is F3.
  engine.messages.Send(engine::message::DEVELOPER_KEY, {{"key", engine::key::F1 + config_.start - 1}});
  // If this script is still running after the delay, the key has not led out of the menu, and the
  // run ends as a failure.
  co_await scene.Wait(engine::SCREEN, START_DELAY);
  Trouble("the key F" + std::to_string(config_.start) + " starts nothing");
  Quit();
}

void botcontroller::BotTryStartStop() { plays_ ? BotStop() : BotStart(); }

void botcontroller::BotStart() {
  if (plays_ || cmn.is_inmenunow) return;
  plays_ = true;
  now_ = {};
  if (Module* chapter = level.Find(level.point); chapter && chapter->Has("TutorialDisable"))
    chapter->Call("TutorialDisable");
  HoldInventoryOpen(true);
  hand.StartAnew();
  if (config_.speed > 0) engine.time_scale = config_.speed;
  Trace("BotStart in " + cmn.GetShownRoom());
  // A new number retires any older loop. If the bot stops and starts again during a wait, loop 1
  // wakes to find run_ at 2 and ends, so two loops never step side by side.
  Play(++run_);
}

void botcontroller::BotStop() {
  // Clears the flag and tests its old value in one go, so a second call neither reports nor quits
  // again.
  if (!std::exchange(plays_, false)) return;
  // Must come before Quit below, which judges the run by whether a trouble has been noted.
  if (const string left = FirstLeft(); !left.empty() && !IsGameOver()) Trouble(WhatHolds(left));
  Trace("BotStop");
  profile.bot = {};
  HoldInventoryOpen(false);
  SaveScreenshot();
  engine.time_scale = 1;
  if (config_.start > 0) Quit();
}

void botcontroller::HoldInventoryOpen(bool open) const {
  if (auto* inventory = interface.Added<int_inventory>()) inventory->HoldForBot(open);
}

void botcontroller::Quit() {
  if (engine.trace.Errors() > 0) Trouble("the trace tells of errors");
  // FirstLeft would never meet a misspelt event and would demand the whole chapter, so the name is
  // checked here.
  if (!config_.until.empty() && !std::ranges::count(game.progress_names, config_.until))
    Trouble("this chapter has no event " + config_.until);
  // Equality holds only while no trouble has been appended; after one, the exit code stays 1.
  if (engine.last_words == NOT_PLAYED && !cmn.is_inmenunow) {
    engine.last_words = PLAYED;
    if (!config_.until.empty() && !IsGameOver()) engine.last_words += " of the stretch";
    engine.exit_code = 0;
  }
  engine.Quit();
}

void botcontroller::BotRestartCurrentLevel() {
  BotStop();
  cmn.LevelSwitch(profile.Current().common.chapter);
}

// A missing helper and one that answers false look the same to the caller: nothing was done.
bool botcontroller::Execute(const Helpers& helpers, const string& event) {
  const auto helper = helpers.find(event);
  return helper != helpers.end() && helper->second();
}

Script botcontroller::Play(int run) {
  while (plays_ && run == run_) {
    std::optional<double> wait;
    // The value is set only when TakeStep returns. A step broken off inside Guard leaves it empty,
    // which stops the bot just as a deliberate end does.
    engine.trace.Guard([&] { wait = TakeStep(); });
    if (!wait) co_return BotStop();
    co_await scene.Wait(engine::SCREEN, *wait);
  }
}

void botcontroller::SaveScreenshot() const { engine.messages.Send(engine::message::SAVE_SCREENSHOT); }

bool botcontroller::IsGameOver() const { return cmn.GetShownRoom() == "rm_credits"; }

string botcontroller::FirstLeft() const {
  for (const string& event : game.progress_names) {
    // Testing before the break makes the last wanted event part of the stretch: with A, B, C and
    // until set to B, both A and B must be done and C is ignored.
    if (!cmn.IsEventDone(event)) return event;
    if (event == config_.until) break;
  }
  return "";
}

// The first one is told when the run ends: whatever comes later may follow from it.
void botcontroller::Trouble(const string& what) {
  Trace("The bot is in trouble: " + what);
  // Once a cause is appended the comparison fails, so later troubles are only traced. The same
  // goes for a bot started by hand, where the words were never preset.
  if (engine.last_words == NOT_PLAYED) engine.last_words += ": " + what;
}

string botcontroller::Situation(const string& event) const {
  return event + " in " + ld.GetCurrentPlace() + " cannot be done; locks held: " + Joined(ld.HeldLocks()) +
         "; the bot last tried " + hand.tried;
}

string botcontroller::WhatHolds(const string& event) const {
  string all = Situation(event);
  const auto known = ld.hint.find(event);
  // The objects are examined only if the bot stands at the event's place, since the test below
  // asks what lies on the screen now.
  if (known == ld.hint.end() || known->second.Place() != ld.GetCurrentPlace()) return all;
  for (const string& object : {known->second.get_obj, known->second.inv_obj, known->second.use_place}) {
    if (object.empty()) continue;
    // Finds what a click on the object's own position would hit. Another name means that it is
    // covered; an empty one means that nothing there takes the click.
    const string over = scene.ObjectAt(scene.OnScreen(object));
    if (!Exists(object))
      all += "; there is no " + object;
    else if (over != object)
      all += "; over " + object + " lies " + (over.empty() ? "nothing, but it takes no clicks" : over);
  }
  return all;
}
