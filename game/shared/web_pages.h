#pragma once
// Pages outside the game: "support", "terms", "privacy", "forum", "rating", "feedback". No address is built in: each
// is the configuration value "<page>_url", or another one that is named by its key.
#include <string>

struct Level;

// A phone has pages of its own.
bool HasWebPage(const Level& level, const std::string& page, const std::string& key = "");
// The button that leads there is there only when it does.
void ShowWebButton(Level& level, const std::string& button, const std::string& page);
// Tells the phone bridge, and opens the address in the browser, or tells the player why not.
void OpenWebPage(Level& level, const std::string& page, const std::string& key = "");
