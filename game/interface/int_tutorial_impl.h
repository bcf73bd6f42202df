#pragma once
// How a lesson and its arrows look and move.
#include "game/shared/interface/interface.h"

class int_tutorial;

class int_tutorial_impl : public WidgetLook {
 public:
  explicit int_tutorial_impl(int_tutorial& tutorial);

  // The arrows stand around `at`. So does the first question; a tip lies above the scene, where it covers nothing.
  void Lay(const string& text_id, Point at, const vector<TutorialArrow>& arrows);
  void HideArrows();  // those that hang in the scene do not go with the window
  void OfferSkip(bool offered);

  // On its way in or out it keeps all clicks away. When it has arrived, only a blocking one does.
  void Hold();
  void Listen(bool block_input);

 private:
  void Light(const string& button, bool lit);
  void ArrowShow(const string& arrow, const TutorialArrow& where);
  void ArrowAnim(const string& arrow);

  std::size_t arrows_ = 0;
};
