#pragma once
// A puzzle over its close-up: a click on its zone fades it in, a click beside its pieces fades it out.
//
// For the event "win_<p>" in the close-up "zz_<z>" the scene holds the overlay "obj_<z>_win_<p>_zoom" and the zone
// "gfx_<z>_win_<p>_zone". The overlay takes input exactly while the puzzle is open.
#include <functional>
#include <map>

#include "game/shared/stagehand.h"

struct ZoomPuzzle {
  string sfx_in, sfx_out;
  string off_event;                   // "": the puzzle's own
  std::function<Script()> open_anim;  // in place of the fades
  std::function<Script()> close_anim;
  Callback reset;  // the close-up was left while the puzzle was open
};

class ZoomPuzzles : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // From the event that makes the puzzle available, live and in the replay.
  void mmgZoomInit(const string& event, ZoomPuzzle puzzle = {});
  void mmgZoomShow(const string& event);   // opens it, or closes it
  void mmgZoomReset(const string& event);  // closed at once, when it is open
  bool IsZoomOpen(const string& event) const;
};
