#pragma once
// The secret room: three tabs, for the minigames, the hidden-object scenes and the morph hunt.
#include <set>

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

  const string& GetCurrentRoom() const { return room_; }  // the one last entered from here, "" before the first
  void ReloadMg();                                        // sets the shown minigame up anew, without entering it

 private:
  enum Tab { MINIGAMES, SEARCHES, HUNT };

  // The screen
  void BindButton(const string& button, Handler press);
  void ShowHud(bool shown) const;
  void BuildPreviews(Tab list);
  void ShowEntry();
  string CounterOf(Tab list) const;  // "3/13"
  Script UpdateScr(Tab next);
  Script CloseScr(Tab tab);
  void ActivateScr(bool input) const;
  Script ClkArrow(int step);
  void ButtonDownExit();
  void SaveSR();

  // The replays (replay.cpp)
  static const vector<string>& ListOf(Tab list);
  static string SceneOf(Tab list, int entry);  // "mg_riddle"
  string ShownScene() const { return SceneOf(tab_current, current_[tab_current]); }
  void Play();
  SceneModule& InitShownScene(Tab list);
  void StartOver();
  void ResetGame();
  bool ForgetIfWon();
  void GotoRoom(const string& room);

  Tab tab_current = MINIGAMES;
  std::array<int, 2> current_{0, 0};  // the shown entry of each list, from 0
  std::set<string> loaded_;           // the scenes that were played since the chapter started
  string room_;
  secretroomscr::HuntTab hunt_{level};
};
