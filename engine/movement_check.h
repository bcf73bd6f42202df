#pragma once
// Tells what an SVG file says of movement and the game would not follow. The form is that of docs/draw-a-scene.md.
#include <string>
#include <vector>

namespace engine {

std::vector<std::string> UnknownMovements(const std::string& svg);

}  // namespace engine
