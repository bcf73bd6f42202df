#pragma once
// Philip's collection: six pairs lie in the drawers and boxes of his desk. The rules are game/interface/pair_scenes.h.
#include "game/levels/common/frames/ho_module.h"

class ho_collectionho : public HoModule {
 public:
  explicit ho_collectionho(Level& level);

  void Init() override;
  void PreOpen() override;
  void PreClose() override;
};
