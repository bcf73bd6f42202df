#pragma once
// The shop at the seafront: twelve things that hide the keys of the cash box, and what lies in the box.
#include "game/levels/common/frames/ho_module.h"
#include "game/levels/level/ho_shop/key_pad.h"

class ho_shop : public HoModule {
 public:
  explicit ho_shop(Level& level);

  void Init() override;
  void PreOpen() override;
  void Open() override;

 protected:
  void Clicked(const string& task, const string& thing) override;
  void CustomHint() override;
  void Freed(const string& task) override;

 private:
  Script Reveal(string key);  // a thing gives away the key that it hid
  void ShowKey(const string& key);

  shop::KeyPad pad_;
};
