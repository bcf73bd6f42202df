#pragma once
// The temple's hall, where the bonus chapter begins and ends: the keeper lies wounded, and the door is sealed.
#include "game/levels/common/frames/room_module.h"
#include "game/levels/levelext/rm_entrypointext/domino_chain.h"

class rm_entrypointext : public RoomModule {
 public:
  explicit rm_entrypointext(Level& level);

  void PreOpen() override;
  void Open() override {}  // the first visit is done by the intro
  vector<string> ComesNext() const override;

 protected:
  void Story() override;

 private:
  void Hall();
  void Artifacts();
  void Safe();
  void Keeper();
  void TempleExit();
  void Library();

  // The keeper speaks
  void KeeperWakes();
  Talk KeeperGivesAmulet();
  Talk KeeperGivesOrderAndSphere();
  Script HoldOutOrder();
  Script GiveOrderAndHoldOutSphere();
  void GiveOrder();
  bool order_given_ = false;

  // The door
  Script use_vostrorder(string half);
  bool DominoesWait() const;
  Script win_templeexitext();
  entrypointext::DominoChain dominoes_;

  // The first film and the last: intro_and_outro.cpp
  Script SeeIntro();
  Script use_magicswordext(string dragged);
  Script clk_outroext();
  Script RollOutro();
  Script ShowOutroCard();
};
