#include "game/shared/interface/guide_book.h"

#include <algorithm>

#include "engine/json_file.h"

GuideBook::GuideBook(const std::filesystem::path& file) {
  const nlohmann::json book = engine::ReadJsonObject(file);
  title = book.at("title");
  for (const auto& chapter : book.at("chapters")) {
    const std::string name = chapter.at("title");
    const std::size_t before = pages.size();
    for (const auto& page : chapter.value("pages", nlohmann::json::array())) {
      pages.push_back(
          {name, page.value("about", ""), page.at("steps"), page.value("screens", std::vector<std::string>())});
      auto& screens = pages.back().screens;
      screens.resize(std::min(screens.size(), SCREENS));
    }
    contents.push_back({name, pages.size() == before ? BLANK : static_cast<int>(before) + 1});
  }
}

int GuideBook::PageAfter(int page) const {
  const int next = page == CONTENTS ? 1 : page + 1;
  return page != BLANK && Has(next) ? next : CONTENTS;
}

int GuideBook::PageBefore(int page) const {
  if (page == CONTENTS) return static_cast<int>(pages.size());
  return page > 1 ? page - 1 : CONTENTS;
}
