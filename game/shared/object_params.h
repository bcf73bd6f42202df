#pragma once
// An object's properties, kept to be set again later: Set(object, *kept).
#include "game/shared/stagehand.h"

// Absent for a missing object. Its name, its place in the tree and what plays on it are no part of them.
std::optional<Changes> GetObjParamsForSet(const engine::Scene& scene, const string& object);
