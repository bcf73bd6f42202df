#pragma once
// The seafront, where the story begins: Mari waits for help, a cat sits out of reach, a boat hides a suitcase.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/level/rm_seafront/suitcase_lock.h"

class rm_seafront : public RoomModule {
 public:
  explicit rm_seafront(Level& level);

  void PreOpen() override;
  void Open() override;
  vector<string> ComesNext() const override;

 protected:
  string WhatComesFirst() const override { return "after_intro"; }
  void Story() override;

 private:
  void Seafront();
  void Bridge();
  void Pawnshop();
  void Boat();

  Script Intro();
  Talk Mari();
  Script clk_anmseafrontgate();
  Script use_mechmouse();
  Script use_badge(string event, string other);
  Script win_suitcase();
  void ShowSuitcase();
  void PlaySuitcase();
  void OpenSuitcaseInBoat();

  seafront::SuitcaseLock suitcase_;
};
