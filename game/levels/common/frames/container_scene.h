#pragma once
// A hidden-object scene of twelve containers. Each opens on a click and hands out a part, and a click sends the part
// to a board. The full board opens on the thirteenth thing, "spr_<scene>_mmm".
//
// Names for the task "aaa": the container "obj_<scene>_open_aaa" and its clip "anm_<scene>_open_aaa", whose function
// "aaa" opens it; the part "spr_<scene>_aaa_part" and its shadow "spr_<scene>_aaa_sh". The board is
// "obj_<scene>_parts_root", at the scene's origin, and is clicked on "obj_<scene>_open_mmm".
#include <array>

#include "game/levels/common/frames/ho_module.h"

struct Containers {
  // A container that stays shut until "spr_<scene>_<task>_part_1" is dropped on it.
  struct Lock {
    string task, opening, sound;
  };

  string room, reward, ambience;  // as in HoScene
  std::array<string, 12> sounds;  // of opening "aaa" to "lll"
  vector<Lock> locks;
  string on_board;  // how the name of a part's picture on the board ends: "spr_<scene>_aaa" and this
  string part_sound;
};

class ContainerScene : public HoModule {
 public:
  ContainerScene(Level& level, const string& scene_name, Containers description);

  void Init() override;
  void PreOpen() override;

 protected:
  virtual Script OpenBoard() = 0;   // what the player sees of it
  virtual void LeaveBoardOpen() {}  // what else stays of it, beside the thirteenth thing in place of the board
  string Board() const { return "obj_" + short_name + "_parts_root"; }

  void Clicked(const string& task, const string& thing) override;
  void ItemFound(const string& task) override;

 private:
  Script OpenContainer(string task);
  Script PutOnBoard(string task);
  Script OpenFullBoard();

  void ShowPart(const string& task, bool shown) const;
  void FreeLastThing();
  bool IsPlaced(const string& task) const;
  bool IsBoardFull() const;

  string Clip(const string& task) const { return "anm_" + short_name + "_open_" + task; }
  string Part(const string& task) const { return "spr_" + short_name + "_" + task + "_part"; }
  string Shadow(const string& task) const { return "spr_" + short_name + "_" + task + "_sh"; }
  string OnBoard(const string& task) const { return "spr_" + short_name + "_" + task + containers_.on_board; }
  string BoardZone() const { return "obj_" + short_name + "_open_mmm"; }

  const Containers containers_;
};
