#pragma once
// Draws the pictures that the game exports (engine/documents.h), for as long as the subscription lives.
#include "engine/engine.h"

namespace engine {
Messages::Subscription DrawExportedPictures(Engine& engine);
}
