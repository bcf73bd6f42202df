#pragma once
// What the core can ask of a platform and a desktop game does not.
#include "engine/engine.h"

// On Android the game's data comes after the program. Until it is there, a loading picture covers the screen.
bool AreExpansionFilesThere(engine::Engine& engine);

// A long sound on the effects channel, such as the voices of a film.
void PlaySfxTrack(engine::Engine& engine, const std::string& path, bool loop = false, double fade = 0);
