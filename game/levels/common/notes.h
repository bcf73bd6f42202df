#pragma once
// Readable papers: a small picture in the scene, and a large one that flies out of it over a dark back.
#include <map>
#include <set>

#include "game/shared/stagehand.h"

struct NoteReaction {
  string phrase;  // the narration shown when it has opened
  Callback preopen, open, preclose, close;
  string sfx_open = "aud_paper_open", sfx_close = "aud_paper_close";  // "": silence
};

class Notes : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Modules declare their notes in their Init. A note holds its place: it never counts as complete.
  void NoteInit(const string& closed, const string& opened, const string& phrase = "");
  void NoteInit(const string& closed, const string& opened, NoteReaction reaction);
  void NoteRelease(const string& closed);  // this one no longer holds its place
  // The small picture goes once the note was read.
  void NoteRemovable(const string& closed, Callback end = {});
  bool NoteHolds(const string& place) const;

  void NoteHide();
  string NoteOpened;  // the large picture that is open, or ""

  // The nearest place around an object: a room, close-up, minigame, hidden-object scene or item view.
  string PlaceOf(const string& object) const;

 private:
  struct Note {
    string opened;
    NoteReaction reaction;
    bool removable = false;
    Callback removed;
    string visited;  // the place whose closing puts the note back
  };
  void Toggle(const string& closed);
  Script Open(string closed);
  Script Close(string closed);
  void CloseAtOnce(const string& closed);

  std::map<string, Note> notes_;  // by the small picture
  std::map<string, int> holds_;   // by place
};
