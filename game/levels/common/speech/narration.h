#pragma once
// Short remarks in the narration bar: the text "bbt_<phrase>".
#include "game/shared/stagehand.h"

struct Speaker;

class Narration : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void ShowBbt(const string& phrase);
  // Of the remarks "<phrase>_1" to "<phrase>_<variants>" one after the other, or by chance never the last one again.
  void ShowBbtInTurn(const string& phrase, int variants);
  void ShowBbtByChance(const string& phrase, int variants);
  // Shown in every game mode.
  void ShowBbtBy(const string& phrase, Speaker speaker);
  // The remark on a room's first opening: false when it has none.
  bool ShowBbtOpn(const string& room);
  void WrongApply();  // some remark on a wrong use

 private:
  string TextOf(const string& phrase) const;
  void TellDeveloperOverlay(const string& phrase) const;
  int DrawOtherThan(int last, int variants) const;
};
