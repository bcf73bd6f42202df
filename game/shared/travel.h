#pragma once
// The way from scene to scene. There are two current rooms: the logical one, where the chapter resumes, and the
// one that is shown, which may be a screen over it.
#include <optional>

#include "game/shared/stagehand.h"

// DONTSAVE: a screen that leads back to the room the player left. Every switch fades.
enum RoomRecording { SAVE_ROOM, DONTSAVE };

class Travel : public Stagehand {
 public:
  using Stagehand::Stagehand;

  void GotoRoom(const string& scene_name, RoomRecording recording = SAVE_ROOM);
  bool LeaveScreen();  // by the way back that a screen of the menu offers; false for any other scene
  // Where the player left the chapter; `forcibly`, or when that is no scene of it: to the other room.
  void GotoStartRoom(const string& otherwise, bool forcibly = false);
  string GetCurrentRoom() const;  // the logical one
  string GetPrevRoom() const { return previous_; }
  string GetShownRoom() const;  // "" before the first scene of a level

  // Zooms a close-up in, from the pointer unless the gate gives a point.
  void GotoSubRoom(const string& close_up, std::optional<Point> from = {});
  void CloseSubRoom();
  bool IsInSubRoom() const { return !close_up_.empty(); }
  string GetCurrentSubRoom() const { return close_up_; }
  string GetPrevSubRoom() const { return previous_close_up_; }  // only a close-up that was shown as a scene

 private:
  void TouchFixes(bool zoom_here, const string& scene_name);

  string current_, previous_;
  string close_up_, previous_close_up_;
};
