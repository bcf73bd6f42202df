#pragma once
// What a clip uncovers is there before it can be taken: Use("key").Start(Revealing(scene, {"spr_box_ring"})).
#include "engine/scene.h"
#include "game/levels/common/frames/story_event.h"

inline StoryRow::Action Revealing(engine::Scene& scene, StoryRow::Names objects) {
  return [&scene, objects = std::move(objects)] {
    for (const std::string& object : objects) scene.Set(object, {.visible = true});
  };
}
