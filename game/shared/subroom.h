#pragma once
// Close-ups: a detail view of a location that zooms out of the point the player clicked, over a dimmed room.
#include <functional>
#include <map>

#include "game/shared/stagehand.h"

// What a close-up does at each step of a visit; its room fills it.
struct SubRoomTable {
  std::function<void()> PreOpen, Open, PreClose, Close;
};

class subroom : public Stagehand {
 public:
  static constexpr const char* SUBROOM = "subroom";  // holds the black back and the open close-up
  static constexpr double HIDE_TIME = 0.5;           // seconds

  using Stagehand::Stagehand;
  void Init();

  SubRoomTable& Define(const string& close_up) { return tables_[close_up]; }
  // Ignored while one is on screen: false.
  bool Open(const string& close_up, Point from, Point to);
  // A close during the zoom-in is remembered, and runs when the close-up is open.
  void Close();
  // The room changes behind a black screen: the close-up goes at once, its steps included.
  void CloseAtOnce();

  string GetCurrent() const { return current_; }
  bool open_anim = false, close_anim = false;
  bool IsAnim() const { return open_anim || close_anim; }

 private:
  Script ZoomIn();
  Script ZoomOut();
  void LeaveMinigame();
  void Leave();
  void Execute(const string& close_up, const string& step);

  std::map<string, SubRoomTable> tables_;
  string current_;
  Point from_, to_;
  bool close_wanted_ = false;
  int visit_ = 0;  // changes when one begins or ends: an older zoom then stops
};
