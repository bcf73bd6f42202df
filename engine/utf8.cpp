#include "engine/utf8.h"

#include <algorithm>

namespace engine {

namespace {

constexpr char32_t UNKNOWN = 0xFFFD;

bool GoesOn(char byte) { return (byte & 0xC0) == 0x80; }

char32_t Lower(char32_t letter) {
  const auto between = [letter](char32_t first, char32_t last) { return letter >= first && letter <= last; };
  if (between('A', 'Z') || (between(0xC0, 0xDE) && letter != 0xD7)) return letter + 0x20;
  if (between(0x0410, 0x042F)) return letter + 0x20;
  if (between(0x0400, 0x040F)) return letter + 0x50;
  if (letter == 0x0178) return 0xFF;
  // Capital and small letter side by side, the capital at an odd place or at an even one.
  if (between(0x0139, 0x0148) || between(0x0179, 0x017E)) return letter + letter % 2;
  if (between(0x0100, 0x0137) || between(0x014A, 0x0177) || between(0x0460, 0x0481) || between(0x048A, 0x04BF))
    return letter | 1;
  return letter;
}

}  // namespace

std::vector<std::string> Characters(const std::string& text) {
  std::vector<std::string> characters;
  for (const char byte : text) {
    if (!GoesOn(byte) || characters.empty()) characters.emplace_back();
    characters.back() += byte;
  }
  return characters;
}

char32_t CodeOf(const std::string& character) {
  if (character.empty() || character.size() > 4) return UNKNOWN;
  if (character.size() == 1) return character[0] < 0 ? UNKNOWN : static_cast<char32_t>(character[0]);
  char32_t code = static_cast<unsigned char>(character[0]) & (0x7F >> character.size());
  for (std::size_t i = 1; i < character.size(); ++i) code = code << 6 | (character[i] & 0x3F);
  return code;
}

bool SameIgnoringCase(const std::string& one, const std::string& other) {
  const auto ones = Characters(one), others = Characters(other);
  return std::equal(ones.begin(), ones.end(), others.begin(), others.end(),
                    [](const auto& a, const auto& b) { return a == b || Lower(CodeOf(a)) == Lower(CodeOf(b)); });
}

}  // namespace engine
