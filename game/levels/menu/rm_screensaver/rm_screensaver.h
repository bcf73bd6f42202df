#pragma once
// Three pictures of twelve puzzle pieces each. The pieces pile up as they are found; a whole heap is spread out, and
// each piece is turned upright and laid in its place.
#include <array>

#include "game/levels/menu/menu_screen.h"

class rm_screensaver : public MenuScreen {
 public:
  static constexpr int PICTURES = 3, PIECES = 12;  // of each picture

  explicit rm_screensaver(Level& level);

  void PreOpen() override;
  void Open() override;
  void Close() override;

 private:
  // Pictures and pieces are counted from 0 here, and from 1 in the scene.
  int Shown() const { return pictures_.current - 1; }
  void PileUp(int piece);  // with its outline below it, until it is found
  void LayOutPictures();   // all, as the profile has them
  void LayOutPicture(int picture);
  void LayOutPiece(int piece);  // of a heap that is spread out
  void ShowArrows();            // a piece that is dropped on one turns

  Script SpreadHeap();
  void PickUp(int piece) const;
  void Drop(int piece);
  Script TurnPiece(int piece, int quarters);
  Script ShowWhole();   // the picture is complete
  void Leaf(int step);  // to the next picture, or the one before
  void OfferPicture();  // to keep, as a file

  Pages pictures_{.prefix = "obj_screensaver_screen", .counter = "txt_screensaver_counter", .count = PICTURES};
  std::array<int, PICTURES * PIECES> quarter_turns_;
  std::array<Point, PICTURES * PIECES> lies_at_;  // where the player, or the spread heap, has put it
  bool piece_turns_ = false;
};
