#pragma once
// Every dialog window of the game. The menu and all chapters have them.
struct Level;

void AddDialogs(Level& level);
