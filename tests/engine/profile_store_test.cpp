#include "engine/profile_store.h"

#include <gmock/gmock.h>
#include <signal.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <random>

#include "engine/files.h"
#include "tests/temporary_folder.h"

using namespace engine;
using testing::ElementsAre;
using Health = ProfileStore::Health;

namespace {

// Long enough to be caught half written.
std::string State(int number) {
  const std::string sign = std::to_string(number);
  return sign + std::string(20'000, '.') + sign;
}

bool IsWhole(const std::string& state) { return !state.empty() && state == State(std::atoi(state.c_str())); }

struct ProfileStoreTest : testing::Test {
  ProfileStoreTest() { Reopen(); }
  void Reopen() { store.Open(folder.path / "profiles", IsWhole); }
  void Spoil(const std::string& file) { folder.Write("profiles/" + file, "spoilt"); }
  // The number of the state that is loaded, 0 for none.
  int Loaded() { return std::atoi(store.Load().state.value_or("0").c_str()); }

  TemporaryFolder folder;
  ProfileStore store;
};

TEST_F(ProfileStoreTest, ComparesNamesIgnoringCaseAndKeepsThemAsTyped) {
  const struct {
    const char* name;
    bool taken;
  } cases[] = {
      {"Zoë", true},        {"ZOË", false},   {"Zoe", true},    {"Артём", true}, {"аРТЁМ", false},
      {"../../Anna", true}, {"", false},      {"\xFF\n", true}, {"Łucja", true}, {"łucja", false},
      {"Žofie", true},      {"žofie", false}, {"Їжак", true},   {"їжак", false},
  };
  EXPECT_EQ(store.ListHealth(), Health::None);
  for (const auto& each : cases) EXPECT_EQ(store.Add(each.name), each.taken) << each.name;
  EXPECT_EQ(store.Current(), "Zoë");
  Reopen();
  EXPECT_EQ(store.ListHealth(), Health::Fine);
  EXPECT_THAT(store.Names(), ElementsAre("Zoë", "Zoe", "Артём", "../../Anna", "\uFFFD\n", "Łucja", "Žofie", "Їжак"));
  EXPECT_TRUE(store.Select("../../ANNA") && store.Save(State(1)));
  EXPECT_TRUE(std::filesystem::exists(folder.path / "profiles/profile_4.save"));
}

TEST_F(ProfileStoreTest, KeepsEachProfilesOwnState) {
  EXPECT_FALSE(store.Save(State(1)));
  for (int number : {1, 2, 3}) {
    const std::string name = "player " + std::to_string(number);
    ASSERT_TRUE(store.Add(name) && store.Select(name) && store.Save(State(number)));
  }
  EXPECT_TRUE(store.Delete("player 3"));
  EXPECT_EQ(store.Current(), "player 1");
  EXPECT_EQ(Loaded(), 1);
  ASSERT_TRUE(store.Add("player 3") && store.Select("PLAYER 3"));
  EXPECT_EQ(store.Load().state, std::nullopt) << "a new profile has nothing of a deleted one";
}

TEST_F(ProfileStoreTest, GoesOnFromTheLastGoodCopyOfADamagedState) {
  store.Add("Anna");
  for (int number : {1, 2, 3}) store.Save(State(number));
  Spoil("profile_1.save");
  Reopen();
  EXPECT_TRUE(store.Load().damaged);
  EXPECT_EQ(Loaded(), 2);
  EXPECT_EQ(store.ListHealth(), Health::Damaged);
  EXPECT_EQ(store.TakeDamage(), ProfileStore::Damage::NewestCopy);
  EXPECT_EQ(store.ListHealth(), Health::Fine);
  EXPECT_TRUE(store.Save(State(4)));

  // Not loaded before the save: the damaged file takes no good copy's place.
  Spoil("profile_1.save");
  EXPECT_TRUE(store.Save(State(5)));
  Spoil("profile_1.save");
  EXPECT_EQ(Loaded(), 2);
  for (const char* aside : {"1", "2", "3"})
    EXPECT_EQ(ReadFile(folder.path / "profiles/profile_1.save.damaged" += aside), "spoilt") << aside;

  Spoil("profile_1.before");
  const auto nothing = store.Load();
  EXPECT_TRUE(nothing.damaged && !nothing.state);
  EXPECT_EQ(store.TakeDamage(), ProfileStore::Damage::NewestCopy);
  EXPECT_EQ(store.TakeDamage(), ProfileStore::Damage::AllCopies);
}

TEST_F(ProfileStoreTest, NoticesEveryFlippedBit) {
  store.Open(folder.path, [](const std::string&) { return true; });
  store.Add("Anna");
  store.Save("older");
  store.Save("newer");
  const std::string sound = *ReadFile(folder.path / "profile_1.save");
  for (std::size_t bit = 0; bit < sound.size() * 8; ++bit) {
    std::string flipped = sound;
    flipped[bit / 8] ^= 1 << bit % 8;
    folder.Write("profile_1.save", flipped);
    ASSERT_EQ(store.Load().state, "older") << flipped;
    std::filesystem::remove(folder.path / "profile_1.save.damaged1");
  }
}

TEST_F(ProfileStoreTest, LoadsAStateFromBeforeTheChecksum) {
  folder.Write("profiles/profiles.json", R"({"current":"Anna","profiles":[{"name":"Anna","number":1}]})");
  folder.Write("profiles/profile_1.save", "\"Anna\"\n" + State(7));
  Reopen();
  EXPECT_EQ(Loaded(), 7);
  EXPECT_EQ(store.ListHealth(), Health::Fine);
}

TEST_F(ProfileStoreTest, WithstandsHugeFilesAndNumbers) {
  folder.Write("profiles/profile_2147483647.x", "");
  ASSERT_TRUE(store.Add("Anna") && store.Save(State(1)) && store.Save(State(2)));
  std::filesystem::resize_file(folder.path / "profiles/profile_1.save", 200ull << 30);
  Reopen();
  EXPECT_EQ(Loaded(), 1);
}

TEST_F(ProfileStoreTest, MakesADamagedListAgain) {
  for (const char* name : {"Anna", "Zoë", "never played"}) store.Add(name);
  store.Save(State(1));
  store.Select("Zoë");
  store.Save(State(2));
  const auto with_anna = [](const std::string& number) {
    return R"({"current": "Zoë", "profiles": [{"name": "Anna", "number": )" + number +
           R"(}, {"name": "Zoë", "number": 2}]})";
  };
  const std::string damages[] = {"spoilt",
                                 "{}",
                                 R"({"current": "Eve", "profiles": [{"name": "Anna", "number": 1}]})",
                                 R"({"current": "", "profiles": []})",
                                 R"({"current": "", "profiles": null})",
                                 with_anna("3"),
                                 with_anna("2"),
                                 with_anna("0.5"),
                                 with_anna("-1"),
                                 with_anna("false"),
                                 with_anna("1e308"),
                                 with_anna("4294967297")};
  for (const std::string& damage : damages) {
    folder.Write("profiles/profiles.json", damage);
    Reopen();
    EXPECT_EQ(store.TakeDamage(), ProfileStore::Damage::List) << damage;
    EXPECT_THAT(store.Names(), ElementsAre("Anna", "Zoë"));
    EXPECT_EQ(store.Current(), "Zoë");
    EXPECT_EQ(Loaded(), 2);
  }
  Reopen();
  EXPECT_EQ(store.ListHealth(), Health::Fine);
}

// Another process saves one state after the other, until it is killed at any moment: a few hundred times, where
// the machine has nothing else to do.
TEST_F(ProfileStoreTest, SurvivesAKillAtAnyMoment) {
  constexpr int LATEST_MICROSECONDS = 3000;
  const auto enough = std::chrono::steady_clock::now() + std::chrono::seconds(2);
  store.Add("Anna");
  void* shared = mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
  ASSERT_NE(shared, MAP_FAILED);
  auto& saved = *new (shared) std::atomic<int>(0);
  std::mt19937 chance(1);
  while (std::chrono::steady_clock::now() < enough) {
    const int before = saved;
    const pid_t child = fork();
    ASSERT_GE(child, 0);
    if (child == 0) {
      while (store.Save(State(saved + 1))) ++saved;
      _exit(1);
    }
    int end = 0;
    while (saved == before && waitpid(child, &end, WNOHANG) == 0) usleep(100);
    usleep(std::uniform_int_distribution(0, LATEST_MICROSECONDS)(chance));
    kill(child, SIGKILL);
    waitpid(child, &end, 0);
    ASSERT_TRUE(WIFSIGNALED(end)) << "a save failed";

    Reopen();
    const int number = Loaded();
    EXPECT_EQ(store.ListHealth(), Health::Fine);
    ASSERT_TRUE(number == saved || number == saved + 1) << number << " found, " << saved << " saved";
    saved = number;
  }
  munmap(shared, sizeof(std::atomic<int>));
}

}  // namespace
