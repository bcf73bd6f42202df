/*
 * Mends a diary page by page out of loose scraps. Lift takes a scrap up, and Drop either turns it
 * on the button or sends it to its marker or its desk place. Every move ends in FinishMove, which
 * saves the layout or, once the page is whole, has MendPage melt the scraps and offer the arrow.
 * TurnPage then brings in the next page or reports the win. Scrap names depend on layout_.lvl, so
 * they mean other pieces as soon as that number rises.
 */
#include "game/levels/level/mg_philipdiary/diary_board.h"

#include <numbers>

#include "game/levels/common/puzzles/together.h"

namespace philipdiary {
namespace {

constexpr const char* BUTTON = "spr_philipdiary_push";
constexpr const char* ARROW = "spr_philipdiary_arrow";
constexpr const char* ARROW_ZONE = "obj_philipdiary_win_step_click";

constexpr double GRIP = 30;                                 // points
constexpr double TURN_SPEED = 7;                            // radians a second
constexpr double SPIN_TIME = 1, SPIN_EVERY = 2;             // seconds
constexpr double NEXT_SCRAP_MELTS = 0.05, GLOW_TIME = 0.3;  // seconds
constexpr double GLOW_SCALE = 2, MENDED_DEPTH = 3;
constexpr double FULL_TURN = 2 * std::numbers::pi;
constexpr int HEAP_X = 700, HEAP_WIDTH = 150, HEAP_Y = 250, HEAP_HEIGHT = 200;  // from which a new page's scraps come

string Root(int page) { return "obj_philipdiary_root_" + std::to_string(page); }
// Page 1 is lettered a and any other b, so part 3 of page 2 ends in b3.
string Named(const string& start, int page, int part) { return start + (page == 1 ? "a" : "b") + std::to_string(part); }
string ScrapOf(int page, int part) { return Named("spr_philipdiary_", page, part); }
string MarkerOf(int page, int part) { return Named("obj_philipdiary_", page, part); }
string GlowOf(int page, int part) { return Named("spr_philipdiary_lig_", page, part); }

}  // namespace

DiaryBoard::DiaryBoard(Level& l, Callback when_won) : Jigsaw(l, "philipdiary", GRIP, std::move(when_won)) {}

void DiaryBoard::Load() {
  // std::exchange hands back the old flag, so the first call goes on and later ones return here.
  if (IsDone() || std::exchange(loaded_, true)) return;
  if (const auto saved = Layout::Read(Saved()))
    layout_ = *saved;
  else
    TellDamage();
  Attach(Root(layout_.lvl), board);
  if (layout_.lvl > 1) Pose(LEAF, "list1", LAST_FRAME);
  Build();
  PlaceAll();
}

void DiaryBoard::Build() {
  for (int page = 1; page <= PAGES; ++page)
    for (int part = 1; part <= PARTS; ++part) {
      const string scrap = ScrapOf(page, part);
      // Noted for both letters of scraps before PlaceAll moves anything. HomeOf looks them up with
      // at(), which throws for a scrap that was not noted.
      desk_places_[scrap] = {Get(scrap).x, Get(scrap).y};
      Piece(
          scrap, [this, part] { Lift(part); }, GlowOf(page, part));
      Set(scrap, {.drop = Handler([this, part] { Drop(part); })});
      Set(MarkerOf(page, part), {.input = true});
    }
  Piece(
      ARROW_ZONE, [this] { TurnPage(); }, "spr_philipdiary_arrow_light");
  Set(ARROW_ZONE, {.input = false});
}

void DiaryBoard::PlaceAll() {
  for (int part = 1; part <= PARTS; ++part) {
    const Point home = HomeOf(part);
    Attach(Scrap(part), Root(layout_.lvl));
    LetGo(Scrap(part));
    // A scrap that is in takes no more input, so it cannot be lifted out again.
    Set(Scrap(part), {.x = home.x, .y = home.y, .angle = AngleOf(layout_.Turns(part)), .input = !layout_.IsIn(part)});
    Set(GlowOf(layout_.lvl, part), {.scale = GLOW_SCALE, .alpha = 0});
  }
}

string DiaryBoard::Scrap(int part) const { return ScrapOf(layout_.lvl, part); }

Point DiaryBoard::HomeOf(int part) {
  // A scrap that is in belongs on its marker, converted to the frame of the page's root; the rest
  // go to their noted places on the desk.
  return layout_.IsIn(part) ? scene.InFrameOf(MarkerOf(layout_.lvl, part), Root(layout_.lvl))
                            : desk_places_.at(Scrap(part));
}

// Moves

void DiaryBoard::Lift(int part) {
  ld.SoundSfx("aud_mg_philipdiary_get");
  Carry(Scrap(part));
  spinning_ = true;
  SpinButton();
}

Script DiaryBoard::SpinButton() {
  // The flag is read once a round: one second of turning, then one of rest. Clearing it lets the
  // round under way run out.
  while (spinning_)
    co_await Animate(BUTTON, Track::Angle,
                     {{0, STRAIGHT, 0}, {SPIN_TIME, SOFT, -FULL_TURN}, {SPIN_EVERY, STRAIGHT, -FULL_TURN}})
        .Idly();
}

Script DiaryBoard::Drop(int part) {
  Locked lock(ld);
  if (!lock.First()) co_return;
  const string scrap = Scrap(part);
  // Both tests come before the scrap is let go or moved. The button wins if the scrap lies over
  // both, and a scrap that is still turned never fits.
  const bool on_button = LiesOver(scrap, BUTTON);
  const bool fits = layout_.Turns(part) == 0 && LiesOver(scrap, MarkerOf(layout_.lvl, part));
  LetGo(scrap);
  ld.Light(GlowOf(layout_.lvl, part), false);
  ld.ShCur(CURSOR_DEFAULT);

  if (on_button) {
    ld.SoundSfx("aud_mg_philipdiary_rotate");
    // On the button the scrap is only turned: it stays there, may be lifted again, and the button
    // keeps spinning.
    layout_.Turns(part) = TurnedOnce(layout_.Turns(part));
    co_await TurnTo(scrap, layout_.Turns(part), TURN_SPEED);
  } else {
    spinning_ = false;
    // Has to be set before HomeOf below, which reads it to choose between marker and desk.
    layout_.IsIn(part) = fits;
    Set(scrap, {.input = !fits});
    ld.SoundSfx(fits ? "aud_mg_philipdiary_set" : "aud_mg_philipdiary_put");
    co_await ld.Fly(scrap, HomeOf(part));
    Attach(scrap, Root(layout_.lvl));
  }
  FinishMove();
}

// Expects layout_ to be changed already, and moves the scraps to match it. The closing PlaceAll
// then sets parents, glows and input, which the flights leave alone.
Script DiaryBoard::PutAllBack() {
  spinning_ = false;
  vector<Ending> moves;
  for (int part = 1; part <= PARTS; ++part) {
    moves.push_back(TurnTo(Scrap(part), layout_.Turns(part), TURN_SPEED));
    moves.push_back(ld.Fly(Scrap(part), HomeOf(part)));
  }
  co_await Together(moves);
  PlaceAll();
}

void DiaryBoard::FinishMove() {
  // A whole page is not saved here, so the last unfinished layout stays stored until the next page
  // is laid out.
  if (layout_.PageIsWhole())
    MendPage();
  else
    Save(layout_.Text());
}

Script DiaryBoard::Reset() {
  Locked lock(ld);
  // A mended page that waits for its arrow can no longer be reset.
  if (!lock.First() || PageWaits()) co_return;
  layout_ = Layout::Start(layout_.lvl);
  co_await PutAllBack();
  FinishMove();
}

// One skip mends the open page, another turns it.
Script DiaryBoard::Skip() {
  if (PageWaits()) {
    TurnPage();
    co_return;
  }
  Locked lock(ld);
  if (!lock.First()) co_return;
  for (int part = 1; part <= PARTS; ++part) {
    layout_.IsIn(part) = true;
    layout_.Turns(part) = 0;
  }
  co_await PutAllBack();
  FinishMove();
}

// Pages

Script DiaryBoard::MendPage() {
  // First is not asked, because the move that got here still holds its own lock. This one keeps
  // the board locked through the melting, after that move has ended.
  Locked lock(ld);
  const string page = std::to_string(layout_.lvl);
  ld.ShowBbt("philipdiary_done_" + page);
  Pose(LEAF, "list" + page);
  Set(Root(layout_.lvl), {.z = MENDED_DEPTH});
  ld.SoundSfx("aud_mg_philipdiary_glow");
  ld.Light("spr_philipdiary_list" + page, false);
  for (int part = 1; part < PARTS; ++part) MeltIntoPage(part);
  // The parts start 0.05 seconds apart, part 3 after 0.1, so waiting for the last one covers those
  // before it.
  co_await MeltIntoPage(PARTS);

  ld.Light(ARROW, true);
  Set(ARROW_ZONE, {.input = true});
}

Script DiaryBoard::MeltIntoPage(int part) {
  co_await Wait((part - 1) * NEXT_SCRAP_MELTS);
  ld.Light(GlowOf(layout_.lvl, part), true);
  co_await Wait(GLOW_TIME);  // not for the glow itself, which the pointer's leaving may put out
  co_await ld.Light(Scrap(part), false);
}

// The input of the arrow's zone doubles as the state of the page: MendPage turns it on and
// TurnPage off.
bool DiaryBoard::PageWaits() const { return Get(ARROW_ZONE).input; }

Script DiaryBoard::TurnPage() {
  Locked lock(ld);
  if (!lock.First()) co_return;
  ld.Light(ARROW, false);
  Set(ARROW_ZONE, {.input = false});
  // From here on Scrap and Root(layout_.lvl) mean the new page, and turned keeps the old one for
  // its root, sound and leaf. After the last page there are no new scraps to lay out, hence the
  // test below.
  const int turned = layout_.lvl++;
  Detach(Root(turned));
  if (turned < PAGES) {
    Attach(Root(layout_.lvl), board);
    for (int part = 1; part <= PARTS; ++part)
      Set(Scrap(part), {.x = HEAP_X + engine.random.Whole(0, HEAP_WIDTH),
                        .y = HEAP_Y + engine.random.Whole(0, HEAP_HEIGHT),
                        .angle = engine.random.Between(0, FULL_TURN)});
  }
  ld.SoundSfx("aud_mg_philipdiary_page" + std::to_string(turned));
  co_await Play(LEAF, "list" + std::to_string(turned));

  if (turned == PAGES) {
    won();
    co_return;
  }
  // The new page's scraps fly from the heap, between 700 and 850 across and 250 and 450 down, to
  // their homes, and FinishMove stores the page as the current one.
  layout_ = Layout::Start(layout_.lvl);
  co_await PutAllBack();
  FinishMove();
}

}  // namespace philipdiary
