#pragma once
// A puzzle over its close-up: a click on its zone fades it in, a click beside its board fades it out.
//
// For the event "win_<p>" in the close-up "zz_<z>" the scene holds the overlay "obj_<z>_win_<p>_zoom" and the zone
// "gfx_<z>_win_<p>_zone". The overlay takes input exactly while the puzzle is open; nobody else may change that.
// The room may offer "win_<p>_preopen", "_open", "_preclose" and "_close".
#include <functional>
#include <map>

#include "game/shared/stagehand.h"

struct ZoomPuzzle {
  string sfx_zoom_in, sfx_zoom_out;
  string prg_off_init;                                      // the event after which it opens no more; "": its own
  std::function<Script()> anim_open_func, anim_close_func;  // in place of the fades
  Callback reset_func;                                      // the player left the close-up while the puzzle was open
};

class ZoomPuzzles : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // Said by the event that makes the puzzle available, live and in the replay; does nothing once it is solved.
  void mmgZoomInit(const string& event, ZoomPuzzle puzzle = {});
  void mmgZoomShow(const string& event);   // opens it, or closes it
  void mmgZoomReset(const string& event);  // closes it at once
  bool LeaveZoom();                        // closes the one that is open; false when none is

 private:
  string Overlay(const string& event) const;
  string Zone(const string& event) const;
  Script ZoomIn(string event);
  Script ZoomOut(string event);
  void TellRoom(const string& event, const string& step) const;

  std::map<string, ZoomPuzzle> puzzles_;  // by event
};
