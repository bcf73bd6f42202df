/*
 * Runs a hidden-object scene as a story of four pages with three tasks each, two pages to a sheet.
 * A find flashes and an opened lock goes on directly or through the chest; both paths end in
 * ReadOn, which turns the page if it is done and renews the words. PageToRead derives the page
 * from the finds, page_ holds the one on show, and read_aloud_ keeps a page from being spoken
 * twice in a row.
 */
#include "game/levels/level/ho_juliennotes/ho_juliennotes.h"

#include <algorithm>
#include <span>

#include "game/levels/common/frames/story_page.h"
#include "game/shared/level.h"

namespace {

constexpr int PAGES = 4, THINGS_ON_PAGE = 3;
constexpr double FLASH = 0.4, TURN = 1, WORDS_FADE = 0.4, CHEST_OPENS = 0.8;  // seconds

constexpr const char* PAGE_TURNS = "aud_turn_page_1";
constexpr const char* WORDS = "txt_juliennotes_taskpanel";
constexpr const char* LAST_WORDS = "txt_juliennotes_taskpanel_trans";
constexpr const char *CHEST = "anm_juliennotes_anm_bbb", *CHEST_OPEN = "end_bbb3", *IN_CHEST = "eee";
constexpr const char* CHEST_PLACE = "obj_juliennotes_use_eee";

// Sun and moon are two locks with the same place and clip, and both name the task eee as what they
// free. Each has its own part, opening and sound.
const HoScene NOTES{
    .room = "rm_housemari",
    .reward = "suitcasecode",
    .tasks = TwelveTasks(),
    .locks =
        {
            {.place = "obj_juliennotes_click_bbb",
             .clip = "anm_juliennotes_anm_click_ddd",
             .opening = "click_ddd",
             .sound = "aud_ho_juliendiary_balloons"},
            {.frees = {"ddd"},
             .place = "obj_juliennotes_click_ddd",
             .clip = "anm_juliennotes_anm_click_eee",
             .opening = "click_eee",
             .sound = "aud_ho_juliendiary_clothes",
             .rests = "end_eee1"},
            {.frees = {IN_CHEST},
             .part = "spr_juliennotes_sun_bbb",
             .place = CHEST_PLACE,
             .clip = CHEST,
             .opening = "use_bbb1",
             .sound = "aud_ho_juliendiary_sun",
             .shows_at_once = {"spr_juliennotes_sun_bbb_tagged"}},
            {.frees = {IN_CHEST},
             .part = "spr_juliennotes_moon_bbb",
             .place = CHEST_PLACE,
             .clip = CHEST,
             .opening = "use_bbb2",
             .sound = "aud_ho_juliendiary_moon",
             .shows_at_once = {"spr_juliennotes_moon_bbb_tagged"}},
            {.frees = {"iii"},
             .part = "spr_juliennotes_puttyknife",
             .place = "obj_juliennotes_use_iii",
             .clip = "anm_juliennotes_anm_use_iii",
             .opening = "use_iii",
             .sound = "aud_ho_juliendiary_spatula"},
            {.frees = {"kkk"},
             .part = "spr_juliennotes_kkk_trashamul1",
             .place = "obj_juliennotes_use_kkk",
             .clip = "anm_juliennotes_anm_idle_kkk1",
             .opening = "use_kkk",
             .sound = "aud_ho_juliendiary_insert",
             .rests = "end_kkk1"},
        },
};

// Pages count from 1: page 3 starts at task (3 - 1) * 3 = 6.
std::span<const HoTask> TasksOn(int page) {
  return std::span(NOTES.tasks).subspan((page - 1) * THINGS_ON_PAGE, THINGS_ON_PAGE);
}
// Two pages stand on each sheet.
int SheetOf(int page) { return (page + 1) / 2; }
string Sheet(int sheet) { return "obj_juliennotes_page" + std::to_string(sheet); }

}  // namespace

ho_juliennotes::ho_juliennotes(Level& l) : HoModule(l, "ho_juliennotes", NOTES) {}

void ho_juliennotes::PreOpen() {
  HoModule::PreOpen();
  // Puts the chest into the pose that OpenChest ends with, for a scene that is entered again after
  // the chest was opened.
  if (!IsLocked(IN_CHEST)) Pose(CHEST, CHEST_OPEN);
  Pose("anm_juliennotes_anm_idle_ggg2", "end_ggg1");  // the curtain is drawn back from the puppet
  ld.SoundSfx(PAGE_TURNS);
  // With everything found PageToRead gives 5, and the last page is shown instead. Words() below
  // reads page_, so the page must be opened first.
  OpenPage(std::min(PageToRead(), PAGES));
  Set(WORDS, {.raw_text = Words()});
}

