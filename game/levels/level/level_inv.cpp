#include "game/levels/level/level_inv.h"

#include "game/shared/level.h"

namespace {

const GatheredItems::Parts GATHERED{
    {"ball", {"get_ball1", "get_ball2", "get_ball3", "get_ball4"}},
    {"blackfigure",
     {"get_blackfigure1", "get_blackfigure2", "get_blackfigure3", "get_blackfigure4", "get_blackfigure5"}},
    {"circussymbol", {"get_circussymbol1", "get_circussymbol2", "get_circussymbol3"}},
    {"colorpuzzle", {"get_colorpuzzle1", "get_colorpuzzle2", "get_colorpuzzle3", "get_colorpuzzle4"}},
    {"griffinclaw", {"get_griffinclaw1", "get_griffinclaw2", "get_griffinclaw3"}},
    {"pencil", {"get_pencil1", "get_pencil2", "get_pencil3", "get_pencil4"}},
    {"piecestainedglass",
     {"get_piecestainedglass1", "get_piecestainedglass2", "get_piecestainedglass3", "win_organho"}},
    {"postalsign", {"get_postalsign1", "get_postalsign2", "win_mail"}},
    {"soldierfigure", {"get_soldierfigure1", "get_soldierfigure2", "get_soldierfigure3"}},
    {"stairspart", {"get_stairspart1", "get_stairspart2", "get_stairspart3", "get_stairspart4", "get_stairspart5"}},
    {"tile", {"get_tile1", "get_tile2", "get_tile3"}},
    {"wood", {"get_wood1", "get_wood2", "get_wood3"}},
};

}  // namespace

level_inv::level_inv(Level& l) : ItemViews(l, GATHERED), pen_box_(l, [this] { Do("win_multicolored"); }) {}

string level_inv::Rules(const string& puzzle) const {
  const string rules = ItemViews::Rules(puzzle);
  return puzzle == "zodurironote" ? rules + "_" + std::to_string(diary_.PageNumber()) : rules;
}

void level_inv::Story() {
  Wallet();
  LeatherPackage();
  BluntPencil();
  PenBoxView();
  ZoduriroDiary();
  StrawBranches();
  Necklace();
  Carabiner();
  PhilipWallet();
  Briefcase();
  CigaretteCase();
  Casket();
  Net();
  EmptyCore();
  ZodurirosBag();
  Frame();
  BucketPart();
  TornJacket();
  Instructions();
  FoldingBag();
  EmptyTube();
  SlingshotPart();
  ExtinctFans();
}
