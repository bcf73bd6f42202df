#include "game/levels/levelext/ho_storyext/ho_storyext.h"

#include <algorithm>

#include "game/shared/level.h"

namespace {

// Seconds
constexpr double STORY_LASTS[] = {15, 14};
constexpr double PART_FLIES = 0.5, PART_HAS_SETTLED = 0.6;
constexpr double STORY_FADES = 0.2, PAGE_TURNS = 0.5;

constexpr double TASK_FONT = 24, STORY_FONT = 18;
constexpr int PAGE_WITH_FIRE = 2, LAST_PAGE = 3;

const vector<string> TASKS_ON_PAGE[] = {
    {"aaa", "bbb", "ccc", "ddd", "eee", "fff"}, {"ggg", "hhh", "iii", "jjj", "kkk", "lll"}, {"mmm"}};
constexpr const char* SIGN = "mmm";

constexpr const char* STORY = "anm_storyext_anm";
constexpr const char* FIRE = "anm_storyext_anm_fire";
constexpr const char* READ_ON = "gfx_storyext_clk_voice_zone";
constexpr const char* WAY_BACK = "grm_storyext_entrypointext";
constexpr const char* CAPTION = "txt_storyext_taskpanel";
constexpr const char* TELLER = "spr_storyext_taskpanel_avatar";

const vector<string>& TasksOn(int page) { return TASKS_ON_PAGE[page - 1]; }
string Page(int page) { return "obj_storyext_page_" + std::to_string(page); }
string StoryOf(int page) { return "static_back" + std::to_string(page); }
string InPicture(const string& task) { return "spr_storyext_" + task + "_1"; }
string Outline(const string& task) { return "spr_storyext_" + task + "_contur"; }
vector<Key> HeldFor(double seconds) { return {{0, STRAIGHT, 1}, {seconds, STRAIGHT, 1}}; }
vector<Key> AfterFlight(double from, double to) {
  return {{0, STRAIGHT, from}, {PART_FLIES, STRAIGHT, from}, {PART_HAS_SETTLED, STRAIGHT, to}};
}

HoScene Chronicle() {
  HoScene chronicle{
      .room = "rm_entrypointext", .reward = "signhydraext", .ambience = "aud_storyext_env", .tasks = TwelveTasks()};
  for (HoTask& part : chronicle.tasks) part.goes_with = {Outline(part.name)};
  chronicle.tasks.push_back({SIGN});
  return chronicle;
}

}  // namespace

ho_storyext::ho_storyext(Level& l) : HoModule(l, "ho_storyext", Chronicle()) {}

void ho_storyext::Init() {
  HoModule::Init();
  Set(READ_ON, {.press = [this] { TurnPage(); }});
}

void ho_storyext::PreOpen() {
  HoModule::PreOpen();
  for (const HoTask& part : TwelveTasks()) Set(InPicture(part.name), {.alpha = IsFound(part.name) ? 1 : 0});
  ShowPageToFill();
  ShowWhatIsLeft();
}

// Whatever takes the player away in the middle of a story must not leave the interface dead.
void ho_storyext::PreClose() {
  if (telling_) {
    scene.StopAnimation(Page(PageToFill()), Track::Alpha);
    EndStory();
  }
  HoModule::PreClose();
}

void ho_storyext::Clicked(const string& task, const string& thing) {
  if (task == SIGN) {
    Set(thing, {.z = 1});
    TaskComplete(task, thing);
  } else {
    FlyIntoPicture(task);
  }
}

