#pragma once
// A large picture of a carried item, "deploy_wallet", over the level. No chapter of this game adds it.
#include "game/shared/interface/interface.h"

class int_deploy_inv : public Widget {
 public:
  static constexpr const char* NAME = "int_deploy_inv";
  explicit int_deploy_inv(Level& level);

  void Show(const string& item);  // once more, and it closes
  void Hide();

 private:
  Script Open(string picture);
  Script Close(string picture);

  WidgetLook look_{*this, WidgetLook::NONE, 1};
  string shown_;
};
