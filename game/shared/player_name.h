#pragma once
// What a new player is called at first, and how people in the story call the player.
#include <string>

#include "engine/engine.h"

std::string SuggestedName(const std::string& language);
// The current player's name; who kept the suggested one is called by this text instead: "detective".
std::string SpokenName(const engine::Engine& engine, const std::string& otherwise);
