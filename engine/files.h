#pragma once
// Files that must survive: written whole or not at all.
#include <filesystem>
#include <optional>
#include <string>

namespace engine {

bool FileExists(const std::filesystem::path& file);
// Absent: there is no such file, it cannot be read, or it is far larger than any that the game writes.
std::optional<std::string> ReadFile(const std::filesystem::path& file);
// It is there, and may well be sound, but the system does not let the game read it.
bool IsWithheld(const std::filesystem::path& file);
// Writes beside, syncs and renames: the file is the old one or the new one, whenever the power goes.
bool WriteSafely(const std::filesystem::path& file, const std::string& content);
// Renames a damaged file to a free name beside it, for whoever may still rescue it.
bool SetAside(const std::filesystem::path& file);

// Keeps other processes out of a folder while it lives. It writes nothing, and ends with its process.
class FolderLock {
 public:
  explicit FolderLock(const std::filesystem::path& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  bool HeldByAnother() const { return held_by_another_; }

 private:
  int folder_;
  bool held_by_another_;
};

}  // namespace engine
