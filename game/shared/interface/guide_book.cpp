#include "game/shared/interface/guide_book.h"

#include <algorithm>
#include <set>

#include "engine/json_file.h"

namespace {

// "<room>.json", then "<room>_<scene>.json" for each search in the room.
std::set<std::filesystem::path> FilesOf(const std::string& room, const std::filesystem::path& folder) {
  std::set<std::filesystem::path> files;
  std::error_code no_folder;
  for (const auto& file : std::filesystem::directory_iterator(folder, no_folder))
    if (const std::string name = file.path().filename(); name == room + ".json" || name.starts_with(room + "_"))
      files.insert(file);
  return files;
}

}  // namespace

GuideBook::GuideBook(const std::filesystem::path& file) {
  const nlohmann::json book = engine::ReadJsonObject(file);
  title = book.at("title");
  // "guide_en.json" has its chapters in the folder "en".
  const std::string stem = file.stem().string();
  const auto folder = file.parent_path() / stem.substr(stem.rfind('_') + 1);

  for (const auto& chapter : book.at("chapters")) {
    const std::string name = chapter.at("title");
    const std::size_t before = pages.size();
    const auto add = [&](const nlohmann::json& written, const std::string& room) {
      for (const auto& page : written.value("pages", nlohmann::json::array())) {
        pages.push_back({name, page.at("steps"), page.value("screens", std::vector<std::string>()), room});
        auto& screens = pages.back().screens;
        screens.resize(std::min(screens.size(), SCREENS));
      }
    };
    add(chapter, "");
    for (const std::string& room : chapter.value("rooms", std::vector<std::string>())) {
      rooms.push_back(room);
      for (const auto& own : FilesOf(room, folder)) add(engine::ReadJsonObject(own), room);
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
