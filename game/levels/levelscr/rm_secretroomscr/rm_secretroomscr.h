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
  void ShowEntry();                  // its name and its number
  string CounterOf(Tab list) const;  // "3/13"
  Script SwitchTab(Tab next);
  Script CloseScr(Tab tab);  // for the console: no button closes a tab
  void AllowInput(bool input) const;
  Script StepThroughList(int step);
  void ExitToMenu();
  void KeepSelection();  // in the profile

  // The replays (replay.cpp)
  static const vector<string>& ListOf(Tab list);
  static string SceneOf(Tab list, int entry);  // "mg_riddle"
  string ShownScene(Tab list) const { return SceneOf(list, current_[list]); }
  void Play();
  SceneModule& InitShownScene(Tab list);  // gives a fresh copy of it
  void StartOver();                       // the player's wish
  void ResetGame(Tab list);               // after a win
  bool ForgetIfWon(Tab list);             // whether the shown one was
  void GotoRoom(const string& room);

  Tab tab_ = MINIGAMES;
  std::array<int, 2> current_{0, 0};  // the shown entry of each list, from 0
  std::set<string> loaded_;           // the scenes that were played since the chapter started
  string room_;
  secretroomscr::HuntTab hunt_{level};
};
