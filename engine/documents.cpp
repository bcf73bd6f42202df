#include "engine/documents.h"

#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <functional>

#include "engine/engine.h"
#include "engine/picture_rules.h"

namespace engine {

namespace fs = std::filesystem;

namespace {

fs::path FolderOf(const char* variable) {
  const char* value = std::getenv(variable);
  return value && fs::path(value).is_absolute() ? value : "";
}

// An empty file under the first name that is free; no path when none can be made.
fs::path Reserve(const fs::path& folder, const std::string& name, const std::string& ending) {
  for (int number = 1; !folder.empty(); ++number) {
    const fs::path file = folder / (name + (number == 1 ? "" : " (" + std::to_string(number) + ")") + ending);
    if (std::FILE* made = std::fopen(file.c_str(), "wx")) {
      std::fclose(made);
      return file;
    }
    if (errno != EEXIST) break;
  }
  return {};
}

Export Write(const std::string& name, const std::string& ending, const std::function<void(const fs::path&)>& fill) {
  const fs::path folder = DocumentsFolder(), file = Reserve(folder, name, ending);
  if (file.empty()) return {Export::CannotWrite, folder};
  fill(file);
  std::error_code failure;
  if (fs::file_size(file, failure) > 0 && !failure) return {Export::Done, file};
  fs::remove(file, failure);
  return {Export::CannotWrite, folder};
}

}  // namespace

fs::path DocumentsFolder() {
  const fs::path home = FolderOf("HOME"), own_config = FolderOf("XDG_CONFIG_HOME");
  if (home.empty()) return {};
  // XDG_DOCUMENTS_DIR="$HOME/Documents", or a whole path
  const std::string key = "XDG_DOCUMENTS_DIR=\"", at_home = "$HOME/";
  std::ifstream folders((own_config.empty() ? home / ".config" : own_config) / "user-dirs.dirs");
  for (std::string line; std::getline(folders, line);) {
    if (!line.starts_with(key) || !line.ends_with('"')) continue;
    const std::string value = line.substr(key.size(), line.size() - key.size() - 1);
    const fs::path folder = value.starts_with(at_home) ? home / value.substr(at_home.size()) : fs::path(value);
    if (std::error_code failure; folder.is_absolute() && fs::is_directory(folder, failure)) return folder;
  }
  return home;
}

fs::path FindSound(const fs::path& root, const std::string& sound) {
  const fs::path file = root / (sound + ".ogg");
  return fs::exists(file) ? file : fs::path();
}

Export ExportPicture(Engine& engine, const std::string& picture, const std::string& name) {
  if (!FindPicture(engine.root, picture)) return {Export::NoSource};
  return Write(name, ".png", [&](const fs::path& file) {
    engine.messages.Send(message::EXPORT_PICTURE, {{"picture", picture}, {"file", file.string()}});
  });
}

Export ExportSound(Engine& engine, const std::string& sound, const std::string& name) {
  const fs::path source = FindSound(engine.root, sound);
  if (source.empty()) return {Export::NoSource};
  return Write(name, source.extension(), [&](const fs::path& file) {
    if (std::error_code failure; !fs::copy_file(source, file, fs::copy_options::overwrite_existing, failure))
      fs::remove(file, failure);
  });
}

}  // namespace engine
