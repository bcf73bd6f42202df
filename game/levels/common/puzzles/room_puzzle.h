#pragma once
// A puzzle: drawn in a close-up, laid over one, in the view of an item, or the board of a minigame. It is solved by its
// event "win_<name>", and is the base of them all: a puzzle tells how its pieces stand and move, and this does the
// rest.
//
//   class RodsLock : public RoomPuzzle<vector<int>> {  // a layout: for each rod, whether it is out
//    public:
//     RodsLock(Level& level, Callback won)
//         : RoomPuzzle(level, "rods", {0, 0, 0}, {1, 1, 1}, std::move(won)) {}
//    private:
//     void Build() override { for (int n = 0; n < 3; ++n) Piece(Rod(n), [this, n] { Pull(n); }); }
//     void Place() override;
//     Script Pull(int rod);  // Locked lock(ld); ... co_await ...; state[rod] = 1; FinishMove();
//     Script StepTowards(vector<int> target) override;
//   };
#include "game/shared/level.h"

// What the buttons for a new start and for a skip reach: `ld.PuzzleNow()`.
class Puzzle : public Stagehand {
 public:
  Puzzle(Level& level, const string& name);
  ~Puzzle() override;

  virtual void Load() = 0;  // before it is seen
  virtual Script Reset() = 0;
  virtual Script Skip() = 0;

  const string name, event;

 protected:
  // A piece that the player clicks. While the pointer is over it, its glow is lit: "<piece>_light" or "<piece>_focus",
  // unless it is named.
  void Piece(const string& piece, Handler press, string glow = "", double brightness = 1) const;
  virtual void LightPiece(const string& glow, bool lit, double brightness) const { ld.Light(glow, lit, brightness); }
  // Where the board is seen small, on its closed lid or from across the room, a copy of each piece stands as it does on
  // the board. It gives the copy's name.
  string ShowSmall(const string& piece, const string& small_board) const;
  // The light of victory runs over a row of glows.
  Ending Wave(const vector<string>& glows, double seconds) const;

  bool IsDone() const;
  SavedState Saved() const;
  void TellDamage() const;  // what is saved, if anything, can't be read: the puzzle starts anew
  void Save(SavedState state) const;
};

// Layouts as they are kept in the profile; reading gives false when the text is damaged.
SavedState LayoutText(const vector<int>& layout);
SavedState LayoutText(const vector<double>& layout);
SavedState LayoutText(const vector<vector<int>>& layout);
bool ReadLayout(const SavedState& text, vector<int>& layout);
bool ReadLayout(const SavedState& text, vector<double>& layout);
bool ReadLayout(const SavedState& text, vector<vector<int>>& layout);

// The same pieces, in whatever order; numbers with a fraction are places of their own, as many as before.
bool SamePieces(const vector<int>& one, const vector<int>& other);
bool SamePieces(const vector<double>& one, const vector<double>& other);
bool SamePieces(const vector<vector<int>>& one, const vector<vector<int>>& other);

template <class Layout>
class RoomPuzzle : public Puzzle {
 public:
  // `won` is what the room does then.
  RoomPuzzle(Level& for_level, const string& puzzle, Layout start_layout, Layout solved_layout, Callback when_won)
      : Puzzle(for_level, puzzle),
        start(std::move(start_layout)),
        solution(std::move(solved_layout)),
        state(start),
        won_(std::move(when_won)) {}

  // The first time in a level it is built, as the player left it.
  void Load() override {
    if (!std::exchange(built_, true)) {
      if (Layout saved; FromText(Saved(), saved) && IsPossible(saved))
        state = std::move(saved);
      else
        TellDamage();
      Build();
    }
    if (IsDone()) state = solution;
    Place();
  }

  // One correcting step after the other; nothing while something moves.
  Script Reset() override {
    Locked lock(ld);
    if (!lock.First()) co_return;
    LetGo();
    while (state != start) co_await StepTowards(start);
    FinishMove();
  }
  Script Skip() override {
    Locked lock(ld);
    if (!lock.First()) co_return;
    LetGo();
    while (state != solution) co_await StepTowards(solution);
    Place();
    Win();
  }

 protected:
  virtual void Build() = 0;                       // binds the pieces
  virtual void Place() = 0;                       // every piece at once where the layout has it
  virtual Script StepTowards(Layout target) = 0;  // brings at least one piece home
  virtual bool IsPossible(const Layout& saved) const { return SamePieces(saved, start); }
  virtual bool IsSolved() const { return state == solution; }
  virtual void LetGo() {}  // of a piece that is selected or dragged
  virtual Script Celebrate() { co_return; }
  // For a puzzle whose saved text holds more than its layout
  virtual SavedState ToText(const Layout& layout) const { return LayoutText(layout); }
  virtual bool FromText(const SavedState& text, Layout& layout) const { return ReadLayout(text, layout); }

  // The end of every move; a move holds the full lock until here.
  void FinishMove() {
    Place();
    if (IsSolved())
      Win();
    else
      Save(ToText(state));
  }
  Script Win() {
    Locked lock(ld);
    co_await Celebrate();
    won_();
  }

  const Layout start, solution;
  Layout state;

 private:
  Callback won_;
  bool built_ = false;
};
