/*
 * Runs a hidden-object scene in which twelve containers give out parts for a board, and the full
 * board gives way to a thirteenth thing. A part goes from OpenContainer, which completes the task,
 * to PutOnBoard, which records it as placed; the last one opens the board to a click, and
 * OpenFullBoard frees the final thing. PreOpen rebuilds any of these stages from what was saved.
 * The base class handles the search itself, with the containers as its tasks.
 */
#include "game/levels/common/frames/container_scene.h"

#include <algorithm>

#include "game/levels/common/frames/story_event.h"
#include "game/shared/level.h"

namespace {

constexpr double PART_FLIES = 0.5, PART_HAS_SETTLED = 0.6;  // seconds

constexpr const char* LAST_TASK = "mmm";
const vector<HoTask> CONTAINERS = TwelveTasks();

HoScene AsSearch(const string& scene_name, const Containers& containers) {
  HoScene search{.room = containers.room, .reward = containers.reward, .ambience = containers.ambience};
  // The hint for the last task points at the board's zone and at all twelve parts, since the parts
  // have to be placed first.
  HoTask last{.name = LAST_TASK, .hint = {{"obj_" + scene_name + "_open_mmm"}}, .marked = true};
  for (const HoTask& task : CONTAINERS) {
    search.tasks.push_back({.name = task.name, .things = {"obj_" + scene_name + "_open_" + task.name}});
    last.hint.push_back({"spr_" + scene_name + "_" + task.name + "_part"});
  }
  search.tasks.push_back(last);
  for (const auto& [task, opening, sound] : containers.locks)
    search.locks.push_back(DropLock(
        scene_name, task, {.clip = "anm_" + scene_name + "_open_" + task, .opening = opening, .sound = sound}));
  return search;
}

}  // namespace

// The base is built first and reads the description; only then is it moved into `containers_`.
ContainerScene::ContainerScene(Level& l, const string& scene_name, Containers description)
    : HoModule(l, scene_name, AsSearch(GetObjectName(scene_name), description)), containers_(std::move(description)) {}

void ContainerScene::Init() {
  HoModule::Init();
  const Changes hand_over_it{.enter = ld.PointerBecomes(CURSOR_HAND), .leave = ld.PointerBecomes(CURSOR_DEFAULT)};
  for (const HoTask& task : CONTAINERS) {
    ShowPart(task.name, false);
    // The reference stays valid because CONTAINERS lives as long as the program.
    Set(Part(task.name), {.press = [this, &task] { PutOnBoard(task.name); }});
    Set(Part(task.name), hand_over_it);
    Set(OnBoard(task.name), {.alpha = 0});
  }
  Set(BoardZone(), {.input = false, .press = [this] { OpenFullBoard(); }});
  Set(BoardZone(), hand_over_it);
  Set(ThingOf(LAST_TASK), {.alpha = 0, .input = false});
}

// Each task is in one of three states: shut, open with its part waiting, or open with its part on
// the board. Init has set up the first, so shut ones are skipped.
void ContainerScene::PreOpen() {
  HoModule::PreOpen();
  for (const HoTask& task : CONTAINERS) {
    if (!IsFound(task.name)) continue;
    Pose(Clip(task.name), task.name, LAST_FRAME);
    ShowPart(task.name, true);
    if (!IsPlaced(task.name)) continue;
    Delete(Part(task.name));
    Delete(Shadow(task.name));
    Set(OnBoard(task.name), {.alpha = 1});
  }
  Set(BoardZone(), {.input = IsBoardFull()});
  // Follows the line for the board's zone, because freeing the last thing deletes that zone.
  if (cmn.IsUnmarkedTask(short_name, LAST_TASK)) FreeLastThing();
  if (Finds() == std::ssize(CONTAINERS)) ShowTask13();
}

void ContainerScene::Clicked(const string& task, const string& thing) {
  // The thirteenth thing is picked up like one of a usual search; a click on any other opens a
  // container.
  if (task == LAST_TASK)
    HoModule::Clicked(task, thing);
  else
    OpenContainer(task);
}

void ContainerScene::ItemFound(const string& /*task*/) {
  if (Finds() == std::ssize(CONTAINERS)) ShowTask13();
}

Script ContainerScene::OpenContainer(string task) {
  Locked lock(ld);
  // The sound is chosen by the task's place in the list: the third task plays sounds[2].
  ld.SoundSfx(containers_.sounds[std::ranges::find(CONTAINERS, task, &HoTask::name) - CONTAINERS.begin()]);
  co_await Play(Clip(task), task);
  // The container stays where it is: the find names no object of the scene, and only its row blinks.
  TaskComplete(task, short_name + "_" + task);
  Set(ThingOf(task), {.input = false});
  // The part shows and takes clicks after the clip has ended and the find is recorded.
  ShowPart(task, true);
}

Script ContainerScene::PutOnBoard(string task) {
  Locked lock(ld);
  ld.SoundSfx(containers_.part_sound);
  const string part = Part(task), on_board = OnBoard(task);
  // Measured before the part changes its parent. The board lies at the scene's origin, so the same
  // numbers hold in its frame and the part doesn't jump.
  const Point from = scene.InFrameOf(part, name);
  Delete(Shadow(task));
  Attach(part, Board());
  Set(part, {.x = from.x, .y = from.y, .input = false});

  Move(part, {Get(on_board).x, Get(on_board).y}, PART_FLIES, SLOWING_DOWN);
  // The flying part and its picture on the board change places between 0.5 and 0.6 s, one fading
  // as the other appears.
  Animate(part, Track::Alpha, {{0, STRAIGHT, 1}, {PART_FLIES, STRAIGHT, 1}, {PART_HAS_SETTLED, STRAIGHT, 0}});
  co_await Animate(on_board, Track::Alpha,
                   {{0, STRAIGHT, 0}, {PART_FLIES, STRAIGHT, 0}, {PART_HAS_SETTLED, STRAIGHT, 1}});

  Delete(part);
  state.Keep(part);
  // Has to follow Keep, or the twelfth part would not count and the board would stay shut.
  Set(BoardZone(), {.input = IsBoardFull()});
}

Script ContainerScene::OpenFullBoard() {
  Locked lock(ld);
  co_await OpenBoard();
  // Marks the board as opened, which PreOpen and IsPlaced read later; it waits until the opening
  // has been shown.
  cmn.UnmarkTask(short_name, LAST_TASK);
  FreeLastThing();
}

void ContainerScene::ShowPart(const string& task, bool shown) const {
  Set(Part(task), {.alpha = shown ? 1 : 0, .input = shown});
  Set(Shadow(task), {.visible = shown});
}

// Serves both the opening and the return to a scene whose board was open, so it shows the end
// state without animation.
void ContainerScene::FreeLastThing() {
  Set(ThingOf(LAST_TASK), {.alpha = 1, .input = true});
  Delete(BoardZone());
  Delete(Board());
  LeaveBoardOpen();
}

// An open board has had all its parts, whatever a damaged state says.
bool ContainerScene::IsPlaced(const string& task) const {
  return IsFound(task) && (state.Is(Part(task)) || cmn.IsUnmarkedTask(short_name, LAST_TASK));
}

bool ContainerScene::IsBoardFull() const {
  return std::ranges::all_of(CONTAINERS, [this](const HoTask& task) { return IsPlaced(task.name); });
}
