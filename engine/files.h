#pragma once
// Files that must survive: written whole or not at all.
#include <filesystem>
#include <optional>
#include <string>

namespace engine {

// Absent: there is no such file, or it cannot be read.
std::optional<std::string> ReadFile(const std::filesystem::path& file);
// Writes beside, syncs and renames: the file is the old one or the new one, whenever the power goes.
bool WriteSafely(const std::filesystem::path& file, const std::string& content);
// Renames a damaged file to a free name beside it, for whoever may still rescue it.
bool SetAside(const std::filesystem::path& file);

}  // namespace engine
