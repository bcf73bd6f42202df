#pragma once
// A room of the morph hunt: its scene data tells which morphing things lie in it, and the master does the rest.
#include "game/levels/levelsgm/rm_mastersgm/rm_mastersgm.h"
#include "game/shared/level.h"

class HuntRoom : public SceneModule {
 public:
  HuntRoom(Level& l, const string& room, string ambience) : SceneModule(l, room), ambience_(std::move(ambience)) {}

  void Init() override { level.Find<rm_mastersgm>()->MorphRmInit(name); }
  void PreOpen() override {
    ld.SoundEnv(ambience_);
    level.Find<rm_mastersgm>()->MorphRmPreOpen(name);
  }

 private:
  const string ambience_;
};
