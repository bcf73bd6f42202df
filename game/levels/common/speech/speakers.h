#pragma once
// Who speaks moves: for as long as the voice is heard, or would be, the figure shows the picture of the same name that
// speaks, "mari_speaking" for "mari".
#include <map>

#include "game/shared/stagehand.h"

class Speakers : public Stagehand {
 public:
  using Stagehand::Stagehand;

  Script MoveMouth(string figure, string text_id);

 private:
  struct Speech {
    double since = 0;   // when the mouth began to move
    int sentences = 0;  // the last one ends it
  };
  std::map<string, Speech> speeches_;  // by figure
};
