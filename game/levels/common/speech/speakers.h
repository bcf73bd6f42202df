#pragma once
// Who speaks moves: the figure shows the picture of the same name that speaks, "mari_speaking" for "mari", from the
// first word to the end of the last gesture. Its lips keep to the voice by themselves.
#include <map>

#include "game/shared/stagehand.h"

class Speakers : public Stagehand {
 public:
  using Stagehand::Stagehand;

  Script MoveMouth(string figure);

 private:
  struct Speech {
    double rests_at = 0;  // when a gesture is over
    int sentences = 0;    // the last one ends it
  };
  std::map<string, Speech> speeches_;  // by figure
};
