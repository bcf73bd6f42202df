#pragma once
// How the panel of a scene of pairs looks and moves.
#include "game/interface/sliding_look.h"

class int_panelhopair_impl : public SlidingLook {
 public:
  static constexpr int PAIRS = 6;

  explicit int_panelhopair_impl(Widget& panel) : SlidingLook(panel, PAIR_PANEL_SLIDE) {}

  // `holder` 1 or 2 shows the outline of the thing just found; `outline` is its picture in the scene's folder.
  void SendTask(int holder, const string& scene_name, const string& outline, const string& thing);
  void ClearTask();
  // A pair was found: the two outlines meet, and light number `found` comes on; it ends when they are gone.
  Script CompliteTask(int found, bool associations);
  void LoadLights(int found, bool associations);

 private:
  void LightUp(int found);
  void EmptyHolders();
  void SetPairsLeft(int found, bool associations);
};
