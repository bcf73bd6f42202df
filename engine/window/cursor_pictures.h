#pragma once
// Pointers for as long as the game's own have no pictures: a lens to look closer, arrows to go on.
#include <SDL.h>

#include <string>

namespace engine {

// By the last word of the picture's name; null for one that the system has a good shape for.
SDL_Cursor* DrawCursor(const std::string& picture);

}  // namespace engine
