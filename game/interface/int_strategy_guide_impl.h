#pragma once
// How the illustrated walkthrough looks and moves.
#include "game/shared/interface/guide_book.h"
#include "game/shared/interface/widget.h"

class int_strategy_guide;

class int_strategy_guide_impl : public WidgetLook {
 public:
  explicit int_strategy_guide_impl(int_strategy_guide& guide);

  // One leaf lies open: the contents, a page or a blank one.
  void LayContents(const GuideBook& book);
  void LayPage(const GuidePage& page, int number);
  void LayBlank(int number);
  Script CloseLeaf();
  void CloseLeavesAtOnce();

 private:
  void OpenLeaf(const string& leaf, const string& title, const string& number);
  void Enlarge(const string& slot);

  string leaf_;
};
