#pragma once
// The frame of a minigame with a scene of its own: entered through a gate of its parent room, played under the buttons
// for rules, new start and skip, won once. Its board is a RoomPuzzle; the frame does the rest.
#include "game/levels/common/room_puzzle.h"

class MinigameModule : public SceneModule {
 public:
  // "mg_firevostral" lies behind a gate of "rm_seafront".
  MinigameModule(Level& level, const string& scene_name, const string& parent);

  void Init() override;
  void PreOpen() override;
  void Open() override;
  void Close() override;
  void Reset() override { Board().Reset(); }
  void Skip() override { Board().Skip(); }

 protected:
  virtual Puzzle& Board() = 0;
  virtual void LoadBoard() = 0;     // before the scene is seen
  virtual string Ambience() const;  // the parent room's
  virtual Script Finale();          // the last picture of a won game
  virtual void ShowWon() {}         // the scene of a won game, when it is entered again
  virtual void OpenTheWay() {}      // what the win sets free elsewhere
  Script Win();                     // the board calls it

  const string event;  // "win_firevostral"
  const string parent;

 private:
  string Name() const { return GetObjectName(name); }
};
