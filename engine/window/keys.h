#pragma once
// The keyboard: what it writes and the few keys that the game knows.
#include <SDL.h>

#include "engine/engine.h"

namespace engine {

void TellKey(Engine& engine, const SDL_Keysym& key);

// The codes that developer keys are known by: 65 is A, 112 is F1; 0 for a key without one.
int KeyCode(SDL_Keycode key);

}  // namespace engine
