#pragma once
// How the autoplay bot gets about: through the gates, whose names tell where they lead.
#include "game/shared/cheater/bot_hand.h"

class BotTravel : public Stagehand {
 public:
  BotTravel(Level& for_level, BotHand& hand) : Stagehand(for_level), hand_(hand) {}

  // One step nearer to a place; false when the bot is there.
  bool BotTryGoTo(const string& target);

 private:
  string NextOnTheWay(const string& from, const string& to) const;

  BotHand& hand_;
};
