#pragma once
// Memories told step by step: a film over the hidden room, a text in the story window, the speaker's lips beside it. No
// room of this game has one.
#include "game/shared/stagehand.h"

struct Flashback {
  string root;          // what the films hang under
  string films, texts;  // step n plays "<films><n>" and shows "<texts><n>"
  string lips;          // and the speaker's video "<lips><n>_voc", when there is one
  int lips_offset = 0;  // added to n for the lips and their voice
  Callback skip;
};

class Flashbacks : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void FlashbackInit(Flashback flashback);
  Script FlashbackShow(int step, Callback next);  // `next`: the player's click
  Script FlashbackHide();

 private:
  Script ShowFilm(string film, string before, double fade);
  Script Drift(string film);
  void ShowLips(int step, double fade);
  string Lips(int step) const;

  Flashback now_;
  vector<int> played_;
  bool film_over_ = false;  // that of the last step
};
