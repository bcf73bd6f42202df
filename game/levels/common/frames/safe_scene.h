#pragma once
// A hidden-object scene with a board of its own: four groups of three words, each behind a lock. Any lock item opens
// any lock. A group that is found uncovers a part; four parts in their safes open the door on the last thing.
#include "game/levels/common/frames/ho_module.h"

struct Safes {
  string item_goes_in, lock_opens, part_goes_in, door_opens, door_rattles;  // sounds
  string safe_clip;                                                         // with the safe's number behind it
  string door_clip, rattle_clip;
  bool rattle_hides_overlay = false;
  vector<string> second_zones;  // tasks whose thing has an "obj_<scene>_<task>" that is clicked as well
};

class SafeScene : public HoModule {
 public:
  // The tasks of `description` are filled in here.
  SafeScene(Level& level, const string& scene_name, const HoScene& description, Safes safes);

  void Init() override;
  void PreOpen() override;
  void Open() override;

 protected:
  void Clicked(const string& task, const string& thing) override;
  void Freed(const string& task) override;
  HoWays WaysTo(const HoTask& task) const override;

 private:
  bool UseLockItem(int item);
  Script OpenSlot(int slot, int item);
  void OpenGroup(int group, bool open) const;
  Script UncoverPart(int group);
  void OfferPart(int part, bool offered) const;
  bool UsePart(int part);
  Script FillSafe(int part);
  string Rule() const;  // the remark that tells what to drag now
  void ShowRule() const;
  void ShowLastThing() const;
  Script TryDoor();

  void MatchSlotsToFinds() const;
  void SetTexts() const;
  void SetText(const string& task, double y) const;

  int ItemIn(int slot) const;  // 0: it is free
  bool IsComplete(int group) const;
  int PartsPlaced() const;
  string Named(const string& kind, const string& what) const { return kind + "_" + short_name + "_" + what; }
  string Named(const string& kind, const string& what, int number, const string& ending = "") const {
    return Named(kind, what + "_" + std::to_string(number) + ending);
  }

  const Safes safes_;
  const vector<HoLock> locks_;
};
