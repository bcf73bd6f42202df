#pragma once
// Readable papers: a small picture in the scene, and a large one that flies out of it over a dark back.
#include <map>

#include "game/levels/common/cursors.h"

struct NoteReaction {
  string phrase;                     // the remark when it has opened
  Callback func_preopen, func_open;  // as it begins and as it has ended to open
  Callback func_preclose, func_close;
  string sfx_open = "aud_paper_open", sfx_close = "aud_paper_close";  // "": silence
};

class Notes : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Modules declare their notes in their Init. Clicks that the two pictures had before go on working. A note keeps
  // its place from counting as complete, so that the player can come back and read it again.
  void NoteInit(const string& closed, const string& opened, const string& phrase = "");
  void NoteInit(const string& closed, const string& opened, NoteReaction reaction);
  void NoteRelaseLock(const string& closed);  // its place may count as complete all the same
  // This one is gone once it was read.
  void NoteRemovable(const string& closed, Callback end = {});
  bool NoteHolds(const string& place) const;

  string NoteOpened;                     // the large picture in front of the player, or ""
  void NoteMDown(const string& closed);  // opens it, or closes it
  void NoteHide();                       // as if the player had clicked it

  // The room, close-up, minigame, hidden-object scene or item view around an object.
  string ObjGetOwnerZzRmMgHo(const string& object) const;

 private:
  enum Phase { LIES, OPENS, OPEN, CLOSES };
  struct Note {
    string opened;
    NoteReaction reaction;
    Handler own_click, own_opened_click;
    Phase phase = LIES;
    Point home;  // of the large picture
    bool removable = false;
    Callback removed;
    bool closes_with_place = false;
  };

  Handler CursorBecomes(int cursor);
  Handler CursorBecomesDefault() { return CursorBecomes(CURSOR_DEFAULT); }
  Script Open(string closed);
  Script Close(string closed);
  void Settle(const string& closed);
  void PlaceClosed(const string& closed);
  void ShowBack(const string& opened) const;
  Point PlaceToFlyFrom(const string& closed, const string& opened) const;

  std::map<string, Note> notes_;  // by the small picture
  std::map<string, int> holds_;   // by place
};
