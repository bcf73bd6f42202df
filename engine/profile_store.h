#pragma once
// Keeps the players' profiles. A state is one text; what stands in it is the logic's business.
//
// In the folder stand the list, "profiles.json", and for each profile, by its number, the state saved last and
// the one before it: "profile_1.save", "profile_1.before". A file that cannot be read is set aside under
// another name, never overwritten, and the profile goes on from the copy before it. Names are shown, never
// used as paths; the first line of a state's file repeats the name, so that a lost list can be made again.
//
// Damage is remembered until the game says that the player was told: the first load comes before any window.
#include <filesystem>
#include <functional>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace engine {

class ProfileStore {
 public:
  // None: no profile yet. Damaged: the list, or a state that was loaded, could not be read.
  enum class Health { Fine, None, Damaged };

  struct Loaded {
    std::optional<std::string> state;  // absent: nothing good was found, or nothing was saved yet
    bool damaged = false;              // the newest file could not be read; the state is the copy before it
  };

  // `readable` tells whether a stored state makes sense to the logic; a text that does not is damaged.
  void Open(const std::filesystem::path& folder, std::function<bool(const std::string&)> readable);

  Health ListHealth() const;
  void DamageTold() { damage_untold_ = false; }
  std::vector<std::string> Names() const;                // in the order of their creation
  std::string Current() const { return list_.current; }  // "" when there is none
  // The first profile becomes the current one. False: empty, taken (whatever the case), or not writable.
  bool Add(const std::string& name);
  bool Delete(const std::string& name);  // of the current one: the first that is left becomes current
  bool Select(const std::string& name);

  Loaded Load();                        // of the current profile
  bool Save(const std::string& state);  // without a current profile nothing is written: false

 private:
  struct Profile {
    std::string name;
    int number = 0;  // names its files
  };
  struct List {
    std::vector<Profile> profiles;
    std::string current;

    const Profile* Find(const std::string& name) const;
  };
  struct Stored {
    std::string name, state;
  };

  std::filesystem::path FileOf(int number, const char* copy) const;
  std::optional<Stored> ReadStored(const std::filesystem::path& file) const;
  std::set<int> NumbersOnDisk() const;

  std::optional<List> ReadList() const;
  List RecoverList() const;
  bool Keep(List list);  // written first: when that fails, the old one stands

  std::filesystem::path folder_;
  std::function<bool(const std::string&)> readable_;
  List list_;
  bool damage_untold_ = false;
};

}  // namespace engine
