#pragma once
// The secret room: three tabs, for the minigames, the hidden-object scenes and the morph hunt.
#include "game/levels/levelscr/rm_secretroomscr/hunt_tab.h"
#include "game/shared/module.h"

class rm_secretroomscr : public SceneModule {
 public:
  explicit rm_secretroomscr(Level& level);

  void Load() override;
  void PreOpen() override;
  void Open() override;
  void Close() override;
  void Reset() override;

 private:
  enum Tab { MINIGAMES, SEARCHES, HUNT };

  // The screen
  void BindButton(const string& button, Handler press);
  void ShowHud(bool shown) const;
  void BuildPreviews(Tab list);
  void ShowEntry();
  Script UpdateScr(Tab next);
  Script CloseScr(Tab tab);
  void ActivateScr(bool input) const;
  Script ClkArrow(int step);
  void ButtonDownExit();
  void SaveSR();

  // The replays (replay.cpp)
  static const vector<string>& ListOf(Tab list);
  string ShownScene() const;  // "mg_riddle"
  void Play();
  void LoadShownScene();
  void ResetGame();
  void GotoRoom(const string& room);

  Tab tab_current = MINIGAMES;
  std::array<int, 2> current_{0, 0};  // the shown entry of each list, from 0
  secretroomscr::HuntTab hunt_{level};
};
