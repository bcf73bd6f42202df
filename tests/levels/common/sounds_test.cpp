// What is heard: music that always comes back, ambience, and volumes under a conversation.
#include <gmock/gmock.h>

#include <algorithm>

#include "engine/documents.h"
#include "engine/window/stream.h"
#include "tests/bare_level.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

// Files that last longer than any test. It tells which of them are held.
struct LongSounds : engine::Speaker {
  bool HasDevice() const override { return true; }
  double Play(std::uint64_t sound, const string& file, const engine::SoundOptions& options) override {
    files[sound] = file.substr(file.rfind('/') + 1);
    began_at[files[sound]] = options.from;
    return 1000;
  }
  void SetVolume(std::uint64_t sound, double volume) override { volumes[files[sound]] = volume; }
  void SetPaused(std::uint64_t sound, bool paused) override {
    held.erase(files[sound]);
    if (paused) held.insert(files[sound]);
  }
  void Stop(std::uint64_t sound) override { stopped.insert(files[sound]); }

  std::map<std::uint64_t, string> files;
  std::map<string, double> volumes, began_at;
  std::set<string> held, stopped;
};

class Sounds : public BareLevel {
 protected:
  Sounds() { engine.sounds.speaker = &speaker; }
  ~Sounds() override { engine.sounds.speaker = nullptr; }

  vector<string> On(const string& channel) {
    vector<string> names;
    for (const string& file : engine.sounds.PlayingOn(channel)) names.push_back(file.substr(file.rfind("aud_")));
    return names;
  }
  // The one piece of music that plays; a background track by its kind.
  string Music() {
    const auto playing = On(engine::SOUNDTRACK);
    if (playing.size() != 1) return std::to_string(playing.size()) + " pieces";
    return playing[0].starts_with("aud_track") ? "track" : playing[0];
  }

  LongSounds speaker;
};

TEST_F(Sounds, MusicComesBackAfterEverythingThatBreaksIn) {
  const vector<std::pair<string, Callback>> moods{
      {"track", [this] { ld.SoundBackTheme(); }},
      {"aud_ho_mus", [this] { ld.SoundHoTheme(); }},
      {"aud_mg_mus", [this] { ld.SoundHoTheme(false), ld.SoundMgTheme(); }},
      {"track", [this] { ld.SoundMgTheme(false); }},
  };
  for (const auto& [music, begin] : moods) {
    SCOPED_TRACE(music);
    begin();
    EXPECT_EQ(Music(), music);

    ld.SoundTheme("aud_danger_moment1_mus");
    Pass(20);
    ld.SoundTheme("aud_danger_moment1_mus");  // asked for again while it plays
    ld.SoundBackTheme();
    EXPECT_EQ(Music(), "aud_danger_moment1_mus");
    Pass(4.1);
    EXPECT_EQ(Music(), music);

    ld.SoundVid("vid_intro");
    ld.SoundBackTheme();  // as every room and every event does
    EXPECT_EQ(Music(), "0 pieces");
    EXPECT_TRUE(ld.SoundIsPlaying("aud_intro"));
    ld.SoundVidStop();
    EXPECT_FALSE(ld.SoundIsPlaying("aud_intro"));
    Pass(1);
    EXPECT_EQ(Music(), "0 pieces") << "a piece of its own may follow";
    Pass(1.5);
    EXPECT_EQ(Music(), music);

    ld.SoundThemeStop();
    ld.SoundBackTheme();
    EXPECT_EQ(Music(), music);
  }
  // One track follows the other, also while the level rests.
  engine.PauseLevel("options");
  const auto first = std::prev(speaker.files.end())->first;
  Pass(3000);
  EXPECT_EQ(Music(), "track");
  vector<string> tracks;
  for (auto file = speaker.files.find(first); file != speaker.files.end(); ++file) tracks.push_back(file->second);
  EXPECT_GT(tracks.size(), 20);
  EXPECT_EQ(std::ranges::adjacent_find(tracks), tracks.end()) << "another one each time";
}

TEST_F(Sounds, ATrackComesBackOnlyAfterTwoOthersThoughItWasBrokenOff) {
  vector<string> tracks;
  for (int theme = 0; theme < 50; ++theme) {
    ld.SoundTheme("aud_danger_moment1_mus");
    Pass(25);
    ASSERT_EQ(Music(), "track");
    tracks.push_back(On(engine::SOUNDTRACK)[0]);
    const auto latest = std::span(tracks).last(std::min<std::size_t>(3, tracks.size()));
    EXPECT_EQ(std::ranges::count(latest, tracks.back()), 1) << theme;
  }
}

