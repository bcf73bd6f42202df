#pragma once
// Memories in the story window: a film and a text for each page. When a film is over, its last picture drifts.
//
//   co_await flashbacks_.Tell(memory);  // until the last page is clicked away, or the player skips
//   Locked lock(ld);
//   co_await Wait(1);                   // the window fades
//   flashbacks_.Forget(memory);
//
// The root and the films are parked in the scene data; the films at the field's middle, with scale 2.
#include "game/shared/stagehand.h"

struct Memory {
  struct Page {
    string film, text, voice, sound;
  };
  string root;  // what the films hang under
  string portrait;
  vector<Page> pages;
};

// A memory that a room tells step by step, while the room is hidden and the speaker's lips move beside the text.
struct Flashback {
  string obj_root;
  string vid_prefix, str_prefix;  // step n plays "<vid_prefix><n>" and shows "<str_prefix><n>"
  string lip_prefix;              // and the speaker's video "<lip_prefix><n>_voc", when there is one
  int aud_count_dif = 0;          // added to n for the lips and their voice
  Callback func_end;              // the player skips
};

class Flashbacks : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Holds no lock while it waits for the player, and neither may its caller.
  Script Tell(Memory memory);
  void Forget(const Memory& memory) const;  // its films

  void FlashbackInit(Flashback flashback);
  Script FlashbackShow(int step, Callback next);  // `next`: the player's click
  Script FlashbackHide();

  struct Scales {
    double least, most;
  };

 private:
  Script Speak(string voice);
  void ShowLips(int step, double fade);
  string Lips(int step) const;

  Script ShowFilm(string film, string root, string before, double fade, Scales drift);
  Script Drift(string film, Scales scales);
  void Close() const;

  bool skipped_ = false;
  Flashback now_;
  vector<int> played_;
};
