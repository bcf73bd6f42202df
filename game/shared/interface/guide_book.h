#pragma once
// The written walkthrough, "assets/guide/guide_en.json", in the order of play. The line of a chapter without pages
// leads to a blank one.
#include <filesystem>
#include <string>
#include <vector>

struct GuidePage {
  std::string chapter;
  std::string about;  // its places and puzzles
  std::vector<std::string> steps;
  std::vector<std::string> screens;  // at most SCREENS; tools/screenshots.sh tells what their names mean
};

class GuideBook {
 public:
  // Besides the pages themselves, numbered from 1
  static constexpr int CONTENTS = -1, BLANK = 0;
  static constexpr std::size_t SCREENS = 6;

  struct Line {
    std::string text;
    int page = BLANK;
  };

  GuideBook() = default;
  // Throws what the file does wrong.
  explicit GuideBook(const std::filesystem::path& file);

  int PageAfter(int page) const;
  int PageBefore(int page) const;
  bool Has(int page) const { return page >= CONTENTS && page <= static_cast<int>(pages.size()); }

  std::string title;
  std::vector<Line> contents;
  std::vector<GuidePage> pages;
};
