#pragma once
// Text in whole characters, so that nothing cuts one in two.
#include <string>
#include <vector>

namespace engine {

std::vector<std::string> Characters(const std::string& text);
char32_t CodeOf(const std::string& character);
// For Latin and Cyrillic letters, with their accents.
bool SameIgnoringCase(const std::string& one, const std::string& other);

}  // namespace engine
