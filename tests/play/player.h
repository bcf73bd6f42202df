#pragma once
// Somebody who plays the real game without a window: looks, clicks, drags and waits, on a stepped clock.
#include <gmock/gmock.h>

#include "game/game.h"
#include "game/shared/level.h"
#include "tests/temporary_folder.h"

// Hears nothing, and notes which files the game asks for.
struct Ear : engine::Speaker {
  bool HasDevice() const override { return true; }
  double Play(std::uint64_t, const string& file, const engine::SoundOptions&) override;
  void SetVolume(std::uint64_t, double) override {}
  void SetPaused(std::uint64_t, bool) override {}
  void Stop(std::uint64_t) override {}

  std::set<string> asked_for;
  double length = 0;  // of every file, in seconds; 0: as the game assumes when it cannot know
};

class Player {
 public:
  explicit Player(const std::filesystem::path& root = PROJECT_ROOT) : root_(root) { StartGame(); }
  ~Player() { game.reset(); }

  // The application starts, with whatever the last run left on the disk.
  void StartGame();
  // Killed without a word: nothing is saved on the way out.
  void KillGame();

  void NewProfile(const string& name = "Tester");
  // The application's start: the intro is clicked away, and the menu waits.
  void OpenMenu();
  void ClickIntroAway();
  // From there into the main chapter: a new story, or the one that was left.
  void PlayFromMenu();
  void Enter(const string& chapter, const string& param = "");
  // Into the event's chapter as a new player who wants no tutorials, as if all before it had been done. Without a room,
  // where that left the player.
  void EnterBefore(const string& event, const string& room = "");
  // The game is closed and started again, straight into the chapter that was played.
  void Reload();

  void Wait(double seconds);
  // Until nothing moves and no lock is held; false when that takes too long.
  bool WaitForQuiet(double at_most = 30);

  // Where the object takes the pointer; a click on something covered fails the test.
  void Click(const string& object);
  void Drag(const string& object, const string& onto);
  bool CanReach(const string& object);
  bool WaitToReach(const string& object, double at_most = 10);

  // Errors in the trace, and the objects, clip functions, texts and sounds that were asked for and never existed.
  vector<string> Faults() const;
  bool IsDone(const string& event) { return game->level->cmn.IsEventDone(event); }
  const Object& Look(const string& object) { return engine->scene.Get(object); }
  string Room() { return game->level->cmn.GetShownRoom(); }

  TemporaryFolder saves;
  Ear ear;
  std::unique_ptr<engine::Engine> engine;
  std::unique_ptr<Game> game;
  vector<string> trace;

 private:
  std::filesystem::path root_;
};
