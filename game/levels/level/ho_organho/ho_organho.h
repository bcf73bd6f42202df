#pragma once
// Reze's organ in the cathedral: twelve things by their pictures, and the last piece of the stained glass.
#include "game/levels/common/frames/ho_module.h"

class ho_organho : public HoModule {
 public:
  explicit ho_organho(Level& level);

 protected:
  void HoComplete() override;
};
