#pragma once
// The Order's chronicle. Two of its pictures lack six things each, which lie around the book; a picture that is whole
// again is told. The third holds the hydra's sign.
#include "game/levels/common/frames/ho_module.h"

class ho_storyext : public HoModule {
 public:
  explicit ho_storyext(Level& level);

  void Init() override;
  void PreOpen() override;
  void PreClose() override;

 protected:
  void Clicked(const string& task, const string& thing) override;
  void ItemFound(const string& task) override;

 private:
  Script ClkPart(string task);
  Script Completepage(int page);  // tells its story
  Script next_page();
  void complete_page();  // lays out the page to fill

  void EndStory();
  void ShowWhatIsLeft() const;
  void LoadTextTask(int page) const;
  void page_voice(int page) const;

  int LeftOn(int page) const;
  int PageToFill() const;  // during a story already the next one

  bool telling_ = false;
};