TEST_F(Sounds, ALongThemeBeginsWithAnotherPartEachTime) {
  vector<double> beginnings;
  for (int search = 0; search < 4; ++search) {
    ld.SoundHoTheme();
    beginnings.push_back(speaker.began_at["aud_ho_mus"]);
    ld.SoundHoTheme(false);
  }
  EXPECT_EQ(std::set(beginnings.begin(), beginnings.end()).size(), 3);
  EXPECT_EQ(beginnings[0], 0);
  EXPECT_EQ(beginnings[3], 0);
}

TEST_F(Sounds, AThemesFileLastsUntilTheNextMusicHasFadedIn) {
  constexpr double FADE = 1, STEP = 0.5;
  ld.SoundHoTheme();
  for (const char* theme : {"track1_mus_env", "track2_mus_env", "track3_mus_env", "track4_mus_env", "track5_mus_env",
                            "danger_moment1_mus", "danger_moment2_mus", "danger_moment3_mus", "tention1_mus",
                            "tention2_mus", "tention3_mus", "flashback_mus", "dramatic1_mus", "adventure2_mus"}) {
    const string name = string("aud_") + theme;
    ld.SoundTheme(name);
    double until_next = 0;
    for (; Music() != "aud_ho_mus"; until_next += STEP) Pass(STEP);
    const engine::Stream file(engine::FindSound(engine.root, "assets/levels/common/audio/" + name), false);
    EXPECT_GT(file.Length(), until_next - STEP + FADE) << name;
  }
}

TEST_F(Sounds, WhatBeginsWhileTheOthersAreHeldIsHeard) {
  ld.SoundVid("vid_intro");
  engine.sounds.PauseAll();  // the options over a film
  ld.SoundSfx("aud_click_menu");
  engine.sounds.PauseAll();  // and the game is put aside
  EXPECT_THAT(speaker.held, ElementsAre("aud_click_menu", "aud_intro"));
  engine.sounds.ResumeAll();
  EXPECT_THAT(speaker.held, ElementsAre("aud_intro"));
  engine.sounds.ResumeAll();
  EXPECT_THAT(speaker.held, IsEmpty());
}

TEST_F(Sounds, AmbienceIsAloneTogetherOrSilent) {
  Done("use_lamp");
  game.profile.Current().events["win_storm"] = {};
  const auto playing = [this] { return On(engine::ENV); };

  ld.SoundEnv("aud_sea");
  ld.SoundEnvAdd("aud_rain", {.since = {"use_lamp"}, .until = {"win_storm"}});
  ld.SoundEnvAdd("aud_crowd", {.since = {"win_storm"}});
  ld.SoundEnvAdd("aud_rats", {.until = {"use_lamp"}});
  EXPECT_THAT(playing(), UnorderedElementsAre("aud_sea", "aud_rain"));

  ld.SoundEnvSwitch("aud_cave");
  EXPECT_THAT(playing(), ElementsAre("aud_cave"));
  ld.SoundEnvSwitch("aud_cave");
  EXPECT_THAT(playing(), UnorderedElementsAre("aud_sea", "aud_rain"));

  ld.SoundEnvHide(true);
  ld.SoundEnvRemove("aud_rain");
  EXPECT_THAT(playing(), IsEmpty());
  ld.SoundEnvHide(false);
  ld.SoundEnvHide(false);
  EXPECT_THAT(playing(), ElementsAre("aud_sea"));

  ld.SoundEnv("aud_street");
  EXPECT_THAT(playing(), ElementsAre("aud_street"));
}

TEST_F(Sounds, ARoomsAmbienceIsHeardInItButNotInItsCloseUps) {
  for (const char* place : {"rm_yard", "rm_street", "zz_well"}) LayPlace(place);
  level.game.room_names = {"rm_yard", "rm_street"};
  Tell("get_coin", {.type = "get", .room = "rm_yard", .zz = "zz_well"});
  ld.SoundEnvInit("aud_sea", "rm_yard");
  ld.SmartHint_Init();
  Enter("rm_yard");
  EXPECT_THAT(On(engine::ENV), ElementsAre("aud_sea"));
  Open("zz_well");
  EXPECT_THAT(On(engine::ENV), IsEmpty());
  level.cmn.CloseSubRoom();
  Pass(1);
  EXPECT_THAT(On(engine::ENV), ElementsAre("aud_sea"));
  Open("zz_well");
  Enter("rm_street");  // which also closes the close-up
  EXPECT_THAT(On(engine::ENV), IsEmpty());
}

