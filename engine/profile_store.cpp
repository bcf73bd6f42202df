#include "engine/profile_store.h"

#include <algorithm>
#include <cstdio>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/utf8.h"

namespace engine {

namespace fs = std::filesystem;
using nlohmann::json;

namespace {

constexpr const char *LIST = "profiles.json", *NEWEST = "save", *BEFORE = "before";

bool Exists(const fs::path& file) {
  std::error_code error;
  return fs::exists(file, error);
}

// A name may hold anything that a keyboard gives.
std::string ToText(const json& value) { return value.dump(-1, ' ', false, json::error_handler_t::replace); }

}  // namespace

void ProfileStore::Open(const fs::path& folder, std::function<bool(const std::string&)> readable) {
  folder_ = folder;
  readable_ = std::move(readable);
  damage_untold_ = false;
  if (auto list = ReadList()) {
    list_ = std::move(*list);
    return;
  }
  const bool unreadable = Exists(folder_ / LIST);
  if (unreadable) SetAside(folder_ / LIST);
  list_ = RecoverList();
  damage_untold_ = unreadable || !list_.profiles.empty();
  if (damage_untold_) Keep(list_);
}

// Names

const ProfileStore::Profile* ProfileStore::List::Find(const std::string& name) const {
  const auto place = std::ranges::find_if(profiles, [&](const Profile& p) { return SameIgnoringCase(p.name, name); });
  return place == profiles.end() ? nullptr : &*place;
}

ProfileStore::Health ProfileStore::ListHealth() const {
  if (damage_untold_) return Health::Damaged;
  return list_.profiles.empty() ? Health::None : Health::Fine;
}

std::vector<std::string> ProfileStore::Names() const {
  std::vector<std::string> names;
  for (const Profile& profile : list_.profiles) names.push_back(profile.name);
  return names;
}

bool ProfileStore::Add(const std::string& name) {
  List list = list_;
  if (name.empty() || list.Find(name)) return false;
  std::set<int> numbers = NumbersOnDisk();
  for (const Profile& profile : list.profiles) numbers.insert(profile.number);
  list.profiles.push_back({.name = name, .number = numbers.empty() ? 1 : *numbers.rbegin() + 1});
  if (list.current.empty()) list.current = name;
  return Keep(std::move(list));
}

bool ProfileStore::Delete(const std::string& name) {
  List list = list_;
  const Profile* profile = list.Find(name);
  if (!profile) return false;
  const int number = profile->number;
  const bool current = profile->name == list.current;
  std::erase_if(list.profiles, [&](const Profile& each) { return each.number == number; });
  if (current) list.current = list.profiles.empty() ? "" : list.profiles.front().name;
  if (!Keep(std::move(list))) return false;
  std::error_code error;
  for (const char* copy : {NEWEST, BEFORE}) fs::remove(FileOf(number, copy), error);
  return true;
}

bool ProfileStore::Select(const std::string& name) {
  List list = list_;
  const Profile* profile = list.Find(name);
  if (!profile) return false;
  list.current = profile->name;
  return Keep(std::move(list));
}

// States

fs::path ProfileStore::FileOf(int number, const char* copy) const {
  return folder_ / ("profile_" + std::to_string(number) + "." + copy);
}

std::optional<ProfileStore::Stored> ProfileStore::ReadStored(const fs::path& file) const {
  const auto content = ReadFile(file);
  const std::size_t line = content ? content->find('\n') : std::string::npos;
  if (line == std::string::npos) return {};
  const json name = json::parse(content->substr(0, line), nullptr, false);
  std::string state = content->substr(line + 1);
  if (!name.is_string() || !readable_(state)) return {};
  return Stored{name, std::move(state)};
}

ProfileStore::Loaded ProfileStore::Load() {
  const Profile* profile = list_.Find(list_.current);
  if (!profile) return {};
  bool damaged = false;
  for (const char* copy : {NEWEST, BEFORE}) {
    const fs::path file = FileOf(profile->number, copy);
    if (auto stored = ReadStored(file)) return {std::move(stored->state), damaged};
    if (!Exists(file)) continue;
    SetAside(file);
    damaged = damage_untold_ = true;
  }
  return {std::nullopt, damaged};
}

bool ProfileStore::Save(const std::string& state) {
  const Profile* profile = list_.Find(list_.current);
  if (!profile) return false;
  const fs::path newest = FileOf(profile->number, NEWEST);
  if (ReadStored(newest)) {
    std::error_code error;
    fs::rename(newest, FileOf(profile->number, BEFORE), error);
    if (error) return false;
  } else if (Exists(newest) && !SetAside(newest)) {
    return false;
  }
  return WriteSafely(newest, ToText(profile->name) + "\n" + state);
}

// The list

std::optional<ProfileStore::List> ProfileStore::ReadList() const {
  const auto content = ReadFile(folder_ / LIST);
  if (!content) return {};
  try {
    const json stored = json::parse(*content);
    List list{.current = stored.at("current")};
    for (const json& each : stored.at("profiles")) list.profiles.push_back({each.at("name"), each.at("number")});
    if (!list.profiles.empty() && !list.Find(list.current)) return {};
    return list;
  } catch (const json::exception&) {
    return {};
  }
}

bool ProfileStore::Keep(List list) {
  json profiles = json::array();
  for (const Profile& each : list.profiles) profiles.push_back({{"name", each.name}, {"number", each.number}});
  if (!WriteSafely(folder_ / LIST, ToText({{"current", list.current}, {"profiles", profiles}}))) return false;
  list_ = std::move(list);
  return true;
}

std::set<int> ProfileStore::NumbersOnDisk() const {
  std::set<int> numbers;
  std::error_code error;
  for (const auto& entry : fs::directory_iterator(folder_, error))
    if (int number = 0; std::sscanf(entry.path().filename().c_str(), "profile_%d.", &number) == 1)
      numbers.insert(number);
  return numbers;
}

// The profile played last is the current one.
ProfileStore::List ProfileStore::RecoverList() const {
  List list;
  fs::file_time_type latest = fs::file_time_type::min();
  for (const int number : NumbersOnDisk()) {
    for (const char* copy : {NEWEST, BEFORE}) {
      const fs::path file = FileOf(number, copy);
      const auto stored = ReadStored(file);
      if (!stored) continue;
      if (!list.Find(stored->name)) list.profiles.push_back({.name = stored->name, .number = number});
      std::error_code error;
      if (const auto time = fs::last_write_time(file, error); time >= latest) {
        latest = time;
        list.current = stored->name;
      }
      break;
    }
  }
  return list;
}

}  // namespace engine
