#pragma once
// The winding tracks of the tower lock, in field points: each from its controller to the rim of the disc.
#include <vector>

#include "engine/geometry.h"

namespace neartower {

inline constexpr int FIGURES = 7;  // and as many controllers, tracks and rim positions, all counted from 1

const std::vector<engine::Point>& TrackOf(int controller);

}  // namespace neartower
