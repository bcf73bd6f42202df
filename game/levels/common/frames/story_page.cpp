#include "game/levels/common/frames/story_page.h"

namespace {

constexpr const char* TO_FIND = "<color r='0.427' g='0.761' b='0.996'>";  // light blue
constexpr const char* LOCKED = "<color r='0.918' g='0.671' b='0.278'>";   // orange
constexpr const char* END = "</color>";

void Replace(std::string& page, const std::string& marker, const std::string& by) {
  const std::string text = "{{" + marker + "}}";
  if (const auto place = page.find(text); place != std::string::npos) page.replace(place, text.size(), by);
}

}  // namespace

std::string ColourWords(std::string page, const std::vector<PageWord>& words) {
  for (std::size_t i = 0; i < words.size(); ++i) {
    const bool plain = words[i] == PageWord::FOUND;
    Replace(page, std::to_string(2 * i + 1), plain ? "" : words[i] == PageWord::LOCKED ? LOCKED : TO_FIND);
    Replace(page, std::to_string(2 * i + 2), plain ? "" : END);
  }
  return page;
}

std::string CountWord(std::string page, const std::string& task, int left) {
  Replace(page, "mul_" + task, left > 0 ? "(x" + std::to_string(left) + ")" : "");
  return page;
}
