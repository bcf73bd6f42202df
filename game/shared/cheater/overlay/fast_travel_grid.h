#pragma once
// Every scene of the chapter as a small picture; a click on one goes there.
#include "game/shared/cheater/executor.h"
#include "game/shared/cheater/overlay/overlay_part.h"

// Where the cells of a square grid stand; they count from 0, row by row.
struct GridLayout {
  explicit GridLayout(int cells);
  Point CentreOf(int cell) const;

  int side = 3;
  double scale, width, height, gap_x, gap_y;
};

class FastTravelGrid : public OverlayPart {
 public:
  FastTravelGrid(Level& for_level, const Executor& executor) : OverlayPart(for_level), executor_(executor) {}

  void Toggle();  // opens or closes it

 private:
  void Build();
  void AddCell(const string& scene_name, Point at, const GridLayout& layout);
  void ComeOrGo();
  Ending SlideCells(bool comes) const;

  const Executor& executor_;
  vector<string> scenes_;
  bool shown_ = false;
};
