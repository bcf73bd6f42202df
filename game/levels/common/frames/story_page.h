#pragma once
// A page of a story that stands in for a hidden-object scene's list: the words for what is to be found are coloured.
// Its text has "{{1}}" before the first such word and "{{2}}" behind it, "{{3}}" and "{{4}}" around the second.
#include <string>
#include <vector>

enum class PageWord { TO_FIND, LOCKED, FOUND };

std::string ColourWords(std::string page, const std::vector<PageWord>& words);
// A word that is to be found several times has "{{mul_<task>}}" beside it: "(x3)", and nothing once all are found.
std::string CountWord(std::string page, const std::string& task, int left);
