#pragma once
// What a player can see and touch, in words that can be compared between two games.
#include <set>

#include "tests/play/follower.h"

using Seen = std::set<string>;

// He goes through these rooms and their close-ups, and looks at his items.
Seen LookAround(Follower& player, const vector<string>& rooms);
vector<string> Missing(const Seen& from, const Seen& in);
