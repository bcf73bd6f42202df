/*
 * Fills in the usual tasks and locks by the naming rule, so that a scene states only what differs;
 * DropLock adds the part and leaves the rest to ClickLock.
 */
#include "game/levels/common/frames/ho_scene.h"

std::vector<HoTask> TwelveTasks() {
  std::vector<HoTask> tasks;
  for (char letter = 'a'; letter <= 'l'; ++letter) tasks.push_back({std::string(3, letter)});
  return tasks;
}

HoLock ClickLock(const std::string& scene_name, const std::string& task, HoLock lock) {
  lock.frees.push_back(task);
  lock.place = "gfx_" + scene_name + "_unmark_" + task + "_zone";
  if (lock.clip.empty()) lock.clip = "anm_" + scene_name + "_unmark_" + task;
  if (lock.opening.empty()) lock.opening = "click_" + task;
  return lock;
}

HoLock DropLock(const std::string& scene_name, const std::string& task, HoLock lock) {
  lock.part = "spr_" + scene_name + "_" + task + "_part_1";
  // Set before ClickLock, which would fill an empty opening with "click_".
  if (lock.opening.empty()) lock.opening = "use_" + task;
  return ClickLock(scene_name, task, std::move(lock));
}
