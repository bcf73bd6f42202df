#include "engine/texts.h"

#include <filesystem>
#include <stdexcept>

#include "engine/json_file.h"

namespace engine {

namespace fs = std::filesystem;

void Texts::Load(const std::string& path) {
  std::set<std::string> files;  // in the order of their names
  if (fs::is_directory(path)) {
    for (const auto& entry : fs::directory_iterator(path))
      if (entry.path().extension() == ".json") files.insert(entry.path().string());
  } else if (fs::exists(path + ".json")) {
    files.insert(path + ".json");
  }
  for (const auto& file : files) LoadFile(file);
}

void Texts::LoadFile(const std::string& file) {
  for (const auto& [id, text] : ReadJsonObject(file)) {
    if (!text.is_string()) throw std::runtime_error(file + ": \"" + id + "\" is no text");
    Entry& entry = entries_[id];
    if (!entry.file.empty() && entry.file != file)
      throw std::runtime_error("\"" + id + "\" stands in " + entry.file + " and in " + file);
    entry = {text, file};
  }
}

const std::string& Texts::Get(const std::string& id) const {
  const auto place = entries_.find(id);
  return place == entries_.end() ? *missing_.insert(id).first : place->second.text;
}

std::string Texts::Shown(const TextLook& look) const {
  if (look.raw || look.id.empty()) return look.id;
  const std::string& text = Get(look.id);
  std::string filled;
  for (std::size_t at = 0; at < text.size(); ++at) {
    const bool place = text[at] == '{' && at + 2 < text.size() && text[at + 2] == '}' && text[at + 1] >= '0' &&
                       text[at + 1] < '0' + static_cast<int>(look.params.size());
    if (place) {
      filled += look.params[text[at + 1] - '0'];
      at += 2;
    } else {
      filled += text[at];
    }
  }
  return filled;
}

}  // namespace engine
