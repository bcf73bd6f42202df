#pragma once
// How the autoplay bot gets about: through the gates, whose names tell where they lead.
#include "game/shared/cheater/bot_hand.h"

// The first step of the shortest way through the gates that are open now; "" when there is none.
string NextOnTheWay(const Level& level, const string& from, const string& to);

class BotTravel : public Stagehand {
 public:
  BotTravel(Level& for_level, BotHand& hand) : Stagehand(for_level), hand_(hand) {}

  // One step nearer to a place; false when the bot is there.
  bool BotTryGoTo(const string& target);

 private:
  BotHand& hand_;
};
