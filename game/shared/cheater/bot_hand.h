#pragma once
// The bot's hand: it reaches only what a player could reach, through the same pointer.
#include <optional>

#include "game/shared/stagehand.h"

class BotHand : public Stagehand {
 public:
  using Stagehand::Stagehand;

  bool Click(const string& object);  // false: out of reach
  void ClickAt(Point point);
  Script Drag(string object, string onto);
  string InTheWay(const string& object) const;  // what a press on its middle reaches

  // One gate nearer to a place; false when there is no open way.
  bool GoTowards(const string& place);

 private:
  bool LeaveWhatIsOpen(const string& place);
  string NextGate(const string& from, const string& to) const;
};
