#pragma once
// The bear tamer's wagon on the circus square: twelve things, four of them to be freed or mended first.
#include "game/levels/common/frames/ho_module.h"

class ho_wagonhoext : public HoModule {
 public:
  explicit ho_wagonhoext(Level& level);

 protected:
  void Clicked(const string& task, const string& thing) override;
};
