#pragma once
// The yard of the post station: a dog and a sheep want feeding, and the sheep lies on a piece of the postal sign.
#include "game/levels/common/frames/ho_module.h"

class ho_mail : public HoModule {
 public:
  explicit ho_mail(Level& level);

  void Init() override;
  void PreOpen() override;

 private:
  void Clicked(const string& task, const string& thing) override;
  HoWays WaysTo(const HoTask& task) const override;

  bool HoldOut(const string& task);  // true: the right animal takes it
  Script Feed(string task, string animal);
  Script SheepGetsUp();
  void Stroke(const string& animal);        // it tells what it wants
  Script React(string animal, string how);  // "eat", "wrong" or "click"
  void Rest(const string& animal) const;
  void ShowWhatIsLeft() const;
  bool AreFed() const;
};
