#pragma once
// Short remarks in the narration bar: the text "bbt_<phrase>".
#include "game/shared/stagehand.h"

class Narration : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void ShowBbt(const string& phrase);
  // Of the remarks "<phrase>_1" to "<phrase>_<variants>" one after the other, or by chance never the last one again.
  void ShowBbtInTurn(const string& phrase, int variants);
  void ShowBbtByChance(const string& phrase, int variants);
  struct Speaker {
    string portrait;  // "spr_int_blackbartext_character_<portrait>" stands beside the text
    string voice;     // "" for none
    string figure;    // out of sight while the speaker's lips move in its place
    Callback end;     // the lips are still
  };
  // Shown in every game mode.
  void ShowBbtBy(const string& phrase, Speaker speaker);
  // The remark on a room's first opening: false when it has none.
  bool ShowBbtOpn(const string& room);
  void WrongApply();  // some remark on a wrong use

  // What the bar shows beside its next text; it clears what it has taken.
  string bbt_character, bbt_voice, bbt_voice_vid_changer;
  Callback bbt_voice_func_end;

 private:
  int DrawOtherThan(int last, int variants) const;
};