void ho_juliennotes::Open() { level.OfferTutorial("tutorial_newho1"); }

void ho_juliennotes::HoComplete() { ld.SoundVoiceStop(); }

void ho_juliennotes::ItemFound(const string& task) { Flash(task); }

Script ho_juliennotes::Flash(string task) {
  Locked lock(ld);
  // The light is at its full strength after 0.2 seconds and the track ends at 0.4.
  Animate(ThingOf(task) + "_light", Track::Alpha, {{0}, {FLASH / 2, STRAIGHT, 1}, {FLASH}});
  co_await Wait(FLASH);  // the thing itself may be gone earlier
  ReadOn(false);
}

// Words are faded here because a lock changed them; the chest does the same after its clip has
// played.
void ho_juliennotes::Freed(const string& task) {
  if (task == IN_CHEST)
    OpenChest();
  else
    ReadOn(true);
}

// Sun and moon are in.
Script ho_juliennotes::OpenChest() {
  Locked lock(ld);
  ld.SoundSfx("aud_ho_juliendiary_stand");
  // The thing appears during the first 0.8 seconds while the clip runs beside it.
  Animate(ThingOf(IN_CHEST), Track::Alpha, {{0}, {CHEST_OPENS, SPEEDING_UP, 1}});
  co_await Play(CHEST, "open_bbb");
  Pose(CHEST, CHEST_OPEN);
  ReadOn(true);
}

Script ho_juliennotes::ReadOn(bool fade_words) {
  // For page 5 the sheet would be 3, which does not exist; the return below comes before it is
  // used.
  const int page = PageToRead(), sheet = SheetOf(page);
  ld.SoundSfx(PAGE_TURNS);
  if (page > PAGES) co_return;

  Locked lock(ld);
  // The voice goes on when the page stays, as after the first of three finds.
  if (page != page_) ld.SoundVoiceStop();
  // From page 1 to 2 the sheet stays and nothing fades over; from 2 to 3 the second sheet is
  // switched on and faded in. This needs the old page_, so OpenPage has to come after it.
  if (sheet != SheetOf(page_)) {
    Set(Sheet(sheet), {.visible = true, .active = true});
    ld.SwitchByAlpha(Sheet(SheetOf(page_)), Sheet(sheet), TURN);
    co_await Wait(TURN);
  }
  if (page != page_) {
    OpenPage(page);
    fade_words = true;
  }

  // The words on show are copied to the second text before the new ones replace them, otherwise
  // there would be nothing to fade out. Without a fade the copy stays unseen at alpha 0.
  Set(LAST_WORDS, {.alpha = 0, .raw_text = Get(WORDS).text.id});
  Set(WORDS, {.raw_text = Words()});
  if (!fade_words) co_return;
  Animate(WORDS, Track::Alpha, {{0}, {WORDS_FADE, STRAIGHT, 1}});
  // Both fades take 0.4 seconds and run together, so waiting for this one keeps the lock until
  // both are through.
  co_await Animate(LAST_WORDS, Track::Alpha, {{0, STRAIGHT, 1}, {WORDS_FADE}});
}

// Gives 1 to 4, or 5 when all is found. ReadOn needs that fifth value to tell the end from an
// unfinished last page.
int ho_juliennotes::PageToRead() const {
  const auto is_found = [this](const HoTask& task) { return IsFound(task.name); };
  int page = 1;
  while (page <= PAGES && std::ranges::all_of(TasksOn(page), is_found)) ++page;
  return page;
}

void ho_juliennotes::OpenPage(int page) {
  page_ = page;
  for (const int sheet : {1, 2}) {
    const bool on_top = sheet == SheetOf(page);
    Set(Sheet(sheet), {.visible = on_top, .input = on_top, .active = on_top});
  }
  // Reach goes by page and not by sheet: while page 1 is read, the tasks of page 2 are out of
  // reach although their sheet is on top.
  for (int each = 1; each <= PAGES; ++each)
    for (const HoTask& task : TasksOn(each)) SetInReach(task.name, each == page);

  // Opening the page that was opened last stays silent, so coming back to the scene in the middle
  // of a page does not start its voice again.
  if (std::exchange(read_aloud_, page) != page) ld.SoundVoice("aud_ho_juliendiary_" + std::to_string(page) + "_voc");
}

string ho_juliennotes::Words() const {
  vector<PageWord> words;
  for (const HoTask& task : TasksOn(page_))
    words.push_back(IsFound(task.name) ? PageWord::FOUND : IsLocked(task.name) ? PageWord::LOCKED : PageWord::TO_FIND);
  return ColourWords(Text("tsk_juliennotes_" + std::to_string(page_)), words);
}
