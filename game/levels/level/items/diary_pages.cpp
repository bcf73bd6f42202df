/*
 * Implements three small puzzles on diary pages: scraps to drag onto outlines, differences to find
 * and regions to colour. Each keeps one number per piece in marks, and the page is solved when
 * these equal the solution. Build wires the pieces and Place shows the current marks at once,
 * whereas ChangeTo animates towards a given set of marks. A player's move changes marks first,
 * then plays its animation, and calls moved only at the end.
 */
#include "game/levels/level/items/diary_pages.h"

#include <algorithm>
#include <cmath>

#include "game/shared/level.h"

namespace zodurirodiary {
namespace {

constexpr double PAUSE = 0.1, MOVE_TIME = 0.2, GATHER_TIME = 0.5;  // seconds

// The torn picture
const vector<int> FIRST_PLACES{660, 253, 234, 336, 436, 448, 709, 523, 442,
                               210, 657, 188, 364, 575, 737, 438, 290, 226};
constexpr Point PAGE_FROM{110, 90}, PAGE_TO{920, 510};  // where a scrap may be put down
constexpr Rect GRIP{-15, -15, 30, 30};                  // a scrap must meet its outline with its middle
constexpr double UNDER_POINTER = 1.07, SCALE_AIM = 2, HOVER_SPEED = 3;
enum Layer { PLACED = 5, LOOSE = 10, IN_HAND = 15 };

string Scrap(int scrap) { return "spr_zodurirodiary_mmg_pasl_pasl_" + std::to_string(scrap); }
string Outline(int scrap) { return "spr_zodurirodiary_mmg_pasl_light_" + std::to_string(scrap); }

// The differences: a ring round each, and its twin in the other drawing.
constexpr const char* COUNTER = "txt_zodurirodiary_mmg_count";
string Ring(int difference) { return "spr_zodurirodiary_mmg_differences_pic_" + std::to_string(difference); }

// The colouring; the first is the bare paper.
constexpr Colour COLOURS[] = {{255, 255, 255}, {226, 162, 131}, {255, 230, 59}, {255, 129, 0},
                              {255, 57, 24},   {181, 57, 37},   {78, 33, 23},   {4, 77, 91},
                              {50, 39, 88},    {167, 95, 59},   {167, 132, 59}, {199, 199, 199}};
// Also the highest mark that a region may have, as 0 stands for the bare paper.
constexpr int LAST_COLOUR = std::size(COLOURS) - 1;
constexpr double CHOSEN = 1.5;  // scale of its scribble

Colour ColourOf(int mark) {
  const auto [red, green, blue] = COLOURS[mark];
  // The table counts from 0 to 255, while the scene takes 0 to 1: 255, 129, 0 becomes 1, 0.51, 0.
  return {red / 255, green / 255, blue / 255};
}

string Scribble(int colour) { return "spr_zodurirodiary_mmg_3_colour_" + std::to_string(colour); }

vector<string> PartsOf(int region) {
  const string part = "spr_zodurirodiary_mmg_3_part_" + std::to_string(region);
  // Regions 1 and 4 consist of one picture, the others of two that must be wired and coloured
  // together.
  if (region == 1 || region == 4) return {part};
  return {part, part + "_1"};
}

}  // namespace

// The size of solution is read for marks before solution is moved away. Members are initialised in
// the order of their declaration, so marks has to be declared ahead of solution_.
Page::Page(Level& l, vector<int> solution, int highest, Callback after_move)
    : Stagehand(l),
      marks(solution.size()),
      moved(std::move(after_move)),
      solution_(std::move(solution)),
      highest_(highest) {}

// Accepts saved marks only if they are complete, within 0 to highest_, and solved exactly when the
// page counts as turned. A solved page that was not turned is rejected, and so is a turned one
// that is unsolved.
bool Page::IsPossible(const vector<int>& saved, bool turned) const {
  return saved.size() == marks.size() && turned == (saved == solution_) &&
         std::ranges::all_of(saved, [this](int mark) { return mark >= 0 && mark <= highest_; });
}

void Page::Clickable(const string& piece, Handler press) const {
  Set(piece,
      {.press = std::move(press), .enter = ld.PointerBecomes(CURSOR_HAND), .leave = ld.PointerBecomes(CURSOR_DEFAULT)});
}

// The torn picture

TornPicture::TornPicture(Level& l, Callback after_move)
    : Page(l, vector<int>(FIRST_PLACES.size() / 2, 1), 1, std::move(after_move)), places(FIRST_PLACES) {}

bool TornPicture::AreOnThePage(const vector<int>& saved) {
  if (saved.size() != FIRST_PLACES.size()) return false;
  for (std::size_t i = 0; i < saved.size(); ++i) {
    const double from = i % 2 ? PAGE_FROM.y : PAGE_FROM.x, to = i % 2 ? PAGE_TO.y : PAGE_TO.x;
    // A coordinate may also equal its first value, because some scraps start outside these bounds:
    // the fourth has y 523 and the seventh 575, both beyond 510.
    if (saved[i] != FIRST_PLACES[i] && (saved[i] < from || saved[i] > to)) return false;
  }
  return true;
}

void TornPicture::Build() {
  for (int scrap = 1; scrap <= Pieces(); ++scrap) {
    Set(Scrap(scrap), {.alpha = 0,
                       .drag = true,
                       .press = [this, scrap] { PickUp(scrap); },
                       .enter = [this, scrap] { Hover(scrap, true); },
                       .leave = [this, scrap] { Hover(scrap, false); },
                       .drop = [this, scrap] { Drop(scrap); }});
    Fade(Scrap(scrap), 1, MOVE_TIME);
  }
}

Point TornPicture::PlaceOf(int scrap) const {
  // A placed scrap takes its position from the outline, a loose one from its pair in places: scrap
  // 3 uses entries 4 and 5.
  if (marks[scrap - 1]) return {Get(Outline(scrap)).x, Get(Outline(scrap)).y};
  return {double(places[2 * scrap - 2]), double(places[2 * scrap - 1])};
}

void TornPicture::Place() const {
  for (int scrap = 1; scrap <= Pieces(); ++scrap) {
    const bool placed = marks[scrap - 1];
    const auto [x, y] = PlaceOf(scrap);
    // Placed scraps lie beneath the loose ones and can't be taken up again; loose ones get back
    // their whole touch area after the small grip.
    Set(Scrap(scrap), {.x = x, .y = y, .z = placed ? PLACED : LOOSE, .input = !placed, .input_rect = WHOLE});
  }
}

void TornPicture::Hover(int scrap, bool over) const {
  const string object = Scrap(scrap);
  const double scale = Get(object).scale_x;
  ld.ShCur(over ? CURSOR_HAND : CURSOR_DEFAULT);
  // The time follows from the present scale: growing from 1 takes (2 - 1) / 3, about 0.33 seconds,
  // and shrinking from 1.07 about 0.36.
  Grow(object, over ? UNDER_POINTER : 1, (over ? SCALE_AIM - scale : scale) / HOVER_SPEED);
  Glow(object + "_light", over, 1 / HOVER_SPEED);
  // A scrap being dragged keeps its layer, even if the pointer slips off it.
  if (!marks[scrap - 1] && scene.Dragged() != object) Set(object, {.z = over ? IN_HAND : LOOSE});
}

void TornPicture::PickUp(int scrap) const {
  ld.SoundSfx("aud_zodurironote_puzzle_get");
  Set(Scrap(scrap), {.z = IN_HAND, .input_rect = GRIP});
}

Script TornPicture::Drop(int scrap) {
  Locked lock(ld);
  if (!lock.First()) co_return;  // a new start or a skip has taken it out of the hand
  const bool fits = scene.Overlap(Scrap(scrap), Outline(scrap));
  ld.SoundSfx(fits ? "aud_zodurironote_puzzle_set" : "aud_zodurironote_distinction_click");
  // Has to be set before PlaceOf is asked, which then answers with the outline for a scrap that
  // fits.
  marks[scrap - 1] = fits;
  const Point to = fits ? PlaceOf(scrap) : scene.FromScreen(scene.Pointer(), scene.ParentOf(Scrap(scrap)));
  // Clamping keeps a loose scrap on the page and its saved place valid: dropped at 1000, 50 it
  // slides to 920, 90.
  places[2 * scrap - 2] = static_cast<int>(std::lround(std::clamp(to.x, PAGE_FROM.x, PAGE_TO.x)));
  places[2 * scrap - 1] = static_cast<int>(std::lround(std::clamp(to.y, PAGE_FROM.y, PAGE_TO.y)));
  Move(Scrap(scrap), PlaceOf(scrap), MOVE_TIME);
  co_await Wait(MOVE_TIME);
  moved();
}

Script TornPicture::Clear() {
  // Does nothing if no scrap has been moved. Otherwise places is already reset when Page::Clear
  // runs, so PlaceOf gives the first places for loose scraps.
  if (std::exchange(places, FIRST_PLACES) != FIRST_PLACES) co_await Page::Clear();
}

Script TornPicture::ChangeTo(vector<int> target) {
  // The scrap in the hand is let go first, or the drag would compete with the movement below.
  scene.StopDrag();
  marks = target;
  for (int scrap = 1; scrap <= Pieces(); ++scrap) Move(Scrap(scrap), PlaceOf(scrap), GATHER_TIME);
  co_await Wait(GATHER_TIME);
}

// The differences

Differences::Differences(Level& l, Callback after_move) : Page(l, {1, 1, 1, 1, 1}, 1, std::move(after_move)) {}

void Differences::Build() {
  for (int difference = 1; difference <= Pieces(); ++difference)
    for (const string& ring : {Ring(difference), Ring(difference) + "_twin"})
      Clickable(ring, [this, difference] { Find(difference); });
}

void Differences::Place() const {
  for (int difference = 1; difference <= Pieces(); ++difference) {
    const int found = marks[difference - 1];
    Set(Ring(difference), {.z = LOOSE, .alpha = found, .input = !found});
  }
  Count();
}

// Shows how many are still to be found: 3 after two of the five.
void Differences::Count() const { Set(COUNTER, {.raw_text = std::to_string(std::ranges::count(marks, 0))}); }

Script Differences::Find(int difference) {
  Locked lock(ld);
  co_await Mark(difference, 1);
  moved();
}

// Works both ways: found is the new mark and also the opacity the ring fades to, so 0 hides it
// again.
Script Differences::Mark(int difference, int found) {
  marks[difference - 1] = found;
  co_await Wait(PAUSE);
  ld.SoundSfx("aud_zodurironote_distinction_click");
  Fade(Ring(difference), found, MOVE_TIME, SPEEDING_UP);
  Count();
  Animate(COUNTER, Track::Alpha, {{0, STRAIGHT, 1}, {MOVE_TIME / 2, STRAIGHT, 0}, {MOVE_TIME, STRAIGHT, 1}});
  co_await Wait(MOVE_TIME);
}

Script Differences::ChangeTo(vector<int> target) {
  // One after the other, and only where the mark differs; each takes 0.3 seconds, so undoing all
  // five lasts 1.5.
  for (int difference = 1; difference <= Pieces(); ++difference)
    if (marks[difference - 1] != target[difference - 1]) co_await Mark(difference, target[difference - 1]);
}

// The colouring

Colouring::Colouring(Level& l, Callback after_move)
    : Page(l, {10, 1, 6, 11, 9, 8}, LAST_COLOUR, std::move(after_move)) {}

void Colouring::Build() {
  Play("anm_zodurirodiary_anm_mmg_3", "trash");
  for (int region = 1; region <= Pieces(); ++region)
    for (const string& part : PartsOf(region)) Clickable(part, [this, region] { Paint(region); });
  for (int colour = 1; colour <= LAST_COLOUR; ++colour) {
    Set(Scribble(colour), {.input = true});
    // A click on the chosen scribble puts it down again, which leaves chosen_ at 0 for no colour.
    Clickable(Scribble(colour), [this, colour] { Choose(colour == chosen_ ? 0 : colour); });
  }
}

void Colouring::Choose(int colour) {
  ld.SoundSfx("aud_zodurironote_color_click");
  chosen_ = colour;
  for (int each = 1; each <= LAST_COLOUR; ++each) Set(Scribble(each), {.scale = each == chosen_ ? CHOSEN : 1});
}

void Colouring::Place() const {
  for (int region = 1; region <= Pieces(); ++region)
    for (const string& part : PartsOf(region))
      Set(part, {.z = 1, .colour = ColourOf(marks[region - 1]), .input = true});
}

Script Colouring::Paint(int region) {
  Locked lock(ld);
  // Without a chosen colour, each click steps the region on: 0 becomes 1, 10 becomes 11, and 11
  // goes back to 1, never to the bare paper.
  marks[region - 1] = chosen_ ? chosen_ : marks[region - 1] % LAST_COLOUR + 1;
  co_await Wait(PAUSE);
  ld.SoundSfx("aud_zodurironote_color_click");
  Tint(region);
  co_await Wait(MOVE_TIME);
  moved();
}

void Colouring::Tint(int region) const {
  const auto key = [](double time, Colour colour) {
    const auto [red, green, blue] = colour;
    return Key{time, SPEEDING_UP, red, green, blue};
  };
  // Starts from the colour each part has now and ends at the region's mark, so marks must be
  // changed before this is called.
  for (const string& part : PartsOf(region))
    Animate(part, Track::Colour, {key(0, Get(part).colour), key(MOVE_TIME, ColourOf(marks[region - 1]))});
}

Script Colouring::ChangeTo(vector<int> target) {
  // Nothing to change means no sound and no wait.
  if (marks == target) co_return;
  ld.SoundSfx("aud_zodurironote_color_click");
  marks = target;
  for (int region = 1; region <= Pieces(); ++region) Tint(region);
  co_await Wait(MOVE_TIME);
}

}  // namespace zodurirodiary
