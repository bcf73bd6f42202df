#pragma once
// Hidden-object scenes of pairs: things lie two by two behind closed containers. The player opens two at a time; two
// of one task are a pair and found, others close again. Six pairs win the scene.
//
// Names in the scene "ho_collectionho", for object 2 of task "aaa": the container "obj_collectionho_aaa_close_2", a
// click on which opens it; the thing in it "spr_collectionho_aaa_2"; and the clip "anm_collectionho_anim_open_aaa_2".
#include "game/shared/stagehand.h"

class PairScenes : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // A visit, in this order
  void PanelHoPairEffect_ResetState(const string& scene_name);  // containers closed, found ones open and empty
  void ProcessHoPairStart(const string& scene_name, bool associations = false);  // first visit since the chapter began
  void PanelHoPair_Show(const string& scene_name);
  void PanelHoPair_Hide();

  // `associations`: a scene without clips, where the player sees the outline of each thing.
  Script ItemHoPairOpen(string container, bool associations = false);
  void PanelHoPairHintShow();

 private:
  struct Opened {
    string task, num;
  };
  vector<string> FoundIn(const string& scene_name) const;
  void ShowEmpty(const string& scene_name, const string& task);
  Script CompareOpened(string scene_name, bool associations);
  Script Collect(string scene_name, string task, bool associations);
  Script CloseAgain(string scene_name, Opened first, Opened second, bool associations);

  vector<Opened> open_;
};
