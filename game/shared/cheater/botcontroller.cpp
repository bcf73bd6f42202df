#include "game/shared/cheater/botcontroller.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

constexpr double START_DELAY = 1;  // seconds
constexpr int START_STOP_KEY = 'B';

string Joined(const vector<string>& words) {
  string all;
  for (const string& word : words) all += (all.empty() ? "" : ", ") + word;
  return all.empty() ? "none" : all;
}

}  // namespace

botcontroller::botcontroller(Level& l) : Module(l, NAME), config_(l.run.engine.config) {
  keys_ = engine.messages.Subscribe(engine::message::DEVELOPER_KEY, [this](const engine::Parameters& key) {
    if (Read(key, "key").Number() == START_STOP_KEY) BotTryStartStop();
  });
}

void botcontroller::Init() {
  if (Module* this_game = level.Load("assets/shared/cheater/mod_botcontroller_impl")) this_game->Init();
  StartByItself();
}

// A run that left the game for the menu goes on; else it begins with the chapter of its key.
Script botcontroller::StartByItself() {
  const bool goes_on = config_.force_quit > 0 && profile.bot.force_quit;
  if (!goes_on && config_.start <= 0) co_return;
  do co_await scene.Wait(engine::SCREEN, START_DELAY);
  while (engine.profiles.Current().empty());  // somebody still writes a name

  if (!cmn.is_inmenunow)
    BotStart();
  else if (goes_on)
    cmn.LevelSwitch(profile.bot.force_quit->level);
  else
    engine.messages.Send(engine::message::DEVELOPER_KEY, {{"key", engine::key::F1 + config_.start - 1}});
}

void botcontroller::BotTryStartStop() { started_ ? BotStop() : BotStart(); }

void botcontroller::BotStart() {
  if (started_ || cmn.is_inmenunow) return;
  started_ = true;
  interface.InventoryAutoHideSet(false, true);
  if (Module* chapter = level.Find(level.point); chapter && chapter->Has("TutorialDisable"))
    chapter->Call("TutorialDisable");
  now_ = {};
  hand.StartAnew();
  engine.time_scale = config_.speed;
  Trace("BotStart in " + cmn.GetShownRoom());
  Play(++run_);
}

void botcontroller::BotStop() {
  if (!started_) return;
  const auto left = std::ranges::find_if(game.progress_names, [this](const string& e) { return !cmn.IsEventDone(e); });
  if (left != game.progress_names.end() && !IsGameOver()) Trouble(*left);
  started_ = false;
  Trace("BotStop");
  profile.bot = {};
  SaveScreenshot();
  engine.time_scale = 1;
  if (config_.start <= 0) return;
  engine.exit_code = now_.trouble.empty() ? 0 : 1;
  engine.last_words = now_.trouble.empty() ? "Played to the end" : "Not played to the end: " + now_.trouble;
  engine.Quit();
}

void botcontroller::BotRestartCurrentLevel() {
  BotStop();
  cmn.LevelSwitch(profile.Current().common.chapter);
}

bool botcontroller::Execute(const Helpers& helpers, const string& event) {
  const auto helper = helpers.find(event);
  return helper != helpers.end() && helper->second();
}

Script botcontroller::Play(int run) {
  while (started_ && run == run_) {
    double wait = config_.step_wait;
    engine.trace.Guard([&] { wait = BotStep(); });
    co_await scene.Wait(engine::SCREEN, wait);
  }
}

void botcontroller::SaveScreenshot() const { engine.messages.Send(engine::message::SAVE_SCREENSHOT); }

bool botcontroller::IsGameOver() const { return cmn.GetShownRoom() == "rm_credits"; }

// The first one is told when the run ends: whatever comes later may follow from it.
void botcontroller::Trouble(const string& event) {
  if (!now_.trouble.empty()) return;
  now_.trouble = event + " in " + ld.GetCurrentPlace() + " cannot be done; locks held: " + Joined(ld.HeldLocks()) +
                 "; the bot last tried " + hand.tried;
  if (!hand.forced.empty()) now_.trouble += "; no player could have moved " + hand.forced;
  const auto known = ld.hint.find(event);
  if (known == ld.hint.end()) return;
  for (const string& object : {known->second.get_obj, known->second.inv_obj, known->second.use_place}) {
    if (object.empty()) continue;
    const string over = scene.ObjectAt(scene.OnScreen(object));
    if (!Exists(object))
      now_.trouble += "; there is no " + object;
    else if (over != object)
      now_.trouble += "; over " + object + " lies " + (over.empty() ? "nothing, but it takes no clicks" : over);
  }
}
