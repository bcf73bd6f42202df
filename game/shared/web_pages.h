#pragma once
// Pages outside the game: "support", "terms", "privacy", "forum", "rating", "feedback". No address is built in: each
// is the configuration value "<page>_url".
#include <string>

struct Level;

// Tells the phone bridge, and opens the address in the browser, or tells the player why not. `key`: another
// configuration value than the page's own.
void OpenWebPage(Level& level, const std::string& page, const std::string& key = "");
