#pragma once
// The autoplay bot plays a chapter alone: it asks the story for the next step, goes there and does it with the
// pointer, as a player would. Where it cannot go on, it says at which event, where, and what was in the way.
#include <functional>
#include <set>

#include "game/shared/cheater/bot_config.h"
#include "game/shared/cheater/bot_hand.h"
#include "game/shared/module.h"

class botcontroller : public Module {
 public:
  static constexpr const char* NAME = "botcontroller";
  explicit botcontroller(Level& level);

  void Init() override;  // and begins by itself when it was told to
  void BotTryStartStop();
  void BotStart();
  void BotStop(const string& why, bool success = false);

  // What the general rules cannot do; asked when the bot has reached the event's place. True: it acted.
  using Handler = std::function<bool()>;
  void AddActionHandler(const string& event, Handler handler) { actions_[event] = std::move(handler); }

 private:
  Script Play(int run);
  bool ChapterIsOver() const;
  bool AnswerWindows();
  string NextEvent() const;
  bool AskForHint(const string& event);
  bool TouchSomething(const string& place);

  Script Act(string event);
  void Solve(const string& event, const HintRecord& record);
  Script AssembleMouse();
  void GiveUp(const string& event);

  const BotConfig config_;
  BotHand hand_{level};
  std::map<string, Handler> actions_;

  bool started_ = false;
  int run_ = 0;  // steps of an older run do nothing
  string last_event_, last_action_, hinted_;
  int repeated_ = 0;
  double locked_since_ = -1;
  std::map<string, int> touched_;
};
