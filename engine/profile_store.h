#pragma once
// Keeps the players' profiles. A state is one text; what stands in it is the logic's business.
//
// In the folder stand the list, "profiles.json", and for each profile, by its number, the state saved last and
// the one before it: "profile_1.save", "profile_1.before". A damaged file is set aside under another name, never
// overwritten, and the profile goes on from the copy before it. Names are shown, never used as paths.
//
// The first line of a state's file holds a checksum and repeats the name, so that a list that is lost, or does not
// match the files, can be made again. In files from before the checksum the name stands there alone.
//
// Damage is remembered until the game takes it to tell the player: the first load comes before any window.
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace engine {

class ProfileStore {
 public:
  // None: no profile yet. Damaged: there is damage that the player was not told of.
  enum class Health { Fine, None, Damaged };
  enum class Damage {
    List,        // it was made again
    NewestCopy,  // the profile goes on from the one before
    AllCopies,   // the profile begins anew
  };

  struct Loaded {
    std::optional<std::string> state;  // absent: nothing good was found, or nothing was saved yet
    bool damaged = false;              // the newest file was; the state is the copy before it
    bool withheld = false;             // the system does not let it be read: it is left alone
  };

  // `readable` tells whether a stored state makes sense to the logic; a text that does not is damaged.
  void Open(const std::filesystem::path& folder, std::function<bool(const std::string&)> readable);

  Health ListHealth() const;
  std::optional<Damage> TakeDamage();                    // one after the other
  std::vector<std::string> Names() const;                // in the order of their creation
  std::string Current() const { return list_.current; }  // "" when there is none
  // The first profile becomes the current one. False: empty, taken (whatever the case), or not writable.
  bool Add(const std::string& name);
  bool Delete(const std::string& name);  // of the current one: the first that is left becomes current
  bool Select(const std::string& name);

  Loaded Load();  // of the current profile
  // False without a current profile, or when it cannot be written. Then it waits in memory, where Load finds it.
  bool Save(const std::string& state);
  bool HasUnsaved() const { return !unsaved_.empty() || list_unsaved_; }
  void SaveUnsaved();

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
  bool Write(int number, const Stored& stored) const;
  std::set<int> NumbersOnDisk() const;

  std::optional<List> ReadList() const;
  List ListOnDisk() const;  // as the states' files tell it
  bool Keep(List list);     // written first: when that fails, the old one stands

  std::filesystem::path folder_;
  std::function<bool(const std::string&)> readable_;
  List list_;
  std::set<Damage> untold_;
  std::map<int, Stored> unsaved_;  // by number
  bool list_unsaved_ = false;
};

}  // namespace engine
