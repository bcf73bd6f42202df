#pragma once
// The hunchback tells his life on three pages, four things to find on each. When they are found the page is turned.
#include "game/levels/common/frames/ho_module.h"

class ho_hunchbackstory : public HoModule {
 public:
  explicit ho_hunchbackstory(Level& level);

  void PreOpen() override;

 protected:
  void Clicked(const string& task, const string& thing) override;
  void ItemFound(const string& task) override;
  void Freed(const string& task) override;

 private:
  int PageToRead() const;     // the first with something left to find, or the last
  void OpenPage(int page);    // at once
  void ShowWords() const;     // of the story, in the task panel
  Script TurnPage(int page);  // fading over

  int page_ = 1;  // the one that is seen
};
