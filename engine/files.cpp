#include "engine/files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <fstream>

namespace engine {

namespace fs = std::filesystem;

namespace {

constexpr std::uintmax_t LARGEST_FILE = 32 << 20;  // bytes

bool WriteAll(int file, const std::string& content) {
  for (std::size_t done = 0; done < content.size();) {
    const ssize_t written = write(file, content.data() + done, content.size() - done);
    if (written < 0 && errno != EINTR) return false;
    if (written > 0) done += written;
  }
  return true;
}

bool WriteAndSync(const fs::path& path, const std::string& content) {
  const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
  if (file < 0) return false;
  const bool written = WriteAll(file, content) && fsync(file) == 0;
  return close(file) == 0 && written;
}

// Makes a rename last. Some file systems cannot; there is nothing more to do then.
void SyncFolder(const fs::path& path) {
  const int folder = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (folder < 0) return;
  fsync(folder);
  close(folder);
}

}  // namespace

bool FileExists(const fs::path& file) {
  std::error_code error;
  return fs::exists(file, error);
}

bool IsWithheld(const fs::path& file) { return FileExists(file) && !std::ifstream(file); }

std::optional<std::string> ReadFile(const fs::path& file) {
  std::error_code error;
  const auto size = fs::file_size(file, error);
  if (error || size > LARGEST_FILE) return {};
  std::string content(size, '\0');
  std::ifstream stream(file, std::ios::binary);
  if (!stream.read(content.data(), size)) return {};
  return content;
}

bool WriteSafely(const fs::path& file, const std::string& content) {
  fs::path beside = file;
  beside += ".new";
  std::error_code error;
  fs::create_directories(file.parent_path(), error);
  if (!WriteAndSync(beside, content)) return false;
  fs::rename(beside, file, error);
  if (error) return false;
  SyncFolder(file.parent_path());
  return true;
}

bool SetAside(const fs::path& file) {
  std::error_code error;
  fs::path aside;
  for (int number = 1; aside.empty() || fs::exists(aside, error); ++number)
    aside = file.string() + ".damaged" + std::to_string(number);
  fs::rename(file, aside, error);
  return !error;
}

// A file system that knows no locks lets everybody in.
FolderLock::FolderLock(const fs::path& folder)
    : folder_(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)),
      held_by_another_(flock(folder_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {}

FolderLock::~FolderLock() {
  if (folder_ >= 0) close(folder_);
}

}  // namespace engine
