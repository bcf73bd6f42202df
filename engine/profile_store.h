#pragma once
// Keeps the players' profiles. A state is one text; what stands in it is the logic's business.
//
// A save writes a new file, syncs it and renames it over the old one, and keeps the last good copy. A file
// that cannot be read is set aside under another name, never overwritten, and the profile goes on from its
// last good copy. Names are shown, never used as paths.
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class ProfileStore {
 public:
  enum class Health { Fine, None, Damaged };  // of the list of profiles

  struct Loaded {
    std::optional<std::string> state;  // absent: nothing good was found, or nothing was saved yet
    bool damaged = false;              // the newest file could not be read; the state is the copy before it
  };

  // `readable` tells whether a stored state makes sense to the logic; a text that does not is damaged.
  void Open(const std::filesystem::path& folder, std::function<bool(const std::string&)> readable);

  Health ListHealth() const;
  std::vector<std::string> Names() const;
  std::string Current() const;        // "" when there is none
  bool Add(const std::string& name);  // false: empty, taken (whatever the case), or not writable
  bool Delete(const std::string& name);
  bool Select(const std::string& name);

  Loaded Load();                        // of the current profile
  bool Save(const std::string& state);  // without a current profile nothing is written: false

 private:
  struct Profile {
    std::string name;
    int number = 0;  // names its files
  };
  bool SaveList() const;
  std::filesystem::path FileOf(const Profile& profile) const;
  const Profile* CurrentProfile() const;

  std::filesystem::path folder_;
  std::function<bool(const std::string&)> readable_;
  std::vector<Profile> profiles_;
  std::string current_;
  int next_number_ = 1;
  bool list_damaged_ = false;
};

// Writes beside, syncs and renames: the file is the old one or the new one, whenever the power goes.
bool WriteSafely(const std::filesystem::path& file, const std::string& content);
std::optional<std::string> ReadFile(const std::filesystem::path& file);

}  // namespace engine
