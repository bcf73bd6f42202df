#pragma once
// Pages outside the game: "support", "terms", "privacy", "forum", "rating", "feedback". No address is built in: each
// is the configuration value "<page>_url", or another one that is named by its key.
#include <string>
#include <utility>
#include <vector>

struct Level;

// A phone shows the terms and the privacy policy by itself.
bool HasWebPage(const Level& level, const std::string& page, const std::string& key = "");
// Buttons that stand side by side, each with its page: those that lead nowhere go, and the others move together.
void ShowWebButtons(Level& level, const std::vector<std::pair<std::string, std::string>>& buttons);
// Tells the phone bridge, and opens the address in the browser, or tells the player why not.
void OpenWebPage(Level& level, const std::string& page, const std::string& key = "");
