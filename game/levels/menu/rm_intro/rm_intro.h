#pragma once
// Before the menu: two cards, then the film that the story begins with. A click takes a card away, a button the film.
#include "game/shared/module.h"

class rm_intro : public SceneModule {
 public:
  explicit rm_intro(Level& level);

  void Open() override { Begin(); }

 private:
  Script Begin();
  void gdprShow();
  void gdprAcceptNextStep();
  Script IntroLogoShow(std::size_t number);
  Script IntroLogoHide();
  Script IntroVideoPlay();
  Script TitleAppears();

  std::size_t shown_ = 0;
};
