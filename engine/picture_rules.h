#pragma once
// Which pictures an object shows just now. Nothing here needs a window; docs/draw-a-scene.md tells the whole of it.
#include <filesystem>
#include <optional>
#include <string>

#include "engine/scene.h"

namespace engine {

// The file of a picture's path, which has no ending: a painter's PNG or JPEG before the SVG.
std::optional<std::filesystem::path> FindPicture(const std::filesystem::path& root, const std::string& path);

// Beside the picture of somebody who listens, "mari", may lie that of the same person who speaks: "mari_speaking".
inline constexpr const char* SPEAKING = "_speaking";

// Films move, and the air in the back of a scene; all else only where it is told to: what moves says "click me".
bool MayMove(const Object& object);

Look LookOf(const Object& object);

// What a light or a shadow is made from; null where nothing with a size bears its name.
const Object* OwnerOf(const Scene& scene, const Object& light);

// It follows from function and frame alone, so a loaded game looks like the one that played on.
struct Showing {
  std::string picture, next;             // "": nothing
  double blend = 0;                      // from 0, the picture alone, to 1, the next one
  double shake = 0;                      // points to the side
  double seconds = 0, next_seconds = 0;  // since a video began to show them
  std::string coming;                    // what it shows after them
};
Showing ShowingOf(const Object& object);

// Seconds from the start of a clip's function until its last picture comes.
double LastPictureComes(const Object& clip, const std::string& function);

// The sentence of a film's caption that is told when `share` of the film is over.
std::string SentenceAt(const std::string& caption, double share);
double ShareOf(const Player& player);  // 0 to 1

}  // namespace engine