TEST_F(Sounds, OneEffectThatBeginsSeveralTimesAtOnceIsHeardOnce) {
  const auto heard = [this] {
    return std::ranges::count_if(std::exchange(speaker.files, {}),
                                 [](const auto& entry) { return entry.second != ""; });
  };
  for (int figure = 0; figure < 7; ++figure) ld.SoundSfx("aud_fall");
  ld.SoundSfx("aud_ring");
  EXPECT_EQ(heard(), 2);
  Pass(0.1);
  ld.SoundSfx("aud_fall");
  EXPECT_EQ(heard(), 1);
  ld.SoundSfx("aud_fall", 0);  // takes the other's place
  EXPECT_EQ(heard(), 1);
  engine.sounds.PauseAll();
  ld.SoundSfx("aud_fall");
  EXPECT_EQ(heard(), 1) << "nobody hears the one that is held";
}

TEST_F(Sounds, WhatALevelLeavesFadesInTheNext) {
  ld.SoundTheme("aud_maintheme_mus", true);
  ld.SoundSfxLoop("aud_wheel", 0);
  Pass(1);
  ld.SoundSfxPause("aud_wheel", true);
  engine.sounds.StopAll();
  EXPECT_THAT(On(engine::SOUNDTRACK), IsEmpty());
  Pass(0.5);
  EXPECT_NEAR(speaker.volumes["aud_maintheme_mus"], 0.5, 0.06);
  Pass(0.6);
  EXPECT_THAT(speaker.stopped, UnorderedElementsAre("aud_maintheme_mus", "aud_wheel"));
}

TEST_F(Sounds, FastClicksSoundOnce) {
  EXPECT_TRUE(ld.SoundSfxGame("aud_click", 0.1));
  EXPECT_FALSE(ld.SoundSfxGame("aud_click", 0.1));
  EXPECT_TRUE(ld.SoundSfxGame("aud_clack", 0.1));
  Pass(0.2);
  EXPECT_TRUE(ld.SoundSfxGame("aud_click", 0.1));
  ld.PlayGetSound(), ld.PlayGetSound();
  EXPECT_EQ(std::ranges::count(On(engine::SFX), "aud_get_inv"), 1);
}

TEST_F(Sounds, OthersSinkUnderVoicesAndComeBack) {
  struct Volumes {
    double voice, music, ambience;
    bool operator==(const Volumes&) const = default;
  };
  const auto now = [this] {
    const engine::Sounds& s = engine.sounds;
    return Volumes{s.Volume(engine::VOICE), s.Volume(engine::SOUNDTRACK), s.Volume(engine::ENV)};
  };
  const struct {
    Volumes players, talking;
  } cases[]{
      {{0.6, 0.5, 0.7}, {0.7, 0.2, 0.6}},
      {{1.0, 0.2, 0.05}, {0.8, 0.2, 0.05}},
      {{0.6, 0.1, 0.5}, {0.6, 0.1, 0.5}},
      {{0.1, 0.5, 0.5}, {0.1, 0.5, 0.5}},
  };
  for (const auto& [players, talking] : cases) {
    engine.settings.volume = {
        {"sfx", 1}, {"voice", players.voice}, {"soundtrack", players.music}, {"env", players.ambience}};
    engine.ApplySettings();
    ld.VolumeFadingOn();
    ld.VolumeFadingOn();
    EXPECT_EQ(now(), talking);
    ld.VolumeFadingOff();
    EXPECT_EQ(now(), players);
  }
}

TEST_F(Sounds, AChannelGlidesToItsNewVolume) {
  ld.SoundSfxLoop("aud_wheel", 0);
  engine.sounds.SetVolume(engine::SFX, 0.4);
  for (const double heard : {0.8, 0.6, 0.4, 0.4}) {
    engine.sounds.Update(0.06);
    EXPECT_NEAR(speaker.volumes["aud_wheel"], heard, 0.001);
  }
}
