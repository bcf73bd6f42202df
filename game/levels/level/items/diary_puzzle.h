#pragma once
// Zoduriro's diary is read page by page: each is a small puzzle, and brings back one of her memories.
#include <array>

#include "game/levels/common/puzzles/room_puzzle.h"
#include "game/levels/common/speech/flashbacks.h"
#include "game/levels/level/items/diary_pages.h"

namespace zodurirodiary {

class DiaryPuzzle : public Puzzle {
 public:
  DiaryPuzzle(Level& level, Callback won);

  void Load() override;
  // Of the open page only
  Script Reset() override;
  Script Skip() override;
  int PageNumber() const { return number_; }

 private:
  static constexpr int PAGES = 3;

  bool Restore(const SavedState& saved);
  void SaveAll() const;
  Page& OpenPage() const { return *pages_[number_ - 1]; }
  void FinishMove();
  Script Remember();  // a solved page brings its memory back
  Script TurnPage();

  TornPicture torn_picture_;
  Differences differences_;
  Colouring colouring_;
  const std::array<Page*, PAGES> pages_{&torn_picture_, &differences_, &colouring_};
  int number_ = 1;  // of the open page
  bool built_ = false;
  Flashbacks flashbacks_;
  Callback won_;
};

}  // namespace zodurirodiary
