#pragma once
// The illustrated walkthrough over the game: a contents page, and pages with screenshots that can be enlarged. It opens
// where the player left it.
#include "game/interface/int_strategy_guide_impl.h"
#include "game/shared/interface/guide_book.h"

class int_strategy_guide : public Widget {
 public:
  static constexpr const char* NAME = "int_strategy_guide";
  explicit int_strategy_guide(Level& level) : Widget(level, NAME) {}

  void Show(int page);
  Script Hide();
  bool isActive() const { return GetState() == SHOWING || GetState() == SHOWN; }

  void ButtonCloseMouseDown() { Hide(); }
  void ButtonNextMouseDown() { ShowPage(book_.PageAfter(page_)); }
  void ButtonPrevMouseDown() { ShowPage(book_.PageBefore(page_)); }
  void ButtonTOCMouseDown() { ShowPage(GuideBook::CONTENTS); }
  void ButtonChapterMouseDown(std::size_t line) { ShowPage(book_.contents.at(line).page); }

 private:
  bool TakesInput() const override { return isActive(); }
  void Read();
  Script ShowPage(int page);
  void Lay();

  int_strategy_guide_impl look_{*this};
  GuideBook book_;
  bool read_ = false;  // once a level, when it is first opened
  int page_ = GuideBook::CONTENTS;
};
