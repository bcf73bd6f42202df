#pragma once
// The frame of a minigame with a scene of its own: entered through a gate of its parent room, played under the buttons
// for rules, new start and skip, won once. It gives its board, and may have a finale; the frame does the rest.
#include "game/levels/common/puzzles/room_puzzle.h"

class MinigameModule : public SceneModule {
 public:
  // "mg_firevostral" lies behind a gate of "rm_seafront". What its win enables is out of sight and reach before.
  MinigameModule(Level& level, const string& scene_name, const string& parent, const string& win_enables = "");

  void Init() override;
  void PreOpen() override;
  void Open() override;
  void Close() override;

 protected:
  virtual Puzzle& Board() = 0;      // named as the scene; it calls Win()
  virtual string Ambience() const;  // the parent room's
  virtual Script Finale();          // the last picture of a won game
  virtual string RoomAfterWin() const { return parent; }
  Script Win();
  // Buttons of the HUD that would lie over the board stand elsewhere until the player leaves. Asked again when the
  // screen's width changes.
  virtual void MoveButtons() {}
  void MoveButton(const string& button, Point to);  // from the left edge

  const string event;  // "win_firevostral"
  const string parent;

 private:
  void MarkWayBack() const;
  void PutButtonsBack();

  const string win_enables_;
  std::map<string, Point> usual_places_;  // of what belongs to the moved buttons
  engine::Messages::Subscription screen_mode_;
};
