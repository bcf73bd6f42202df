#include "game/levels/levelext/ho_alchemyext/ho_alchemyext.h"

#include <algorithm>
#include <array>

#include "game/shared/level.h"

namespace {

// A panel, its cover and its bottle have one number.
constexpr std::array PANELS{1, 2, 3, 4};
const std::array<std::array<string, 3>, PANELS.size()> TASKS_OF_PANELS{
    {{"aaa", "bbb", "ccc"}, {"ddd", "eee", "fff"}, {"ggg", "hhh", "iii"}, {"jjj", "kkk", "lll"}}};

constexpr double COVER_DOWN_Y = 200, COVER_SLIDES = 0.5;

constexpr const char* FLASK = "anm_alchemyext_bottle";
constexpr const char* FLASK_MOUTH = "gfx_alchemyext_item_zone";
constexpr const char* STOPPER = "gfx_alchemyext_clk_mmm_zone";
constexpr const char* LAST_ROW = "obj_int_taskpanel_task_13";

const std::array<string, 3>& TasksOf(int panel) { return TASKS_OF_PANELS[panel - 1]; }
string Contour(const string& task) { return "spr_alchemyext_taskpanel_" + task + "_contour"; }
string Cover(int panel) { return "spr_alchemyext_taskpanel_part_" + std::to_string(panel); }
string Bottle(int panel) { return "spr_alchemyext_taskpanel_item_" + std::to_string(panel); }
string PouredKey(int panel) { return "item_" + std::to_string(panel); }
string Filling(int step) { return "bottle" + std::to_string(step); }

vector<HoTask> Tasks() {
  HoTask potion{.name = "mmm"};
  for (const int panel : PANELS) potion.hint.push_back({Bottle(panel), FLASK_MOUTH});
  vector<HoTask> tasks = TwelveTasks();
  tasks.push_back(potion);
  return tasks;
}

const HoScene LABORATORY{
    .room = "rm_basementext",
    .reward = "magicsolutionext",
    .ambience = "aud_alchemyext_env",
    .tasks = Tasks(),
    .locks = {{.frees = {"ddd", "lll", "ggg"},
               .part = "spr_alchemyext_box_part_1",
               .place = "gfx_alchemyext_box_zone",
               .clip = "anm_alchemyext_use_box",
               .opening = "use_box",
               .sound = "aud_ho_alchemyext_insert_chest"},
              ClickLock("alchemyext", "eee",
                        {.opening = "click_paper",
                         .sound = "aud_ho_alchemyext_click_paper",
                         .removes = {"anm_alchemyext_unmark_eee"}}),
              {.frees = {"mmm"},
               .place = STOPPER,
               .clip = FLASK,
               .opening = "click_bottle",
               .sound = "aud_ho_alchemyext_close_flask",
               .removes = {FLASK}}},
};

}  // namespace

ho_alchemyext::ho_alchemyext(Level& l) : HoModule(l, "ho_alchemyext", LABORATORY) {}

void ho_alchemyext::Init() {
  HoModule::Init();
  Set(STOPPER, {.visible = false, .input = false});
  for (const int panel : PANELS) {
    hand.MayCarry(Bottle(panel), {.dropped = [this, panel] { return DropBottle(panel); }});
    Set(Bottle(panel), {.input = false});
  }
}

void ho_alchemyext::PreOpen() {
  HoModule::PreOpen();
  for (const int panel : PANELS) {
    for (const string& task : TasksOf(panel))
      if (IsFound(task)) Delete(Contour(task));
    if (state.Is(PouredKey(panel))) Delete(Bottle(panel));
    if (!IsComplete(panel)) continue;
    Set(Cover(panel), {.y = COVER_DOWN_Y});
    Set(Bottle(panel), {.input = true});
  }
  const int poured = BottlesPoured();
  if (poured < std::ssize(PANELS)) return Pose(FLASK, Filling(poured + 1));
  Pose(FLASK, Filling(poured), LAST_FRAME);
  OfferStopper();
}

// Other scenes have a thirteenth task too, and need the row.
void ho_alchemyext::Close() {
  if (!last_row_home_.empty()) Attach(LAST_ROW, std::exchange(last_row_home_, ""));
  HoModule::Close();
}

// The panels

void ho_alchemyext::ItemFound(const string& task) {
  for (const int panel : PANELS) {
    if (!std::ranges::count(TasksOf(panel), task)) continue;
    ld.FxAnmObj(Contour(task));
    if (IsComplete(panel)) SlideCoverDown(panel);
  }
}

bool ho_alchemyext::IsComplete(int panel) const {
  return std::ranges::all_of(TasksOf(panel), [this](const string& task) { return IsFound(task); });
}

Script ho_alchemyext::SlideCoverDown(int panel) {
  Locked lock(ld);
  Set(Bottle(panel), {.input = true});
  co_await Animate(Cover(panel), Track::Y, {{0, STRAIGHT, 0}, {COVER_SLIDES, STRAIGHT, COVER_DOWN_Y}});
}

// The flask

bool ho_alchemyext::DropBottle(int panel) {
  const bool hits = ld.ApplyCheck(Bottle(panel), FLASK_MOUTH);
  if (hits) Pour(panel);
  return hits;
}

// The flask fills a step at a time, whichever bottle it is.
Script ho_alchemyext::Pour(int panel) {
  Delete(Bottle(panel));
  Locked lock(ld);
  ld.SoundSfx("aud_ho_alchemyext_fill_flask_x4");
  Play(FLASK, Filling(BottlesPoured() + 1));
  co_await Play("anm_alchemyext_use_item", "use_bot" + std::to_string(panel));
  state.Keep(PouredKey(panel));
  if (BottlesPoured() == std::ssize(PANELS)) OfferStopper();
}

int ho_alchemyext::BottlesPoured() const {
  return static_cast<int>(std::ranges::count_if(PANELS, [this](int panel) { return state.Is(PouredKey(panel)); }));
}

void ho_alchemyext::OfferStopper() {
  Set(STOPPER, {.visible = true, .input = true, .active = true});
  Delete(FLASK_MOUTH);
  ShowTask13();
  if (last_row_home_.empty()) last_row_home_ = scene.ParentOf(LAST_ROW);
  Attach(LAST_ROW, "obj_alchemyext_taskpanel_task");
  for (const char* rule : {"spr_alchemyext_rule", "txt_alchemyext_rule"})
    Set(rule, {.visible = false});  // it is fulfilled
}
