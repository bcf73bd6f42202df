#pragma once
// What minigames and hidden-object scenes leave in the profile, and the HUD that goes with a minigame.
#include "game/shared/stagehand.h"

class SceneProgress : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // True when it was the minigame's first show.
  bool MiniGameShow(string minigame = "", bool long_skip = false);
  // Without a name: the shown scene's minigame was won, with its sound. True when its skip charge was saved.
  bool MiniGameHide(string minigame = "", bool win_sound = false);
  string current_mg;  // while minigame mode is on

  void InitHo(const string& scene_name);          // forgets its finds: it begins
  void ProcessHoStart(const string& scene_name);  // deletes what was found already
  void HoTaskFind(const string& object, const string& task);
  void HoItemFind(const string& item, const string& silhouette);  // "itm_<scene>_aaa", or just "aaa"
  void HoItemFind(const string& item);                            // dropped: found when it lies on "obj_<its name>"
  void SetMarkedTask(const string& scene_name, const string& task);
  void UnmarkTask(const string& scene_name, const string& task);
  bool IsUnmarkedTask(const string& scene_name, const string& task) const;

 private:
  void NarrowReturnGate(const string& minigame);
  void WidenReturnGate();

  string return_gate_;
  double return_gate_y_ = 0;
};
