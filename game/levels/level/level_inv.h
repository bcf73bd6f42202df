#pragma once
// The main chapter's items: those that open, and those that are gathered in parts.
#include "game/levels/common/frames/item_views.h"
#include "game/levels/common/speech/flashbacks.h"
#include "game/levels/level/items/cigarette_case_tiles.h"
#include "game/levels/level/items/diary_puzzle.h"
#include "game/levels/level/items/pen_box_tiles.h"

class level_inv : public ItemViews {
 public:
  explicit level_inv(Level& level);
  string Rules(const string& puzzle) const override;

 protected:
  void Story() override;

 private:
  void Wallet();
  void LeatherPackage();
  void BluntPencil();
  void StrawBranches();
  void Necklace();
  void Carabiner();
  void PhilipWallet();
  void EmptyCore();
  void ZodurirosBag();

  void Frame();
  // One of the frame's two
  void Portrait(const string& number, const string& function);
  Script RattleFrame(string portrait);  // the one that is missing there
  Script clk_portraitstory();

  void Briefcase();
  Script OpenBriefcase();
  void Casket();
  void Net();

  void FoldingBag();
  void EmptyTube();
  void SlingshotPart();
  void ExtinctFans();

  void CigaretteCase();
  void PlayCaseTiles();  // whenever the case is opened while they still wait
  Script ShowCaseTiles();
  Script HideCaseTiles();
  Script clk_klodnote();
  CigaretteCaseTiles case_tiles_{level, [this] { Do("win_klodcase"); }};
  Flashbacks flashbacks_{level};

  void PenBoxView();
  void PlayPenBox();  // whenever the box is opened while its lid still waits
  Script OpenPenBox();
  PenBox pen_box_;

  void ZoduriroDiary();
  Script OpenDiary();
  Script CloseDiaryPages();
  void ShowBar(bool shown);  // the inventory bar, which is away while the pages are read
  zodurirodiary::DiaryPuzzle diary_{level, [this] { Do("win_zodurironote"); }};

  void BucketPart();
  void TornJacket();
  Script MendJacket(string other_use);  // with the second of needle and thread
  void Instructions();
  bool changes_clothes_ = false;  // as soon as the sheet is away
  Script clk_anmcostume();
};
