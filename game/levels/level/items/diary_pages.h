#pragma once
// The three pages of Zoduriro's diary. Each has a mark for every piece, and is solved when they are the right ones.
#include "game/shared/stagehand.h"

namespace zodurirodiary {

class Page : public Stagehand {
 public:
  // Marks run from 0, with which all start, to `highest`. `moved` ends each of the player's moves.
  Page(Level& level, vector<int> solution, int highest, Callback moved);

  virtual void Build() = 0;        // binds the pieces
  virtual void Place() const = 0;  // every piece at once as its mark has it
  virtual Script Clear() { return ChangeTo(vector<int>(marks.size())); }
  Script Solve() { return ChangeTo(solution_); }

  bool IsSolved() const { return marks == solution_; }
  bool IsPossible(const vector<int>& saved, bool turned) const;  // only a page that was turned is saved solved

  vector<int> marks;

 protected:
  virtual Script ChangeTo(vector<int> target) = 0;
  void Clickable(const string& piece, Handler press) const;
  int Pieces() const { return static_cast<int>(marks.size()); }

  const Callback moved;

 private:
  const vector<int> solution_;
  const int highest_;
};

// Nine scraps are dragged onto their outlines; a mark is 1 for a scrap that lies there.
class TornPicture : public Page {
 public:
  TornPicture(Level& level, Callback moved);
  void Build() override;
  void Place() const override;
  Script Clear() override;

  static bool AreOnThePage(const vector<int>& places);
  vector<int> places;  // x and y of one scrap after the other

 private:
  Script ChangeTo(vector<int> target) override;
  Point PlaceOf(int scrap) const;
  void Hover(int scrap, bool over) const;
  void PickUp(int scrap) const;
  Script Drop(int scrap);
};

// Two drawings differ in five places; a mark is 1 for one that is found.
class Differences : public Page {
 public:
  Differences(Level& level, Callback moved);
  void Build() override;
  void Place() const override;

 private:
  Script ChangeTo(vector<int> target) override;
  Script Find(int difference);
  Script Mark(int difference, int found);
  void Count() const;  // shows how many are left
};

// Six regions of a drawing take the chosen colour at a click, or the next one; a mark is the colour's number.
class Colouring : public Page {
 public:
  Colouring(Level& level, Callback moved);
  void Build() override;
  void Place() const override;

 private:
  Script ChangeTo(vector<int> target) override;
  void Choose(int colour);  // 0: none
  Script Paint(int region);
  void Tint(int region) const;  // with the colour of its mark

  int chosen_ = 0;
};

}  // namespace zodurirodiary