Script ho_storyext::FlyIntoPicture(string task) {
  Locked lock(ld);
  const string part = ThingOf(task), in_picture = InPicture(task);
  const Point from = scene.InFrameOf(part, name);
  Attach(part, "obj_storyext_parts_root");
  Set(part, {.x = from.x, .y = from.y, .input = false});
  ld.SoundSfx("aud_ho_storyext_click");

  Move(part, {Get(in_picture).x, Get(in_picture).y}, PART_FLIES, SLOWING_DOWN);
  Animate(part, Track::Alpha, AfterFlight(1, 0));
  Animate(Outline(task), Track::Alpha, AfterFlight(1, 0));
  co_await Animate(in_picture, Track::Alpha, AfterFlight(0, 1));

  Delete(part);
  TaskComplete(task, "storyext_" + task);  // names no object: the part has arrived, and nothing is left to sparkle
}

void ho_storyext::ItemFound(const string& task) {
  const int page = PageToFill();
  if (std::ranges::count(TasksOn(page), task) > 0)
    ShowWhatIsLeft();
  else
    TellStory(page - 1);
}

Script ho_storyext::TellStory(int page) {
  telling_ = true;
  Set(READ_ON, {.visible = true, .input = true});
  SpeakStory(page);
  ShowStoryText(page);
  interface.InterfaceSetInput(false);
  Set(WAY_BACK, {.input = false});

  Set(STORY, {.alpha = 1});
  Play(STORY, StoryOf(page)).Idly();
  if (page == PAGE_WITH_FIRE) {
    Set(FIRE, {.alpha = 1, .loop = true});
    Play(FIRE, "firre_st").Idly();
  }
  Set(Page(page), {.alpha = 0});
  // A click turns the page sooner. Its animation replaces this one, whose end then never comes.
  co_await Animate(Page(page + 1), Track::Alpha, HeldFor(STORY_LASTS[page - 1])).Idly();
  TurnPage();
}

Script ho_storyext::TurnPage() {
  if (!telling_) co_return;
  EndStory();
  Fade(STORY, 0, STORY_FADES);
  ShowWhatIsLeft();
  ld.SoundSfx("aud_ho_storyext_change");
  Locked lock(ld);
  co_await Animate(Page(PageToFill()), Track::Alpha, HeldFor(PAGE_TURNS));
  ShowPageToFill();
}

void ho_storyext::EndStory() {
  telling_ = false;
  interface.InterfaceSetInput(true);
  Set(READ_ON, {.visible = false, .input = false});
  Set(FIRE, {.alpha = 0, .playing = false});
  Set(WAY_BACK, {.input = true});
  ld.SoundVoiceStop();
}

void ho_storyext::ShowPageToFill() {
  const int open = PageToFill();
  for (int page = 1; page < open; ++page) Delete(Page(page));
  Pose(STORY, StoryOf(open));
  Pose(FIRE, "firre_st");
  for (const char* clip : {STORY, FIRE}) Set(clip, {.alpha = 0});
  for (int page = open; page <= LAST_PAGE; ++page) {
    Set(Page(page), {.alpha = page == open ? 1 : 0, .input = page == open});
    for (const string& task : TasksOn(page)) SetInReach(task, page == open);
  }
}

void ho_storyext::ShowWhatIsLeft() const {
  const int page = PageToFill();
  Set(TELLER, {.visible = false});
  Set(CAPTION, {.text = page == LAST_PAGE ? "tsk_storyext_mmm" : "tsk_storyext_tasks",
                .param0 = std::to_string(LeftOn(page)),
                .font_size = TASK_FONT});
}

void ho_storyext::ShowStoryText(int page) const {
  Set(TELLER, {.visible = true});
  Set(CAPTION, {.text = "tsk_storyext_task_" + std::to_string(page), .font_size = STORY_FONT});
  ld.MoveMouth(TELLER);
}

void ho_storyext::SpeakStory(int page) const { ld.SoundVoice("aud_ho_story_" + std::to_string(page) + "_voc"); }

int ho_storyext::LeftOn(int page) const {
  return static_cast<int>(std::ranges::count_if(TasksOn(page), [this](const string& task) { return !IsFound(task); }));
}

int ho_storyext::PageToFill() const {
  int page = 1;
  while (page < LAST_PAGE && LeftOn(page) == 0) ++page;
  return page;
}
