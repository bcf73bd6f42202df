#pragma once
// The frame of a hidden-object scene: a list of things to find, some of them locked at first, and a reward behind the
// last one. A plain scene is only data:
//
//   const HoScene ATTIC{
//       .room = "rm_housemari",
//       .reward = "lamp",
//       .tasks = {{"aaa"}, {"bbb"}, {"ccc"}},
//       .locks = {{.task = "bbb",
//                  .part = "spr_attic_bbb_part_1",
//                  .place = "gfx_attic_unmark_bbb_zone",
//                  .clip = "anm_attic_unmark_bbb",
//                  .opening = "use_bbb",
//                  .sound = "aud_ho_attic_lid"}},
//   };
#include "game/shared/module.h"

// A thing on the list, where its words are "tsk_<scene>_<task>".
struct HoTask {
  string name;                  // "aaa"
  string object;                // what is clicked; "": "spr_<scene>_<task>"
  vector<vector<string>> hint;  // further ways to it, when neither it nor a lock of it can be clicked
};

// Keeps a thing out of reach until a place is clicked, or a part is dropped there. The last lock of a thing frees it.
struct HoLock {
  string task;                  // "": nothing waits for it
  string part, place;           // neither: the scene's code opens it
  string clip, opening, sound;  // the clip's function is the lock's name in the profile
  string rests;                 // what the clip shows then; "": the last frame of the opening
  vector<string> shows, removes;
};

struct HoScene {
  string room;    // holds the gate "gho_<room>_<scene>"; the way back leads there
  string reward;  // an item
  vector<HoTask> tasks;
  vector<HoLock> locks;
};

class HoModule : public SceneModule {
 public:
  HoModule(Level& level, const string& scene_name, const HoScene& description);

  void Init() override;
  void PreOpen() override;
  void PreClose() override;

 protected:
  virtual void Find(const string& task);         // its thing was clicked
  virtual void Freed(const string& /*task*/) {}  // its last lock has just opened
  Script Unlock(string opening);

  bool IsFound(const string& task) const;
  bool IsLocked(const string& task) const;
  string ThingOf(const string& task) const;
  // For scenes that give out their list piece by piece. The hint, too, keeps to what can be clicked.
  void SetInReach(const string& task, bool in_reach) const;

  const string short_name;  // "shop"

 private:
  void PickUp(const string& part);
  void Drop(const HoLock& lock);
  void PutIn(const HoLock& lock) const;
  void Settle(const HoLock& lock) const;
  const HoLock& LockBy(const string& opening) const;
  bool IsOpen(const HoLock& lock) const;

  void BeginSearch();
  void ShowList();
  vector<vector<string>> WaysTo(const HoTask& task) const;

  const HoScene& about_;
  const string event_;  // "win_shop"
  struct {
    double x = 0, y = 0, z = 0;
  } lay_at_;  // the part in the hand
};
