#pragma once
// The frame of a hidden-object scene: a list of things to find, some of them locked at first, and a reward behind the
// last one. A plain scene is only data:
//
//   const HoScene ATTIC{
//       .room = "rm_housemari",
//       .reward = "lamp",
//       .tasks = {{"aaa"}, {"bbb"}, {.name = "ccc", .things = {"spr_attic_ccc_1", "spr_attic_ccc_2"}}},
//       .locks = {{.frees = {"bbb"},
//                  .part = "spr_attic_bbb_part_1",
//                  .place = "gfx_attic_unmark_bbb_zone",
//                  .clip = "anm_attic_unmark_bbb",
//                  .opening = "use_bbb",
//                  .sound = "aud_ho_attic_lid"}},
//   };
//
// The secret room loads a scene without its room: nothing here needs an object of another folder.
#include "game/levels/common/frames/ho_hand.h"
#include "game/levels/common/frames/ho_scene.h"
#include "game/levels/common/frames/ho_state.h"
#include "game/shared/module.h"

class HoModule : public SceneModule {
 public:
  HoModule(Level& level, const string& scene_name, HoScene description);

  void Init() override;
  void PreOpen() override;  // leaves the scene as its finds and locks say; a scene adds what `state` says
  void PreClose() override;
  void Close() override;

  string Reward() const { return "inv_" + about_.reward; }

 protected:
  // Steps that a scene may replace
  virtual void Clicked(const string& task, const string& thing) { TaskComplete(task, thing); }
  virtual void ItemFound(const string& /*task*/) {}
  virtual void Freed(const string& /*task*/) {}  // its last lock has just opened
  virtual void HoComplete();                     // with the last find
  virtual void CustomHint() {}                   // the list has nothing to point at
  virtual HoWays WaysTo(const HoTask& task) const;

  void TaskComplete(const string& task, const string& object = "");  // one find; the object sparkles and is gone
  Script Unlock(string lock);                                        // by its name
  void RenewHints() const;                                           // when WaysTo would answer otherwise now
  void ShowTask13() const;                                           // the list's last row alone, until Close
  // For scenes that give out their list piece by piece. The hint, too, keeps to what can be clicked.
  void SetInReach(const string& task, bool in_reach) const;

  int LeftToFind(const string& task) const;
  bool IsFound(const string& task) const { return LeftToFind(task) == 0; }
  int Finds() const;  // of all tasks
  bool IsLocked(const string& task) const;
  string ThingOf(const string& task) const { return TaskNamed(task).things.front(); }

  const string short_name;  // "shop"
  const HoState state;
  HoHand hand;

 private:
  void GiveReward();
  void BeginSearch();
  void ShowList();
  void HideList();
  void ClearAway(const HoTask& task) const;

  void Bind(const HoLock& lock);
  void PutIn(const HoLock& lock) const;
  void LeaveOpen(const HoLock& lock) const;
  bool IsOpen(const HoLock& lock) const;

  const HoTask& TaskNamed(const string& task) const;
  const HoLock& LockNamed(const string& lock) const;

  const HoScene about_;
  const string event_;  // "win_shop"
};
