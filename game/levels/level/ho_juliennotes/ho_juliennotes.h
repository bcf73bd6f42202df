#pragma once
// Julien's notes: a story on four pages, three things to find on each. When all three are found the page is turned.
#include "game/levels/common/frames/ho_module.h"

class ho_juliennotes : public HoModule {
 public:
  explicit ho_juliennotes(Level& level);

  void PreOpen() override;
  void Open() override;

 protected:
  void ItemFound(const string& task) override;
  void Freed(const string& task) override;
  void HoComplete() override;

 private:
  Script Flash(string task);  // the find lights up
  Script OpenChest();
  Script ReadOn(bool fade_words);  // the words follow what was done, and a page that is done is turned
  int PageToRead() const;          // the first with something left to find, or behind the last
  void OpenPage(int page);
  string Words() const;

  int page_ = 0;
  int read_aloud_ = 0;  // the last page that was
};
