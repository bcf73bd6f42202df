#pragma once
// The dressing table in Zoduriro's trailer: twelve things by their pictures, seven of them tucked away.
#include "game/levels/common/frames/ho_module.h"

class ho_makeuproom : public HoModule {
 public:
  explicit ho_makeuproom(Level& level);

  void Init() override;

 protected:
  void HoComplete() override;
};
