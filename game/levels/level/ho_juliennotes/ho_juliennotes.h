#pragma once
// Julien's notes: a story on four pages, three things to find on each. When all three are found the page is turned.
#include "game/levels/common/frames/ho_module.h"

class ho_juliennotes : public HoModule {
 public:
  explicit ho_juliennotes(Level& level);

  void PreOpen() override;
  void Open() override;
  void Close() override;

 protected:
  void ItemFound(const string& task) override;
  void Freed(const string& task) override;
  void HoComplete() override;

 private:
  Script Flash(string task);
  Script OpenChest();
  Script ReadOn(bool fade_words);
  int PageToRead() const;
  void OpenPage(int page);
  string Words() const;

  int page_ = 0;
  int read_aloud_ = 0;  // the last page that was
};
