#pragma once
// The autoplay bot's hand: it moves the same pointer as a player's. Only for a thing that does not react to it, however
// often it is clicked, does the bot fall back to what no player can do; `forced` then tells its name.
#include "game/shared/cheater/bot_config.h"
#include "game/shared/stagehand.h"

class BotHand : public Stagehand {
 public:
  BotHand(Level& for_level, const BotConfig& config) : Stagehand(for_level), config_(config) {}

  void BotMouseMove(Point to) { scene.MovePointer(to); }
  void BotMouseDown(Point at);
  void BotMouseUp(Point at);
  void BotMouseClick(Point at);
  void BotMouseLeave(Point at);
  Script BotMouseDragDrop(Point take, Point drop);

  bool IsDragging() const { return dragging_; }

  // Something that may be in reach; false when it is not, or when something covers it.
  bool Press(const string& object);

  // False when the thing is not there, or was clicked in vain too often.
  bool BotTryObjClick(const string& object, const string& error_message = "");
  bool BotTryObjUse(const string& item, const string& place, Callback func_end);
  // Brings an item into the visible part of the bar; true once it is there.
  bool BotInvObjShow(const string& item);

  void BotLog(const string& line) const { Trace("BotLog: " + line); }
  void StartAnew();

  string prg_current;  // the story event that it works on
  string tried;        // what it did last: "to click gfx_boat_spring_zone"
  string forced;       // the last thing that no player could have moved, and what lay over it

 private:
  struct Memory {
    string last_touched, shown_item;
    int times_touched = 0;                // in a row
    std::map<string, int> tries_to_drag;  // of items that could not be dragged
  };

  int CountTouch(const string& object);  // how often it was touched just before
  Point Middle(const string& object) const;
  std::optional<Point> UncoveredPoint(const string& object) const;
  void CallHandlers(const string& object);
  bool MakeDraggable(const string& item);

  const BotConfig& config_;
  Memory memory_;
  bool dragging_ = false;
};
