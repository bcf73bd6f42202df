#pragma once
// The hunchback tells his life on three pages, four things to find on each. When they are found the page is turned.
#include "game/levels/common/frames/ho_module.h"

class ho_hunchbackstory : public HoModule {
 public:
  explicit ho_hunchbackstory(Level& level);

  void PreOpen() override;
  void Close() override;

 protected:
  void Clicked(const string& task, const string& thing) override;
  void ItemFound(const string& task) override;
  void Freed(const string& task) override;

 private:
  int PageToRead() const;
  void OpenPage(int page);
  void ShowWords() const;
  Script TurnPage(int page);

  int page_ = 1;  // the one that is seen
};
