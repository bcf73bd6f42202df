#pragma once
// The autoplay bot plays a chapter alone: it asks the story for the next event, goes to its place and does it with the
// pointer, as a player would. Where it cannot go on, it says at which event, where, and what was in the way. The key B
// starts and stops it.
#include <functional>
#include <set>

#include "game/shared/cheater/bot_travel.h"
#include "game/shared/module.h"

class botcontroller : public Module {
 public:
  static constexpr const char* NAME = "botcontroller";
  explicit botcontroller(Level& level);

  void Init() override;  // and begins by itself when it was told to
  void BotTryStartStop();
  void BotStart();
  void BotStop();
  void BotRestartCurrentLevel();

  // Helpers do what the general rules cannot, by story event: as soon as it is next, at its place, before the bot gives
  // it up, and when a lock stays after it. Whoever answers true has acted, and is asked again while that lasts.
  using Helper = std::function<bool()>;
  void AddForceHandler(const string& event, Helper helper) { when_next_[event] = std::move(helper); }
  void AddActionHandler(const string& event, Helper helper) { at_its_place_[event] = std::move(helper); }
  void AddStackHandler(const string& event, Helper helper) { before_giving_up_[event] = std::move(helper); }
  void AddLockHandler(const string& event, Helper helper) { when_locked_[event] = std::move(helper); }

  // Picks the next event in place of the smart hint; "" leaves the choice to it.
  std::function<string()> choose_event;

  BotHand hand{level, config_};

 private:
  using Helpers = std::map<string, Helper>;
  static bool Execute(const Helpers& helpers, const string& event);

  Script StartByItself();
  Script Play(int run);
  void HoldInventoryOpen(bool open) const;
  void Quit();
  void SaveScreenshot() const;
  void Trouble(const string& what);
  string Situation(const string& event) const;
  string WhatHolds(const string& event) const;  // and what is the matter with the things that the event needs
  bool IsGameOver() const;
  string FirstLeft() const;  // of the events that the bot is to play; "" when it is through

  // One step (bot_steps.cpp): each returns the seconds until the next one
  double TakeStep();
  double Stopped();
  double WaitWhileBusy();
  double GiveUp(const string& event);
  double GoToNewPlace(const string& event);
  double Do(const string& event, const HintRecord& record);
  double Use(const string& event, const HintRecord& record);
  double Win(const string& event, const HintRecord& record);

  bool AnswerWindow();
  bool IsGameBusy() const;
  string NextEvent();
  bool IsStuckAt(const string& event);
  bool AskForHint(const string& event);
  bool LetGo();
  bool LookAtMap(const string& event);
  bool TouchSomething();
  vector<string> ThingsToTouch(const string& root) const;
  bool ClickPlaceFirst(const string& place);
  bool SkipPuzzle();
  bool LeaveForMenu(const string& event);
  bool IsHandledByConfig(const string& event);

  const BotConfig config_;
  BotTravel travel_{level, hand};
  Helpers when_next_, at_its_place_, before_giving_up_, when_locked_;
  engine::Messages::Subscription errors_;

  bool plays_ = false;
  int run_ = 0;                // steps of an older run do nothing
  string last_event_ = "nil";  // the story event that the bot worked on last
  string arrived_for_;         // the last place that it entered for the first time
  std::set<string> told_of_;

  // What begins anew with every start
  struct Run {
    double locked_since = -1;
    int looks_at_lock = 0;
    string event;  // the next one, and for how many steps it has been
    int steps = 0, steps_since_screenshot = 0, clicks_on_place = 0, talk_clicks = 0, steps_with_full_hand = 0;
    std::set<string> passed_over;
    std::pair<string, string> hinted;                       // place and event
    std::map<std::pair<string, string>, int> looks_at_map;  // times opened, by event and place
    std::map<string, int> touched;
  } now_;
};
