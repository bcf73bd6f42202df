#include "engine/profile_store.h"

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/utf8.h"

namespace engine {

namespace fs = std::filesystem;
using nlohmann::json;

namespace {

constexpr const char *LIST = "profiles.json", *NEWEST = "save", *BEFORE = "before";
constexpr std::string_view FILE_PREFIX = "profile_";
constexpr int LAST_NUMBER = 1'000'000;

// A name may hold anything that a keyboard gives.
std::string ToText(const json& value) { return value.dump(-1, ' ', false, json::error_handler_t::replace); }

// CRC-32
std::uint32_t Checksum(const std::string& text) {
  std::uint32_t sum = ~0u;
  for (const unsigned char byte : text) {
    sum ^= byte;
    for (int bit = 0; bit < 8; ++bit) sum = (sum >> 1) ^ (sum & 1 ? 0xEDB88320 : 0);
  }
  return ~sum;
}

std::string FirstLine(const std::string& name, const std::string& state) {
  return ToText({{"checksum", Checksum(ToText(name) + state)}, {"name", name}});
}

}  // namespace

void ProfileStore::Open(const fs::path& folder, std::function<bool(const std::string&)> readable) {
  *this = {};
  folder_ = folder;
  readable_ = std::move(readable);
  const std::optional<List> list = ReadList();
  const List on_disk = ListOnDisk();
  const auto is_listed = [&](const Profile& saved) {
    const Profile* listed = list->Find(saved.name);
    return listed && listed->number == saved.number;
  };
  if (list && std::ranges::all_of(on_disk.profiles, is_listed)) {
    list_ = *list;
    return;
  }
  if (!FileExists(folder_ / LIST) && on_disk.profiles.empty()) return;  // the first start

  SetAside(folder_ / LIST);
  untold_.insert(Damage::List);
  list_ = on_disk;
  list_unsaved_ = !Keep(on_disk);
}

// Names

const ProfileStore::Profile* ProfileStore::List::Find(const std::string& name) const {
  const auto place = std::ranges::find_if(profiles, [&](const Profile& p) { return SameIgnoringCase(p.name, name); });
  return place == profiles.end() ? nullptr : &*place;
}

ProfileStore::Health ProfileStore::ListHealth() const {
  if (!untold_.empty()) return Health::Damaged;
  return list_.profiles.empty() ? Health::None : Health::Fine;
}

std::optional<ProfileStore::Damage> ProfileStore::TakeDamage() {
  if (untold_.empty()) return {};
  return untold_.extract(untold_.begin()).value();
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
  int number = 1;
  if (!numbers.empty() && *numbers.rbegin() < LAST_NUMBER) number = *numbers.rbegin();
  while (numbers.contains(number)) ++number;
  list.profiles.push_back({.name = name, .number = number});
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
  // The files go first: a state that the list does not name would be taken for a lost profile.
  for (const char* copy : {BEFORE, NEWEST}) {
    std::error_code error;
    fs::remove(FileOf(number, copy), error);
    if (error) return false;
  }
  unsaved_.erase(number);
  return Keep(std::move(list));
}

bool ProfileStore::Select(const std::string& name) {
  const Profile* profile = list_.Find(name);
  if (!profile) return false;
  if (std::exchange(list_.current, profile->name) != profile->name) list_unsaved_ = !Keep(list_);
  return true;
}

// States

fs::path ProfileStore::FileOf(int number, const char* copy) const {
  return folder_ / (std::string(FILE_PREFIX) + std::to_string(number) + "." + copy);
}

std::optional<ProfileStore::Stored> ProfileStore::ReadStored(const fs::path& file) const {
  const auto content = ReadFile(file);
  const std::size_t line = content ? content->find('\n') : std::string::npos;
  if (line == std::string::npos) return {};
  const std::string first_line = content->substr(0, line);
  const json head = json::parse(first_line, nullptr, false);
  const json& name = head.contains("name") ? head["name"] : head;
  std::string state = content->substr(line + 1);
  if (!name.is_string()) return {};
  if (head.is_object() && first_line != FirstLine(name, state)) return {};
  if (!readable_(state)) return {};
  return Stored{name, std::move(state)};
}

ProfileStore::Loaded ProfileStore::Load() {
  const Profile* profile = list_.Find(list_.current);
  if (!profile) return {};
  if (unsaved_.contains(profile->number)) return {unsaved_[profile->number].state};
  Loaded loaded;
  for (const char* copy : {NEWEST, BEFORE}) {
    const fs::path file = FileOf(profile->number, copy);
    if (auto stored = ReadStored(file)) loaded.state = std::move(stored->state);
    loaded.withheld = IsWithheld(file);
    if (loaded.state || loaded.withheld) break;
    if (!FileExists(file)) continue;
    SetAside(file);
    loaded.damaged = true;
  }
  if (loaded.damaged && !loaded.withheld) untold_.insert(loaded.state ? Damage::NewestCopy : Damage::AllCopies);
  return loaded;
}

bool ProfileStore::Save(const std::string& state) {
  const Profile* profile = list_.Find(list_.current);
  if (!profile) return false;
  unsaved_[profile->number] = {profile->name, state};
  SaveUnsaved();
  return !unsaved_.contains(profile->number);
}

void ProfileStore::SaveUnsaved() {
  std::erase_if(unsaved_, [this](const auto& each) { return Write(each.first, each.second); });
  if (list_unsaved_) Keep(list_);
}

bool ProfileStore::Write(int number, const Stored& stored) const {
  const fs::path newest = FileOf(number, NEWEST);
  if (IsWithheld(newest)) return false;
  if (ReadStored(newest)) {
    std::error_code error;
    fs::rename(newest, FileOf(number, BEFORE), error);
    if (error) return false;
  } else if (FileExists(newest) && !SetAside(newest)) {
    return false;
  }
  return WriteSafely(newest, FirstLine(stored.name, stored.state) + "\n" + stored.state);
}

// The list

std::optional<ProfileStore::List> ProfileStore::ReadList() const {
  const auto content = ReadFile(folder_ / LIST);
  if (!content) return {};
  try {
    const json stored = json::parse(*content);
    List list{.current = stored.at("current")};
    std::set<int> numbers;
    for (const json& each : stored.at("profiles").get_ref<const json::array_t&>()) {
      const json& number = each.at("number");
      if (!number.is_number_unsigned() || number < 1 || number > LAST_NUMBER) return {};
      if (list.Find(each.at("name")) || !numbers.insert(number.get<int>()).second) return {};
      list.profiles.push_back({each.at("name"), number});
    }
    if (list.profiles.empty() ? !list.current.empty() : !list.Find(list.current)) return {};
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
  list_unsaved_ = false;
  return true;
}

std::set<int> ProfileStore::NumbersOnDisk() const {
  std::set<int> numbers;
  std::error_code error;
  for (const auto& entry : fs::directory_iterator(folder_, error)) {
    const std::string file = entry.path().filename();
    if (!file.starts_with(FILE_PREFIX)) continue;
    int number = 0;
    std::from_chars(file.data() + FILE_PREFIX.size(), file.data() + file.size(), number);
    if (number >= 1 && number <= LAST_NUMBER) numbers.insert(number);
  }
  return numbers;
}

// The profile played last is the current one.
ProfileStore::List ProfileStore::ListOnDisk() const {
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
