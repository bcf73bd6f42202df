#pragma once
// Before the menu: two cards, then the film that the story begins with. A click takes a card away, a button the film.
#include "game/shared/module.h"

class rm_intro : public SceneModule {
 public:
  explicit rm_intro(Level& level);

  void Open() override { Begin(); }
  vector<string> ComesNext() const override;

 private:
  Script Begin();
  void AskForConsent();       // to the use of personal data, on a phone
  void gdprAcceptNextStep();  // the player has consented
  Script ShowCard(std::size_t number);
  Script HideCard();      // and on to the next, or to the film
  Script PlayFilm();      // and on to the menu
  Script TitleAppears();  // over the film

  std::size_t shown_ = 0;  // the card
};
