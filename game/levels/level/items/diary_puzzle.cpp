#include "game/levels/level/items/diary_puzzle.h"

namespace zodurirodiary {
namespace {

constexpr const char* ROOT = "obj_zodurirodiary_mmg_root";
constexpr double MEMORY_FADES = 0.5, PAGE_FADES_OUT = 0.3, PAGE_FADES_IN = 0.35, BEFORE_WIN = 0.1;  // seconds

string Sheet(int page) { return "obj_zodurirodiary_mmg_page_" + std::to_string(page); }

Memory MemoryOf(int page) {
  const string n = std::to_string(page);
  return {.root = "dlg_zodurirodiary_flashback",
          .portrait = "zoduriro",
          .pages = {{.film = "vid_zodurirodiary_vid_flashback_0" + n,
                     .text = "str_zodurirodiary_vid_flashback_" + n,
                     .voice = "aud_zodurironote_" + n + "_voc"}}};
}

}  // namespace

DiaryPuzzle::DiaryPuzzle(Level& l, Callback won)
    : Puzzle(l, "zodurironote"),
      torn_picture_(l, [this] { FinishMove(); }),
      differences_(l, [this] { FinishMove(); }),
      colouring_(l, [this] { FinishMove(); }),
      flashbacks_(l),
      won_(std::move(won)) {}

void DiaryPuzzle::Load() {
  if (IsDone() || std::exchange(built_, true)) return;
  if (!Restore(Saved())) TellDamage();
  SaveAll();
  Attach(Sheet(number_), ROOT);
  Set(Sheet(number_), {.alpha = 1, .input = true});
  OpenPage().Build();
  OpenPage().Place();
}

// Saved are the open page's number, the marks of each page, and where the scraps of the first lie.

void DiaryPuzzle::SaveAll() const {
  Save(LayoutText(
      vector<vector<int>>{{number_}, torn_picture_.marks, differences_.marks, colouring_.marks, torn_picture_.places}));
}

bool DiaryPuzzle::Restore(const SavedState& saved) {
  vector<vector<int>> lists;
  if (!ReadLayout(saved, lists) || lists.size() != PAGES + 2) return false;
  const vector<int>&number = lists.front(), &places = lists.back();
  if (number.size() != 1 || number[0] < 1 || number[0] > PAGES || !TornPicture::AreOnThePage(places)) return false;
  for (int page = 1; page <= PAGES; ++page)
    if (!pages_[page - 1]->IsPossible(lists[page], page < number[0])) return false;

  number_ = number[0];
  for (int page = 1; page <= PAGES; ++page) pages_[page - 1]->marks = lists[page];
  torn_picture_.places = places;
  return true;
}

Script DiaryPuzzle::Reset() {
  Locked lock(ld);
  if (!lock.First() || OpenPage().IsSolved()) co_return;
  co_await OpenPage().Clear();
  FinishMove();
}

Script DiaryPuzzle::Skip() {
  Locked lock(ld);
  if (!lock.First() || OpenPage().IsSolved()) co_return;
  co_await OpenPage().Solve();
  FinishMove();
}

// A solved page is saved only with the next one open: who leaves during its memory has its last move to make again.
void DiaryPuzzle::FinishMove() {
  OpenPage().Place();
  if (OpenPage().IsSolved())
    Remember();
  else
    SaveAll();
}

Script DiaryPuzzle::Remember() {
  interface.DialogHide();  // the rules of this page
  const Memory memory = MemoryOf(number_);
  co_await flashbacks_.Tell(memory);

  Locked lock(ld);
  const bool last = number_ == PAGES;
  if (!last) {
    ++number_;
    SaveAll();
  }
  co_await Wait(MEMORY_FADES);
  flashbacks_.Forget(memory);
  if (last) {
    co_await Wait(BEFORE_WIN);
    won_();
  } else {
    ld.SoundBackTheme();  // it went with the memory, and the next page may take minutes
    co_await TurnPage();
  }
}

Script DiaryPuzzle::TurnPage() {
  ld.SoundSfx("aud_turn_page_1");
  co_await Fade(Sheet(number_ - 1), 0, PAGE_FADES_OUT);
  Delete(Sheet(number_ - 1));
  Attach(Sheet(number_), ROOT);
  OpenPage().Place();
  co_await Fade(Sheet(number_), 1, PAGE_FADES_IN);
  Set(Sheet(number_), {.input = true});
  OpenPage().Build();
}

}  // namespace zodurirodiary
