#pragma once
// Scene data: JSON, one file a scene. Each key names a parent and lists what hangs under it, in drawing order:
//
//   {
//     "parked": [{"name": "rm_seafront"}],
//     "rm_seafront": [
//       {"name": "spr_seafront_back", "at": [512, 384], "size": [1024, 768]},
//       {"name": "grm_seafront_housemari", "at": [120, 400], "size": [140, 260]}
//     ]
//   }
//
// An object says only what its name does not already tell: the prefix gives its kind and whether it takes
// input. Bad data stops the start with the file, the place in it and what is wrong.
//
// Its picture is the file of its name beside the data; docs/draw-a-scene.md tells all keys for pictures and clips.
#include <filesystem>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/scene.h"

namespace engine {

struct BadSceneData : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// Objects under "parked" hang nowhere until the logic attaches them.
inline constexpr const char* PARKED = "parked";

// Loads the files together: an object may hang under one that another of these files, or an earlier load, made.
// Gives the names of the objects made, parents first.
std::vector<std::string> LoadSceneFiles(Scene& scene, const std::vector<std::filesystem::path>& files);

// What a name's prefix tells: "spr_" a picture, "gfx_" a zone that takes clicks, and so on.
struct PrefixRule {
  Kind kind = Kind::Group;
  bool input = false;
};
PrefixRule RuleOf(const std::string& name);

}  // namespace engine
