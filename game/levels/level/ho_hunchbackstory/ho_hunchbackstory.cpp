/*
 * Runs a hidden-object scene as a story of three pages with four tasks on each. The page to read
 * is worked out from what is found, not counted up, so PreOpen and ItemFound reach the same answer
 * from the same finds. A find rewrites the words and, when it completes the page, starts TurnPage,
 * which fades to the next picture and ends in OpenPage. page_ is the page on show, and ShowWords
 * reads it.
 */
#include "game/levels/level/ho_hunchbackstory/ho_hunchbackstory.h"

#include <algorithm>
#include <span>

#include "game/levels/common/frames/story_page.h"
#include "game/shared/level.h"

namespace {

constexpr int PAGES = 3, TASKS_ON_PAGE = 4;
constexpr double TURN = 1;  // seconds

vector<HoTask> Tasks() {
  vector<HoTask> tasks = TwelveTasks();
  // The task fff consists of four things. The search is used unchecked, so TwelveTasks() has to
  // contain that name.
  std::ranges::find(tasks, "fff", &HoTask::name)->things = {
      "spr_hunchbackstory_fff_mul_1", "spr_hunchbackstory_fff_mul_2", "spr_hunchbackstory_fff_mul_3",
      "spr_hunchbackstory_fff_mul_4"};
  return tasks;
}

const HoScene LIFE{
    .room = "rm_behindcathedral",
    .reward = "nails",
    .tasks = Tasks(),
    .locks = {DropLock("hunchbackstory", "ddd",
                       {.clip = "anm_hunchbackstory_ddd", .opening = "use", .sound = "aud_ho_hunchbackstory_star"})},
};

// Pages count from 1: page 2 starts at task (2 - 1) * 4 = 4 and covers tasks 4 to 7.
std::span<const HoTask> TasksOn(int page) {
  return std::span(LIFE.tasks).subspan((page - 1) * TASKS_ON_PAGE, TASKS_ON_PAGE);
}
string Picture(int page) { return "obj_hunchbackstory_page_" + std::to_string(page); }

}  // namespace

ho_hunchbackstory::ho_hunchbackstory(Level& l) : HoModule(l, "ho_hunchbackstory", LIFE) {}

void ho_hunchbackstory::PreOpen() {
  HoModule::PreOpen();
  state.Keep("page", PageToRead());  // the room shows it in a cloud
  OpenPage(PageToRead());
}

void ho_hunchbackstory::Clicked(const string& task, const string& thing) {
  Set(thing, {.z = 1});
  TaskComplete(task, thing);
}

void ho_hunchbackstory::ItemFound(const string&) {
  ShowWords();
  if (const int page = PageToRead(); page != page_) TurnPage(page);
}

void ho_hunchbackstory::Freed(const string&) { ShowWords(); }

int ho_hunchbackstory::PageToRead() const {
  const auto is_found = [this](const HoTask& task) { return IsFound(task.name); };
  // Stops at page 3 even when everything is found, so the result is a valid page in every case.
  // With tasks 0 to 3 found and task 4 open it is page 2.
  int page = 1;
  while (page < PAGES && std::ranges::all_of(TasksOn(page), is_found)) ++page;
  return page;
}

Script ho_hunchbackstory::TurnPage(int page) {
  Locked lock(ld);
  state.Keep("page", page);
  ld.SoundVoiceStop();
  ld.SoundSfx("aud_ho_hunchbackstory_page");
  // OpenPage left this picture hidden and inactive, so it has to be switched on before it can fade
  // in. page_ still names the old page until OpenPage runs after the fade.
  Set(Picture(page), {.visible = true, .active = true});
  ld.SwitchByAlpha(Picture(page_), Picture(page), TURN);
  co_await Wait(TURN);
  OpenPage(page);
}

void ho_hunchbackstory::OpenPage(int page) {
  page_ = page;
  for (int each = 1; each <= PAGES; ++each) {
    const bool on_top = each == page;
    Set(Picture(each), {.alpha = on_top ? 1.0 : 0.0, .visible = on_top, .input = on_top, .active = on_top});
    // Tasks of the other pages are put out of reach, so that they cannot be done before their page
    // is read.
    for (const HoTask& task : TasksOn(each)) SetInReach(task.name, on_top);
  }
  ShowWords();
  ld.SoundVoice("aud_ho_hunchbackstory_" + std::to_string(page) + "_voc");
}

void ho_hunchbackstory::ShowWords() const {
  string text = Text("tsk_hunchbackstory_" + std::to_string(page_));
  vector<PageWord> words;
  for (const HoTask& task : TasksOn(page_)) {
    // One state for each task, in page order. Found goes before locked.
    words.push_back(IsFound(task.name) ? PageWord::FOUND : IsLocked(task.name) ? PageWord::LOCKED : PageWord::TO_FIND);
    text = CountWord(text, task.name, LeftToFind(task.name));
  }
  Set("txt_hunchbackstory_taskpanel", {.raw_text = ColourWords(text, words)});
}
