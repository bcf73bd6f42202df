#pragma once
// How the illustrated walkthrough looks and moves.
#include "game/shared/interface/guide_book.h"
#include "game/shared/interface/widget.h"

class int_strategy_guide;

class int_strategy_guide_impl : public WidgetLook {
 public:
  explicit int_strategy_guide_impl(int_strategy_guide& guide);

  // One leaf lies open: the contents, a page or a blank one.
  void TOCShow(const GuideBook& book);
  void ShowGuidePage(const GuidePage& page, int number);
  void EmptyShow(int number);
  Script CloseLeaf();
  void CloseLeavesAtOnce();

 private:
  void WhitenOnHover(const string& button);
  void OpenLeaf(const string& leaf, const string& title, const string& number);
  void SetTitleAndCount(const string& title, const string& number);
  void ImageShow(const string& slot);
  void ImageHide();

  string leaf_;
};
